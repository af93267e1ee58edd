namespace Halvane.Game;

/// <summary>
/// Values that run from one to another as a routine, for whoever waits for them or wants to set something of his own with
/// them. What only moves, turns or fades has engine tweens.
/// </summary>
public static class ValueTweens
{
    extension(float start)
    {
        public Routine TweenTo(float toFloat, float duration, Action<float> callbackOnChange, Interpolation? interpolation = null) =>
            Run(duration, part => callbackOnChange(start + (toFloat - start) * part), interpolation);
    }

    extension(int start)
    {
        /// <summary>Tells each whole number only once.</summary>
        public Routine TweenTo(int toInt, float duration, Action<int> callbackOnChange, Interpolation? interpolation = null)
        {
            var last = start;
            return Run(duration, part =>
            {
                var now = (int)(start + ((double)toInt - start) * part);
                if (now == last) return;
                callbackOnChange(last = now);
            }, interpolation);
        }
    }

    extension(Vector2 start)
    {
        public Routine TweenTo(Vector2 toVector, float duration, Action<Vector2> callbackOnChange, Interpolation? interpolation = null) =>
            Run(duration, part => callbackOnChange(start + (toVector - start) * part), interpolation);

        public Routine TweenXTo(float toX, float duration, Action<Vector2> callbackOnChange, Interpolation? interpolation = null) =>
            start.TweenTo(start with { X = toX }, duration, callbackOnChange, interpolation);

        public Routine TweenYTo(float toY, float duration, Action<Vector2> callbackOnChange, Interpolation? interpolation = null) =>
            start.TweenTo(start with { Y = toY }, duration, callbackOnChange, interpolation);

        public Routine TweenX(float fromX, float toX, float duration, Action<Vector2> callbackOnChange, Interpolation? interpolation = null) =>
            (start with { X = fromX }).TweenXTo(toX, duration, callbackOnChange, interpolation);

        public Routine TweenY(float fromY, float toY, float duration, Action<Vector2> callbackOnChange, Interpolation? interpolation = null) =>
            (start with { Y = fromY }).TweenYTo(toY, duration, callbackOnChange, interpolation);
    }

    extension(Vector3 start)
    {
        public Routine TweenTo(Vector3 toVector, float duration, Action<Vector3> callbackOnChange, Interpolation? interpolation = null) =>
            Run(duration, part => callbackOnChange(start + (toVector - start) * part), interpolation);

        public Routine TweenXTo(float toX, float duration, Action<Vector3> callbackOnChange, Interpolation? interpolation = null) =>
            start.TweenTo(start with { X = toX }, duration, callbackOnChange, interpolation);

        public Routine TweenYTo(float toY, float duration, Action<Vector3> callbackOnChange, Interpolation? interpolation = null) =>
            start.TweenTo(start with { Y = toY }, duration, callbackOnChange, interpolation);

        public Routine TweenZTo(float toZ, float duration, Action<Vector3> callbackOnChange, Interpolation? interpolation = null) =>
            start.TweenTo(start with { Z = toZ }, duration, callbackOnChange, interpolation);

        public Routine TweenXYTo(Vector2 toVector, float duration, Action<Vector3> callbackOnChange, Interpolation? interpolation = null) =>
            start.TweenTo(toVector.At(start.Z), duration, callbackOnChange, interpolation);

        public Routine TweenX(float fromX, float toX, float duration, Action<Vector3> callbackOnChange, Interpolation? interpolation = null) =>
            (start with { X = fromX }).TweenXTo(toX, duration, callbackOnChange, interpolation);

        public Routine TweenY(float fromY, float toY, float duration, Action<Vector3> callbackOnChange, Interpolation? interpolation = null) =>
            (start with { Y = fromY }).TweenYTo(toY, duration, callbackOnChange, interpolation);

        public Routine TweenXY(Vector2 fromVector, Vector2 toVector, float duration, Action<Vector3> callbackOnChange, Interpolation? interpolation = null) =>
            fromVector.At(start.Z).TweenXYTo(toVector, duration, callbackOnChange, interpolation);

        /// <summary>In physics steps, for what others collide with.</summary>
        public Routine TweenFixedXYTo(Vector2 toVector, float duration, Action<Vector3> callbackOnChange, Interpolation? interpolation = null) =>
            Run(duration, part => callbackOnChange(start + (toVector.At(start.Z) - start) * part), interpolation, inSteps: true);
    }

    extension(Color start)
    {
        public Routine TweenTo(Color toColor, float duration, Action<Color> callbackOnChange, Interpolation? interpolation = null) =>
            Run(duration, part => callbackOnChange((Vector4)start + ((Vector4)toColor - (Vector4)start) * part), interpolation);

        /// <summary>Keeps its alpha.</summary>
        public Routine TweenColorTo(Color toColor, float duration, Action<Color> callbackOnChange, Interpolation? interpolation = null) =>
            start.TweenTo(toColor with { A = start.A }, duration, callbackOnChange, interpolation);

        public Routine TweenAlphaTo(float toAlpha, float duration, Action<Color> callbackOnChange, Interpolation? interpolation = null) =>
            start.TweenTo((Vector4)start with { W = toAlpha }, duration, callbackOnChange, interpolation);

        public Routine TweenAlpha(float fromAlpha, float toAlpha, float duration, Action<Color> callbackOnChange, Interpolation? interpolation = null) =>
            ((Color)((Vector4)start with { W = fromAlpha })).TweenAlphaTo(toAlpha, duration, callbackOnChange, interpolation);
    }

    static async Routine Run(float duration, Action<float> set, Interpolation? curve, bool inSteps = false)
    {
        curve ??= Interpolation.smooth;
        for (var part = 0f; part < 1;)
        {
            part = duration > 0 ? part + Time.Delta / duration : 1;
            // Sums of frame lengths fall a hair short of the whole, and whole numbers would never reach the last.
            if (part > 0.9999f) part = 1;
            set(curve.Apply(part));
            if (inSteps) await NextStep;
            else await NextFrame;
        }
    }
}
