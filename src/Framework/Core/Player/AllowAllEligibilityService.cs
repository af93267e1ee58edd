/*
 * Answers yes to each check of build, segments and stage without reading its arguments, and so has
 * no lock message.
 */
namespace Halvane.Framework;

/// <summary>Everything is for everybody.</summary>
public sealed class AllowAllEligibilityService : IEligibilityService
{
    public bool IsBuildSupported(string? minBuild) => true;

    public bool IsSegmentMatched(string? segmentsJson) => true;

    public bool IsStageReached(int unlockStage) => true;

    public string? StageLockedMessage(int unlockStage) => null;
}
