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
            Hatch24HoursEgg or Hatch12HoursEgg or Hatch8HoursEgg => Texts.Get(term, GetHourTimeBoxByType(), Writing.Whole(valueTarget)),
            _ => Texts.Get(term, Writing.Whole(valueTarget)),
        };
    }
}

/// <summary>All achievements that there are.</summary>
public sealed class DOListAchievement
{
    public List<AchievementInfomation> listAchievementData { get; init; } = [];

    public AchievementInfomation? GetAchievementInfo(int id) => listAchievementData.Find(info => info.id == id);
}

public sealed partial class GameInformation
{
    public DOListAchievement ListAchievementConfig => Table<DOListAchievement>("achievements");
}
