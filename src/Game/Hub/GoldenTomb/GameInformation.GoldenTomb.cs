namespace Halvane.Game;

public sealed partial class GameInformation
{
    /// <summary>The map that opens the Golden Tomb: the first one of Last Light.</summary>
    const int goldenTombUnlockLevel = 45;

    public bool HasUnlockedGoldenTomb => HasWon(goldenTombUnlockLevel);

    public string NoticeLockedGoldenTomb => Get_FeatureLockedByStage_Toast(goldenTombUnlockLevel);
}
