namespace Halvane.Game;

// The live events: a button for each that is on, and the way into it.
public sealed partial class HomePanelController
{
    /// <summary>Room for badges, and for names that are wider than their pictures.</summary>
    const float EventMargin = 20;

    const float EventGap = 40, EventSide = 132;

    /// <summary>Names may take three lines, and the time stands below.</summary>
    const float EventHeight = 290;

    /// <summary>As many stand side by side; arrows tell that there are more.</summary>
    const int EventsInView = 4;

    public required Stack liveEvents;

    readonly Dictionary<LiveEvent, (Button Button, Label Title, Countdown Time, Picture Sign)> eventButtons = [];

    /// <summary>Between the columns of shortcuts, with room for four. What has no room there is pushed into view.</summary>
    /// <param name="offers">What stands before the events.</param>
    static Pane EventRow(out Stack events, params ReadOnlySpan<Part> offers)
    {
        events = Row(EventGap, offers).Aligned(Side.Start).Padded(EventMargin, EventMargin, EventMargin, 0).Down();
        return Pane(
            Make(new ScrollView(isAcross: true) { content = events.Rect }, [new Window(), events]).Fill().As(out var view),
            PictureButton("ui/parts/pager").Size(64).Mirrored().Left(-33).Top(56).As(out var back),
            PictureButton("ui/parts/pager").Size(64).Right(-33).Top(56).As(out var on)).Size(EventsInView * (EventSide + EventGap), EventHeight)
        .With(new ScrollArrows { view = view, back = back, on = on, step = EventSide + EventGap }).SceneObject.Get<Pane>()!;
    }

    /// <summary>Shows those that are there for this player, and which of them have news.</summary>
    public void ShowLiveEvents()
    {
        var all = LiveEvents.All.Where(static live => live.Icon != "").ToList();
        foreach (var gone in eventButtons.Keys.Except(all).ToList())
            if (eventButtons.Remove(gone, out var left)) left.Button.SceneObject.Destroy();
        foreach (var live in all) ExceptionLogger.Guard(() => Show(live));
    }

    void Show(LiveEvent live)
    {
        if (!eventButtons.TryGetValue(live, out var entry)) eventButtons.Add(live, entry = MakeButton(live));
        // One that fails is not seen.
        entry.Button.SceneObject.Deactivate();
        if (!live.IsOpen) return;
        entry.Title.text = live.Title;
        entry.Time.label.SceneObject.SetActive(live.TimeLeft is not null);
        if (live.TimeLeft is { } left) entry.Time.Show(left.TotalSeconds);
        entry.Sign.sprite = live.Sign;
        entry.Sign.SceneObject.SetActive(live.Sign != "");
        var hasNews = live.HasNews;
        entry.Button.SceneObject.Activate();
        Beckon(entry.Button, live.Beckons);
        Badge(entry.Button, live.badge, hasNews);
    }

    (Button, Label, Countdown, Picture) MakeButton(LiveEvent live)
    {
        var button = Shortcut(live.SeasonIcon, "", out var time);
        button.Tapped = () => Open(live);
        time.Ended = ShowLiveEvents;
        button.Holds(Image("").Size(60).Left(-18).Top(-16).As(out var sign));
        liveEvents.Holds(button);
        // Campaigns begin when the others stand there already.
        var behind = eventButtons.Where(other => other.Key.order > live.order).Select(static other => other.Value.Button.SceneObject.Index).ToList();
        if (behind.Count > 0) button.SceneObject.Index = behind.Min();
        return (button, button.SceneObject.GetBelow<Label>(inactiveToo: true)!, time, sign);
    }

    /// <summary>Opens an event's screen; where it is not on, the player is told.</summary>
    /// <param name="isPrompted">It comes up by itself.</param>
    public bool Open(LiveEvent live, bool isPrompted = false, Action? onClosed = null)
    {
        if (!live.IsOpen)
        {
            Toasts.Say(Texts.Get("Events/Closed"), live.Icon);
            onClosed?.Invoke();
            return false;
        }
        Cover(onBack => live.Show(isPrompted, () =>
        {
            onBack();
            onClosed?.Invoke();
        }));
        return true;
    }

    /// <summary>Opens the list of events by itself, in the second session of a day.</summary>
    public async Routine CheckAndShowGlobalEvents(Action done)
    {
        var isDue = btnEvent is { IsActive: true, interactable: true } && Player.playerData.DailySessionCount == 2 && Player.ListGlobalEventData.Count > 0 && LiveEvents.IsFirstTime("is_popup_event_list_same_day");
        if (isDue) CallButtonEventOnClick(done);
        else done();
    }
}
