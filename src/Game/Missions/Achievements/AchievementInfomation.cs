using static Halvane.Game.AchievementValueType;

namespace Halvane.Game;

/// <summary>An achievement as the table describes it.</summary>
public sealed class AchievementInfomation
{
    public int id { get; init; }

    public AchievementValueType type { get; init; }

    /// <summary>How much it takes; where a stage is to be won, which one, from 0.</summary>
    public int valueTarget { get; init; }

    public List<MissionRewardInfo> rewards { get; init; } = [];

    /// <summary>The same as the player gets it.</summary>
    public List<MissionRewardInfo> Prizes => rewards.ConvertAll(static reward => reward.Grown);

    /// <summary>What progress is measured by.</summary>
    public int ValueTarget => type == CompleteStage ? 1 : valueTarget;

    public string myName => Texts.Get($"MissionDesc/{type}", GetHourTimeBoxByType());

    /// <summary>The hours that the eggs take of which it speaks; 0 for all others.</summary>
    public int GetHourTimeBoxByType()
    {
        ItemInfo.ItemID? egg = type switch
        {
            Hatch24HoursEgg => ItemInfo.ItemID.SuperMagicalEgg,
            Hatch12HoursEgg => ItemInfo.ItemID.MagicalEgg,
            Hatch8HoursEgg => ItemInfo.ItemID.goldEgg,
            _ => null,
        };
        return egg is { } hatching ? (int)Math.Ceiling(GameInformation.instance.listResourceInfo.GetHatchingTimeBox(hatching) / 3600.0) : 0;
    }

    public string GetLocalizeDescription()
    {
        var term = $"MissionDesc/{type}desc";
        return type switch
        {
            CompleteStage => Texts.Get(term, StoryModeData.GetStageAndSubMapIndexFromMapIndex(valueTarget).Item1 + 1),
            Hatch24HoursEgg or Hatch12HoursEgg or Hatch8HoursEgg => Texts.Count(term, valueTarget, GetHourTimeBoxByType(), Writing.Whole(valueTarget)),
            _ => MissionInfomation.Ask(term, valueTarget),
        };
    }
}

/// <summary>All achievements that there are. They have grown twice; who began with fewer keeps those, and what they pay.</summary>
public sealed class DOListAchievement
{
    /// <summary>The first ones.</summary>
    public List<AchievementInfomation> listAchievementData { get; init; } = [];

    /// <summary>Those and more.</summary>
    public List<AchievementInfomation> _listAchievementDataNew { get; init; } = [];

    /// <summary>The same, which pay more: what new players have.</summary>
    public List<AchievementInfomation> _listAchievementDataNewUpdateReward { get; init; } = [];

    static AchievementData Reached => DataManager.Instance.achievementData;

    /// <summary>Those of the player.</summary>
    /// <param name="totalAchievement">How many he has, by which a save is known that doesn't say yet which ones.</param>
    public List<AchievementInfomation> GetListAchievementData(int totalAchievement)
    {
        if (Reached.AchievementVersion is < 0 or > 2)
            Reached.AchievementVersion = totalAchievement == 0 ? 2 : totalAchievement == listAchievementData.Count ? 0 : 1;
        return Reached.AchievementVersion switch { 0 => listAchievementData, 1 => _listAchievementDataNew, _ => _listAchievementDataNewUpdateReward };
    }

    public AchievementInfomation? GetAchievementInfo(int id) => GetListAchievementData(Reached.achievements?.Count ?? 0).Find(info => info.id == id);
}

public sealed partial class GameInformation
{
    public DOListAchievement ListAchievementConfig => Table<DOListAchievement>("achievements");
}
