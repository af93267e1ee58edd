using System.Globalization;
using Halvane.Engine.Input;

namespace Halvane.Game.Debug;

/// <summary>
/// Does by itself what a player's finger would, for pictures of screens that lie behind others:
/// <c>2; Adventure; 1; 540,300; push left; back</c> waits, taps what has that text as soon as it is there, and so on.
/// <c>picture home.png</c> shows what there is on the way.
/// </summary>
public static class TapScript
{
    const long Id = 4711;

    public static void Play(string steps, Action<string> takePicture) => Background.Start(async () =>
    {
        foreach (var step in steps.Split(';', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries))
            if (float.TryParse(step, NumberStyles.Float, CultureInfo.InvariantCulture, out var seconds)) await RealSeconds(seconds);
            else if (step == "back") Screens.Current.Back.Press();
            else if (step.StartsWith("push ")) await Push(step[5..]);
            else if (step.StartsWith("picture ")) takePicture(step[8..]);
            else
            {
                Vector2? place = null;
                await Until(() => (place = PlaceOf(step)) is not null);
                await Move(place!.Value, default);
            }
    });

    static Routine Push(string way) => Move(Screens.Current.View.Centre, way switch
    {
        "left" => new(-600, 0),
        "right" => new(600, 0),
        "up" => new(0, 600),
        _ => new(0, -600),
    });

    static async Routine Move(Vector2 from, Vector2 way)
    {
        const int Frames = 8;
        var touches = Screens.Current.Touches;
        touches.Hear(Id, TouchPhase.Began, from);
        for (var i = 1; i <= Frames; i++)
        {
            await NextFrame;
            if (way != default) touches.Hear(Id, TouchPhase.Moved, from + way * i / Frames);
        }
        touches.Hear(Id, TouchPhase.Ended, from + way);
    }

    /// <summary>Where something lies, by its place on the canvas from the upper left corner, or by a text on it.</summary>
    static Vector2? PlaceOf(string name)
    {
        if (name.Split(',') is [var x, var y] && float.TryParse(x, out var across) && float.TryParse(y, out var down)) return new(across, Screens.Current.View.Size.Y - down);
        var buttons = new List<Button>();
        foreach (var layer in Enum.GetValues<Layer>()) Screens.Current.On(layer).GetAll(buttons);
        // What lies in front is found last.
        foreach (var button in Enumerable.Reverse(buttons))
        {
            var labels = new List<Label>();
            button.SceneObject.GetAll(labels);
            if (!labels.Exists(label => label.text.Contains(name, StringComparison.OrdinalIgnoreCase))) continue;
            var place = button.Transform.ToWorld(button.Rect.Area.Centre.At(0)).XY;
            if (Screens.Current.Touches.Find(place) == button) return place;
        }
        return null;
    }
}
