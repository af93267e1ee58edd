using Halvane.Engine.Screens;
using static Halvane.Engine.Screens.Ui;
using static Halvane.Framework.KitParts;

namespace Halvane.Framework;

// What was won: popups that come one after the other, whoever asked for them, and things that fly to where they are needed.
public sealed partial class ZovoziVavUI
{
    const float FlightSeconds = 0.8f, HubWaitSeconds = 5;

    Task lastRewards = Task.CompletedTask;

    /// <summary>Says whether it could be shown.</summary>
    public Task<bool> ShowRewardsAsync(IReadOnlyList<ItemAmount>? items, string? title = null, CancellationToken cancellation = default) => InTurnAsync(async () =>
    {
        var shown = Shown(items);
        if (shown.Length == 0) return true;
        var seen = shown.Select(item => ItemCell(item, null, shown.Length == 1 ? 260 : 200)).ToArray();
        Part[] cells = [.. seen.Select(static cell => (Part)cell)];
        var popup = Popups.Open(Ui.Popup(string.IsNullOrEmpty(title) ? UIText.Localize("zovozivav.congratulations", "Congratulations!") : title, Wide,
            shown.Length == 1 ? Column(20, Row(0, cells).Packed(Side.Middle).PopsUp(), Text(UIText.ItemName(shown[0].ItemId), Styles.Heading.Centred()), Text(UIText.ItemDescription(shown[0].ItemId), Styles.Note.Centred().Wrapped()))
                : shown.Length <= 4 ? Row(24, cells).Packed(Side.Middle).PopsUp()
                : Scroll(Grid(4, 24, cells).PopsUp()).Height(Math.Min(900, (shown.Length + 3) / 4 * 224))).SceneObject);
        Sounds.Play("menu/purchase");
        Dictionary<string, Vector3> places = [];
        popup.Closed = () =>
        {
            for (var i = 0; i < shown.Length; i++) places[shown[i].ItemId] = CentreOf(seen[i].Rect);
        };
        await Closed(popup, cancellation);
        if (!cancellation.IsCancellationRequested) await FlyToUsersAsync(shown, places);
        return true;
    }, cancellation);

    /// <summary>Without a popup: the items fly from the middle of the page to the tabs of those who use them.</summary>
    public Task<bool> FlyRewardsAsync(IReadOnlyList<ItemAmount>? items, CancellationToken cancellation = default) => InTurnAsync(async () =>
    {
        var campaignId = Shown(items).Select(static item => ContractIds.TrySplitCampaignItemId(item.ItemId, out var campaign, out _) ? campaign : null).FirstOrDefault(static id => id is not null);
        if (campaignId is null) return false;
        // A battle may just be on its way back.
        var until = World.Current.Clock.RealNow + HubWaitSeconds;
        await Wait.Until(() => HubCampaignId == campaignId || isDisposed || cancellation.IsCancellationRequested || World.Current.Clock.RealNow >= until);
        return HubCampaignId == campaignId && await FlyToUsersAsync(Shown(items));
    }, cancellation);

    public Task<bool> ShowItemsAsync(string title, IReadOnlyList<ItemAmount> items, string? skin, CancellationToken cancellation = default) => ShowItemsAsync(title, items, skin, null, cancellation);

    async Task<bool> ShowItemsAsync(string? title, IReadOnlyList<ItemAmount> items, string? skin, string? message, CancellationToken cancellation)
    {
        var cells = ItemCells(items, skin, 196);
        if (cells.Length == 0 && message is null) return false;
        await Closed(Popups.Open(Ui.Popup(string.IsNullOrEmpty(title) ? UIText.Localize("zovozivav.rewards", "Rewards") : title, Wide,
            ManyCells(cells),
            Text(message ?? "", Styles.Note.Centred().Wrapped())).SceneObject), cancellation);
        return true;
    }

    /// <summary>All that a campaign may bring.</summary>
    async Task ShowRewardPreviewAsync(string campaignId)
    {
        if (!runtime.TryGetCampaign(campaignId, out var campaign) || UIIcons.CampaignRewardPreview(campaign) is not { Count: > 0 } rewards) return;
        var cells = PreviewCells(rewards, campaign.Skin, 196);
        await Closed(Popups.Open(Ui.Popup(UIText.Localize("zovozivav.list.possible_rewards", "Possible Reward"), Wide, ManyCells(cells)).SceneObject), default);
    }

    static Part ManyCells(Part[] cells) => cells.Length <= 4 ? Row(24, cells).Packed(Side.Middle) : Scroll(Grid(4, 24, cells)).Height(Math.Min(900, (cells.Length + 3) / 4 * 220));

    static ItemAmount[] Shown(IReadOnlyList<ItemAmount>? items) => [.. items?.Where(static item => item is { ItemId.Length: > 0, Amount: >= 1 }) ?? []];

    /// <summary>Who gave up waiting lets nobody overtake the others.</summary>
    async Task<bool> InTurnAsync(Func<Task<bool>> show, CancellationToken cancellation)
    {
        var (before, mine) = (lastRewards, new TaskCompletionSource());
        lastRewards = mine.Task;
        try
        {
            await before.WaitAsync(cancellation);
            return await show();
        }
        finally
        {
            if (before.IsCompleted) mine.SetResult();
            else Release().Forget();
        }

        async Task Release()
        {
            await before;
            mine.SetResult();
        }
    }

    /// <param name="places">Where the items were seen; others come from the middle of the page.</param>
    async Task<bool> FlyToUsersAsync(ItemAmount[] items, Dictionary<string, Vector3>? places = null)
    {
        if (hub == null || presenter is null) return false;
        var flights = (from item in ItemAmount.Merge(items) from tab in UserTabs(item.ItemId) select (Item: item, Tab: tab)).ToArray();
        if (flights.Length == 0) return false;
        var middle = CentreOf(hub.Rect);
        await Wait.RealSeconds(flights.Select((flight, i) =>
            ItemFlight.Fly(hub.SceneObject, flight.Item, places?.GetValueOrDefault(flight.Item.ItemId, middle) ?? middle + new Vector3((i - (flights.Length - 1) / 2f) * 120, 0, 0), flight.Tab, FlightSeconds)).Max());
        return true;
    }

    static Vector3 CentreOf(RectTransform rect) => rect.ToWorld(rect.Area.Centre.At(0));

    /// <summary>The tabs of modules that take an item, or count what becomes of it; not the one that is open.</summary>
    IEnumerable<RectTransform> UserTabs(string storageId)
    {
        if (!ContractIds.TrySplitCampaignItemId(storageId, out var campaignId, out var itemId) || campaignId != HubCampaignId) return [];
        var open = presenter!.SelectedInstanceId;
        return runtime.FindItemUsers(campaignId, itemId, open).Concat(runtime.FindConvertedValueUsers(campaignId, itemId, open))
            .Select(static user => ItemSource.IsOnHomeOnly(user) ? CampaignHubPresenter.HomeId : user.InstanceId).Where(id => id != open).Distinct()
            .Select(hub!.TabOf).OfType<RectTransform>();
    }
}

/// <summary>Things that burst out of where they were won, and fly to where they are needed.</summary>
static class ItemFlight
{
    const int MostCopies = 15;
    const float Size = 120, BurstWidth = 100, BurstHeight = 200, BurstSeconds = 0.3f, Interval = 0.07f, KickScale = 1.25f;

    /// <summary>As many as there are, up to a handful. Says how long it takes until the last one is there.</summary>
    public static float Fly(SceneObject layer, ItemAmount item, Vector3 from, RectTransform target, float seconds)
    {
        var copies = (int)Math.Clamp(item.Amount, 1, MostCopies);
        var icon = UIIcons.Item(item.ItemId);
        for (var i = 0; i < copies; i++) Fly(layer, icon, from, target, seconds, turn: i);
        return (copies - 1) * Interval + BurstSeconds + seconds;
    }

    static void Fly(SceneObject layer, string icon, Vector3 from, RectTransform target, float seconds, int turn)
    {
        var thing = Icon(icon, Size).Free().Centre().Middle();
        layer.Add(thing.SceneObject);
        thing.Rect.Rebuild();
        var away = thing.Rect.ToLocal(target.ToWorld(target.Area.Centre.At(0))).XY;
        thing.Rect.Shift = thing.Rect.ToLocal(from).XY;
        // Each to another side than the one before, the first straight up.
        var burst = thing.Rect.Shift + new Vector2(MathF.Sin(turn * 2.4f) * BurstWidth, MathF.Cos(turn * 2.4f) * BurstHeight);
        thing.Rect.ShiftTo(burst, BurstSeconds).Ease(Ease.OutQuad).Delay(turn * Interval).Then(() =>
        {
            thing.Transform.ScaleTo(0.5f, seconds).InRealTime();
            thing.Rect.ShiftTo(away, seconds).Ease(Ease.InOutQuad).Then(() =>
            {
                thing.SceneObject.Destroy();
                Sounds.Play("menu/claim");
                // Still raised by the one before, it would never come down again.
                if (target != null && target.SceneObject.Transform.LocalScale.X <= 1) target.ScaleTo(KickScale, 0.1f).Ease(Ease.OutQuad).Cycles(2, CycleMode.Yoyo).InRealTime();
            });
        });
    }
}
