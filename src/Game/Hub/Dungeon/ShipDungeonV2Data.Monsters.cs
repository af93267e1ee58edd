namespace Halvane.Game;

// Which monsters come today.
public sealed partial class ShipDungeonV2Data
{
    /// <summary>The same day brings the same monsters, however often it is asked.</summary>
    void DrawMonsters()
    {
        var now = DateTimeHelper.Instance.GetTimeNow();
        var chance = new Random(now.DayOfYear + now.Year);
        foreach (var dungeon in _listDungeonV2)
            foreach (var (record, stage) in dungeon._listStage.Zip(DOShipDungeonV2Info.GetListShipDungeonV2StageDetailByElement(dungeon.Element)))
                record._listMonsterTypeIndexGenerated = [.. (stage.listStagesInfo?.FirstOrDefault()?.listWaveTypeInfo ?? []).Select(type => Draw(type, chance))];
    }

    /// <summary>The heaviest come; of equals, chance takes some.</summary>
    static List<int> Draw(ListWaveTypeInfo type, Random chance) =>
    [
        .. type.listMonsterTypeInfo.Index()
            .OrderByDescending(static monster => monster.Item.weight).ThenBy(_ => chance.Next())
            .Take((int)MathF.Ceiling(type.numTypesCanBeCreated.max)).Select(static monster => monster.Index)
    ];
}
