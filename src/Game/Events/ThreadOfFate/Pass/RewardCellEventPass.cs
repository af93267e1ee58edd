namespace Halvane.Game;

/// <summary>A level of the pass with its two rewards. A tap takes one that is to be had, and tells about the other.</summary>
public sealed class RewardCellEventPass : ScreenPart
{
    public const float Height = 156;

    const float CellSide = 126, LevelWidth = 120, PointsWidth = 200;

    public required Picture ground, sign, star;
    public required Label _txtLevel, points;
    public required RewardCellNewController free, premium;
    public required Picture _imgLock;
    public required Badge freeBadge, premiumBadge;
    public required SceneObject _objBuyExp;

    static ThreadOfFateEventPassData Data => ThreadOfFateStorage.Instance.Data._threadOfFateEventPassData;

    static SOThreadOfFateRewardData Track => ThreadOfFateSeason.Current.Pass;

    /// <summary>What stands over the rows.</summary>
    public static Stack Heads() => Row(0,
        Space(LevelWidth),
        Text(Texts.Get("Events/ThreadOfFate_Pass_Free"), Styles.Section.Centred()).Wide(),
        Text(Texts.Get("Item/IAP_PACKAGE_TOF_PREMIUM_Name"), Styles.Section.Centred()).Wide(),
        Space(PointsWidth)).Padded(20, 0, 16, 0);

    public static RewardCellEventPass Make() =>
        Row(0, new Picture { sprite = "ui/parts/row" }.As(out var ground),
            Disc(76, Palette.Violet).Holds(Text("", Styles.OnSky(38).Centred()).Fill().As(out var number), Icon("star", 52).Centre().Middle().As(out var star)).As(out var sign),
            Space(LevelWidth - 76),
            Pane(RewardCell(CellSide).Badge(out var freeBadge).Centre().Middle().As(out var free)).Height(CellSide).Wide(),
            Pane(RewardCell(CellSide).Badge(out var premiumBadge).Centre().Middle().As(out var premium), Icon("lock", 50).Centre(54).Middle(-48).As(out var padlock)).Height(CellSide).Wide(),
            Pane(Column(2, Text("", Styles.Note.Centred()).As(out var points), PriceButton(Secondary("", OfferPoints).Letters(34)).Shows(static () => Data.BuyPoints()).Height(84)).Across().Middle().As(out var offer)).Size(PointsWidth, CellSide))
        .Padded(20, 2, 16, 9)
        .With(new RewardCellEventPass
        {
            ground = ground, sign = sign, star = star, _txtLevel = number, points = points, free = free, premium = premium, _imgLock = padlock,
            freeBadge = freeBadge, premiumBadge = premiumBadge, _objBuyExp = offer.SceneObject,
        });

    /// <param name="index">The level, counted from 0; what comes after the last level has a star.</param>
    public void SetData(int index, Action onClaimed)
    {
        var (level, isReached, isEnd) = (Track.AllLevels.ElementAt(index), index < Data.Level, index == Track.EventPassRewardData.Count);
        ground.sprite = isReached ? "ui/parts/row" : "ui/parts/inset";
        sign.color = isReached || isEnd ? Palette.Violet : "#8f9dc9";
        _txtLevel.text = isEnd ? "" : $"{index + 1}";
        star.SceneObject.SetActive(isEnd);
        Show(free, freeBadge, level.FreeReward, index, isPremium: false, onClaimed);
        Show(premium, premiumBadge, level.PremiumReward, index, isPremium: true, onClaimed);
        _imgLock.SceneObject.SetActive(!isReached || !Data.IsBuyEventPassPremium);
        _objBuyExp.SetActive(index == Data.Level);
        points.text = $"+{Track.LevelPackSetting.Experience} <sprite={CurrencyBinder.IconOf(ItemInfo.ItemID.ThreadOfFate_Exp)}>";
    }

    static void OfferPoints() => ExperiencePassPurchaseDetailPopup.Open(ExperiencePassPurchaseDetailPopup.PassType.TOFEventPass);

    static void Show(RewardCellNewController cell, Badge badge, WSRewardSerializeData? reward, int index, bool isPremium, Action onClaimed)
    {
        var data = reward?.ToWSRewardData();
        cell.SceneObject.SetActive(data is not null);
        if (data is null) return;
        var canClaim = Data.IsClaimable(index, isPremium);
        var taken = Data.ReceiveReward.GetReceivedRewardAt(index);
        cell.SetData(data);
        cell.Cell.isTaken = isPremium ? taken.HasReceivePremium : taken.HasReceiveFree;
        cell.Cell.isGift = canClaim;
        if (canClaim) cell.EnableBorderEffect(Palette.Trim).CustomOnClick = () => Claim(cell, index, isPremium, onClaimed);
        badge.Take(canClaim);
        // In front of the ring of light.
        badge.SceneObject.Index = int.MaxValue;
    }

    static void Claim(RewardCellNewController cell, int index, bool isPremium, Action onClaimed)
    {
        if (Data.Claim(index, isPremium) is not { Count: > 0 } received)
        {
            if (Data.IsClaimable(index, isPremium)) PopupManager.Instance.CreatePopupEggSlotFull(null);
            return;
        }
        cell.HandleClaimEffect();
        Background.Start(async () =>
        {
            await PopupManager.Instance.CreateSplitPopupMultiRewardAsync(received);
            if (!cell.IsDestroyed) onClaimed();
        });
    }
}
