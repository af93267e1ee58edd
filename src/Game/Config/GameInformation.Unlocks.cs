namespace Halvane.Game;

// What the player's way through the story has opened.
public sealed partial class GameInformation
{
    public bool HasUnlockedShipPatrol => HasWon(shipPatrolUnlockLevel);

    public bool HasUnlockedShipDungeon => HasWon(shipDungeonV2UnlockLevel);

    public bool HasUnlockedTreasureHunt => HasWon(treasureHuntUnlockLevel);

    public string NoticeLockedShipPatrol => Get_FeatureLockedByStage_Toast(shipPatrolUnlockLevel);

    public string NoticeLockedShipDungeon => Get_FeatureLockedByStage_Toast(shipDungeonV2UnlockLevel);

    public string NoticeLockedTreasureHunt => Get_FeatureLockedByStage_Toast(treasureHuntUnlockLevel);

    /// <summary>Says which map to win first.</summary>
    public static string Get_FeatureLockedByStage_Toast(int unlockStageIndex)
    {
        var (chapter, map) = StoryModeData.GetStageAndSubMapIndexFromMapIndex(unlockStageIndex);
        return Texts.Get("Tutorial/ClearStage15", $"{chapter + 1}-{map + 1}");
    }

    internal static bool HasWon(int map) => map < DataManager.Instance.storyModeData.currentMap;
}
