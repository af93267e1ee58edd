namespace Halvane.Framework;

/// <summary>The time by which campaigns begin and end.</summary>
public interface ITimeService
{
    DateTime UtcNow { get; }

    /// <summary>Whether it rests on a time from the network, which the player can't turn.</summary>
    bool IsTrusted { get; }
}
