namespace Halvane.Game;

// What older versions kept of the story. It is read once, and stays in the save.

/// <summary>The stars of a stage.</summary>
public sealed class StoryModeStarData
{
    public bool[] stars = new bool[3];

    public StoryModeStarData() { }

    public StoryModeStarData(int count) => stars = [count > 0, count > 1, count > 2];

    public int CountTotalStar => stars.Count(star => star);
}

/// <summary>Stages that once opened beside a stage.</summary>
public sealed class ExtraStageData
{
    public int parentMapIndex, currentExtraStage;
    public List<StoryModeStarData> extraStageStarsData = [];
}
