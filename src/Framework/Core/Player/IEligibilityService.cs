namespace Halvane.Framework;

/// <summary>Says which campaigns and modules are for this player.</summary>
public interface IEligibilityService
{
    /// <param name="minBuild">The lowest version of the game that a campaign runs on.</param>
    bool IsBuildSupported(string? minBuild);

    /// <param name="segmentsJson">The campaign's rules on whom it is for.</param>
    bool IsSegmentMatched(string? segmentsJson);

    bool IsStageReached(int unlockStage);

    /// <summary>What a lock at that stage says; nothing is shown without it.</summary>
    string? StageLockedMessage(int unlockStage);
}
