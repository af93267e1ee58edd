namespace Halvane.Game;

/// <summary>One of today's offers, which can be bought until it is sold out.</summary>
public sealed class DailyShopTabItemController : ScreenPart
{
    public required Label _textName, _rectSoldOut;
    public required RewardCellNewController _rewardItem;
    public required ButtonWithPrice buy;
    public required Badge news;

    DailyShopNewItemData? _dailyShopNewItemData;
    WSRewardData? _currentRewardData;

    public static DailyShopTabItemController View() => Card(
            Text("", Styles.Body.Centred() with { Size = 32 }).Across(12, 12).Top(13).Height(44).As(out var name),
            RewardCell(158).Centre().Top(62).As(out var cell),
            Text(Texts.Get("Shop/Sold"), Styles.Body.Centred() with { Size = 36, Color = Palette.Soft }).Across(12, 12).Top(246).Height(60).As(out var sold),
            PriceButton(Secondary("").Letters(38)).As(out var buy).Size(272, 88).Centre().Top(234).Badge(out var news)).Height(344)
        .With(new DailyShopTabItemController { _textName = name, _rewardItem = cell, _rectSoldOut = sold, buy = buy, news = news });

    public bool IsSoldOut => _dailyShopNewItemData is { IsSoldOut: true };

    Deal? Offer => _dailyShopNewItemData is { } item && _currentRewardData is { } goods ? DailyShopManager.DealFor(item, goods) : null;

    protected override void OnCreate() => buy.Sells(() => Offer, text: () => _dailyShopNewItemData is { VideosLeft: > 0, Price.price: > 1 } item ? $"{item.NumAdsWatched}/{item.Price.price}" : null);

    public void SetData(DailyShopNewItemData? item)
    {
        (_dailyShopNewItemData, _currentRewardData) = (item, item?.Goods);
        SceneObject.SetActive(_currentRewardData is not null);
        if (_currentRewardData is not { } reward) return;
        _textName.text = (RewardLook.Of(reward)?.Name ?? "") + (item!.CountBuyLeft > 1 ? $" <color={Palette.Gain}>({item.CountBuyLeft})</color>" : "");
        _rewardItem.SetData(reward).IsClickable = false;
        _rewardItem.Cell.isTaken = IsSoldOut;
        _rectSoldOut.SceneObject.SetActive(IsSoldOut);
        buy.SceneObject.SetActive(!IsSoldOut);
        news.Take(item.IsGift);
        buy.Refresh();
    }
}

/// <summary>Any reward, as the shop shows it.</summary>
public sealed record PopupCurrencyWarningInfoForReward(WSRewardData Reward, PriceInfo PriceInfo) : PopupCurrencyWarningInfo(ItemInfo.ItemID.none, 1, PriceInfo)
{
    public override string? RoomNote =>
        Reward.pet is not null ? RoomForPrizes.Warning(ItemInfo.ItemID.petEgg1, 1) : Reward.equipment is not null ? RoomForPrizes.Warning(ItemInfo.ItemID.equipmentEgg1, 1) : null;

    public override string Name => RewardLook.Of(Reward)?.Name ?? "";

    public override void Fill(RewardCellNewController cell) => cell.SetData(Reward);
}
