/*
 * Shows won items in popups and lets them fly to the hub tabs of the modules that use them.
 * ShowRewardsAsync and FlyRewardsAsync line up through InTurnAsync, which chains them on
 * lastRewards; the ShowItemsAsync overloads and the preview open their popups without taking a
 * turn. Both queued ways end in FlyToUsersAsync, which asks UserTabs for the targets and needs an
 * open hub. Where an item starts is worked out before that, from its cell in the popup or from the
 * middle of the hub.
 */
namespace Halvane.Framework;

// What was won: popups that come one after the other, whoever asked for them, and things that fly to where they are needed.
public sealed partial class ZovoziVavUI
{
    const float FlightSeconds = 1, HubWaitSeconds = 5;

    /// <summary>
    /// The end of the queue: the task of whoever lined up last. It starts out completed, so the
    /// first caller needn't wait.
    /// </summary>
    Task lastRewards = Task.CompletedTask;

    /// <summary>Says whether it could be shown.</summary>
    public Task<bool> ShowRewardsAsync(IReadOnlyList<ItemAmount>? items, string? title = null, CancellationToken cancellation = default) => InTurnAsync(async () =>
    {
        var shown = Shown(items);
        // Nothing to show counts as shown, so callers get true without a popup.
        if (shown.Length == 0) return true;
        var seen = shown.Select(item => ItemCell(item, null, shown.Length == 1 ? 260 : 200)).ToArray();
        Part[] cells = [.. seen.Select(static cell => (Part)cell)];
        Component things = shown.Length <= 4 ? Row(24, cells).Packed(Side.Middle).PopsUp() : Grid(4, 24, cells).PopsUp();
        // Adding 3 before dividing by 4 rounds the rows up: 5 items make 2 rows and 448, 16 make 4
        // rows and 896, and 17 would make 1120 but are held to 900 and scroll.
        var list = things is Grid ? Scroll(things).Height(Math.Min(900, (shown.Length + 3) / 4 * 224)) : null;
        var popup = Popups.Open(Ui.Popup(string.IsNullOrEmpty(title) ? UIText.Localize("zovozivav.congratulations", "Congratulations!") : title, Wide,
            shown.Length == 1
                ? Column(20, things, Text(UIText.ItemName(shown[0].ItemId), Styles.Heading.Centred()), Text(UIText.ItemDescription(shown[0].ItemId), Styles.Note.Centred().Wrapped()))
                : list ?? things).SceneObject);
        popup.arriving = things.SceneObject.Need<PopUp>();
        // Not awaited, as the sounds and the scrolling run beside the popup, which may be closed
        // before they end.
        if (shown.Length > 1) PopUpAsync(popup.arriving, list, shown.Length).Forget();
        Sounds.Play("menu/purchase");
        ItemDeparture[] departures = [];
        // The centres are read as the popup closes, after any scrolling, and kept for the flight
        // that follows it.
        popup.Closed = () => departures = [.. shown.Zip(seen, static (item, cell) => new ItemDeparture(item.ItemId, item.Amount, CentreOf(cell.Rect)))];
        await Closed(popup, cancellation);
        await FlyToUsersAsync(departures, cancellation);
        return true;
    }, cancellation);

    /// <summary>Without a popup: the items fly from the middle of the page to the tabs of those who use them.</summary>
    public Task<bool> FlyRewardsAsync(IReadOnlyList<ItemAmount>? items, CancellationToken cancellation = default) => InTurnAsync(async () =>
    {
        // The first item that belongs to a campaign decides which hub is waited for; without such
        // an item nothing flies.
        var campaignId = Shown(items).Select(static item => ContractIds.TrySplitCampaignItemId(item.ItemId, out var campaign, out _) ? campaign : null).FirstOrDefault(static id => id is not null);
        if (campaignId is null) return false;
        // A battle may just be on its way back.
        var until = World.Current.Clock.RealNow + HubWaitSeconds;
        // Waits at most HubWaitSeconds of real time for the hub of that campaign. The wait also
        // ends on disposal or cancellation, so the next line checks the hub again.
        await Wait.Until(() => HubCampaignId == campaignId && presenter is not null || isDisposed || cancellation.IsCancellationRequested || World.Current.Clock.RealNow >= until);
        if (hub == null || presenter is null || HubCampaignId != campaignId) return false;
        var (flying, middle) = (Shown(items).Where(item => UserTabs(item.ItemId).Any()).ToArray(), CentreOf(hub.Rect));
        // Spreads the items evenly around the middle: three stand at -1, 0 and 1 times the size,
        // two at -0.5 and 0.5. Those without a tab to fly to were left out before, so they leave
        // no gap.
        return await FlyToUsersAsync([.. flying.Select((item, i) =>
            new ItemDeparture(item.ItemId, item.Amount, middle + new Vector3((i - (flying.Length - 1) / 2f) * ItemFlight.Size, 0, 0)))], cancellation);
    }, cancellation);

    public Task<bool> ShowItemsAsync(string title, IReadOnlyList<ItemAmount> items, string? skin, CancellationToken cancellation = default) => ShowItemsAsync(title, items, skin, null, cancellation);

    async Task<bool> ShowItemsAsync(string? title, IReadOnlyList<ItemAmount> items, string? skin, string? message, CancellationToken cancellation)
    {
        var cells = ItemCells(items, skin, 196);
        // An empty list opens a popup only if there is a message to put in it; the public overload
        // passes none and gets false.
        if (cells.Length == 0 && message is null) return false;
        await Closed(Popups.Open(Ui.Popup(string.IsNullOrEmpty(title) ? UIText.Localize("zovozivav.rewards", "Rewards") : title, Wide,
            ManyCells(cells),
            Text(message ?? "", Styles.Note.Centred().Wrapped())).SceneObject), cancellation);
        return true;
    }

    /// <summary>All that a campaign may bring.</summary>
    async Task ShowRewardPreviewAsync(string campaignId)
    {
        // An unknown campaign, or one with nothing to preview, opens no popup.
        if (!runtime.TryGetCampaign(campaignId, out var campaign) || UIIcons.CampaignRewardPreview(campaign) is not { Count: > 0 } rewards) return;
        var cells = PreviewCells(rewards, campaign.Skin, 196);
        await Closed(Popups.Open(Ui.Popup(UIText.Localize("zovozivav.list.possible_rewards", "Possible Reward"), Wide, ManyCells(cells)).SceneObject), default);
    }

    /// <summary>
    /// Rows are rounded up here too, at 220 each: 5 cells get 440, and 17 would need 1100 but get
    /// 900.
    /// </summary>
    static Part ManyCells(Part[] cells) => cells.Length <= 4 ? Row(24, cells).Packed(Side.Middle) : Scroll(Grid(4, 24, cells)).Height(Math.Min(900, (cells.Length + 3) / 4 * 220));

    /// <summary>Each is heard as it pops up, and a long list goes along.</summary>
    static async Task PopUpAsync(PopUp cells, ScrollView? list, int count)
    {
        // Four rows of four, which is what fits into the 900 that ShowRewardsAsync allows its
        // list.
        const int InSight = 16;
        if (cells.Length == 0) return;
        await Wait.RealSeconds(cells.delay);
        // Stops early when the popup is gone or the cells have finished popping up, so no sounds
        // trail behind.
        for (var i = 0; i < count && cells is { IsDestroyed: false, IsUnderWay: true }; i++)
        {
            Sounds.Play("menu/count");
            // Starts once, at the seventeenth item, and lasts as long as the rest takes to pop up:
            // with 20 items, 4 steps.
            if (i == InSight) list?.ScrollTo(float.MaxValue, (count - i) * cells.step, Ease.Linear);
            await Wait.RealSeconds(cells.step);
        }
    }

    static ItemAmount[] Shown(IReadOnlyList<ItemAmount>? items) => [.. items?.Where(static item => item is { ItemId.Length: > 0, Amount: >= 1 }) ?? []];

    /// <summary>Who gave up waiting lets nobody overtake the others.</summary>
    async Task<bool> InTurnAsync(Func<Task<bool>> show, CancellationToken cancellation)
    {
        // The place is taken before the first await, so callers are served in the order they
        // called. What show runs must not wait for another turn: that turn would wait for this
        // one, which ends only after show does.
        var (before, mine) = (lastRewards, new TaskCompletionSource());
        lastRewards = mine.Task;
        try
        {
            await before.WaitAsync(cancellation);
            return await show();
        }
        finally
        {
            // The turn is passed on even if show throws. If the wait was cancelled while an
            // earlier turn still runs, Release passes it on later: when A is showing and B gives
            // up, C still waits for A.
            if (before.IsCompleted) mine.SetResult();
            else Release().Forget();
        }

        async Task Release()
        {
            await before;
            mine.SetResult();
        }
    }

    async Task<bool> FlyToUsersAsync(ItemDeparture[] departures, CancellationToken cancellation)
    {
        if (hub == null || presenter is null || cancellation.IsCancellationRequested) return false;
        // Stacks of the same item fly together, once to each tab that uses it: two stacks and two
        // tabs make two flights. ToArray starts them all at once, and the wait below lasts until
        // the last one has landed.
        var flights = (from one in departures
                       group one by one.ItemId into things
                       from tab in UserTabs(things.Key)
                       select ItemFlight.Fly(hub.SceneObject, [.. things], tab, FlightSeconds, cancellation)).ToArray();
        if (flights.Length > 0) Sounds.Play("menu/popup-in");
        await Task.WhenAll(flights);
        return flights.Length > 0;
    }

    static Vector3 CentreOf(RectTransform rect) => rect.ToWorld(rect.Area.Centre.At(0));

    /// <summary>The tabs of modules that take an item, or count what becomes of it; not the one that is open.</summary>
    IEnumerable<RectTransform> UserTabs(string storageId)
    {
        // Items of another campaign than the hub's, or of none, have no tabs here. Callers make
        // sure first that hub and presenter are there.
        if (!ContractIds.TrySplitCampaignItemId(storageId, out var campaignId, out var itemId) || campaignId != HubCampaignId) return [];
        var open = presenter!.SelectedInstanceId;
        // Modules that are only on the home page share its tab, so Distinct keeps an item from
        // flying there twice. The open tab is ruled out again after that step, since it may be the
        // home tab itself.
        return runtime.FindItemUsers(campaignId, itemId, open).Concat(runtime.FindConvertedValueUsers(campaignId, itemId, open))
            .Select(static user => ItemSource.IsOnHomeOnly(user) ? CampaignHubPresenter.HomeId : user.InstanceId).Where(id => id != open).Distinct()
            .Select(hub!.TabOf).OfType<RectTransform>();
    }
}
