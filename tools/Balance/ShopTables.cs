/*
 * Makes what the shops sell: chapter packs, the cash shop, the daily shop, costume offers, and the
 * list of products with their store prices. The cash shop and the product list are built from the
 * same pack lists, so that goods and prices meet under the same ids. Gold is reckoned throughout
 * from the rates in Balance, which grow with the stages of the story. The daily shop is put
 * together from small helpers that all end in Offer.
 */
using static Halvane.Game.ItemInfo.ItemID;
using Currency = Halvane.Game.PriceInfo.Currency;

namespace Halvane.Tools;

/// <summary>
/// The VipPoints of a pack also set its price, through PriceFor in Make: whoever changes the points
/// in the lists below changes what the pack costs.
/// </summary>
sealed class ShopTables : ITables
{
    /// <summary>Packs that can be had once in so many days, and are the better for it.</summary>
    static readonly (string Id, int Days, int VipPoints, WSItemNum[] Goods)[] LastingPacks =
    [
        (Constant.kIAPProductWeeklyPack1, 7, 10, [new(diamond, 150), new(petEgg2, 1), new(stamina, 20)]),
        (Constant.kIAPProductWeeklyPack2, 7, 30, [new(diamond, 400), new(equipmentEgg2, 2), new(RandomSoultone, 20)]),
        (Constant.kIAPProductMonthlyPack1, 30, 100, [new(diamond, 1500), new(petEgg2, 5), new(RandomSoultone, 60)]),
        (Constant.kIAPProductQuarterlyPack1, 90, 200, [new(diamond, 3600), new(equipmentEgg2, 10), new(RandomSoultone, 120)]),
    ];

    /// <summary>Packs that come anew after so many days, each time for their price.</summary>
    static readonly (string Id, int Days, int VipPoints, WSItemNum[] Goods)[] Subscriptions =
    [
        (Constant.kIAPProductWeeklySubscriptionPack1, 7, 20, [new(diamond, 250), new(petEgg2, 1), new(stamina, 40)]),
        (Constant.kIAPProductWeeklySubscriptionPack2, 7, 50, [new(diamond, 700), new(equipmentEgg2, 2), new(RandomSoultone, 30)]),
        (Constant.kIAPProductMonthlySubscriptionPack1, 30, 80, [new(diamond, 1300), new(petEgg2, 4), new(RandomSoultone, 50)]),
        (Constant.kIAPProductQuarterlySubscriptionPack1, 90, 200, [new(diamond, 3900), new(equipmentEgg2, 10), new(RandomSoultone, 130)]),
    ];

    /// <summary>In diamonds: a chest with parts of ships, and what the price of a chapter's pack buys else.</summary>
    const int ShipChestPrice = 120, DiamondsForChapterPack = 550;

    /// <summary>What a chapter's pack saves, in steps of five per cent; too little is not worth a badge.</summary>
    static string Saving(int worth) => (100 - 100 * DiamondsForChapterPack / worth) / 5 * 5 is >= 10 and var saved ? $"-{saved}%" : "";

    /// <summary>
    /// The last stage in StoryStage.All must belong to the highest chapter: its number decides how
    /// many chapter packs are made, here and again among the store products. Both ranges have to
    /// stay alike, or a pack would lack its product.
    /// </summary>
    public IEnumerable<Table> Make()
    {
        // One before the first chapter, and one for each.
        yield return new("chapter-packs", Enumerable.Range(0, StoryStage.All[^1].Chapter + 1).Select(chapter =>
        {
            // The division is whole, so a chest is added every fourth chapter: chapters 0 to 3
            // have 2, chapter 4 has 3. Chapter 5 gives 3 chests, 360 diamonds and 30,000 coins.
            var (chests, diamonds, coins) = (2 + chapter / 4, 260 + 20 * chapter, 5_000 * (chapter + 1));
            // For the badge everything is valued in diamonds, the coins at the rate reached by the
            // stages of earlier chapters. If the coins of chapter 5 came to 80 diamonds, the pack
            // would be worth 360 + 360 + 80 = 800; 55,000 / 800 is 68 in whole numbers, which
            // leaves 32 and shows as -30%. A worth of 600 leaves 9, cut to 5, and shows nothing.
            return new ChapterPackInfo
            {
                chapter = chapter,
                saleText = Saving(chests * ShipChestPrice + diamonds + coins / (Balance.GoldForDiamond + Balance.GoldForDiamondAStage * StoryStage.All.Count(stage => stage.Chapter < chapter))),
                Items = [new(shipShardChest1, chests), new(diamond, diamonds), new(gold, coins), new(vipPoint, 50)],
            };
        }).ToList());

        // Diamond, gold and wing packs are numbered from 1 by their position in Balance, so
        // reordering them there changes what an id sells. The diamond ids are built the same way
        // for the store products below and must match. Despite its name, weeklyPacks also holds
        // the packs for 30 and 90 days and the subscriptions; duration is in seconds, so 7 days
        // become 604,800.
        yield return new("cash-shop", new WSCashShopInfo
        {
            diamondPacks = [.. Balance.DiamondPacks.Select((pack, i) => new WSDiamondPack
            {
                packageId = $"{Constant.packageId}.pack{i + 1}",
                rewards = [new(diamond, pack.Diamonds), new(vipPoint, pack.VipPoints)],
            })],
            goldPacks = [.. Balance.GoldPackPrices.Select((price, i) => new WSGoldPack
            {
                packageId = i + 1, diamondObscured = price, goldObscured = price * Balance.GoldForDiamond,
                offsetConfig = $"1:{StoryStage.All.Length}:{price * Balance.GoldForDiamondAStage}",
            })],
            wingPacks = [.. Balance.WingPacks.Select((pack, i) => new WSWingPack { packageId = i + 1, diamondObscured = pack.Price, wingObscured = pack.Wings })],
            weeklyPacks = [.. LastingPacks.Concat(Subscriptions).Select(static pack => new WeeklyPackInfo
            {
                packageId = pack.Id, duration = pack.Days * 86400, rewards = [.. pack.Goods.Append(new(vipPoint, pack.VipPoints)).Select(static goods => new WSRewardData(goods.itemId, goods.quantity))],
            })],
        });

        // Further on in the story there is more of everything, for more.
        yield return new("daily-shop", new DailyShopManagerConfig
        {
            maxLimitRefreshByDiamond = 7, refreshByDiamondPriceInfo = new(Currency.diamond, 10),
            dailyShopConfigs = [DailyShop(fromStage: 60, 3), DailyShop(fromStage: 25, 2), DailyShop(fromStage: 0, 1)],
            listErrorDailyItemInfo = [BargainGold(15), ForDiamonds(stamina, 20, 28), ForDiamonds(RandomPetShard, 10, 40)],
        });

        // Costumes that are prizes are not offered. Any tier besides Epic and Legend falls to the
        // highest price, also one that is added later.
        yield return new("costume-offers", CostumeRoster.Costumes.Where(static costume => !costume.IsPrize).Select(static costume => new CostumeOffer(costume.Skin, costume.Tier switch
        {
            EMountRadevavoDkinTier.Epic => 300,
            EMountRadevavoDkinTier.Legend => 700,
            _ => 1500,
        })).ToList());

        // PriceFor divides in whole numbers, so points should be multiples of ten: 10 gives 0.99
        // and 200 gives 19.99, but 25 gives 1.99 just like 20. Terms of lasting packs and
        // subscriptions are cut from the id after the package id and one more character, so those
        // ids must begin with it. Subscriptions alone pass a product type.
        yield return new("store-products", (List<ProductPackage>)
        [
            .. Balance.DiamondPacks.Select(static (pack, i) => new ProductPackage($"{Constant.packageId}.pack{i + 1}", PriceFor(pack.VipPoints)) { Term = $"Item/IAP_PACKAGE_DIAMOND_PACK_{i + 1}" }),
            .. LastingPacks.Select(static pack => new ProductPackage(pack.Id, PriceFor(pack.VipPoints)) { Term = $"Packs/{pack.Id[(Constant.packageId.Length + 1)..]}" }),
            .. Subscriptions.Select(static pack => new ProductPackage(pack.Id, PriceFor(pack.VipPoints), ProductType.Subscription) { Term = $"Packs/{pack.Id[(Constant.packageId.Length + 1)..]}" }),
            new(Constant.kIAPSeasonPass, PriceFor(SeasonTables.VipPoints)) { Term = "Item/IAP_PACKAGE_BATTLE_PASS_1" },
            new(Constant.kIAPSeasonPassSuper, PriceFor(SeasonTables.SuperVipPoints)) { Term = "Item/IAP_PACKAGE_BATTLE_PASS_2" },
            new(Constant.kIAPMonthlyCardNew, "4.99") { Term = "Item/IAP_PACKAGE_MONTHLYCARD_NEW" },
            new(Constant.kIAPMonthlyCard, "4.99") { Term = "Item/IAP_PACKAGE_PREMIUM_CARD" },
            new(Constant.kIAPMonthlySuperCard, "9.99") { Term = "Item/IAP_PACKAGE_SUPER_PREMIUM_CARD" },
            new(Constant.packageId + ".starter.pack", "4.99") { Term = "Item/IAP_PACKAGE_VAZARUDA_STARTER_PACK" },
            new(Constant.packageId + ".starter.pack2", "14.99") { Term = "Item/IAP_PACKAGE_VAZARUDA_STARTER_PACK_2" },
            new(Constant.kIAPRemoveAdsWeekly, "1.99") { Term = "Item/IAP_PACKAGE_REMOVEADS_WEEKLY" },
            new(Constant.kIAPRemoveAdsPermanent, "9.99") { Term = "Item/IAP_PACKAGE_REMOVEADS_PERMANENT" },
            .. Enumerable.Range(0, StoryStage.All[^1].Chapter + 1).Select(static chapter => new ProductPackage(new ChapterPackInfo { chapter = chapter }.FullPackId, "4.99") { Term = "Item/IAP_PACKAGE_CHAPTER_PACK_1" }),
            // What campaigns sell.
            new(Constant.packageId + ".event_coins", "1.99") { Term = "EventModule/great_rematch.pack.bag" },
            new(Constant.packageId + ".event_pass", "4.99") { Term = "EventModule/event_pass.title" },
            new(Constant.packageId + ".event_pack", "4.99") { Term = "EventModule/offer.event_pack" },
        ]);

        // Each dollar brings ten points.
        static string PriceFor(int vipPoints) => $"{vipPoints / 10 - 1}.99";
    }

    /// <summary>
    /// With times the amounts and mostly their prices grow together: at 3 there are 9 soul stones
    /// for 9,000 gold or 30 for 105 diamonds. Stamina for gold is the exception, always 10, for
    /// 1,500 up to 4,500. Gifts of diamonds and stamina, the offers with stars and the base of the
    /// bargain gold do not depend on times.
    /// </summary>
    static SODailyShopStoryConfig DailyShop(int fromStage, int times)
    {
        // A second gift comes with the free refresh. Diamonds bring no more of them.
        return new(fromStage,
        [
            new([new(2, 1, [Gift(gold, 400 * times), Gift(diamond, 10), Gift(stamina, 5), Gift(Random_Shard_Element, 4 * times)]), Always(ForGold(stamina, 10, 1500 * times), ForDiamonds(stamina, 20, 28))]),
            new([Always(ForGold(RandomSoultone, 3 * times, 3000 * times), ForDiamonds(RandomSoultone, 10 * times, 35 * times))]),
            new([Always(ForGold(RandomPetShard, 3 * times, 2000 * times), ForDiamonds(RandomPetShard, 10 * times, 40 * times))]),
            new([Always(ForGold(Random_Shard_Element, 10 * times, 2000 * times), ForGold(ConsumableShield, times, 1000 * times), ForGold(ConsumableX2Exp, times, 1000 * times))]),
            new([Always(Stars(3, ForDiamonds(EQUIPMENT_RANDOM, 1, 64)), Stars(3, ForDiamonds(Random_Pet, 1, 80)), Stars(3, Offer(EQUIPMENT_RANDOM, 1, Currency.ads, 3)), Stars(4, ForDiamonds(EQUIPMENT_RANDOM, 1, 240)))]),
            new([Always(BargainGold(15), BargainGold(60))]),
        ]);
    }

    /// <summary>
    /// Gives a slot one set of goods with the same two numbers each time. The slot with the gifts
    /// builds its first set itself, with 2 where this has 99.
    /// </summary>
    static DailyShopAppearanceNewConfig Always(params List<DailyShopItemNewConfig> goods) => new(99, 1, goods);

    static DailyShopItemNewConfig Gift(ItemInfo.ItemID item, int quantity) => Offer(item, quantity, Currency.free, 0);

    static DailyShopItemNewConfig ForGold(ItemInfo.ItemID item, int quantity, int price) => Offer(item, quantity, Currency.gold, price);

    /// <summary>
    /// The price is for the whole quantity, not for each piece: BargainGold passes all its gold
    /// with the diamonds that it costs.
    /// </summary>
    static DailyShopItemNewConfig ForDiamonds(ItemInfo.ItemID item, int quantity, int price) => Offer(item, quantity, Currency.diamond, price);

    /// <summary>
    /// Every item of the daily shop is made here, with the same weight. What only some need, stars
    /// or ExtentData, is set afterwards by Stars and BargainGold.
    /// </summary>
    static DailyShopItemNewConfig Offer(ItemInfo.ItemID item, int quantity, Currency currency, int price) => new() { weight = 1, itemId = item, quantity = quantity, currency = currency, price = price };

    /// <summary>
    /// Writes the stars into the offer it is given, so pass one made for this call, as DailyShop
    /// does, and not one that another slot uses too.
    /// </summary>
    static DailyShopItemNewConfig Stars(int stars, DailyShopItemNewConfig offer)
    {
        offer.levelEvolution = stars;
        return offer;
    }

    // A third more than the cash shop gives. It grows every five stages.
    static DailyShopItemNewConfig BargainGold(int diamonds)
    {
        // Multiplied before it is divided, since 4 / 3 alone would be 1 in whole numbers. At a
        // rate of 100 gold, 15 diamonds buy 2,000 instead of 1,500.
        var offer = ForDiamonds(gold, diamonds * Balance.GoldForDiamond * 4 / 3, diamonds);
        // The growth of five stages in one step, with the same third on top: at 10 gold more a
        // stage, 15 diamonds gain 15 * 10 * 5 * 4 / 3 = 1,000 a step.
        offer.ExtentData = $"0:{StoryStage.All.Length}:{diamonds * Balance.GoldForDiamondAStage * 5 * 4 / 3}";
        return offer;
    }
}
