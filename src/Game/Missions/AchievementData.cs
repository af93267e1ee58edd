namespace Halvane.Game;

/// <summary>How far the player has come with the achievements.</summary>
public sealed partial class AchievementData
{
    public void SetValueToAchievement(AchievementValueType type, int value, bool isForced = false) => Unbuilt.Call("counts for achievements");

    public void AddValueToAchievement(AchievementValueType type, int value) => Unbuilt.Call("counts for achievements");

    public void SetValueToCompleteStageAchievement(int map) => Unbuilt.Call("counts for achievements");

    public void SetValueToEliminateMonsterWithActiveSkill(int total) => Unbuilt.Call("counts for achievements");

    /// <summary>Whether one of a kind is still to be reached.</summary>
    public bool HasUnfinished(AchievementValueType type) => false;
}

public sealed partial class DataManager
{
    public AchievementData achievementData => World.Current.Lasting<AchievementData>();
}
