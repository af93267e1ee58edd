using static Halvane.Game.NotificationFeatureUnlock;

namespace Halvane.Game;

/// <summary>Which features are open. The story opens them, whether the player has been told yet or not; what he was told of stays open.</summary>
public static class NotificationFeatureUnlockChecker
{
    public static bool IsShopUnlocked { get => IsOpen(FeatureType.Shop); set => Set(FeatureType.Shop, value); }

    public static bool IsTreasureHuntUnlocked { get => IsOpen(FeatureType.TreasureHunt); set => Set(FeatureType.TreasureHunt, value); }

    public static bool IsPatrolUnlocked { get => IsOpen(FeatureType.AutoPatrol); set => Set(FeatureType.AutoPatrol, value); }

    public static bool IsBattlePassUnlocked { get => IsOpen(FeatureType.BattlePass); set => Set(FeatureType.BattlePass, value); }

    /// <summary>Whether it is open and the player doesn't know yet.</summary>
    public static bool IsNews(FeatureType feature) => !IsTold(feature) && IsEarned(feature);

    /// <summary>Whose game comes from elsewhere, or from an older version, knows already what is open there. The shop and the pass never close again.</summary>
    public static void NoteWhatIsOpen()
    {
        foreach (var feature in Enum.GetValues<FeatureType>().Except([FeatureType.NewbieTraining]))
            Set(feature, feature is FeatureType.Shop or FeatureType.BattlePass ? IsOpen(feature) : IsEarned(feature));
    }

    /// <summary>Where the device remembers it.</summary>
    public static string KeyOf(FeatureType feature) => feature switch
    {
        FeatureType.Shop => "IS_UNLOCK_SHOP",
        FeatureType.BattlePass => "IS_UNLOCK_BATTLE_PASS",
        FeatureType.AutoPatrol => "IS_UNLOCK_AUTO_PATROL",
        FeatureType.TreasureHunt => "IS_UNLOCK_TREASURE_HUNT",
        FeatureType.Dungeon => "IS_UNLOCK_DUNGEON",
        FeatureType.GoldenTomb => "IS_UNLOCK_TOT",
        _ => throw new ArgumentOutOfRangeException(nameof(feature), feature, null),
    };

    static bool IsOpen(FeatureType feature) => IsTold(feature) || IsEarned(feature);

    static bool IsEarned(FeatureType feature)
    {
        if (!DataManager.IsInited) return false;
        var (story, rules) = (DataManager.Instance.storyModeData, GameInformation.instance);
        return feature switch
        {
            FeatureType.Shop => story.currentMap >= rules.StageUnlockShop,
            FeatureType.BattlePass => story.canShowBattlePass,
            FeatureType.AutoPatrol => rules.HasUnlockedShipPatrol,
            FeatureType.TreasureHunt => rules.HasUnlockedTreasureHunt,
            FeatureType.Dungeon => rules.HasUnlockedShipDungeon,
            FeatureType.GoldenTomb => rules.HasUnlockedGoldenTomb,
            _ => false,
        };
    }

    /// <summary>Whether the player was told that it has opened.</summary>
    public static bool IsTold(FeatureType feature) => StoredSettings.GetInt(KeyOf(feature)) != 0;

    static void Set(FeatureType feature, bool isUnlocked) => StoredSettings.SetInt(KeyOf(feature), isUnlocked ? 1 : 0);
}
