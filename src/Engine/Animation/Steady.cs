namespace Halvane.Engine;

/// <summary>
/// Holds what aims on a body that sways. It goes along with the body, but turns only as the gestures alone would turn
/// it: an unaimed shot leaves on the same line each time, whatever else its owner is moving.
/// </summary>
public sealed class Steady : Component
{
    /// <summary>Hangs something on a part of a body that way, where it stands.</summary>
    public static void Hold(SceneObject part, SceneObject held)
    {
        var holder = new SceneObject("Steady", at: held.Transform.LocalPosition) { new Steady(), held };
        held.Transform.LocalPosition = default;
        part.Add(holder);
    }

    internal bool IsOn(Transform part)
    {
        for (var here = SceneObject; here is not null; here = here.Parent)
            if (here.Transform == part) return true;
        return false;
    }
}
