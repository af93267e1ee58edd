namespace Halvane.Game;

/// <summary>
/// Has a list fetched anew when it is pulled down far enough and let go. It stays pulled down, with a sign above it, until its
/// owner says that the answer has come.
/// </summary>
public sealed class ScrollRectDragToRefreshController : ScreenPart
{
    /// <summary>How far is enough, and where the sign begins to show.</summary>
    const float preferedHeight = 150, Slack = 20;

    public required ScrollView scrollRect;
    public required DragToRefreshIndicatorController dragToRefreshIndicator;

    public Action? onRefreshTriggered;

    public bool isRefreshing { get; private set; }

    /// <summary>The list with its sign.</summary>
    public static ScrollRectDragToRefreshController View(ScrollView list) =>
        Pane(DragToRefreshIndicatorController.View().As(out var sign), list.Fill()).With(new ScrollRectDragToRefreshController { scrollRect = list, dragToRefreshIndicator = sign });

    public void FinishRefresh()
    {
        if (!isRefreshing) return;
        isRefreshing = false;
        scrollRect.held = 0;
        OnScroll(scrollRect.Offset);
    }

    protected override void OnCreate() => (scrollRect.Scrolled, scrollRect.Released) = (OnScroll, OnEndDrag);

    void OnScroll(float offset) => dragToRefreshIndicator.SetIndicatorValue(offset >= 0 ? 0 : isRefreshing ? 1 : (-offset - Slack) / (preferedHeight - Slack));

    void OnEndDrag()
    {
        if (isRefreshing || scrollRect.Offset >= -preferedHeight) return;
        isRefreshing = true;
        scrollRect.held = preferedHeight;
        onRefreshTriggered?.Invoke();
    }
}
