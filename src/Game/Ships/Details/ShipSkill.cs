using Halvane.Game.Battle;

namespace Halvane.Game;

/// <summary>A ship's skill as screens show it, whether the player fires it or it works by itself.</summary>
public sealed record ShipSkill(MountDetail Ship, ActiveSkillDetail? Active, PassiveSkillDetail? Passive)
{
    /// <summary>The active ones first.</summary>
    public static List<ShipSkill> Of(MountDetail ship) =>
        [.. ship.activeSkills.Select(skill => new ShipSkill(ship, skill, null)), .. ship.passiveSkills.Select(skill => new ShipSkill(ship, null, skill))];

    public string Name => Active switch
    {
        null => Passive!.myInfo.myName,
        { myType: IActiveSkillInfo.Type.BaseSpecialSkill } => Texts.Get($"SpecialSkill/{Ship.mountType}/Name"),
        _ => Texts.Get($"ActiveSkillInfo/ActiveSkill_{ActiveSkills.NameOf(Active.myType, Ship.mountType)}_Name"),
    };

    public string Description => Active switch
    {
        null => Passive!.myInfo.description,
        { myType: IActiveSkillInfo.Type.BaseSpecialSkill } => Texts.Get($"SpecialSkill/{Ship.mountType}/Text"),
        _ => Texts.Get($"ActiveSkillInfo/ActiveSkill_{ActiveSkills.NameOf(Active.myType, Ship.mountType)}_Description"),
    };

    public string Icon => Active is null ? Passive!.myInfo.icon : ButtonSkillController.PictureOf(Active.myType, Ship.mountType);

    public string Kind => Texts.Get(Active is null ? "MountPetDetail/Passive" : "MountPetDetail/Active");

    public int Level => Active?.ValidatedLevel ?? Passive!.ValidatedLevel;

    public bool IsMaxLevel => Active?.IsMaxLevel ?? Passive!.IsMaxLevel;

    public bool IsUnlocked => Active?.unLocked ?? Passive!.unLocked;

    /// <summary>The ship's stars at which it wakes.</summary>
    public int Stars => Active?.levelCanBeUnlocked ?? Passive!.levelCanBeUnlocked;

    public string StatName => Active is null ? PassiveSkillView.GetMainStatName(Passive!) : Texts.Get("MountPetDetail/SkillStatAtk");

    public int SoulStones => Active is null ? PassiveSkillView.GetSoulStoneAmountToUpgrade(Passive!) : MountData.SoulStoneNeedToUpgradeActiveSkill(Level);

    public int Gold => Active is null ? PassiveSkillView.GetGoldAmountToUpgrade(Passive!) : MountData.GoldNeedToUpgradeActiveSkill(Level);

    /// <summary>The number that tells how good it is at a level, with its unit.</summary>
    public string ValueAt(int level)
    {
        if (Active is null) return InventoryScrollerPetDetailSkillRowUI.ValueOf(Passive!, level, Ship);
        var values = GameInformation.instance.Skills.active.GetValueOrDefault(Active.myType) ?? new();
        // What mana pays for hits with a share of the ship's own strength for each emblem, the others so many times. More mana
        // sends more emblems, whatever the skill's level: the number is that of the first strength.
        var damage = Active.myType >= IActiveSkillInfo.Type.BaseSpecialSkill
            ? (int)(Ship.CurrentAtkPower * values.basicDamagePerHit.At(level) / 100 * SpecialSkills.StrengthsOf(Ship.mountType).GetDamageRatio(0))
            : (int)values.DamagePerHit(level, Ship) * (int)values.numShotLoop.At(level);
        return Writing.Whole(damage);
    }

    public UpgradeSkillMountResult Check() => Active is null ? Ship.CheckUpgradePassiveSkill(Passive) : Ship.CheckUpgradeActiveSkill(Active);

    public UpgradeSkillMountResult Upgrade() => Active is null ? Ship.UpgradePassiveSkill(Passive!) : Ship.UpgradeActiveSkill(Active);
}
