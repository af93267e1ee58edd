namespace Halvane.Framework;

/// <summary>What screens show of the campaigns, and in which order. Changes nothing.</summary>
public static partial class CampaignQueries
{
    public static readonly TimeSpan EndingSoon = TimeSpan.FromDays(1);

    /// <summary>The place of those that an order doesn't name.</summary>
    public const int Unlisted = int.MaxValue;

    public static bool IsEndingSoon(TimeSpan timeLeft) => timeLeft < EndingSoon;

    public static string? StageLockedMessage(CampaignRuntime? campaign, IEligibilityService? eligibility) => campaign is null ? null : StageLockedMessage(campaign.UnlockStage, eligibility);

    public static string? StageLockedMessage(int unlockStage, IEligibilityService? eligibility)
    {
        try
        {
            return eligibility?.StageLockedMessage(unlockStage) is { Length: > 0 } message ? message : null;
        }
        catch (Exception)
        {
            return null;
        }
    }

    public static List<CampaignRuntime> Visible(IEnumerable<CampaignRuntime> campaigns, IReadOnlyList<string>? order = null) =>
        [.. campaigns.Where(static campaign => campaign.IsEntryVisible).OrderBy(PlaceIn<CampaignRuntime>(order, static campaign => campaign.CampaignId))];

    public static List<CampaignItemConfig> ItemBar(IEnumerable<CampaignItemConfig?>? items, IReadOnlyCollection<string>? itemIds = null) =>
        [.. items?.OfType<CampaignItemConfig>().Where(item => !string.IsNullOrEmpty(item.ItemId) && itemIds?.Contains(item.ItemId) is not false) ?? []];

    public static List<ModuleInstance> HubNodes(CampaignRuntime campaign) => [.. campaign.Instances.Where(static one => one.IsInHub)];

    /// <summary>Where the hub begins: where the player wants to go, or is pointed to, or can go.</summary>
    public static ModuleInstance? FirstHubNode(IEnumerable<ModuleInstance> shown, string? requestedId = null, Func<ModuleInstance, bool>? isLocked = null)
    {
        var open = shown.Where(one => one.CanBeOpened && isLocked?.Invoke(one) is not true).ToArray();
        return open.FirstOrDefault(one => one.InstanceId == requestedId) ?? open.FirstOrDefault(static one => one.IsEntryHighlighted) ?? open.FirstOrDefault();
    }

    public static List<ModuleInstance> HomeRowNodes(CampaignRuntime? campaign) =>
        [.. campaign?.Instances.Where(static one => one.Module is IModuleHomeRows && ModuleInstance.IsOpenableState(one.State)) ?? []];

    /// <summary>Those with a screen of their own have their badge there.</summary>
    public static int HomeBadge(IEnumerable<ModuleInstance>? nodes) => nodes?.Where(static one => !one.IsInHub).Sum(static one => one.EntryBadge) ?? 0;

    /// <summary>The game's events and past campaigns count too, where they are given.</summary>
    public static CampaignSummaryState Summary(
        IEnumerable<CampaignRuntime> campaigns, IEnumerable<GameEventState?>? gameEvents = null, DateTime now = default, IEnumerable<CampaignResult?>? results = null)
    {
        var known = campaigns.Where(static campaign => !campaign.IsPaused).ToArray();
        var live = known.Where(static campaign => campaign.IsEntryVisible).ToArray();
        var first = live.MinBy(static campaign => campaign.EndUnix);
        var summary = new CampaignSummaryState(
            live.Length > 0 || known.Any(static one => one is { State: CampaignState.Upcoming, IsUnsupported: false }), live.Sum(static one => one.EntryBadge), first);
        foreach (var gameEvent in Lasting(gameEvents, now))
        {
            summary = summary with { IsShown = true };
            if (gameEvent.Kind != CampaignListKind.Live) continue;
            summary = summary with { Badge = summary.Badge + gameEvent.Badge, EndingFirstUtc = summary.EndingFirstUtc < gameEvent.EndUtc ? summary.EndingFirstUtc : gameEvent.EndUtc };
        }
        var news = results?.Count(result => result is { IsEmpty: false, IsTaken: false } && result.ShownUntilUtc > now) ?? 0;
        return news == 0 ? summary : summary with { IsShown = true, Badge = summary.Badge + news };
    }

    static IEnumerable<GameEventState> Lasting(IEnumerable<GameEventState?>? gameEvents, DateTime now) =>
        gameEvents?.OfType<GameEventState>().Where(one => !string.IsNullOrEmpty(one.Id) && one.EndUtc > now) ?? [];

    internal static Func<T, int> PlaceIn<T>(IReadOnlyList<string>? order, Func<T, string> id)
    {
        Dictionary<string, int> places = [];
        for (var i = 0; i < (order?.Count ?? 0); i++)
            if (order![i] is { } listed) places.TryAdd(listed, i);
        return one => places.GetValueOrDefault(id(one), Unlisted);
    }
}
