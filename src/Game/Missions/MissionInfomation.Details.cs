namespace Halvane.Game;

/// <summary>What a mission asks of players of a level.</summary>
public sealed record ScaledTargetValueData(int level, float value);

public sealed partial class MissionInfomation
{
    /// <summary>From 2000 on for a day, from 3000 on for a week.</summary>
    public int id { get; init; }

    public MissionValueType type { get; init; }
    public int valueTarget { get; init; }
    public bool scaledToPlayerLevel { get; init; }

    /// <summary>It shows as one step, however much it takes.</summary>
    public bool countAsASingleValue { get; init; }

    /// <summary>The best single value counts, not their sum.</summary>
    public bool countAsHighScore { get; init; }

    public List<MissionRewardInfo> rewards { get; init; } = [];

    /// <summary>The same as the player gets it.</summary>
    public List<MissionRewardInfo> Prizes => rewards.ConvertAll(static reward => reward.Grown);

    public List<ScaledTargetValueData> scaledData { get; init; } = [];

    public string MyName => Texts.Get($"MissionDesc/{type}");

    public string DescriptionOf(int target) => Ask($"MissionDesc/{type}desc", target);

    /// <summary>Asks for something so often.</summary>
    public static string Ask(string key, int times) => Texts.Count(key, times, Writing.Whole(times));

    /// <summary>What the button says that leads to where it is done.</summary>
    public string Way => Texts.Get(type == MissionValueType.BackupData ? "Mission/Backup" : "Mission/Go");

    /// <summary>How many of an item it pays; -1 counts them all.</summary>
    public int GetTotalWorth(int ID = -1) => rewards.Where(reward => ID == -1 || (int?)reward.rewardItem == ID).Sum(static reward => reward.numberOfRewardItem);
}
