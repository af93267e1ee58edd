namespace Halvane.Game;

// Which monsters come today, and what can be won.
public sealed partial class ShipDungeonV2Data
{
    /// <summary>The same day brings the same, however often it is asked.</summary>
    void DrawStages()
    {
        var now = DateTimeHelper.Instance.GetTimeNow();
        var chance = new Random(now.DayOfYear + now.Year);
        foreach (var dungeon in _listDungeonV2)
        {
            var pool = Rules.GetReward(dungeon.MountType).Count;
            foreach (var (record, stage) in dungeon._listStage.Zip(DOShipDungeonV2Info.GetListShipDungeonV2StageDetailByElement(dungeon.Element)))
            {
                record._listRewardIndexGenerated = [.. Enumerable.Range(0, pool).Select(_ => chance.Next(pool))];
                record._listMonsterTypeIndexGenerated = [.. (stage.listStagesInfo?.FirstOrDefault()?.listWaveTypeInfo ?? []).Select(type => Draw(type, chance))];
            }
        }
    }

    /// <summary>What a ship can win on a stage today: of several things, one may come twice.</summary>
    public IReadOnlyList<ItemInfo.ItemID> RewardsOf(IMountInfo.MountType ship, int stage)
    {
        var (pool, drawn) = (Rules.GetReward(ship), DungeonOf(ship).StageAt(stage)._listRewardIndexGenerated);
        // Days that began before there was anything to draw have all of it.
        return drawn.Count == pool.Count && drawn.TrueForAll(index => index < pool.Count) ? [.. drawn.Select(index => pool[index])] : pool;
    }

    /// <summary>The heaviest come; of equals, chance takes some.</summary>
    static List<int> Draw(ListWaveTypeInfo type, Random chance) =>
    [
        .. type.listMonsterTypeInfo.Index()
            .OrderByDescending(static monster => monster.Item.weight).ThenBy(_ => chance.Next())
            .Take((int)MathF.Ceiling(type.numTypesCanBeCreated.max)).Select(static monster => monster.Index)
    ];
}
