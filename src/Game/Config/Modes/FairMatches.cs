namespace Halvane.Game;

/// <summary>Which enemies are a match for which ship, so that both can be told by one kind of level.</summary>
public sealed class FairMatches
{
    /// <summary>The health level of a boss for each level of a ship, from 1 up.</summary>
    public List<int> hpLevels { get; init; } = [];

    /// <summary>The level of the ships for which a boss of a health level is made.</summary>
    public int LevelFor(int hpLevel) => Math.Max(1, hpLevels.FindLastIndex(own => own <= hpLevel) + 1);
}

public sealed partial class GameInformation
{
    public FairMatches FairMatches => Table<FairMatches>("fair-matches");
}
