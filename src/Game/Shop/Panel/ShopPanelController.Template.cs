namespace Halvane.Game;

public sealed partial class ShopPanelController
{
    const int Across = 3;

    public static readonly Template Template = new("Shop/Panel", () =>
        Sheet("ui/scenes/market", Texts.Get("Menu/Shop"), [],
            tabs: Tabs(Texts.Get("Shop/Today"), Texts.Get("Shop/Supplies"), Texts.Get("Shop/Gold"), Texts.Get("Shop/Wings"), Texts.Get("Shop/Diamonds")).As(out var tabs),
            sheet: Scroll(Column(44,
                Diamonds().As(out var diamondsOnTop),
                Column(44, SpecialPackController.Strip().As(out var packs), DailyShopController.Department(), CostumeShopController.Department()).As(out var today),
                Column(18, [Text(Texts.Get("Shop/Supplies"), Styles.Heading with { Size = 40 }), .. Banners, ShopPanelRowSuperBonusController.Row(), .. Supplies.Select(static egg => (Part)ShopPanelRowController.Of(egg))]).PopsUp().As(out var supplies),
                Department(Texts.Get("Shop/Gold"), ItemInfo.ItemID.gold, Cash.goldPacks.Select(static (pack, rank) => Offer(ItemInfo.ItemID.gold, rank, () => pack.gold, () => (pack.diamond, pack.diamond), () => pack.UsualGold))).As(out var gold),
                Department(Texts.Get("Shop/Wings"), ItemInfo.ItemID.stamina, Cash.wingPacks.Select(static (pack, rank) => Offer(ItemInfo.ItemID.stamina, rank, () => pack.wing, () => (pack.diamondObscured, pack.diamond)))).As(out var wings),
                Diamonds().As(out var diamonds)).Padded(40, 36, 40, 60)).As(out var goods),
            bar: Pane())
        .With(new FeatureVisit(ScreenID.Shop) { Enabled = false }).As(out var visit)
        .With(new ABTestEnableObject { keyFirebaseConfig = RemoteConfigKey.kShopDiamondOnTop, listEnableA = [diamonds.SceneObject], listEnableB = [diamondsOnTop.SceneObject] })
        .With(new ShopPanelController { visit = visit, tabs = tabs, _scrollRectComponent = goods, departments = [today, supplies, gold, wings, diamonds], diamondsOnTop = diamondsOnTop, specialPacks = packs.SceneObject.Need<SpecialPackController>() }));

    /// <summary>What is rare comes first.</summary>
    static IEnumerable<ItemInfo.ItemID> Supplies => [ItemInfo.ItemID.shipShardChest1, ItemInfo.ItemID.petEgg2, ItemInfo.ItemID.equipmentEgg2, ItemInfo.ItemID.petEgg1, ItemInfo.ItemID.equipmentEgg1];

    static MetaEventMountBanner? Acquaintance => MetaEventPersonalizedMountBanner.Event is { IsOpen: true, Current: var banner } ? banner : null;

    static MetaEventMountBanner? Guest => MetaEventMountBanner.Event is { IsOpen: true, Current: var banner } ? banner : null;

    /// <summary>Those that are on.</summary>
    static IEnumerable<IGachaBanner> Open => ((IGachaBanner?[])[Acquaintance, Guest, TLDBBannerInfo.Current]).OfType<IGachaBanner>();

    static IEnumerable<Part> Banners =>
    [
        RowTimeLimitedMountBannerController.Of(static () => Acquaintance),
        RowTimeLimitedMountBannerController.Of(static () => Guest),
        RowTimeLimitedDroneBoxController.Row(),
    ];

    static WSCashShopInfo Cash => GameInformation.instance.cashShopInfo;

    static Stack Department(string name, ItemInfo.ItemID item, IEnumerable<Pane> offers) => Column(18, Text(name, Styles.Heading with { Size = 40 }), ShopGift.Of(item), Rows([.. offers]));

    static Stack Diamonds() => Department(Texts.Get("Shop/Diamonds"), ItemInfo.ItemID.diamond, Cash.DiamondPacksOnSale.Select(ForMoney));

    /// <summary>Three in a row. Of five, the last two have more room.</summary>
    static Stack Rows(Part[] offers) => offers.Length % Across == Across - 1
        ? Column(20, Grid(Across, 20, offers[..^(Across - 1)]), Grid(Across - 1, 20, offers[^(Across - 1)..]))
        : Column(20, Grid(Across, 20, offers));

    /// <summary>What diamonds buy.</summary>
    /// <param name="diamonds">What it costs else, and now.</param>
    static Pane Offer(ItemInfo.ItemID item, int rank, Func<int> quantity, Func<(int Usual, int Now)> diamonds, Func<int>? usually = null)
    {
        var button = PriceButton(Secondary("").Letters(38));
        button.Button.Tapped = () => new Deal(PriceInfo.Diamonds(diamonds().Now), new WSRewardData(item, quantity())) { source = "the shop" }.Sell();
        return Offer(CurrencyBinder.IconOf(item), rank, quantity, button, usually, showPrice: () =>
        {
            var (usual, now) = diamonds();
            if (usual == now) button.SetPrice(PriceInfo.Diamonds(now));
            else button.SetPriceWithDiscount(PriceInfo.Diamonds(usual), PriceInfo.Diamonds(now));
        });
    }

    static Pane ForMoney(WSDiamondPack pack, int rank)
    {
        var button = PriceButton(Primary("").Letters(38)).SetStorePrice(pack.packageId);
        button.Button.Tapped = () => PurchaseManager.Instance.TaskInitiatePurchase(new(pack.packageId) { ScreenLabel = ScreenLabel }).Forget();
        return Offer("diamond", rank, () => pack.DiamondsNow, button, () => pack.UsualDiamonds, points: () => pack.VipPointsNow);
    }

    /// <param name="rank">Its place among those of its kind, from the smallest.</param>
    /// <param name="usual">How much it is when no event adds anything.</param>
    /// <param name="points">The VIP points that come with it.</param>
    static Pane Offer(string icon, int rank, Func<int> quantity, ButtonWithPrice button, Func<int>? usual = null, Action? showPrice = null, Func<int>? points = null)
    {
        var card = Card(Heap(icon, rank).Centre().Top(16), Text("", Styles.Section.Centred()).Across(12, 12).Top(156).Height(48).As(out var amount), button.Size(272, 88).Centre().Top(214)).Height(324);
        var vip = Text("", Styles.Small with { Color = Palette.Violet });
        if (points is not null) card.Holds(Row(4, Icon("icons/items/vipPoint", 40), vip).Right(16).Top(10));
        card.With(new Amount { label = amount, quantity = quantity, usual = usual, showPrice = showPrice, vip = vip, points = points });
        return card;
    }

    /// <summary>Larger packs show more pieces, in rows that lie behind one another.</summary>
    static Pane Heap(string icon, int rank)
    {
        var (side, rows) = Heaps[Math.Min(rank, Heaps.Length - 1)];
        var heap = Pane().Size(260, 140);
        foreach (var (up, pieces) in rows.Index().Reverse())
            for (var piece = 0; piece < pieces; piece++)
                heap.Holds(Icon(icon, side).Centre((piece - (pieces - 1) / 2f) * side * 0.68f).Bottom(up * side * 0.42f + (up + piece) % 2 * 3));
        return heap;
    }

    /// <summary>How large the pieces are, and how many lie in each row, from the foremost.</summary>
    static readonly (float Side, int[] Rows)[] Heaps = [(126, [1]), (104, [2]), (94, [2, 1]), (88, [3, 2]), (76, [4, 3, 2]), (62, [5, 4, 3, 2])];

    /// <summary>Some offers grow with the story, and some cost less during an event.</summary>
    sealed class Amount : ScreenPart
    {
        public required Label label, vip;
        public required Func<int> quantity;
        public Func<int>? usual, points;
        public Action? showPrice;

        protected override void OnCreate() => MessageBroker.Default.Subscribe<MsgPurchaseRewarded>(this, _ => Tell());

        protected override void OnEnable() => Tell();

        void Tell()
        {
            if (!DataManager.IsInited) return;
            showPrice?.Invoke();
            vip.text = $"+{points?.Invoke()}";
            var (now, before) = (quantity(), usual?.Invoke());
            label.text = now > before ? $"<s>{Writing.Amount(before.Value)}</s> <color={Palette.Gain}>{Writing.Amount(now)}</color>" : Writing.Amount(now);
        }
    }
}
