namespace Halvane.Game;

/// <summary>One line of news on a red ribbon across the event's screen.</summary>
public sealed class ThreadOfFateNotificationBanner : ScreenPart
{
    const float AppearSeconds = 0.3f, GlowSeconds = 0.6f;

    public required Label _txtContent;
    public required CanvasGroup _canvasGroupContent;
    public required Picture _imgImpact, _imgGlow;

    public static ThreadOfFateNotificationBanner Make() =>
        Pane(
            Image("effects/rays#broad").Size(1000).Centre().Middle().As(out var glow),
            Image(ThreadOfFateHelper.Art("notice")).Fill().As(out var ribbon),
            Text("", Styles.OnSky(42).Centred().Wrapped()).Across(120, 120).Top(88).Height(94).As(out var text)).Size(Canvas.Width, 260).Centre().Middle().Hidden()
        .With(new CanvasGroup { blocksTouches = false }).As(out var group)
        .With(new ThreadOfFateNotificationBanner { _txtContent = text, _canvasGroupContent = group, _imgImpact = ribbon, _imgGlow = glow });

    /// <param name="isImmediately">It stands there at once, without a flash.</param>
    public void Show(string text, bool isImmediately)
    {
        SceneObject.Activate();
        _txtContent.text = text;
        _canvasGroupContent.StopFading();
        _canvasGroupContent.alpha = 1;
        _imgGlow.SceneObject.SetActive(!isImmediately);
        if (isImmediately) return;
        _canvasGroupContent.alpha = 0;
        _canvasGroupContent.FadeTo(1, AppearSeconds).InRealTime();
        _imgImpact.Transform.LocalScale = new(1.4f, 0.2f, 1);
        _imgImpact.Transform.ScaleTo(1, AppearSeconds).Ease(Ease.OutBack).InRealTime();
        _imgGlow.Transform.LocalScale = new(0.3f);
        _imgGlow.Transform.ScaleTo(1.3f, GlowSeconds).Ease(Ease.OutQuad).InRealTime();
        _imgGlow.color = Palette.Trim;
        _imgGlow.FadeTo(0, GlowSeconds).InRealTime();
    }

    public void Hide(bool isImmediately)
    {
        if (isImmediately) SceneObject.Deactivate();
        else _canvasGroupContent.FadeTo(0, AppearSeconds).InRealTime().Then(SceneObject.Deactivate);
    }
}
