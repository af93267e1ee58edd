namespace Halvane.Game;

/// <summary>Motions and ways of writing that screens share.</summary>
public static partial class GlobalFunc
{
    /// <summary>Lets something spring out of nothing.</summary>
    public static Tween TweenShowPopup(Transform transform, float time = 0.2f) => Scale(transform, time, [new(1.2f, 1.2f, 1), new(0.9f, 0.9f, 1), Vector3.One]);

    public static Tween TweenClosePopup(Transform transform, float time, Action? callback = null)
    {
        var closing = Scale(transform, time, [new(1.2f, 1.2f, 1), Vector3.Zero]);
        return callback is null ? closing : closing.Then(callback);
    }

    static Tween Scale(Transform transform, float stepSeconds, ReadOnlySpan<Vector3> sizes)
    {
        var steps = new Sequence();
        foreach (var size in sizes) steps.Append(transform.ScaleTo(size, stepSeconds).Ease(Ease.OutQuad));
        return steps.Run(transform.SceneObject).InRealTime();
    }
}
