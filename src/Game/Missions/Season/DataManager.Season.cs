namespace Halvane.Game;

// From one season to the next.
public sealed partial class DataManager
{
    /// <summary>Two missions of which a player gets the one that fits the level.</summary>
    const int ForTheExperienced = 3027, ForBeginners = 3028, ExperiencedLevel = 13;

    /// <summary>Begins the season that is due, if there is one.</summary>
    public void ValidatePreSeasonPassData()
    {
        if (IsValidating) return;
        var season = playerData.SeasonPass;
        if (!season.IsOutDate())
        {
            season.SyncNewSeasonPassData();
            if (season is { paid: false, paidSuperPremium: false }) playerData.ResetAllPerks();
            return;
        }
        if (!season.CanTurn) return;
        if (season.IsMisdated)
        {
            // Only its dates were wrong: what was earned and paid in it stays.
            season.ResetDateTime_NewBattlePass(DateTimeHelper.Instance.GetTimeNow());
            return;
        }
        IsValidating = true;
        try
        {
            ApplicationManager.ResetSeasonPass();
        }
        finally
        {
            IsValidating = false;
        }
    }

    /// <summary>Gives the player the missions of the season's weeks.</summary>
    internal void RepopulateWeeklyMissionCache()
    {
        var weeks = GameInformation.instance.ListMissionConfig.listWeeklyBattlePassMission;
        var unfit = playerData.level < ExperiencedLevel ? ForTheExperienced : ForBeginners;
        missionData.CurrentWeeklyMissions =
        [
            .. from number in Enumerable.Range(1, playerData.SeasonPass.GetMaxWeekCount())
               let missions = weeks.Find(week => week.week == number)?.All.DistinctBy(static mission => mission.id).ToList() ?? []
               where missions.Count > 0
               let hasBoth = missions.Exists(static mission => mission.id == ForBeginners) && missions.Exists(static mission => mission.id == ForTheExperienced)
               select (List<WSWeeklyMissionDetail>)
               [
                   .. from mission in missions
                      where !hasBoth || mission.id != unfit
                      orderby mission.GetTotalWorth((int)ItemInfo.ItemID.SeasonPoint) descending
                      select new WSWeeklyMissionDetail(mission.id) { week = number },
               ],
        ];
        MessageBroker.Default.Publish(new MsgRefreshUISeasonPass());
    }
}
