namespace Halvane.Game;

/// <summary>Once a day the player may take a few diamonds out of the piggy bank, for a video. A thief shows how.</summary>
public sealed class StealPiggy : Component
{
    const float FarAway = 420, ComesSeconds = 0.7f, GoesSeconds = 0.5f;

    public required TextButton button;
    public required Picture thief, loot;

    /// <summary>The player has seen what he took.</summary>
    public Action? Stolen;

    int _stealValue;
    bool _hasShowAnimation;

    static PlayerData Player => DataManager.Instance.playerData;

    /// <summary>Cards that spare others don't spare this one.</summary>
    static RequestAdData Film => new(ForceShow: true, IsNewMonthlyCardActive: false, "piggy_bank_steal");

    public static StealPiggy New() =>
        Pane(
            new Window { radius = 30 },
            Image("monsters/Monster_25").Size(190, 190).Right(74).Bottom(100).Holds(Icon("diamond", 84).Left(-34).Bottom(6).As(out var loot)).As(out var thief),
            Claim("").ForVideo(Film).Letters(32).Size(290, 92).Right(24).Bottom(24).As(out var button)).Fill()
        .With(new StealPiggy { button = button, thief = thief, loot = loot });

    protected override void OnCreate() => button.Tapped = OnStealPiggyButtonClick;

    public void SetData(bool isFinished)
    {
        _stealValue = Player.PiggyStealAmount;
        button.text = Texts.Get("Events/PiggyBank_Take", _stealValue);
        var canSteal = !isFinished && _stealValue > 0 && Player.CanWatchAdToStealPiggy;
        SceneObject.SetActive(canSteal);
        // Green: they cost a video.
        Marks.Show(button, 0, canGrow: canSteal);
        if (canSteal && !_hasShowAnimation) StealShowAnimation();
        _hasShowAnimation = canSteal;
    }

    void StealShowAnimation()
    {
        loot.SceneObject.Deactivate();
        thief.Rect.ComeFrom(new(FarAway, 0), ComesSeconds, delay: 0.3f).Then(loot.SceneObject.Activate);
    }

    public void OnStealPiggyButtonClick()
    {
        // While the thief still runs off with today's, a second tap must not cost a video for nothing.
        if (Player.CanWatchAdToStealPiggy) RewardAdHelper.TaskShowAds(Film, onAdRewarded: Steal).Forget();
    }

    void Steal()
    {
        // While the video ran, the day's diamonds may have gone.
        if (!Player.CanWatchAdToStealPiggy) return;
        PopupManager.Instance.CreateSplitPopupMultiRewardAsync(Player.OnStealPiggyBank(_stealValue), () =>
        {
            // He goes with his diamond, and only then the bank is seen to hold less.
            if (!IsDestroyed) thief.Rect.ShiftTo(new(FarAway, 0), GoesSeconds).Ease(Ease.InQuad).Then(() => Stolen?.Invoke());
        }).Forget();
    }
}
