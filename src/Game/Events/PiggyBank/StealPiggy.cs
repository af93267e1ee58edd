namespace Halvane.Game;

/// <summary>Once a day the player may take a few diamonds out of the piggy bank, for a video.</summary>
public sealed class StealPiggy : Component
{
    public required TextButton button;

    /// <summary>The player has seen what he took.</summary>
    public Action? Stolen;

    int _stealValue;

    static PlayerData Player => DataManager.Instance.playerData;

    public static StealPiggy New() => Claim("").Icon("video").Letters(32).Size(290, 92).Right(24).Bottom(24).As(out var button).With(new StealPiggy { button = button });

    protected override void OnCreate() => button.Tapped = OnStealPiggyButtonClick;

    public void SetData(bool isFinished)
    {
        _stealValue = Player.PiggyStealAmount;
        button.text = Texts.Get("Events/PiggyBank_Take", _stealValue);
        button.SceneObject.SetActive(!isFinished && _stealValue > 0 && Player.CanWatchAdToStealPiggy);
    }

    public void OnStealPiggyButtonClick() => RewardAdHelper.TaskShowAds(new(ForceShow: true, IsNewMonthlyCardActive: false, "piggy_bank_steal"), onAdRewarded: () =>
    {
        // While the video ran, the day's diamonds may have gone.
        if (!Player.CanWatchAdToStealPiggy) return;
        PopupManager.Instance.CreateSplitPopupMultiRewardAsync(Player.OnStealPiggyBank(_stealValue), () =>
        {
            if (!IsDestroyed) Stolen?.Invoke();
        }).Forget();
    }).Forget();
}
