using Halvane.Framework;

namespace Halvane.Game;

/// <summary>Puts the game's own events among the campaigns: the thread of fate first, then the small ones and the battles.</summary>
public sealed class HvGameEvents(Func<ModuleRuntime?> runtime) : IGameEvents
{
    /// <summary>Some events lead on to another screen, which takes a moment.</summary>
    const float PassingSeconds = 0.4f;

    /// <summary>Those that nobody announces, by their names.</summary>
    readonly Dictionary<string, LiveEvent> others = [];

    static MetaEvent<MetaEvent_ThreadOfFateData> Season => MetaEvent_ThreadOfFateData.Event;

    public IReadOnlyList<GameEventEntry> Current => !DataManager.IsInited ? [] :
    [
        .. IMetaEvent.All.Where(static kind => kind.Data is { IsEventRunning: true }).OrderBy(static kind => kind.Data!, new EventDataComparer()).Select(Entry)
            .Concat(Others).Concat(Coming).OfType<GameEventEntry>(),
    ];

    public async Task<bool> OpenAsync(string eventId, CancellationToken cancellation = default)
    {
        if ((IMetaEvent.All.FirstOrDefault(kind => $"{kind.Type}" == eventId) as LiveEvent ?? others.GetValueOrDefault(eventId)) is not { } live
            || HomePanelController.Instance is not { } home) return false;
        var isOpen = false;
        await PopupManager.TaskLeft(left => isOpen = home.Open(live, onClosed: left)).WaitAsync(cancellation);
        if (!isOpen) return false;
        await Wait.RealSeconds(PassingSeconds);
        return QueueShowUI.CurrentScreen == MainMenuDefaultScene.Home && !QueueShowUI.IsAnythingOpen && MainMenuScreenController.instance is not null
            && GameInstaller.Instance is not { IsShowingViews: true };
    }

    GameEventEntry? Entry(IMetaEvent kind) => (kind, kind.Data!) switch
    {
        (_, MetaEvent_ThreadOfFateData season) => new(
            State(season, Season.IsOpen, Season.HasNews, ThreadOfFateSeason.Current.requiredStageUnlock) with { IsPinned = true },
            Season.Title, Season.Icon, ThreadOfFateHelper.Art("banner"), [.. Rarest(season)]),
        // Who is only beginning has enough to look at.
        _ when !LiveEvents.MayBother => null,
        (LiveEvent live, DungeonEventData battle) => new(State(battle, live.IsOpen, live.HasNews), live.Title, kind.Emblem, Banner: null, Slogan: SloganOf(battle)),
        (LiveEvent { IsOpen: true, order: LiveEvent.Great } live, var data) =>
            new(State(data, isOpen: true, live.HasNews) with { IsPinned = true }, live.Title, kind.Emblem, Banner: null, Slogan: data.Slogan),
        (LiveEvent { IsOpen: true } live, var data) when kind.IsGlobal => new(State(data, isOpen: true, live.HasNews), live.Title, kind.Emblem, Banner: null, Slogan: data.Slogan),
        _ => null,
    };

    /// <summary>Battles that are about to begin.</summary>
    IEnumerable<GameEventEntry> Coming => !LiveEvents.MayBother ? [] :
        from battle in MetaEventRuntimeManager.EventDataManager.Coming
        where !battle.HasStarted && !battle.isLocked
        select new GameEventEntry(State(battle, isOpen: false, hasNews: false) with { Kind = CampaignListKind.Scheduled },
            battle.myName, IMetaEvent.All.First(kind => kind.Type == battle.myType).Emblem, Banner: null, Slogan: Texts.Get("UI/EventDungeon_ComingSoon"));

    /// <summary>Those that nobody announces, such as one that comes every week. One that fails is not seen.</summary>
    IEnumerable<GameEventEntry> Others
    {
        get
        {
            var entries = new List<GameEventEntry>();
            foreach (var live in LiveEvents.All.Where(static live => live is not (IMetaEvent or { isOffer: true })))
                ExceptionLogger.Guard(() =>
                {
                    if (live is not { Icon: not "", IsOpen: true }) return;
                    // Two campaigns may have a module of the same name here.
                    var id = others.GetValueOrDefault(live.Title, live) is { IsOpen: true } same && same != live ? $"{live.Title} {live.slogan()}" : live.Title;
                    others[id] = live;
                    var end = live.TimeLeft is { } left ? Now + left : DateTime.MaxValue;
                    entries.Add(new(new(id, CampaignListKind.Live, Now, end, live.HasNews ? 1 : 0, 0), live.Title, live.Icon, Banner: null, Slogan: live.slogan()));
                });
            return entries;
        }
    }

    DateTime Now => runtime()?.Clock.UtcNow ?? TrustedTime.Current.UtcNow.UtcDateTime;

    GameEventState State(IEventData data, bool isOpen, bool hasNews, int unlockStage = 0)
    {
        var now = Now;
        return new($"{data.myType}", isOpen ? CampaignListKind.Live : CampaignListKind.Locked, now - data.ElapsedTimeSpan, now + data.RemainedTimeSpan, hasNews ? 1 : 0, unlockStage);
    }

    static string SloganOf(DungeonEventData battle)
    {
        if (battle.isLocked) return Texts.Get("TreasureHunt/Feature will unlock at level", battle.levelUnlocked);
        battle.RecalculateEventKey();
        return Texts.Get("UI/EventTicket", battle.currentKey, battle.maxCurrentKey);
    }

    /// <summary>The rarest ships and pets that its last draws can bring.</summary>
    static IEnumerable<RewardPreviewEntry> Rarest(MetaEvent_ThreadOfFateData season) =>
        (from reward in season.GachaPool.LastOrDefault()?.Rewards ?? []
         let id = reward.ItemId
         let grade = ItemInfo.IsItemASpecificSoulStone(id) ? GameInformation.instance.GetMountInfoByItemId(id)?.Frame
             : ItemInfo.IsItemAPetShard(id) ? GameInformation.instance.PetMasterConfig.GetPetInfo(ItemInfo.PetTypeFromItemId(id))?.Frame : null
         where grade is not null
         group new RewardPreviewEntry($"{id}") by grade.Value).MaxBy(static rarity => rarity.Key)?.Distinct() ?? [];
}

/// <summary>Leads to the shop, where gold and diamonds can be had.</summary>
public sealed class HvGameItemSources : IGameItemSources
{
    const string KeyShop = "zovozivav.sources.shop", IdPrefix = "shop.";

    public IReadOnlyList<GameItemSource> Find(IReadOnlyList<string> itemIds) => !IsShopReachable ? []
        : [.. from id in itemIds let tab = TabOf(id) where tab is not null select new GameItemSource(IdPrefix + tab, UIText.Localize(KeyShop, "Shop"), [id])];

    public void Open(GameItemSource source)
    {
        if (TabOf(source.Items.FirstOrDefault()) is { } tab) MainMenuScreenController.instance?.OpenCashShop(tab, isForcedRedirection: true);
    }

    static bool IsShopReachable => MainMenuScreenController.instance is not null && UIMainMenuBottomBarController.IsOpen(UIName.BottomBarShop) && !StepByStepTutorialController.IsHiddenButtonGoToShop;

    static CashShopManager.TabId? TabOf(string? itemId) => !HvItems.TryParse(itemId, out var item) ? null : item switch
    {
        ItemInfo.ItemID.gold => CashShopManager.TabId.Gold, ItemInfo.ItemID.diamond => CashShopManager.TabId.Diamond, _ => null,
    };
}
