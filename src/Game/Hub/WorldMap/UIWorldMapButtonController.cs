namespace Halvane.Game;

/// <summary>The column of events and offers beside the world map.</summary>
public sealed class UIWorldMapButtonController : ScreenPart
{
    const float FadeSeconds = 0.3f;

    public required CanvasGroup _contentCanvasGroup;

    public void PreShow() => _contentCanvasGroup.alpha = 0;

    public async Task TaskShow() => await _contentCanvasGroup.FadeTo(1, FadeSeconds).InRealTime().Done;

    /// <summary>Brings the column into order at once, for what flies to one of its buttons.</summary>
    public void ForceRebuildLayout() => Rect.Rebuild();

    /// <summary>The first button of a kind, seen or not.</summary>
    public T? GetWorldMapButtonController<T>() where T : Component => SceneObject.GetBelow<T>(inactiveToo: true);
}
