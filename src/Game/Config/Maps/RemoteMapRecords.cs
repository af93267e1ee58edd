namespace Halvane.Game;

/// <summary>What a gold pack gives at each stage of the story, in place of its own text.</summary>
public sealed class CustomCashShopInfo
{
    public int packageId;
    public string offset = "";
}

public sealed class CustomCoinDropConfig
{
    public string? ItemId { get; set; }
    public float GoldBonus { get; set; }
}

public sealed class CustomStoryModeData
{
    public int StageId { get; set; }
    public string? HpLevel { get; set; }
}

public sealed class CustomExtraStageData
{
    public int MapIndex { get; set; }
    public int ExtraStageIndex { get; set; }
    public string? HpLevel { get; set; }
}

public sealed class CustomTimeSummonMagicChest
{
    public List<MgChest> MgChest { get; set; } = [];
}

/// <summary>The times between Winged Chests for some maps.</summary>
public sealed class MgChest
{
    public int From { get; set; }
    public int To { get; set; }

    /// <summary>The range of each stage, as in <c>9;15#8;12</c>.</summary>
    public string? Value { get; set; }

    public RandomValue GetMagicChestAt(int stage)
    {
        if (string.IsNullOrEmpty(Value)) return new();
        var ranges = Value.Split('#');
        if (stage < 0 || stage >= ranges.Length)
        {
            Log.Error($"CUSTOM MAGIC chest do not cotain for stage : {stage}");
            return new();
        }
        return ranges[stage].Split(';') is [var least, var most] && int.TryParse(least, out var min) && int.TryParse(most, out var max) ? new(min, max) : new();
    }
}
