using Halvane.Game.Battle;

namespace Halvane.Game;

/// <summary>
/// One ship as the player has it: its level, stars, skills, equipment and looks. There is one for every ship of the game;
/// <see cref="hasSummoned"/> tells which are the player's own.
/// </summary>
public sealed partial class MountDetail
{
    public int level;

    /// <summary>The stars as older versions may have left them; ask <see cref="LevelEvolution"/>.</summary>
    public int levelEvolution;

    public int exp;
    public IMountInfo.MountType mountType;
    public int soulStone;
    public List<MountRadevavoDkinData>? _obtainedRadevavoDkins;
    public EMountRadevavoDkinId _selectedRadevavoDkinId;
    public int _selectedModelSkinEvolution;

    /// <summary>The levels of all skills: the active ones, then the passive ones.</summary>
    public List<int>? levelSkills;

    public List<ActiveSkillDetail>? _activeSkills, _dungeonActiveSkills;
    public List<PassiveSkillDetail>? _passiveSkills;
    public List<BonusEffectDetail>? _bonusEffects;
    public bool hasSummoned;
    public MountUnlockByAdsProgress? mountUnlockByAdsProgress;
    public MountSegmentDetail? AppearSegmentDetail;
    public MountAdsUnlockDetail? CachedAdsUnlockDetail;

    /// <summary>The ids of what it wears; "-1" or nothing for a free slot.</summary>
    public string? weaponId, clothesId, jewelryId;

    public MountDetail() { }

    /// <summary>A new one that is not the player's yet.</summary>
    /// <param name="evolution">Its stars; -1 for those that the ship comes with.</param>
    public MountDetail(IMountInfo.MountType mountType, int evolution = -1)
    {
        this.mountType = mountType;
        level = myInfo.basicLevel;
        levelEvolution = evolution == -1 ? myInfo.basicLevelEvolution : evolution;
        _selectedRadevavoDkinId = myInfo.DefaultSkinId;
        WithSkills();
    }

    /// <summary>One as the server tells it.</summary>
    public MountDetail(WSMountDetail told)
    {
        (level, levelEvolution, exp, mountType) = (told.level, told.levelEvolution, told.exp, told.mountType);
        (soulStone, hasSummoned) = (told.soulStone, told.hasSummoned);
        (weaponId, clothesId, jewelryId) = (told.weaponId, told.hatId, told.jewelId);
        _selectedRadevavoDkinId = myInfo.DefaultSkinId;
        if (told.levelSkills is { } levels) TakeSkillsOf(levels);
        else Log.Once("Error Init Level Skill Of Mount From Sever!");
    }

    /// <summary>The same ship for a battle that may change what it wears; it learns with this one.</summary>
    public MountDetail(MountDetail other)
    {
        (level, levelEvolution, exp, mountType) = (other.level, other.LevelEvolution, other.exp, other.mountType);
        (soulStone, hasSummoned) = (other.soulStone, other.hasSummoned);
        (weaponId, clothesId, jewelryId) = (other.weaponId, other.clothesId, other.jewelryId);
        (_activeSkills, _passiveSkills, _bonusEffects) = ([.. other.activeSkills], [.. other.passiveSkills], [.. other.bonusEffects]);
        _selectedRadevavoDkinId = myInfo.DefaultSkinId;
    }

    /// <summary>What the tables say about it; null for one that the game has no longer.</summary>
    public IMountInfo myInfo => GameInformation.instance.MountMasterConfig.GetMountInfo(mountType)!;

    public ICharacterController.Element element => myInfo.element;

    public MountGradeRarity MountGradeRarity => myInfo.Rarity;

    public MountModelInfo? GetCurrentModelInfo() => myInfo.GetModelInfo(Math.Max(LevelEvolution, myInfo.basicLevelEvolution) - 1);

    /// <summary>Whether it is the ship that the player flies.</summary>
    public bool IsMountSelected => ReferenceEquals(DataManager.Instance.mountData.currentMountDetail, this);

    /// <summary>Makes it the player's own.</summary>
    public void ForcedSummon(bool sendNotification)
    {
        hasSummoned = true;
        if (DataManager.IsInited)
        {
            DataManager.Instance.achievementData.SetValueToAchievement(AchievementValueType.OwnRadevavod, DataManager.Instance.mountData.TotalShipUnlocked);
            AchievementHandler.Instance.ReportAchievementUnlockRadevavod();
        }
        if (!sendNotification) return;
        MessageBroker.Default.Publish(new MsgOnMountSummon(mountType));
        EventManager.OnShipSummon();
    }

    /// <summary>By the stars that the ships come with. Two of as many are still two ships.</summary>
    public int CompareTo(MountDetail? other) => myInfo.basicLevelEvolution - (other?.myInfo.basicLevelEvolution ?? 0);
}

/// <summary>A ship has become the player's own.</summary>
public readonly record struct MsgOnMountSummon(IMountInfo.MountType MountType);
