using Halvane.Engine.Input;
using Halvane.Engine.Screens;

namespace Halvane.Game.Debug;

/// <summary>A finger on the glass that code moves. Its places are those of the world under it.</summary>
public sealed class Finger
{
    // Far from those of real fingers.
    const long Id = 1000;

    public bool IsDown { get; private set; }

    public Vector2 Place { get; private set; }

    public void Press(Vector2 place)
    {
        Lift();
        IsDown = true;
        Hear(TouchPhase.Began, place);
    }

    public void MoveTo(Vector2 place)
    {
        if (IsDown) Hear(TouchPhase.Moved, place);
    }

    public void Lift()
    {
        if (!IsDown) return;
        IsDown = false;
        Hear(TouchPhase.Ended, Place);
    }

    public void Tap(Vector2 place)
    {
        Press(place);
        Lift();
    }

    void Hear(TouchPhase phase, Vector2 place)
    {
        Place = place;
        Screens.Current.Settle();
        Screens.Current.Touches.Hear(Id, phase, Camera.Main.ToCanvas(place));
    }
}
