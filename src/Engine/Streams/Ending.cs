namespace Halvane.Engine;

/// <summary>Does something when it is disposed of, once.</summary>
public sealed class Ending(Action end) : IDisposable
{
    Action? end = end;

    public void Dispose()
    {
        (var last, end) = (end, null);
        last?.Invoke();
    }
}
