using Halvane.Game.Battle;

namespace Halvane.Game;

/// <summary>Beside the map: a way into each battle that an event brings, while that is on.</summary>
public sealed class EventBattleButtons : ScreenPart
{
    /// <summary>For a name of two lines and the time.</summary>
    const float NameRoom = 104;

    public required Stack column;

    public static EventBattleButtons View() => Column(NameRoom).As(out var column).With(new EventBattleButtons { column = column });

    static IEnumerable<LiveEvent> Open => Battles.OfEvents.Select(static mode => mode.Event!).Distinct().Where(static live => live.IsOpen);

    protected override void OnCreate() => this.StaysTrue(static () => Open, Fill);

    void Fill()
    {
        column.SceneObject.DestroyChildren();
        foreach (var live in Open) column.Holds(Make(live));
    }

    static Button Make(LiveEvent live)
    {
        var button = Shortcut(live.icon, live.Title, out var time);
        if (live.TimeLeft is { } left) time.Show(left.TotalSeconds);
        // Over the map, so that the way back leads there.
        button.Tapped = () => HomePanelController.Instance?.Open(live);
        return button;
    }
}
