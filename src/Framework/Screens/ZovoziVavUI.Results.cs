namespace Halvane.Framework;

// What a campaign has brought: shown at once to who looks at it when it ends, else when he asks.
public sealed partial class ZovoziVavUI
{
    bool isShowingResult;

    public async Task ShowCampaignResultAsync(string campaignId, CancellationToken cancellation = default)
    {
        if (isShowingResult || FindResult(campaignId) is not { } result) return;
        isShowingResult = true;
        try
        {
            await ShowResultPopupsAsync(result, null, cancellation);
            if (!cancellation.IsCancellationRequested && !isDisposed) runtime.DismissResult(campaignId);
        }
        finally
        {
            isShowingResult = false;
        }
    }

    async Task ShowResultInPlaceAsync(string campaignId)
    {
        if (!IsEventUIOpen(campaignId)) return;
        // What was won last comes first.
        await lastRewards;
        await Wait.Until(() => !isShowingResult || isDisposed);
        if (isDisposed || !IsEventUIOpen(campaignId)) return;
        isShowingResult = true;
        try
        {
            await ShowResultPopupsAsync(FindResult(campaignId), UIText.Localize("zovozivav.result.ended_title", "Event ended"), default);
            if (isDisposed) return;
            runtime.DismissResult(campaignId);
            CloseEventUI(campaignId);
        }
        finally
        {
            isShowingResult = false;
        }
    }

    async Task ShowResultPopupsAsync(CampaignResult? result, string? emptyTitle, CancellationToken cancellation)
    {
        var title = UIText.Localize("zovozivav.result.unclaimed_title", "Unclaimed reward");
        if (result is null or { IsEmpty: true })
        {
            await ShowItemsAsync(emptyTitle ?? title, [], null, UIText.Localize("zovozivav.result.none", "No unclaimed rewards"), cancellation);
            return;
        }
        if (result.Delivered.Count > 0) await ShowItemsAsync(title, result.Delivered, result.Skin, UIText.Localize("zovozivav.result.mail", "* Rewards are transferred to your mailbox"), cancellation);
        foreach (var record in result.EndResults)
        {
            if (cancellation.IsCancellationRequested || isDisposed) return;
            if (!runtime.TryGetEndResultViewer(record.TypeId, result.Skin, out var viewer, out var settings)) continue;
            try
            {
                await viewer.ShowAsync(record, new(services, settings, result.Skin, result.TitleKey), cancellation);
            }
            catch (Exception fault) when (fault is not OperationCanceledException)
            {
                Log.Error($"{record.TypeId}: {fault}");
            }
        }
    }

    CampaignResult? FindResult(string campaignId) => runtime.Results.FirstOrDefault(result => result.CampaignId == campaignId);
}
