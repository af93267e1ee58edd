namespace Halvane.Game;

/// <summary>A gift of the day: still to be won, waiting, or taken. A tap takes all that wait, or shows what is inside.</summary>
public sealed class UIGoldenTombDailyRewardIndicator : ScreenPart
{
    const float Side = 128;

    public required Button button;
    public required Picture gift, _imageClaim, _imageGlow;
    public required Label _textLabel;

    List<WSRewardData> _cachedRewards = [];
    bool _cachedIsCleared, _cachedIsClaimed;
    Tween shake;

    public static UIGoldenTombDailyRewardIndicator View() =>
        Make(new Button { sound = null }, [
            Image("ui/map/glow").Size(210).Centre().Top(-36).Hidden().As(out var glow),
            Icon("gift", Side).Centre().Top(0).As(out var gift),
            Tick(56).Right(0).Top(72).Hidden().As(out var claimed),
            Text("", Styles.Body.Centred()).Centre().Width(260).Top(138).Height(44).As(out var label)]).Size(Side, 186).As(out var button)
        .With(new UIGoldenTombDailyRewardIndicator { button = button, gift = gift, _imageClaim = claimed, _imageGlow = glow, _textLabel = label });

    public void SetNormalState() => Set(isCleared: false, isClaimed: false);

    public void SetClearedState() => Set(isCleared: true, isClaimed: false);

    public void SetClaimedState() => Set(isCleared: true, isClaimed: true);

    public void SetRewards(List<WSRewardData>? rewards)
    {
        if (rewards is { Count: > 0 }) _cachedRewards = rewards;
    }

    /// <param name="level">Counted from 1.</param>
    public void SetLabel(int level) =>
        _textLabel.text = Texts.Get("Dungeons/GoldenTomb_DailyConditionLabel", GameInformation.instance.GoldenTombInfo.GetWinConditionForDailyReward(level - 1));

    public void OnClick(int level)
    {
        if (_cachedIsCleared && !_cachedIsClaimed) Claim();
        else PopupManager.Instance.CreatePopupInfoAutoPosition(gift.Rect, Texts.Get("UI/Rewards"), _cachedRewards, isChecked: _cachedIsClaimed);
    }

    static void Claim()
    {
        var tomb = StorageHelper.Instance.GetStorage<GoldenTombStorage>()!;
        var received = tomb.Data.ClaimClaimableDailyRewards();
        tomb.Save();
        if (received.Count > 0) PopupManager.Instance.CreatePopupClaimAllRewards(received, isPlayRewardCellClaimSFX: true);
        MessageBroker.Default.Publish(new MsgRequestGoldenTombRefresh());
        MessageBroker.Default.Publish(new MsgRequestRefreshNotificationButtonMode());
    }

    void Set(bool isCleared, bool isClaimed)
    {
        (_cachedIsCleared, _cachedIsClaimed) = (isCleared, isClaimed);
        var isWaiting = isCleared && !isClaimed;
        gift.grey = isClaimed ? 0.7f : 0;
        _imageClaim.SceneObject.SetActive(isClaimed);
        _imageGlow.SceneObject.SetActive(isWaiting);
        shake.Stop();
        gift.Transform.Heading = 0;
        if (!isWaiting || Screens.Current.movesLittle) return;
        gift.Transform.Heading = -5;
        shake = gift.Transform.TurnTo(5, 0.18f).Ease(Ease.InOutSine).Cycles(-1, CycleMode.Yoyo).InRealTime();
    }
}
