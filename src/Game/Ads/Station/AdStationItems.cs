using Newtonsoft.Json;
using Newtonsoft.Json.Converters;

namespace Halvane.Game;

/// <summary>A box as battles drop them. What is opened here is not dropped there on the same day.</summary>
public sealed class VideoBoxAdStationItemData() : BaseAdStationItemData(EAdStationItemType.RewardVideoBox)
{
    static GamePlayAdditionalRewardData Boxes => DataManager.Instance.GamePlayAdditionalRewardData;

    static GamePlayAdditionalRewardInfo Info => GameInformation.instance.gamePlayAdditionalRewardInfo;

    public override string LocalizedTitle => Texts.Get("PictureHouse/Box");

    public override bool IsUnlocked => !RewardAdHelper.IsRewardVideoAdDisabled && Boxes.IsMeetStageToDropReward;

    public override bool IsWithinLimit => Boxes.IsVideoBoxAvailable;

    public override string RemainedUsageAsString => $"{Math.Max(Info.GetMaxVideoBoxPerDay - Boxes.numberOfRewardReceived, 0)} / {Info.GetMaxVideoBoxPerDay}";

    /// <summary>Nobody knows before it is open.</summary>
    public override IReadOnlyList<WSRewardData> GetDisplayItems => [];

    public override string Container => "ui/opening/chest-mixed-rare";

    protected override string Placement => GameplayAdditionalRewardCollector.RewardedAdRewardBoxPlacement;

    protected override IEnumerable<WSRewardData> GenerateRewards() => Info.GenerateRewardsForVideoBox(goldEarnedInBattle: 0);

    protected override void OnClaimedReward()
    {
        base.OnClaimedReward();
        Boxes.numberOfRewardReceived++;
    }
}

/// <summary>A supply that the shop has for a video, and the same one: whoever takes it here waits there too.</summary>
public sealed class GachaSupplyAdStationItemData(EAdStationItemType type, ItemInfo.ItemID chest) : BaseAdStationItemData(type)
{
    [JsonConverter(typeof(StringEnumConverter))] readonly ItemInfo.ItemID _supplyItemId = chest;

    static ShopData Shop => DataManager.Instance.shopData;

    /// <summary>Now and then a better one takes its place.</summary>
    ItemInfo.ItemID Opened => Shop.FreeInPlaceOf(_supplyItemId);

    public override string LocalizedTitle => DOListItem.Instance.GetItemInfo(Opened)!.myName;

    public override bool IsUnlocked => ItemInfo.IsShipShardChest(_supplyItemId) ? MetaEvent_ShipShardChest.IsMountSupplyVisible : NotificationFeatureUnlockChecker.IsShopUnlocked;

    public override bool IsWithinLimit => Shop.IsFree(_supplyItemId);

    public override string RemainedUsageAsString => IsWithinLimit ? Shop.GetFreeChestText(_supplyItemId).Replace("/", " / ") : "";

    public override IReadOnlyList<WSRewardData> GetDisplayItems => [new(Opened, 1)];

    public override string Container => PanelEggOpener.PictureOf(Opened);

    public override Deal Deal => Shop.OpenForVideo(_supplyItemId);

    protected override DateTime GetNextRefreshTime => Clock.GetTimeNow().AddSeconds(Shop.SecondsToFree(_supplyItemId));

    protected override string Placement => Deal.video.Placement;

    protected override IEnumerable<WSRewardData> GenerateRewards() => Deal.Draw!().OfType<WSRewardData>();
}

/// <summary>Soul stones of one ship: a few until it can be called, then more at a time for its stars.</summary>
public sealed class MountShardAdStationItemData(IMountInfo.MountType ship) : BaseAdStationItemData(EAdStationItemType.Mount04Shard)
{
    const int MountShardQuantity = 1, MountShardQuantityOwned = 5;

    [JsonConverter(typeof(StringEnumConverter))] readonly IMountInfo.MountType _mountType = ship;

    MountDetail? Ship => DataManager.Instance.mountData.GetMountDetail(_mountType);

    bool IsOwned => Ship is { hasSummoned: true };

    ItemInfo.ItemID Shard => ItemInfo.ItemIdFromMountType(_mountType);

    public override string LocalizedTitle => DOListItem.Instance.GetItemInfo(Shard)!.myName;

    public override bool IsUnlocked => Ship is { NeedsSoulStones: true };

    public override IReadOnlyList<WSRewardData> GetDisplayItems => [.. GenerateRewards()];

    protected override string Placement => "yumi_shard";

    protected override int Limit => IsOwned && Config.OptionalLimitData is { } other ? other : base.Limit;

    protected override IEnumerable<WSRewardData> GenerateRewards() => [new(Shard, IsOwned ? MountShardQuantityOwned : MountShardQuantity)];
}
