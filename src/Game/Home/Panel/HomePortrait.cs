namespace Halvane.Game;

/// <summary>The player's portrait with his level, which leads to his profile. Experience flies here from where it was won; what is won meanwhile waits for its turn.</summary>
public sealed class HomePortrait : ScreenPart
{
    const float CountSeconds = 1;
    const int ExpOfPiece = 8;

    /// <summary>Called with each level that the player comes to.</summary>
    public Action<int>? OnLevelUp;

    public required Picture picture;
    public required Label level;

    readonly Queue<(int Exp, Vector3 From)> gains = [];
    Action? gained;
    bool isGaining;
    int shownLevel;
    Tween counting;

    /// <summary>What is shown, or will be once it has been counted.</summary>
    public (int Level, int Exp) Reached { get; private set; } = (1, 0);

    static GameInformation Rules => GameInformation.instance;

    public static HomePortrait View() =>
        Frame(out var picture, out var level).With(new Button { Tapped = static () => ProfileController.Open() }).With(new HomePortrait { picture = picture, level = level });

    protected override void OnEnable() => IsUncovered();

    /// <summary>Other screens have their way back in its place: who taps that twice doesn't mean his profile.</summary>
    public void IsUncovered() => SceneObject.Need<Button>().BecomesAnother();

    /// <summary>The portrait alone.</summary>
    /// <param name="picture">The player's own, if he has one.</param>
    public static Picture Frame(out Picture picture, out Label level) => Image("ui/scenes/rider").Size(144, 140).Holds(
        Pane(new Window { radius = 20 }, Make(new Picture { shape = Picture.Shape.Covers }).Fill().Hidden().As(out picture)).Left(9).Top(9).Size(110),
        Pill(Color.White, 50).Left(75).Top(87).Width(66),
        Pill(Palette.Violet, 40).Left(80).Top(92).Width(56),
        Text("", Styles.Small.Centred() with { Color = Color.White }).Left(78).Top(95).Size(60, 34).As(out level));

    /// <param name="name">In the gallery.</param>
    public void Show(string name)
    {
        picture.sprite = name;
        picture.SceneObject.Activate();
    }

    /// <summary>Shows a level and what is there of the next one.</summary>
    /// <param name="celebrates">If that is more than was shown.</param>
    public void Show(int level, int exp, bool animated, bool celebrates)
    {
        counting.Stop();
        if (animated)
        {
            Sounds.Play("menu/count");
            var (from, to) = (PlaceOf(Reached.Level, Reached.Exp), MathF.Min(PlaceOf(level, exp), Rules.maxLevel));
            counting = this.Count(from, to, CountSeconds, place => Show((int)place, celebrates: true)).InRealTime().Then(() => Show(level, celebrates: false));
        }
        else Show(level, celebrates);
        Reached = (level, exp);
    }

    /// <param name="from">Where it was won, on the screen.</param>
    /// <param name="onFinished">Called once all that waits has been shown, in place of what was to be called before.</param>
    public void Gain(int exp, Vector3 from, Action? onFinished)
    {
        gained = onFinished;
        gains.Enqueue((exp, from));
        // Not a routine of its own: it goes on while another tab is in front.
        if (!isGaining) Background.Start(ShowGains());
    }

    async Routine ShowGains()
    {
        isGaining = true;
        while (gains.TryDequeue(out var gain))
        {
            await FlyingPieces.Fly("star", gain.Exp / ExpOfPiece, SceneObject, gain.From, Transform);
            if (IsDestroyed) return;
            var (level, exp) = (Reached.Level, Reached.Exp + gain.Exp);
            for (; exp >= Rules.GetExpForLevel(level) && !Rules.isLevelMaxed(level); level++) exp -= Rules.GetExpForLevel(level);
            Show(level, exp, animated: true, celebrates: false);
        }
        isGaining = false;
        gained?.Invoke();
    }

    /// <summary>A level with its part of the next, as one number.</summary>
    static float PlaceOf(int level, int exp) => level + (float)exp / Math.Max(1, Rules.GetExpForLevel(level));

    void Show(int reached, bool celebrates)
    {
        var isRise = celebrates && shownLevel < reached;
        shownLevel = reached;
        level.text = $"{reached}";
        if (isRise) OnLevelUp?.Invoke(reached);
    }
}
