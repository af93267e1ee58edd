namespace Halvane.Framework;

// The list of events: what a campaign has brought, what is on, what is closed to the player, what comes.
public static partial class CampaignQueries
{
    public static List<CampaignListEntryState> List(
        IEnumerable<CampaignRuntime> campaigns, DateTime now, IEnumerable<GameEventState?>? gameEvents = null, IReadOnlyList<string>? order = null, IEnumerable<CampaignResult?>? results = null) =>
    [
        .. results?.OfType<CampaignResult>().Where(result => result.ShownUntilUtc > now)
            .OrderByDescending(static result => result.EndUtc).ThenBy(static result => result.CampaignId, StringComparer.Ordinal).Select(static result => new CampaignListEntryState(result)) ?? [],
        .. Mix(Rows(campaigns, now, order), [.. Lasting(gameEvents, now)], now, order),
    ];

    static List<CampaignListEntryState> Rows(IEnumerable<CampaignRuntime> campaigns, DateTime now, IReadOnlyList<string>? order)
    {
        var place = PlaceIn<CampaignRuntime>(order, static campaign => campaign.CampaignId);
        var known = from campaign in campaigns
                    let kind = campaign.IsPaused ? null : KindOf(campaign, now)
                    where kind is not null
                    select (Campaign: campaign, Kind: kind.Value, Time: kind == CampaignListKind.Scheduled ? campaign.StartUtc : campaign.EndUtc);
        return [.. known.OrderBy(static row => row.Kind).ThenBy(row => place(row.Campaign)).ThenBy(static row => row.Time).ThenBy(static row => row.Campaign.CampaignId, StringComparer.Ordinal)
            .Select(row => new CampaignListEntryState(row.Campaign, row.Kind, row.Kind == CampaignListKind.Scheduled ? CampaignCountdownKind.Starts : CampaignCountdownKind.Ends, row.Time - now))];
    }

    static CampaignListKind? KindOf(CampaignRuntime campaign, DateTime now) => campaign switch
    {
        { IsEntryVisible: true } => CampaignListKind.Live,
        { IsUnsupported: true } or { State: not CampaignState.Upcoming } => null,
        _ when campaign.StartUtc > now => CampaignListKind.Scheduled,
        { IsStageLocked: true } => CampaignListKind.Locked,
        _ => null,
    };

    static List<CampaignListEntryState> Mix(List<CampaignListEntryState> rows, List<GameEventState> gameEvents, DateTime now, IReadOnlyList<string>? order)
    {
        List<CampaignListEntryState> mixed = [.. gameEvents.Where(static one => one.IsPinned).Select(Row)];
        var next = 0;
        foreach (var gameEvent in gameEvents.Where(static one => !one.IsPinned && one.Kind is >= CampaignListKind.Live and <= CampaignListKind.Scheduled)
            .OrderBy(static one => one.Kind).ThenBy(static one => one.ListTimeUtc))
        {
            for (; next < rows.Count && GoesBefore(rows[next], gameEvent); next++) mixed.Add(rows[next]);
            mixed.Add(Row(gameEvent));
        }
        return [.. mixed, .. rows.Skip(next)];

        CampaignListEntryState Row(GameEventState gameEvent) => gameEvent.Kind == CampaignListKind.Scheduled
            ? new(gameEvent, CampaignCountdownKind.Starts, gameEvent.StartUtc - now)
            : new(gameEvent, CampaignCountdownKind.Ends, gameEvent.EndUtc - now);

        bool GoesBefore(CampaignListEntryState row, GameEventState gameEvent) => row.Kind < gameEvent.Kind
            || row.Kind == gameEvent.Kind && (order?.Contains(row.Id) is true || now + row.TimeLeft <= gameEvent.ListTimeUtc);
    }
}
