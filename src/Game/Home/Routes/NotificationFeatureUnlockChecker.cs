using static Halvane.Game.NotificationFeatureUnlock;

namespace Halvane.Game;

/// <summary>Which features the player was told about. Their entries are locked until then.</summary>
public static class NotificationFeatureUnlockChecker
{
    public static bool IsShopUnlocked { get => Is(FeatureType.Shop); set => Set(FeatureType.Shop, value); }

    public static bool IsTreasureHuntUnlocked { get => Is(FeatureType.TreasureHunt); set => Set(FeatureType.TreasureHunt, value); }

    public static bool IsPatrolUnlocked { get => Is(FeatureType.AutoPatrol); set => Set(FeatureType.AutoPatrol, value); }

    public static bool IsBattlePassUnlocked { get => Is(FeatureType.BattlePass); set => Set(FeatureType.BattlePass, value); }

    /// <summary>Whose game comes from elsewhere, or from an older version, knows already what is open there. The shop and the pass never close again.</summary>
    public static void NoteWhatIsOpen()
    {
        var (story, rules) = (DataManager.Instance.storyModeData, GameInformation.instance);
        (IsShopUnlocked, IsBattlePassUnlocked) = (IsShopUnlocked || story.currentMap >= rules.StageUnlockShop, IsBattlePassUnlocked || story.canShowBattlePass);
        (IsPatrolUnlocked, IsTreasureHuntUnlocked) = (rules.HasUnlockedShipPatrol, rules.HasUnlockedTreasureHunt);
        Set(FeatureType.Dungeon, rules.HasUnlockedShipDungeon);
        Set(FeatureType.GoldenTomb, rules.HasUnlockedGoldenTomb);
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

    static bool Is(FeatureType feature) => StoredSettings.GetInt(KeyOf(feature)) != 0;

    static void Set(FeatureType feature, bool isUnlocked) => StoredSettings.SetInt(KeyOf(feature), isUnlocked ? 1 : 0);
}
