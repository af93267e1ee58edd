namespace Halvane.Game;

/// <summary>Which features the player was told about. Their entries are locked until then.</summary>
public static class NotificationFeatureUnlockChecker
{
    public static bool IsShopUnlocked { get => Is("IS_UNLOCK_SHOP"); set => Set("IS_UNLOCK_SHOP", value); }

    public static bool IsTreasureHuntUnlocked { get => Is("IS_UNLOCK_TREASURE_HUNT"); set => Set("IS_UNLOCK_TREASURE_HUNT", value); }

    public static bool IsPatrolUnlocked { get => Is("IS_UNLOCK_AUTO_PATROL"); set => Set("IS_UNLOCK_AUTO_PATROL", value); }

    public static bool IsBattlePassUnlocked { get => Is("IS_UNLOCK_BATTLE_PASS"); set => Set("IS_UNLOCK_BATTLE_PASS", value); }

    static bool Is(string key) => StoredSettings.GetInt(key) != 0;

    static void Set(string key, bool isUnlocked) => StoredSettings.SetInt(key, isUnlocked ? 1 : 0);
}
