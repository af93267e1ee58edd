namespace Halvane.Game;

// Who the player is, and how far along.
public sealed partial class HomePanelController
{
    const int LettersOfName = 11;
    const float BarSeconds = 1;

    /// <summary>Called with each level that the bar comes to.</summary>
    public Action<int>? OnLevelUp;

    public required Picture _imgAvatar;
    public required Label _txtLevel, _txtName, _vipLevelText;
    public required Bar _sliderExp;

    /// <summary>Where the news about the player's rank hang.</summary>
    public RectTransform VipFrame => _imgAvatar.Rect.Above!;

    int _exp, _level = 1, shownLevel;
    Tween filling;

    static GameInformation Rules => GameInformation.instance;

    static Pane Profile(out Picture picture, out Label level, out Label name, out Label vip, out Bar experience) =>
        Pane(
            Image("ui/scenes/rider").Left(32).Top(32).Size(144, 140).With(new Button { Tapped = static () => Instance.OrNull()?.OnButtonSettingsClicked() }),
            Make(new Button { Tapped = static () => Instance.OrNull()?.OnButtonNameClicked() }).Left(190).Top(126).Size(296, 88),
            Pane(new Window { radius = 20 }, Make(new Picture { shape = Picture.Shape.Covers }).Fill().Hidden().As(out picture)).Left(41).Top(41).Size(110),
            Pill(Color.White, 50).Left(107).Top(119).Width(66),
            Pill(Palette.Violet, 40).Left(112).Top(124).Width(56),
            Text("", Styles.Small.Centred() with { Color = Color.White }).Left(110).Top(127).Size(60, 34).As(out level),
            Row(14, Text("", Styles.OnSky(30)).As(out name), Text("", Styles.OnSky(26) with { Color = Palette.Level }).As(out vip).With(new Button { Tapped = static () => Instance.OrNull()?.OnButtonVipInfoClickHandler() })).Left(196).Top(142).Height(36),
            Make(new Picture { sprite = "ui/parts/pill", color = Palette.Glass }).Left(190).Top(180).Size(290, 26),
            Bar(BarKind.Blue).Left(192).Top(182).Size(286, 22).As(out experience)).Fill();

    public void RegisterMessagePlayerProfile()
    {
        ShowRank();
        MessageBroker.Default.Subscribe<MsgUpdateVipData>(this, _ => ShowRank());
    }

    void ShowRank() => _vipLevelText.text = DataManager.IsInited ? $"VIP {DataManager.Instance.playerData.vipData.CurrentVipLevel}" : "";

    public void UpdateName(string? playerName)
    {
        if (playerName is not null) _txtName.text = playerName.Length > LettersOfName ? playerName.ParseWithEllipsis(LettersOfName) : playerName;
    }

    /// <param name="picture">Its name in the gallery.</param>
    public void UpdateAvatar(string picture)
    {
        _imgAvatar.sprite = picture;
        _imgAvatar.SceneObject.Activate();
    }

    /// <summary>Shows a level and what is there of the next one.</summary>
    /// <param name="isCheckLevelUp">Celebrates if that is more than was shown.</param>
    public void SetLevel(int level, int exp, bool animated, bool isCheckLevelUp)
    {
        filling.Stop();
        if (animated)
        {
            Sounds.Play("menu/count");
            var (from, to) = (PlaceOf(_level, _exp), MathF.Min(PlaceOf(level, exp), Rules.maxLevel));
            filling = this.Count(from, to, BarSeconds, OnAnimateLevelUp).InRealTime().Then(() => UpdateUI(level, exp, celebrates: false));
        }
        else UpdateUI(level, exp, isCheckLevelUp);
        (_level, _exp) = (level, exp);
    }

    /// <summary>A level with its part of the next, as one number.</summary>
    static float PlaceOf(int level, int exp) => level + (float)exp / Math.Max(1, Rules.GetExpForLevel(level));

    void OnAnimateLevelUp(float place)
    {
        var level = (int)place;
        UpdateUI(level, (int)((place - level) * Rules.GetExpForLevel(level)), celebrates: true);
    }

    void UpdateUI(int level, int exp, bool celebrates)
    {
        var isRise = celebrates && shownLevel < level;
        shownLevel = level;
        _txtLevel.text = $"{level}";
        _sliderExp.amount = Rules.isLevelMaxed(level) ? 1 : (float)exp / Rules.GetExpForLevel(level);
        if (isRise) OnLevelUp?.Invoke(level);
    }
}
