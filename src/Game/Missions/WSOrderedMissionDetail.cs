namespace Halvane.Game;

public enum MissionType { StarterMission = 0, DailyMission, WeeklyMission }

/// <summary>How far the player has come with a mission.</summary>
public class WSOrderedMissionDetail : WSBaseDataResponse
{
    const int FirstDaily = 2000, FirstWeekly = 3000;

    /// <summary>The week of the season that a weekly mission belongs to.</summary>
    public int week;
    public int missionId;
    public bool isClaimedReward;
    public int currentValue;

    /// <summary>What the player sees as its target, and what it really takes where that is shown as one step.</summary>
    public int targetValue, underlyingTargetValue;

    /// <summary>The best single result so far.</summary>
    public int currentTargetValue;
    public int _fixedTargetValue = -1;
    public List<int>? typeMonsters;
    [JsonMapperIgnore] MissionInfomation? missionInfo;

    public WSOrderedMissionDetail() { }

    public WSOrderedMissionDetail(int missionId) => this.missionId = missionId;

    public bool IsStarterMission => missionId < FirstDaily;

    public bool IsDailyMission => missionId >= FirstDaily;

    public bool IsWeeklyMission => missionId >= FirstWeekly;

    public MissionType Type => IsWeeklyMission ? MissionType.WeeklyMission : IsDailyMission ? MissionType.DailyMission : MissionType.StarterMission;

    MissionInfomation? Info => missionInfo ??= GetMissionInfo();

    /// <summary>It is set by the player's level when it is first asked for, and stays.</summary>
    public int fixedTargetValue
    {
        get
        {
            if (_fixedTargetValue != -1 || Info is not { } info) return _fixedTargetValue;
            targetValue = info.valueTarget;
            if (info.scaledToPlayerLevel && info.scaledData.Find(static step => step.level == DataManager.Instance.playerData.level) is { } scaled) targetValue = (int)scaled.value;
            if (info.countAsASingleValue) (underlyingTargetValue, targetValue) = (targetValue, 1);
            return _fixedTargetValue = targetValue;
        }
        set => _fixedTargetValue = value;
    }

    int Progress => Info is { countAsHighScore: true } ? currentTargetValue : currentValue;

    public int CountNeededToComplete => Info is null ? int.MaxValue : GetRealTargetValue() - Progress;

    public bool IsCompleted => CountNeededToComplete <= 0;

    public virtual MissionInfomation? GetMissionInfo() =>
        IsWeeklyMission ? Missions.GetWeeklyMissionInfo(missionId) : IsDailyMission ? Missions.GetDailyBattlePassMissionInfo(missionId) : null;

    protected static DOListMission Missions => GameInformation.instance.ListMissionConfig;

    public int GetRealTargetValue()
    {
        var shown = fixedTargetValue;
        return Info is { countAsASingleValue: true } ? underlyingTargetValue : shown;
    }

    /// <summary>What to show of it.</summary>
    public (int Progress, int Target) GetRequirement()
    {
        if (Info is null) return default;
        var target = GetRealTargetValue();
        return (Math.Clamp(Progress, 0, Math.Max(0, target)), target);
    }

    /// <summary>The same in the steps of its bar: what counts as a single value is done or not.</summary>
    public (int Progress, int Target) ShownSteps => Info is { countAsASingleValue: true } ? (IsCompleted ? 1 : 0, 1) : GetRequirement();

    /// <summary>With what it really takes, also where that is one step.</summary>
    public string GetLocalizedDesc() => Info?.DescriptionOf(GetRealTargetValue()) ?? "";

    /// <summary>Hands out what it pays, once.</summary>
    public List<WSRewardData> Claim()
    {
        if (isClaimedReward || !IsCompleted) return [];
        isClaimedReward = true;
        if (IsWeeklyMission) DataManager.Instance.playerData.SeasonPass.AddCompletedMission(this);
        return Rewards.Give(Info!.Prizes.Select(static reward => reward.AsRewardData), "a mission");
    }

    /// <summary>Begins anew, with the same target.</summary>
    public void Reset() => (currentValue, currentTargetValue, isClaimedReward) = (0, 0, false);

    public WSOrderedMissionDetail WiseClone() => (WSOrderedMissionDetail)MemberwiseClone();
}

public sealed class WSDailyMissionDetail : WSOrderedMissionDetail
{
    public WSDailyMissionDetail() { }

    public WSDailyMissionDetail(int missionId) : base(missionId) { }

    public override MissionInfomation? GetMissionInfo() => Missions.GetDailyBattlePassMissionInfo(missionId);
}

public sealed class WSWeeklyMissionDetail : WSOrderedMissionDetail
{
    public WSWeeklyMissionDetail() { }

    public WSWeeklyMissionDetail(int missionId) : base(missionId) { }

    public override MissionInfomation? GetMissionInfo() => Missions.GetWeeklyMissionInfo(missionId);
}
