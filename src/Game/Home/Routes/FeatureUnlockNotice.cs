namespace Halvane.Game;

/// <summary>A feature that has opened, in large. At a tap its picture flies to where it is found.</summary>
public sealed class FeatureUnlockNotice : Component
{
    const float AppearSeconds = 0.3f, LeaveSeconds = 0.5f, Side = 340, RaysSeconds = 24;

    public required CanvasGroup background;
    public required TapArea area;
    public required Picture rays, icon, iconHolder;
    public required Label name, use, tapToContinue;
    public required Stack texts;

    bool isTapped;

    public static readonly Template Template = new("Home/FeatureUnlock", () =>
        Pane(
            Area(Palette.Night.Fade(0.96f)).Fill().Holds(
                new TapArea(),
                Image("ui/scenes/rays").Size(960).Centre().Middle(-120).As(out var rays),
                Column(4,
                    Text("", Styles.OnSky(76).Centred()).As(out var name),
                    Text(Texts.Get("FeatureUnlock/IsOpen"), Styles.OnSky(46).Centred()),
                    Space(24),
                    Text("", Styles.OnSky(38).Centred().Wrapped()).As(out var use)).Across(70, 70).Middle(260).As(out var texts),
                OnSky(Texts.Get("FeatureUnlock/TapToContinue"), 36).Across(60, 60).Bottom(200).As(out var tapToContinue)).As(out var ground),
            Disc(Side, Palette.Panel).Holds(Icon("shop", Side * 0.66f).Centre().Middle().As(out var icon)).Centre().Middle(-120).As(out var iconHolder)).Fill()
        .With(new FeatureUnlockNotice
        {
            background = ground.With(new CanvasGroup()), area = ground.SceneObject.Get<TapArea>()!,
            rays = rays, icon = icon, iconHolder = iconHolder, name = name, use = use, texts = texts, tapToContinue = tapToContinue,
        }));

    protected override void OnCreate() => area.Tapped = () => isTapped = true;

    /// <summary>Ends when the picture has landed.</summary>
    /// <param name="goodFor">What the player can do there.</param>
    public async Task Show(string picture, string feature, string goodFor, SceneObject? target)
    {
        (icon.sprite, name.text, use.text) = (PathOf(picture), feature, goodFor);
        Screens.Current.Back.Ask(this, () => isTapped = true);
        Sounds.Play("rewards/reward");
        background.alpha = 0;
        background.FadeTo(1, AppearSeconds).InRealTime();
        if (!Screens.Current.movesLittle) rays.Transform.TurnBy(360, RaysSeconds).Cycles(-1, CycleMode.Add).InRealTime();
        iconHolder.Transform.LocalScale = default;
        iconHolder.Transform.ScaleTo(1, AppearSeconds).Ease(Ease.OutBack).InRealTime();
        tapToContinue.Transform.ScaleTo(1.06f, 0.7f).Ease(Ease.InOutSine).Cycles(-1, CycleMode.Yoyo).InRealTime();
        await Until(() => isTapped || IsDestroyed);
        if (IsDestroyed) return;

        texts.Hidden();
        tapToContinue.Hidden();
        background.FadeTo(0, LeaveSeconds).InRealTime();
        await Fly(target);
        if (!IsDestroyed) SceneObject.Destroy();
    }

    /// <summary>Flies to its place, if that can be seen.</summary>
    async Task Fly(SceneObject? target)
    {
        if (target.OrNull()?.Transform is not RectTransform place)
        {
            await iconHolder.Transform.ScaleTo(0, AppearSeconds).Ease(Ease.InBack).InRealTime().Done;
            return;
        }
        await CommonTweenFunction.TaskCurvePathMove(iconHolder.Rect, place, duration: 1.5f, bend: Vector2.Zero, needRotation: false);
        Sounds.Play("menu/claim");
    }
}
