namespace Halvane.Game;

/// <summary>The gate between two chapters: it says how many stars the next one takes, and opens when the player has them.</summary>
public sealed class UIStoryMode_WorldMap_StageLocker_Controller : ScreenPart
{
    const float FloatHeight = 15, FloatSeconds = 0.8f;

    public required UILockAnimation padlock;
    public required Label chapter, stars;
    public required TextButton unlock;

    /// <summary>All of it: whoever taps beside the button wants to know the same.</summary>
    public required Button board;

    public required CanvasGroup sign;

    Tween floating;

    public static readonly Template Template = new("Hub/WorldMap/Gate", () =>
        Row(20,
            Padlock(104).As(out var padlock),
            Column(2,
                Text("", Styles.Section).As(out var chapter),
                Row(8, Icon("star", 46), Text("", Styles.Body).As(out var stars))).Wide(),
            Secondary(Texts.Get("UI/Unlock")).Letters(36).Size(230, 96).As(out var unlock))
        .Padded(26, 14, 24, 22).Size(780, 150).Holds(new Picture { sprite = "ui/parts/panel" }).With(new Button { isAside = true }).As(out var board).With(new CanvasGroup()).As(out var sign)
        .With(new UIStoryMode_WorldMap_StageLocker_Controller { padlock = padlock, chapter = chapter, stars = stars, board = board, unlock = unlock, sign = sign }));

    /// <summary>Whether all is won that the chapter takes.</summary>
    public bool CanUnlock { get; private set; }

    /// <summary>The chapter behind it, from 0.</summary>
    public int StageIndex { get; set; } = -1;

    static StoryModeData StoryModeData => DataManager.Instance.storyModeData;

    protected override void OnCreate() => unlock.Tapped = board.Tapped = OnClick;

    public void Refresh()
    {
        floating.Stop();
        (Rect.Shift, CanUnlock) = (default, false);
        // Only the first chapter that is still closed has its gate; where there is no more, there is none.
        var isNext = StageIndex == StoryModeData.lastCurrentStage + 1 && StageIndex < GameInformation.instance.mapStoryModeInfo.listStageInfo!.Count;
        SceneObject.SetActive(isNext);
        if (!isNext) return;
        padlock.ResetUI();
        chapter.text = ChapterName(StageIndex);
        var (has, takes) = (StoryModeData.GetTotalStars(), StoryModeData.GetStarRequiredToUnlockStage(StageIndex));
        stars.text = $"<color={(has >= takes ? Palette.Gain : Palette.Short)}>{has}</color>/{takes}";
        CanUnlock = StoryModeData.CanUnlockStage();
        unlock.kind = CanUnlock ? ButtonKind.Primary : ButtonKind.Quiet;
        // Before the chapter below is won, no number of stars opens it.
        unlock.SceneObject.SetActive(StoryModeData.HasClearedAllMapInStage);
        if (StoryModeData.HasClearedAllMapInStage) floating = padlock.Rect.Bob(FloatHeight, FloatSeconds);
    }

    /// <summary>Asks for the chapter; whoever decides says why if it stays closed.</summary>
    public void OnClick() => MessageBroker.Default.Publish(new MsgRequestMapUnlockStage(StageIndex));

    /// <summary>The padlock springs open and the gate goes. One of another chapter only looks again.</summary>
    public async Task TaskUnlock(Action? onUnlocked)
    {
        floating.Stop();
        await NextFrame;
        if (StageIndex == StoryModeData.currentStage)
        {
            var isOpen = false;
            padlock.StartAnimationUnlock(() => isOpen = true);
            await Until(() => isOpen || IsDestroyed || !IsActive);
            if (IsDestroyed) return;
            onUnlocked?.Invoke();
            Rect.ShiftTo(new(0, 60), 0.4f).Ease(Ease.InQuad);
            await sign.FadeTo(0, 0.4f).InRealTime().Done;
        }
        await Seconds(0.5f);
        if (!IsDestroyed) Refresh();
    }

    /// <summary>What players call a chapter.</summary>
    public static string ChapterName(int stage) => Texts.Get($"Dungeons/StageName_{stage + 1:00}");
}
