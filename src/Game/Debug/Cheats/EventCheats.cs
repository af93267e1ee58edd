using Halvane.Game.Debug.Tools;

namespace Halvane.Game.Debug.Cheats;

/// <summary>Live events that begin anew, or have come further.</summary>
static class EventCheats
{
    static DataManager Player => DataManager.Instance;

    static ThreadOfFateData Thread => ThreadOfFateStorage.Instance.Data;

    [ConsoleCommand("school", "Flight School begins anew")]
    static void ResetNewbieTraining() => NewbieTrainingStorage.Instance.ClearData();

    [ConsoleCommand("schoolseen", "The player has last looked at Flight School at that map")]
    static void SetNewbieTrainingLastSeen(int map) => NewbieTrainingStorage.Instance.Data.LastSeenStage = map;

    [ConsoleCommand("blindbox", "The way through the blind box begins anew; tickets stay")]
    static void ClearDataBlindBox() => Player.BlindBoxData.ForgetWay();

    [ConsoleCommand("threadpoints", "So many points for the thread of fate's pass")]
    static void ThreadOfFateCheatAddExp(int points) => Rewards.Give([new(ItemInfo.ItemID.ThreadOfFate_Exp, points)], "a developer");

    [ConsoleCommand("threadchapter", "The thread of fate's missions stand at that chapter; 0 begins them anew")]
    static void UnlockAllGacha(int chapter)
    {
        var missions = Thread._missionsData;
        if (chapter <= 0) missions.Reset();
        else missions.Chapter = chapter;
        ThreadOfFateStorage.Instance.Save();
    }

    [ConsoleCommand("threadmission", "What the thread of fate's missions ask for now is done")]
    static void CompleteThreadMissions()
    {
        foreach (var node in Thread._missionsData.ListActiveNode) node.Mission.Progress = Math.Max(node.Mission.Progress, node.Mission.Objective.Target);
        ThreadOfFateStorage.Instance.Save();
    }

    [ConsoleCommand("threadunseen", "The player sees all pieces of costumes fly into the mirror again")]
    static void CheatClearSkinFragmentMetaData()
    {
        foreach (var costume in Thread._skinData._skinFragmentData) costume.AnimatedFragments = 0;
        ThreadOfFateStorage.Instance.Save();
    }

    [ConsoleCommand("threadbare", "No piece of any costume has been found")]
    static void CheatClearSkinFragmentData()
    {
        foreach (var costume in Thread._skinData._skinFragmentData) (costume.CountFragments, costume.AnimatedFragments) = (0, 0);
        ThreadOfFateStorage.Instance.Save();
    }

    [ConsoleCommand("nightladder", "The ladder that comes down by night has all its steps again")]
    static void ResetBlackFridayData()
    {
        if (MetaEventRuntimeManager.EventDataManager.GetMetaEvent<MetaEventTreasureLadderBlackFridayData>() is not { } ladder) return;
        foreach (var step in ladder.AllRewards) step.ExchangeProgress = null;
        (ladder.CurrentStep, ladder.IsOpenFirstTime) = (0, true);
        MetaEventHubStorage.ExecuteSave();
    }
}
