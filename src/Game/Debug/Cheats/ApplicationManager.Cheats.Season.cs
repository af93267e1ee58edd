using Halvane.Game.Debug.Tools;
using static Halvane.Game.ItemInfo;

namespace Halvane.Game;

// The same for the season and its missions.
public sealed partial class ApplicationManager
{
    static SeasonPassData Season => Player.playerData.SeasonPass;

    [ConsoleCommand("passup", "One level more in the season")]
    public static void CheatAddBattlePassRewardLevel() => AddLevels(1);

    [ConsoleCommand("passdown", "One level less")]
    public static void CheatRemoveBattlePassRewardLevel() => AddLevels(-1);

    [ConsoleCommand("passfull", "All levels of the season")]
    public static void CheatUnlockAllBattlePassRewards() => AddLevels(Season.maxStep);

    /// <summary>Whoever looks at the season sees it.</summary>
    static void AddLevels(int levels)
    {
        Season.AddLevel(levels);
        MessageBroker.Default.Publish(new MsgResetSeasonPassPoint());
        MessageBroker.Default.Publish(new MsgRefreshUISeasonPass());
    }

    [ConsoleCommand("passfirst", "Back to the first season")]
    public static void CheatResetBattlePassToFirstSeason()
    {
        (Season.ID, Season.seasonIndex) = (0, 0);
        Player.ValidatePreSeasonPassData();
    }

    [ConsoleCommand("passend", "The season ends as for who has taken all: weekly missions that are done count, too")]
    public static void CheatEndSeasonPass()
    {
        ResetSeasonPass();
        DataManager.ExecuteSave();
    }

    [ConsoleCommand("perks", "All perks of the season but the revival")]
    public static void CheatUnlockAllBattlePassPerks()
    {
        foreach (var perk in (ItemID[])[
            ItemID.EggHatchPerk, ItemID.EggChangeDropRatePerk, ItemID.GoldPerk, ItemID.DoublePetEXPPerk,
            ItemID.FreeDailyShopRefreshPerk, ItemID.IncreaseUpgradeEquipmentSuccessRatePerk,
        ])
            Player.playerData.UnlockPerk(perk);
    }

    [ConsoleCommand("passmail", "Sends the season's pass by mail")]
    public static void SendMailBattlePass() => Player.mailBoxData.CreateAndAddNewMail("Shit Reward", MailDetail.MailType.SeasonPassReward, new WSRewardData(ItemID.battlePass, 1));

    [ConsoleCommand("missions", "Completes the missions of the day")]
    public static void CheatForceCompleteForAllDailyMissions()
    {
        foreach (var mission in Player.missionData.DailyMissions) mission.currentValue = mission.currentTargetValue = mission.GetRealTargetValue();
        MessageBroker.Default.Publish(new MsgRefreshUISeasonPass());
    }

    [ConsoleCommand("season", "What the season knows")]
    public static string CheatDumpActiveSeasonPassData() => Player.playerData.seasonPassData is not { } season ? "(?)" : $"""
        ID: {season.ID}, Paid: {season.paid}
        Start - End: {season.dateStart} - {Player.nextSeasonPassDate}
        Current Point - Step: {season.currentPoint} - {season.currentStep}
        Reward List: {season.rewards?.Count}
        Completed Mission(s): {season.completedMissions?.Count}
        """;

    [ConsoleCommand("daily", "The missions of the day")]
    public static string CheatDumpDailyMissionInternalData()
    {
        var missions = Player.missionData.DailyMissions;
        return $"{missions.Count} missions:\n{(missions.Count == 0 ? "(?)" : string.Concat(missions.Select(static mission => $"{mission.missionId} ({mission.GetMissionInfo()?.type})\n")))}";
    }

    [ConsoleCommand("weekly", "The missions of the season's weeks")]
    public static string CheatDumpSPMissionInternalData() => string.Concat(
        from mission in Player.missionData.CurrentWeeklyMissions.SelectMany(static week => week ?? [])
        let info = mission.GetMissionInfo()
        let kind = info is { countAsASingleValue: true } ? "countAsASingleValue" : info is { countAsHighScore: true } ? "countAsHighScore" : "(?)"
        select $"ID: {mission.missionId} Type: {info?.type} Statistics type: {kind} Current/Target: {mission.currentValue}/{mission.GetRealTargetValue()}\n");
}
