using static Halvane.Game.MetaEvent04BonusType;

namespace Halvane.Game;

// Drawing: first how many stars, then which of the ships that begin with so many.
public partial class MetaEventMountBanner : IGachaBanner
{
    /// <summary>Ships that begin with as many stars.</summary>
    readonly record struct GroupMountGacha(int Star, float Weight, List<MountWeightInfo> Ships);

    readonly record struct MountWeightInfo(IMountInfo.MountType MountType, float Weight, int SoulStones);

    /// <summary>What the player has drawn. The record takes it over once the draws are paid.</summary>
    readonly record struct Progress(int Pity, int Tries, bool IsOwned);

    /// <summary>Whether the favoured ship is the player's own, however he got it.</summary>
    public bool IsFeatureMountSummoned => _collectedFeatureMounts.Contains(FeatureMountType) || FeaturedShip is { hasSummoned: true };

    /// <summary>What the favoured ship brings the next time that it comes.</summary>
    public WSRewardData NextFeatured => RewardOf(FeatureMountType, FeatureSoulstoneQuantity, IsFeatureMountSummoned);

    Progress Now => new(_currentPity, _numberOfTries, IsFeatureMountSummoned);

    /// <summary>Which stream of chance decides, and which points the market gives for it.</summary>
    protected virtual (string Stream, MetaEvent04BonusType Points) Kind => (RandomProvider.LimitedTimeMountBanner, RateUpMount);

    ItemInfo.ItemID IGachaBanner.Supply => ItemInfo.ItemID.shipShardChest1;

    string IGachaBanner.Id => eventId;

    /// <summary>What comes at the latest after so many draws.</summary>
    public string Promise => IsFeatureMountSummoned ? Texts.Get("Banner/StonesForSure", FeatureSoulstoneQuantity) : Texts.Get("UI/SubTextGuaranteeIn");

    /// <summary>The next banner begins to count anew, so it tells until when these draws help.</summary>
    public string DrawsText => $"{_currentPity}/{_maxPity}{IGachaBanner.Until(RemainedTimeSpan)}";

    public string PityText => $"{Promise} {DrawsText}";

    public PriceInfo UsualPriceOf(int quantity) => PriceInfo.Diamonds(quantity == 1 ? _priceBuyOne : _priceBuyTen);

    public PriceInfo PriceOf(int quantity) => MetaEvent_05_Data.PriceOfSupply(ItemInfo.ItemID.shipShardChest1, UsualPriceOf(quantity));

    public Deal Draw(int quantity)
    {
        var (price, before, after) = (PriceOf(quantity), Now, Now);
        return new(price, () => Roll(quantity, before = Now, out after))
        {
            source = "a ship banner", screenLabel = "buy_mount_chest_banner", usual = UsualPriceOf(quantity),
            question = new PopupCurrencyWarningInfoForRateUpGacha(FeatureMountType, quantity, price) { Note = ChanceOfShip },
            stands = () => IsEventRunning,
            done = () =>
            {
                if (after.IsOwned != before.IsOwned)
                {
                    _collectedFeatureMounts.Add(FeatureMountType);
                    AnalyticEventManager.LogEvent("mount_summon", new Dictionary<string, string> { ["pay_type"] = "3", ["mount_type"] = $"{FeatureMountType}" });
                }
                (_currentPity, _numberOfTries) = (after.Pity, after.Tries);
                MetaEventHubStorage.ExecuteSave();
                InventoryHelper.UpdateMissionValueWhenBuyGachaItems(ItemInfo.ItemID.shipShardChest1, quantity);
                ShopData.TellMissions(ItemInfo.ItemID.shipShardChest1, quantity, this is MetaEventPersonalizedMountBanner ? LiveOpsGachaSource.MountRateUpSpecial : LiveOpsGachaSource.MountRateUp);
                MetaEvent_04_Data.Thank(Kind.Points, quantity);
                MessageBroker.Default.Publish(new MsgUpdateGachaMountBanner(eventId));
            },
        };
    }

    /// <summary>How likely each ship is in the next draw, the rarest first.</summary>
    public List<GachaDropRateCategoryModel> GetDropRates()
    {
        var now = Now;
        var groups = PoolFor(now);
        var all = groups.Sum(group => WeightOf(group, now));
        return [.. from chosen in groups
                   let rate = WeightOf(chosen, now) / all
                   where rate > 0
                   orderby chosen.Star descending
                   select new GachaDropRateCategoryModel(chosen.Star, chosen.Star, [.. chosen.Ships.Select(ship => RowOf(ship, rate * ship.Weight / chosen.Ships.Sum(static one => one.Weight)))])];
    }

    string ChanceOfShip => GetDropRates().SelectMany(static group => group.RowData).FirstOrDefault(static ship => ship.IsFeatured) is { } ship
        ? Texts.Get("Shop/ChanceOfDraw", ship.Name, GachaDropRateInfoController.Percent(ship.DropRate)) : "";

    GachaDropRateRowModel RowOf(MountWeightInfo ship, float rate)
    {
        var (look, stones) = (RewardLook.Of(ship.MountType)!, ItemInfo.ItemIdFromMountType(ship.MountType));
        var isFeatured = ship.MountType == FeatureMountType;
        return new(stones, isFeatured && !IsFeatureMountSummoned ? look.Image : DOListItem.Instance.GetItemInfo(stones)?.icon ?? look.Image, look.Name, rate) { IsFeatured = isFeatured };
    }

    IEnumerable<WSRewardData> Roll(int quantity, Progress start, out Progress progress)
    {
        progress = start;
        var stream = DataManager.Instance.randomProvider.GetOrCreateNewRandomObject(Kind.Stream);
        var rewards = new List<WSRewardData>();
        for (var i = 0; i < quantity; i++)
        {
            var before = progress;
            var group = Weightable.Pick(PoolFor(before), one => WeightOf(one, before), stream);
            // Rates that leave nothing to draw cost nothing either.
            if (group.Ships is null) return [];
            var ship = Weightable.Pick(group.Ships, static one => one.Weight, stream);
            var isFeatured = ship.MountType == FeatureMountType;
            rewards.Add(RewardOf(ship.MountType, ship.SoulStones, !isFeatured || before.IsOwned));
            progress = new(isFeatured ? 0 : before.Pity + 1, before.Tries + 1, before.IsOwned || isFeatured);
        }
        return rewards;
    }

    /// <summary>The favoured ship comes whole once; after that, and of all others, there are soul stones.</summary>
    static WSRewardData RewardOf(IMountInfo.MountType ship, int soulStones, bool isInStones) =>
        isInStones ? new(ItemInfo.ItemIdFromMountType(ship), soulStones) : new() { rewardMount = ship };

    /// <summary>The favoured ship takes the place of those with so many stars. One that begins with others comes among its own kind, too; and when it is due there is nobody else.</summary>
    List<GroupMountGacha> PoolFor(Progress progress)
    {
        var rates = progress.IsOwned ? _dropRates : _fullMountDropRates;
        GroupMountGacha favoured = new(FeatureLevelEvolution, rates.ElementAtOrDefault(FeatureLevelEvolution - 1), [new(FeatureMountType, 1, FeatureSoulstoneQuantity)]);
        if (progress.Pity + 1 >= _maxPity) return [favoured with { Weight = 1 }];
        List<(int Star, IMountInfo.MountType MountType)> others =
        [
            .. from ship in DataManager.Instance.mountData.listMountDetail
               where ship.myInfo is { canEnable: true, isExcludeFromGachaPool: false } && !ship.IsHiddenByApeparSegments
               let star = ship.myInfo.basicLevelEvolution
               where _baseWeight > 0 && star != FeatureLevelEvolution && rates.ElementAtOrDefault(star - 1) > 0
               select (star, ship.mountType),
        ];
        var useful = ItemInfo.InNeed(others, static ship => ship.MountType);
        // Ships that nobody needs any more leave their share to those next to them, not to the favoured one.
        var shares = others.Select(static ship => ship.Star).Distinct().ToLookup(star => useful.MinBy(ship => Math.Abs(ship.Star - star)).Star, star => rates[star - 1]);
        return
        [
            favoured,
            .. from ship in useful
               group new MountWeightInfo(ship.MountType, _baseWeight, ship.MountType == FeatureMountType ? FeatureSoulstoneQuantity : _baseQuantity) by ship.Star into alike
               select new GroupMountGacha(alike.Key, shares[alike.Key].Sum(), [.. alike]),
        ];
    }

    float WeightOf(GroupMountGacha group, Progress progress) => group.Star == FeatureLevelEvolution ? group.Weight + BonusOf(progress) : group.Weight;

    /// <summary>Each gate adds its weight once for every draw from it up to the next gate.</summary>
    float BonusOf(Progress progress)
    {
        var gates = progress.IsOwned ? _bonusWeightData : _fullMountBonusWeightData;
        var bonus = 0f;
        foreach (var (index, gate) in gates.Index())
        {
            var next = index + 1 < gates.Count ? gates[index + 1].PityGate : _maxPity + 1;
            if (progress.Pity + 1 >= gate.PityGate) bonus += gate.BonusWeight * Math.Min(progress.Pity + 2 - gate.PityGate, next - gate.PityGate);
        }
        return bonus;
    }
}

/// <summary>Somebody has drawn from a banner.</summary>
public readonly record struct MsgUpdateGachaMountBanner(string BannerId);
