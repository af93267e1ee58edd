/*
 * Answers the questions that decide whether a campaign or module is open to the player. Module
 * versions are checked against the catalog; build, segment and stage are put to the game's
 * eligibility service, and without that service all three count as met. Stage locks are also asked
 * again on a timer from OnTick, and entries whose lock has changed are refreshed.
 */
using Newtonsoft.Json.Linq;

namespace Halvane.Framework;

/// <summary>Says for whom a campaign is: which build can run it, which players it is meant for, and who has come far enough.</summary>
sealed class CampaignEligibility(ModuleRuntime whose, IModuleCatalog catalog, IEligibilityService? eligibility) : RuntimePart(whose)
{
    /// <summary>
    /// Campaigns whose lack of support has been logged and tracked, so that repeated checks report
    /// each one once.
    /// </summary>
    readonly HashSet<string> unsupportedTracked = [];
    long nextStageCheckAt;

    public bool CheckSupport(CampaignConfig read)
    {
        foreach (var node in read.Nodes.Where(static node => node.Enabled))
        {
            // The order matters: the definition exists only if the catalog has the type, so the
            // version questions come after that. The first enabled node that fails decides for the
            // whole campaign.
            var reason = !catalog.TryGet(node.TypeId, out var definition) ? "not in this build"
                : !ModuleVersion.IsAtLeast(definition.Version, node.MinModuleVersion) ? $"version {definition.Version} in this build"
                : !ModuleVersion.IsAtLeast(QuellmarkFramework.Version, definition.MinFrameworkVersion) ? $"needs framework {definition.MinFrameworkVersion}"
                : null;
            if (reason is null) continue;
            if (unsupportedTracked.Add(read.CampaignId))
            {
                log.Warning(Tag, $"{read.CampaignId} hidden: module {node.TypeId} {node.MinModuleVersion} required, {reason}");
                runtime.analytics.SafeTrack("campaign_unsupported", new() { ["campaign_id"] = read.CampaignId, ["type_id"] = node.TypeId, ["min_module_version"] = node.MinModuleVersion ?? "" });
            }
            return false;
        }
        return true;
    }

    /// <summary>
    /// False is the fallback: if the service can't answer, the build counts as unsupported.
    /// </summary>
    public bool SafeIsBuildSupported(CampaignConfig read) => eligibility is null || string.IsNullOrEmpty(read.MinBuild) || log.Ask(() => eligibility.IsBuildSupported(read.MinBuild), false);

    /// <summary>
    /// Missing segments and a JSON null both mean everybody. Otherwise the service gets the
    /// segments as compact JSON text.
    /// </summary>
    public bool SafeIsSegmentMatched(CampaignConfig read) => eligibility is null || read.Segments is null or { Type: JTokenType.Null }
        || log.Ask(() => eligibility.IsSegmentMatched(read.Segments.ToString(Formatting.None)), false);

    /// <summary>
    /// The higher demand wins: a campaign that unlocks at stage 4 under a hub at 7 needs 7. With
    /// neither set the result is 0, which counts as reached.
    /// </summary>
    public bool SafeIsStageReached(CampaignConfig read) => SafeIsStageReached(Math.Max(read.UnlockStage ?? 0, options.HubUnlockStage is { } hub ? log.Ask(hub, 0) : 0));

    public bool IsStageLocked(ModuleInstance instance) => instance.UnlockStage > 0 && !SafeIsStageReached(instance.UnlockStage);

    public override void OnTick(long now)
    {
        if (now >= nextStageCheckAt) RecheckStageLocks(now);
    }

    /// <summary>
    /// The next check could otherwise lie far ahead of the clock that was turned back.
    /// </summary>
    public override void OnTimeWentBack() => nextStageCheckAt = 0;

    /// <summary>Nobody tells when the player has come further.</summary>
    void RecheckStageLocks(long now)
    {
        // At the default of 5 seconds, a check at 100 sets the next one for 105. The minimum of 1
        // keeps a zero or negative option from setting a time that is already due.
        nextStageCheckAt = now + Math.Max(1, options.StageRecheckSeconds);
        foreach (var instance in runtime.Campaigns.SelectMany(static one => one.Instances).Where(static one => one.UnlockStage > 0).ToArray())
        {
            var isLocked = IsStageLocked(instance);
            // WasStageLocked holds the last answer, so only a module whose lock has changed is
            // refreshed.
            if (isLocked == instance.WasStageLocked) continue;
            instance.WasStageLocked = isLocked;
            runtime.RefreshEntry(instance);
            runtime.MarkChanged();
        }
        runtime.RaiseChangedIfNeeded();
    }

    bool SafeIsStageReached(int stage) => stage <= 0 || eligibility is null || log.Ask(() => eligibility.IsStageReached(stage), false);
}
