namespace Halvane.Game;

// The floors that the player has reached, and what he finds there today.
public sealed partial class GoldenTombData
{
    public int CountSeenFloors => Math.Max(0, _indexMaxFloorSeen + 1);

    public static bool IsFloorUnlocked(int floor) => GoldenTombInfo.GetFloorInfo(floor)?.CanUnlock ?? false;

    /// <summary>The map that was drawn for a floor.</summary>
    public MapInfo? GetMapInfoAtFloor(int floor) =>
        _floorData?.ElementAtOrDefault(floor) is { } drawn ? GoldenTombInfo.GetFloorInfo(floor)?.GetMapInfo(drawn._indexMap) : null;

    /// <summary>A win on the highest floor leads to the next one.</summary>
    public void CheckIncreaseFloor(int finished)
    {
        if (finished >= _indexMaxFloorSeen) _indexMaxFloorSeen = Math.Clamp(_indexMaxFloorSeen + 1, 0, Math.Max(0, GoldenTombInfo.TotalMaxFloors - 1));
    }

    /// <summary>Draws maps where there are none, where the floor has changed, or everywhere.</summary>
    /// <returns>Whether any was drawn.</returns>
    public bool GenerateFloorData(bool isForced)
    {
        _floorData ??= [];
        var hasDrawn = false;
        foreach (var (index, floor) in GoldenTombInfo.floors.Index())
        {
            var isNew = index >= _floorData.Count;
            if (isNew) _floorData.Add(new());
            if (!isForced && !isNew && _floorData[index]._version >= floor.CurrentVersion && floor.GetMapInfo(_floorData[index]._indexMap) is not null) continue;
            _floorData[index] = new() { _version = floor.CurrentVersion, _indexMap = floor.PickMapInfo().Index };
            hasDrawn = true;
        }
        return hasDrawn;
    }
}

/// <summary>What the player finds on a floor.</summary>
public sealed class GoldenTombFloorData
{
    /// <summary>That of the floor when its map was drawn.</summary>
    public int _version;

    public int _indexMap;
}
