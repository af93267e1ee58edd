namespace Halvane.Game;

/// <summary>The loading screen: something nice to look at, a tip, and a bar that only moves forward.</summary>
public sealed partial class SceneLoaderController : Component
{
    const float ShowSeconds = 0.25f, HideSeconds = 0.25f;

    public required CanvasGroup _canvasGroup;
    public required Bar LoadingSlider;
    public required Label tip;

    Tween slide;
    bool isShowing;

    /// <summary>Whether the bar fills up, because the new scene stands behind it.</summary>
    public bool IsLoadingBarFinished { get; private set; }

    /// <summary>Makes one that stays, hidden at first.</summary>
    public static SceneLoaderController Open()
    {
        var screen = Screens.Current.On(Layer.Overlay).Add(Template.Build());
        screen.OutlivesScenes = true;
        screen.Deactivate();
        return screen.Need<SceneLoaderController>();
    }

    public async Task TaskShow()
    {
        (isShowing, IsLoadingBarFinished) = (true, false);
        slide.Stop();
        LoadingSlider.amount = 0;
        tip.text = Texts.Get(ChooseTip());
        (_canvasGroup.alpha, _canvasGroup.blocksTouches) = (0, true);
        SceneObject.Activate();
        Screens.Current.Back.Ask(this, static () => { });
        await _canvasGroup.FadeTo(1, ShowSeconds).InRealTime().Done;
        World.Current.isCovered = isShowing;
    }

    public async Task TaskHide()
    {
        World.Current.isCovered = isShowing = false;
        IsLoadingBarFinished = true;
        // Whoever sees the new scene through it may press what he sees: the first frames there can take long.
        _canvasGroup.blocksTouches = false;
        Screens.Current.Touches.ChangeScene();
        // All is there: nobody need wait for a bar that only fills.
        Slide(1, HideSeconds).Forget();
        await _canvasGroup.FadeTo(0, HideSeconds).InRealTime().Done;
        SceneObject.Deactivate();
    }

    /// <summary>Takes the bar there at once, unless it is further already.</summary>
    public void Reach(float amount)
    {
        slide.Stop();
        LoadingSlider.amount = MathF.Max(LoadingSlider.amount, amount);
    }

    public async Task Slide(float amount, float seconds)
    {
        if (amount <= LoadingSlider.amount) return;
        slide.Stop();
        await (slide = LoadingSlider.FillTo(amount, seconds)).Done;
    }

    /// <summary>Players who turn away here have waited too long.</summary>
    protected override void OnApplicationPause(bool paused)
    {
        if (isShowing && PlacementOf(SceneLoader.PreviousScene, SceneLoader.CurrentScene) is { } placement)
            AnalyticEventManager.LogEvent(paused ? "game_is_background" : "game_is_foreground", new Dictionary<string, string>
            {
                ["stage_id"] = $"{DataManager.Instance?.storyModeData.currentMapSelected}",
                ["placement"] = placement,
            });
    }

    /// <summary>One about something that the player has met, or soon will.</summary>
    static string ChooseTip()
    {
        var reached = DataManager.IsInited ? DataManager.Instance.storyModeData.currentMap : 0;
        int[] known = [.. GameInformation.instance.tips.Where(since => since.Key <= reached).SelectMany(static since => since.Value)];
        return $"Tip/{known[World.Current.Random.Next(known.Length)]:00}";
    }

    static string? PlacementOf(string from, string to) => (from, to) switch
    {
        ("Login", "GamePlay_Tutorial") => "login_to_tutorial",
        ("GamePlay_Tutorial", "Cutscene" or "MainMenu") => "tutorial_to_main",
        ("MainMenu", "GamePlay") => "main_to_battle",
        ("GamePlay", "MainMenu") => "battle_to_main",
        _ => null,
    };
}

public sealed partial class GameInformation
{
    /// <summary>The loading screen's tips, by the story's map from which on they mean something.</summary>
    public Dictionary<int, int[]> tips => Table<Dictionary<int, int[]>>("tips");
}
