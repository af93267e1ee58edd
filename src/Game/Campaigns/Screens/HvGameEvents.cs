using Halvane.Framework;

namespace Halvane.Game;

/// <summary>Puts the thread of fate, the great event of the game itself, among the campaigns.</summary>
public sealed class HvGameEvents(Func<ModuleRuntime?> runtime) : IGameEvents
{
    const string ThreadOfFateId = "thread_of_fate";

    static MetaEvent<MetaEvent_ThreadOfFateData> Live => MetaEvent_ThreadOfFateData.Event;

    public IReadOnlyList<GameEventEntry> Current => DataManager.IsInited && Live.Current is { IsEventRunning: true } season ? [Entry(season)] : [];

    public async Task<bool> OpenAsync(string eventId, CancellationToken cancellation = default)
    {
        if (eventId != ThreadOfFateId || HomePanelController.Instance is not { } home) return false;
        var isClosed = false;
        if (!home.Open(Live, onClosed: () => isClosed = true)) return false;
        await Wait.Until(() => isClosed || cancellation.IsCancellationRequested);
        return QueueShowUI.CurrentScreen == MainMenuDefaultScene.Home && MainMenuScreenController.instance is not null;
    }

    GameEventEntry Entry(MetaEvent_ThreadOfFateData season)
    {
        var now = runtime()?.Clock.UtcNow ?? TrustedTime.Current.UtcNow.UtcDateTime;
        var rules = ThreadOfFateSeason.Current;
        return new(
            new(ThreadOfFateId, Live.IsOpen ? CampaignListKind.Live : CampaignListKind.Locked, now - season.ElapsedTimeSpan, now + (Live.TimeLeft ?? season.RemainedTimeSpan), Live.HasNews ? 1 : 0, rules.requiredStageUnlock, IsPinned: true),
            Live.Title, Live.Icon, ThreadOfFateHelper.Art("banner"), [.. Rarest(season)]);
    }

    /// <summary>What its last draws can bring of the rarest ships and pets.</summary>
    static IEnumerable<RewardPreviewEntry> Rarest(MetaEvent_ThreadOfFateData season) =>
        from reward in season.GachaPool.LastOrDefault()?.Rewards ?? []
        let id = reward.ItemId
        where ItemInfo.IsItemASpecificSoulStone(id) && GameInformation.instance.GetMountInfoByItemId(id) is { Frame: Engine.Screens.Grade.UR }
            || ItemInfo.IsItemAPetShard(id) && GameInformation.instance.PetMasterConfig.GetPetInfo(ItemInfo.PetTypeFromItemId(id)) is { Frame: Engine.Screens.Grade.UR }
        select new RewardPreviewEntry($"{id}");
}

/// <summary>Leads to the shop, where gold and diamonds can be had.</summary>
public sealed class HvGameItemSources : IGameItemSources
{
    const string KeyShop = "zovozivav.sources.shop", IdPrefix = "shop.";

    public IReadOnlyList<GameItemSource> Find(IReadOnlyList<string> itemIds) => !IsShopReachable ? []
        : [.. from id in itemIds let tab = TabOf(id) where tab is not null select new GameItemSource(IdPrefix + tab, UIText.Localize(KeyShop, "Shop"), [id])];

    public void Open(GameItemSource source)
    {
        if (TabOf(source.Items.FirstOrDefault()) is { } tab && MainMenuScreenController.instance is { } menu) Background.Start(menu.GoToCashShop(tab));
    }

    static bool IsShopReachable => MainMenuScreenController.instance is not null && UIMainMenuBottomBarController.IsOpen(UIName.BottomBarShop);

    static CashShopManager.TabId? TabOf(string? itemId) => !HvItems.TryParse(itemId, out var item) ? null : item switch
    {
        ItemInfo.ItemID.gold => CashShopManager.TabId.Gold, ItemInfo.ItemID.diamond => CashShopManager.TabId.Diamond, _ => null,
    };
}
