namespace Halvane.Game;

/// <summary>What the player has done on one stage of the story.</summary>
public class MapStoryModeData
{
    public MapStarData _starData = new();
    public int _levelEncounter, _highScore, _countLost;

    public MapStoryModeData() { }

    public MapStoryModeData(bool star1, bool star2, bool star3, int levelEncounter, int highScore)
    {
        SetStar(star1, star2, star3);
        (_levelEncounter, _highScore) = (levelEncounter, highScore);
    }

    public MapStarData GetMapStarData() => _starData;

    public int GetStarAmount() => _starData.TotalStar;

    public void SetStar(bool star1, bool star2, bool star3) => _starData = new(star1, star2, star3);

    public void SetStar(bool[] stars)
    {
        if (stars is { Length: >= 1 and <= 3 }) _starData = new(stars);
        else Log.Error("Invalid star array");
    }

    /// <summary>How often it was flown.</summary>
    public int GetLevelEncounter() => _levelEncounter;

    public void SetLevelEncounter(int level) => _levelEncounter = level;

    public void IncreaseLevelEncounter() => _levelEncounter++;

    public int GetHighScore() => _highScore;

    public void SetHighScore(int score) => _highScore = score;

    public void LogLoseAttempt() => _countLost++;

    public int GetLoseCount() => _countLost;
}

/// <summary>The same for a stage beside the main way.</summary>
public sealed class MapStoryModeExData : MapStoryModeData
{
    /// <summary>Its chapter, and the stage there that it branches from.</summary>
    public int stageIndex, subMapIndex;

    public bool cleared;
}

/// <summary>The three stars of a stage, each for an aim of its own.</summary>
public sealed class MapStarData
{
    public bool _star1, _star2, _star3;

    public MapStarData() { }

    public MapStarData(bool star1, bool star2, bool star3) => (_star1, _star2, _star3) = (star1, star2, star3);

    public MapStarData(bool[] stars)
    {
        if (stars is [var star1, var star2, var star3]) (_star1, _star2, _star3) = (star1, star2, star3);
        else Log.Error("Invalid stars array. It must contain exactly 3 elements.");
    }

    public bool[] GetStars() => [_star1, _star2, _star3];

    public int TotalStar => GetStars().Count(star => star);
}
