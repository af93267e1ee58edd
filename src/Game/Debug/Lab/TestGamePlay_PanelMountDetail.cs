using Halvane.Game.Battle;

namespace Halvane.Game.Debug.Lab;

/// <summary>How grown a ship is, to be changed before a test. It keeps its ship until another kind is asked for.</summary>
public sealed class TestGamePlay_PanelMountDetail
{
    const int MostLevelOfSkills = 5;

    public MountDetail? mountDetail { get; private set; }

    public void SetDataFirst(MountDetail ship) => mountDetail = ship;

    /// <summary>The changed ship, now the player's; null if it is of another kind than the one that is to fly.</summary>
    public MountDetail? GetData(MountDetail wanted)
    {
        if (mountDetail?.mountType != wanted.mountType) return null;
        mountDetail.ForcedSummon(sendNotification: true);
        return mountDetail;
    }

    public void Show(IMountInfo.MountType type)
    {
        if (mountDetail?.mountType != type) mountDetail = DataManager.Instance.mountData.GetMountDetail(type) ?? new(type);
        var ship = mountDetail;
        Stack passives = Column(10);
        ListPassives();
        Popups.Open(Popup(ship.myInfo.MountName, Wide, Column(14,
            Numbers.Row("Level", () => ship.level, level => ship.level = Math.Clamp(level, 1, ship.LevelMax)),
            Numbers.Row("Stars", () => ship.LevelEvolution, stars =>
            {
                ship.levelEvolution = Math.Clamp(stars, ship.myInfo.basicLevelEvolution, ship.LevelEvolutionMax);
                foreach (var skill in ship.passiveSkills) skill.unLocked = ship.LevelEvolution >= skill.levelCanBeUnlocked;
                ListPassives();
            }),
            Section("Active skills"),
            Column(10, [.. ship.activeSkills.Select(skill => (Part)SkillRow($"{skill.myType}", () => skill.level, level => skill.level = level))]),
            Section("Passive skills"), passives,
            Section("Equipment"), Text(FormatEquipment(ship), Styles.Note.Wrapped()))).SceneObject);

        void ListPassives() =>
            passives.Emptied().Holds([.. from skill in ship.passiveSkills where skill.unLocked select (Part)SkillRow(skill.myInfo.myName, () => skill.level, level => skill.level = level)]);
    }

    /// <summary>A skill with its level.</summary>
    public static Stack SkillRow(string name, Func<int> read, Action<int> write, params ReadOnlySpan<Part> end) =>
        Numbers.Row(name, read, level => write(Math.Clamp(level, 1, MostLevelOfSkills)), end);

    static string FormatEquipment(MountDetail ship) =>
        string.Join('\n', FormatEquipment("Weapon", ship.weaponData), FormatEquipment("Clothes", ship.clothesData), FormatEquipment("Jewelry", ship.jewelryData));

    static string FormatEquipment(string slot, EquipmentItemData? equipment) => equipment is null ? $"- {slot}: none"
        : $"- {slot}: {equipment.infoId} {equipment.rarity} +{equipment.level} | {equipment.primaryStat.id} {equipment.primaryStat.value:0.##} | {equipment.substats.Count} sub";
}
