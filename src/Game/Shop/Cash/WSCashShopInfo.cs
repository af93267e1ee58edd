namespace Halvane.Game;

/// <summary>What is sold for money, and for diamonds.</summary>
public sealed class WSCashShopInfo
{
    /// <summary>Smaller diamond packs are never recommended.</summary>
    const int LeastDiamonds = 240;

    public List<WSDiamondPack> diamondPacks { get; init; } = [];
    public List<WSWingPack> wingPacks { get; init; } = [];
    public List<WSGoldPack> goldPacks { get; init; } = [];
    public List<WeeklyPackInfo> weeklyPacks { get; init; } = [];
    public List<WSDiamondPack> EventGiftedRoadTokenPacks { get; init; } = [];

    /// <summary>Of the two smallest an operator sells one.</summary>
    public IEnumerable<WSDiamondPack> DiamondPacksOnSale
    {
        get
        {
            var other = BackendServices.GetIntValueRemoteConfig(RemoteConfigKey.kDiamondPackMin) == 1 ? Constant.kIAPProductPack2 : Constant.kIAPProductPack1;
            return diamondPacks.Where(pack => pack.packageId != other);
        }
    }

    // The first pack that is more than enough, or the last.

    public WSGoldPack? FindBestGoldPack(int amount) => goldPacks.Find(pack => pack.gold > amount) ?? goldPacks.LastOrDefault();

    public WSWingPack? FindBestStaminaPack(int amount) => wingPacks.Find(pack => pack.wing > amount) ?? wingPacks.LastOrDefault();

    public WSDiamondPack? FindBestDiamondPack(int amount) =>
        diamondPacks.Find(pack => pack.UsualDiamonds >= LeastDiamonds && pack.DiamondsNow > amount)
        ?? diamondPacks.LastOrDefault();
}

/// <summary>Diamonds for money.</summary>
public class WSDiamondPack
{
    /// <summary>The store's name of it.</summary>
    public string packageId { get; init; } = "";

    public List<WSRewardData> rewards { get; init; } = [];

    /// <summary>The diamonds in it.</summary>
    public int UsualDiamonds => rewards.Find(static reward => reward.IsDiamondReward)?.item!.quantity ?? 0;

    public int UsualVipPoints => rewards.Find(static reward => reward.item is { infoId: ItemInfo.ItemID.vipPoint })?.item!.quantity ?? 0;

    public int VipPointsNow => BonusEventData.Raise(UsualVipPoints, BonusEventData.VipPoints);

    public IEnumerable<WSRewardData> RewardsNow => rewards.Select(reward =>
        reward.IsDiamondReward ? new(ItemInfo.ItemID.diamond, DiamondsNow)
        : reward.item is { infoId: ItemInfo.ItemID.vipPoint } points ? new(points.infoId, BonusEventData.Raise(points.quantity, BonusEventData.VipPoints))
        : reward);

    /// <summary>How many this player gets for it now: events add to them.</summary>
    public virtual int DiamondsNow =>
        DataHelper.DoubleFirstBuyDiamond(packageId) ? UsualDiamonds * 2
        : MetaEvent_18_Data.Event.Current is { IsEventRunning: true } rain ? (int)Math.Ceiling((decimal)(100 + rain.percentDiamondBonus) * UsualDiamonds / 100)
        : UsualDiamonds;
}

/// <summary>A pack that lasts for some days.</summary>
public sealed class WeeklyPackInfo : WSDiamondPack
{
    /// <summary>In seconds.</summary>
    public int duration { get; init; }

    public int durationInDay => duration / 86400;

    /// <summary>Whether it comes anew each time until the player ends it; the others can be bought once in their time.</summary>
    public bool IsSubscription => GameInformation.instance.storeProducts.Find(product => product.Id == packageId) is { Type: ProductType.Subscription };

    /// <summary>What makes diamonds more is for those who buy nothing else.</summary>
    public override int DiamondsNow => UsualDiamonds;
}

/// <summary>Stamina for diamonds.</summary>
public sealed class WSWingPack
{
    public int packageId { get; init; }

    /// <summary>The price.</summary>
    public int diamondObscured { get; init; }

    public int wingObscured { get; init; }

    /// <summary>What it costs now.</summary>
    public int diamond => BonusEventData.Lower(diamondObscured, BonusEventData.Wings);

    public int wing => wingObscured;
}

public sealed partial class GameInformation
{
    public WSCashShopInfo cashShopInfo => Table<WSCashShopInfo>("cash-shop");
}
