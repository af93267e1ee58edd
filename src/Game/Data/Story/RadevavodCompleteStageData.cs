/*
 * Tallies story wins in a list with one entry per ship type, added at that type's first recorded
 * win and counted up from then on.
 */
namespace Halvane.Game;

/// <summary>How many stages of the story each ship has won.</summary>
public sealed class RadevavodCompleteStageData
{
    public List<RadevavodCompleteCountData> RadevavodCompleteStageCount = [];

    public void RadevavodCompleteStage(IMountInfo.MountType mountType)
    {
        var ship = RadevavodCompleteStageCount.Find(one => one.mountType == mountType);
        if (ship is null) RadevavodCompleteStageCount.Add(ship = new() { mountType = mountType });
        ship.stagesCompleted++;
    }

    /// <summary>
    /// Takes the highest single tally, not the sum: 3 and 5 give 5. DefaultIfEmpty yields 0 for an
    /// empty list, on which Max would throw.
    /// </summary>
    public int GetMaxStageRadevavodComplete() => RadevavodCompleteStageCount.Select(ship => ship.stagesCompleted).DefaultIfEmpty().Max();
}

public sealed class RadevavodCompleteCountData
{
    public IMountInfo.MountType mountType;
    public int stagesCompleted;
}
