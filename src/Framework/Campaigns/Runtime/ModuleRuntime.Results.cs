/*
 * Serves the stored results of ended campaigns from the save index, and removes them when the
 * player dismisses them or their time is up. Each is turned into a CampaignResult when it is asked
 * for or announced, so nothing is cached here. Listeners hear of a result through Settled and
 * ResultViewed.
 */
namespace Halvane.Framework;

// What past campaigns have brought, for as long as it can be looked at.
public sealed partial class ModuleRuntime
{
    public event Action<CampaignResult>? Settled, ResultViewed;

    public IReadOnlyList<CampaignResult> Results
    {
        get
        {
            var now = clock.NowUnix;
            // ShownUntil is exclusive: with 500, a result shows at 499 and no longer at 500, even
            // if it hasn't been removed yet. Equal end times are ordered by id, which keeps the
            // list steady.
            return [.. store.Index.Results.Where(one => one.Value is { } result && now < result.ShownUntil).Select(one => ToResult(one.Key, one.Value))
                .OrderByDescending(static result => result.EndUtc).ThenBy(static result => result.CampaignId, StringComparer.Ordinal)];
        }
    }

    public bool DismissResult(string? campaignId)
    {
        // An entry without a value is removed and saved too, and gives true, but raises no
        // ResultViewed.
        if (campaignId is null || !store.Index.Results.Remove(campaignId, out var result)) return false;
        store.MarkIndexDirty();
        writer.SafeFlush();
        analytics.SafeTrack("campaign_result_viewed", new() { ["campaign_id"] = campaignId });
        if (result is not null) RaiseResult(ResultViewed, ToResult(campaignId, result));
        MarkChanged();
        RaiseChangedIfNeeded();
        return true;
    }

    /// <summary>Says when the next one will be out of date.</summary>
    long ForgetPastResults(long now)
    {
        var results = store.Index.Results;
        foreach (var past in results.Where(one => one.Value is null || now >= one.Value.ShownUntil).Select(static one => one.Key).ToArray())
        {
            results.Remove(past);
            store.MarkIndexDirty();
            writer.FlushSoon();
            MarkChanged();
        }
        // Entries without a value are gone by now. With 100, 200 and 300 at time 200, the first
        // two go and 300 is returned; with none left, long.MaxValue means never.
        return results.Values.Select(static result => result.ShownUntil).DefaultIfEmpty(long.MaxValue).Min();
    }

    CampaignResult ToResult(string campaignId, ResultSave kept) => new(
        campaignId, kept.TitleKey, kept.Skin, kept.Banner, UnixTime.ToDateTime(kept.EndedAt), UnixTime.ToDateTime(kept.ShownUntil), kept.Items ?? [],
        [.. kept.EndResults?.OfType<EndResultSave>().Select(static end => new EndResultRecord(end.TypeId, end.NodeId, end.Data)) ?? []], kept.TemplateId, kept.Totals ?? []) { IsTaken = settlement.WasTaken(kept) };

    internal void RaiseSettled(string campaignId, ResultSave result) => RaiseResult(Settled, ToResult(campaignId, result));

    void RaiseResult(Action<CampaignResult>? handlers, CampaignResult result) => log.Guard(() => handlers?.Invoke(result));
}
