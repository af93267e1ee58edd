namespace Halvane.Game;

/// <summary>A tin on the track of the draws. It wobbles when it is full; before and after that it tells what is in it.</summary>
public sealed class ThreadOfFateGachaCheckpointUI : ScreenPart
{
    const float WobbleDegrees = 7, WobbleSeconds = 0.12f;

    public required ThreadOfFateGachaBonusPoolRewardGroup group;
    public required Button button;
    public required Picture _imgRewardIcon, _lightReward, _tick;
    public required Badge badge;

    public static ThreadOfFateGachaCheckpointUI Make(ThreadOfFateGachaBonusPoolRewardGroup group, float side, bool isLast) =>
        Ui.Make(new Button(),
            Image("effects/rays#broad").Tinted(Palette.Trim).Size(side * 1.5f).Centre().Top(-side * 0.25f).As(out var light),
            Image(ThreadOfFateHelper.Art(isLast ? "tin-gold" : "tin")).Size(side).Centre().Bottom(48).As(out var tin),
            Tick(44).Right(2).Top(0).As(out var tick),
            Text($"{group.RequiredSpin}", Styles.Small.Centred() with { Color = Palette.Soft }).Across().Height(36).Bottom(0)).Size(124, 160).As(out var button).Badge(out var badge)
        .With(new ThreadOfFateGachaCheckpointUI { group = group, button = button, _imgRewardIcon = tin, _lightReward = light, _tick = tick, badge = badge });

    /// <param name="mark">None while the player has not drawn so often.</param>
    public void Refresh(ThreadOfFateGachaProgressionCheckPoint? mark, Action<ThreadOfFateGachaProgressionCheckPoint> claim)
    {
        var (isReady, isClaimed) = (mark is { StatusCheckPointType: StatusCheckPointType.Ready }, mark is { StatusCheckPointType: StatusCheckPointType.Claimed });
        _lightReward.SceneObject.SetActive(isReady);
        badge.Take(isReady);
        _tick.SceneObject.SetActive(isClaimed);
        _imgRewardIcon.color = Color.White.Fade(isClaimed ? 0.5f : 1);
        button.Tapped = isReady ? () => claim(mark!) : () => PopupManager.Instance.CreatePopupInfoAutoPosition(button.Rect, Texts.Get("Events/ThreadOfFate_Tin", group.RequiredSpin),
            [.. group.Rewards.Select(static reward => new WSRewardData(reward.ItemId, reward.Qty))], isClaimed);
        if (!isReady || Screens.Current.movesLittle) return;
        _imgRewardIcon.Transform.Heading = -WobbleDegrees;
        _imgRewardIcon.Transform.TurnTo(WobbleDegrees, WobbleSeconds).Ease(Ease.InOutSine).Cycles(-1, CycleMode.Yoyo).InRealTime();
    }
}
