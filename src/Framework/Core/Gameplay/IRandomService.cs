namespace Halvane.Framework;

/// <summary>Chance for modules, such as the draws of a gacha.</summary>
public interface IRandomService
{
    int Range(int minInclusive, int maxExclusive);
}

/// <param name="seed">The same seed gives the same numbers; without one they are the running game's.</param>
public sealed class SystemRandomService(int? seed = null) : IRandomService
{
    readonly Random random = seed is { } given ? new(given) : World.Current.Random;

    public int Range(int minInclusive, int maxExclusive) => random.Next(minInclusive, maxExclusive);
}
