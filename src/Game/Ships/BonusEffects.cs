namespace Halvane.Game;

/// <summary>A bonus that a ship gives in every battle, whichever ship is flown, as long as the player has it.</summary>
public class IBonusEffectInfo
{
    public enum Type
    {
        UNKNOWN = 0, ATTACK_POWER = 1, ATTACK_SPEED = 2, CRIT_RATE = 3, CRIT_DAMAGE = 4, STATUS_EFFECT_DURATION = 5,
        ELEMENTAL_DAMAGE = 6, STATUS_EFFECT_DAMAGE = 7, ACTIVE_SKILL = 101,
    }

    /// <summary>Who profits: the pets, the ship that is flown, or both.</summary>
    public enum Target { UNKNOWN = 0, PET = 1, PARTNER = 2, TEAM = 3, UTILITY = 4 }

    public Type myType { get; init; }

    public Target myTarget { get; init; }

    /// <summary>In percentage points.</summary>
    public float StatValue { get; init; }

    public string Name => Texts.Get($"BonusEffectInfo/Type_{myType}");

    public string Icon => "icons/skills/" + myType switch
    {
        Type.ATTACK_SPEED => "SwiftHands",
        Type.CRIT_RATE => "Sharpshooter",
        Type.CRIT_DAMAGE => "SuddenDeath",
        Type.STATUS_EFFECT_DURATION => "TormentExtender",
        Type.ELEMENTAL_DAMAGE => "ElementalAbuse",
        Type.STATUS_EFFECT_DAMAGE => "ExploitTheUnbenefitcal",
        Type.ACTIVE_SKILL => "QuickCooldown",
        _ => "GreatAmmunition",
    };

    /// <summary>What is for the whole team stands out.</summary>
    public Color TagColor => myTarget == Target.TEAM ? Palette.Violet : "#0b7f9c";

    /// <summary>Who profits, in a word.</summary>
    public string Tag => Texts.Get($"BonusEffectInfo/Target_{myTarget}");

    public string Description => Texts.Get($"BonusEffectInfo/Bonus_{myTarget}_{myType}_Description", StatValue);
}

/// <summary>A ship's bonus effects, in the order of their slots.</summary>
public sealed class BonusEffectData
{
    public List<StackBonusEffectInfo> EffectsInfo { get; init; } = [];
}

public sealed class StackBonusEffectInfo
{
    /// <summary>The ship's stars at which it begins to work.</summary>
    public int LevelEvolutionCanBeUnlocked { get; init; }

    public required IBonusEffectInfo Info { get; init; }

    /// <summary>Players who have another effect in this slot get this one instead when their data is read.</summary>
    public bool ForceOverrideCurrent { get; init; } = true;
}

/// <summary>A bonus effect of a ship that the player may have, and whether it works yet.</summary>
public sealed class BonusEffectDetail
{
    public IBonusEffectInfo.Type myType;
    public IBonusEffectInfo.Target myTarget;
    public IMountInfo.MountType mountType;
    public int levelCanBeUnlocked;
    public bool unLocked;

    public BonusEffectDetail() { }

    public BonusEffectDetail(IMountInfo mountInfo, IBonusEffectInfo effectInfo, int unlockLevel)
    {
        (myType, myTarget) = (effectInfo.myType, effectInfo.myTarget);
        mountType = mountInfo.mountType;
        levelCanBeUnlocked = unlockLevel;
    }

    /// <summary>What the tables say about it; null once its ship has it no longer.</summary>
    public IBonusEffectInfo? myInfo => GameInformation.instance.MountMasterConfig.GetMountInfo(mountType)?.BonusEffectInfo.EffectsInfo
        .Find(slot => slot.Info.myType == myType && slot.Info.myTarget == myTarget)?.Info;

    /// <summary>Becomes another effect.</summary>
    public void OverrideBonusInfo(IBonusEffectInfo effectInfo) => (myType, myTarget) = (effectInfo.myType, effectInfo.myTarget);

    /// <summary>Begins to work if the ship has the stars for it.</summary>
    public void Unlock(int levelEvolution) => unLocked |= levelEvolution >= levelCanBeUnlocked;
}
