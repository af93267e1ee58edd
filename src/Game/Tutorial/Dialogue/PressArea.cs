namespace Halvane.Game;

/// <summary>Hears every finger that comes down anywhere on the screen, for talks and pictures that go on with a press.</summary>
public sealed class PressArea : TouchArea
{
    /// <summary>A press this soon was meant for what was there before.</summary>
    const float DeafSeconds = 0.1f;

    double last = double.NegativeInfinity;

    static double Now => World.Current.Clock.RealNow;

    /// <summary>Something that a press can hurry from now on.</summary>
    public Watch Listen() => new(this, Now + DeafSeconds);

    public void Press() => last = Math.Max(last, Now);

    /// <summary>Presses on and on, until <see cref="Release"/>.</summary>
    public void Hold() => last = double.PositiveInfinity;

    public void Release() => last = double.NegativeInfinity;

    public bool IsHeld => double.IsPositiveInfinity(last);

    protected override void OnPress(Vector2 at) => Press();

    protected override bool LeadsOn => true;

    /// <summary>Knows whether somebody has pressed since it began to listen.</summary>
    public readonly struct Watch(PressArea area, double since)
    {
        public bool IsPressed => area.last >= since;
    }
}
