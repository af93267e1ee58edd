using static Halvane.Game.ItemInfo.ItemID;

namespace Halvane.Game;

/// <summary>The missions of the season's panel: their rewards are claimed here, and from here the player is led to where they are done.</summary>
public sealed class SeasonPassMissionController : ScreenPart
{
    public required MissionTabController MissionTab;

    static DataManager Player => DataManager.Instance;

    static MainMenuScreenController? Menu => MainMenuScreenController.instance.OrNull();

    public static SeasonPassMissionController Make() => Pane(MissionTabController.Make().Across(40, 40).Down().As(out var tab)).With(new SeasonPassMissionController { MissionTab = tab });

    protected override void OnCreate() => (MissionTab.onGoClicked, MissionTab.onClaimClicked) = (Go, OnRegisterMissionCompleted);

    public void RefreshUI()
    {
        if (Player.missionData is { EnableSeasonPass: true, IsDailyMissionOn: true }) MissionTab.RefreshUI();
    }

    /// <summary>How many missions wait to be claimed.</summary>
    public static int NumberOfNotices() => Player.missionData.CountClaimable();

    void OnRegisterMissionCompleted(DailyMissionListRowController row)
    {
        if (row.missionDetail is not { IsCompleted: true, isClaimedReward: false } mission) return;
        var from = row.row.rewards[0].Transform.Position;
        WebserviceHelper.Instance.ClaimMissionReward(mission, (_, _, answer) => Pay(mission, from, answer?.levelUpRewards));
        row.row.Take(static () => MessageBroker.Default.Publish(new MsgRefreshUISeasonPass()));
    }

    static void Pay(WSOrderedMissionDetail mission, Vector3 from, List<StackableItemData>? levelUpRewards)
    {
        Sounds.Play("menu/claim");
        if (mission.IsWeeklyMission) Player.playerData.SeasonPass.AddCompletedMission(mission);
        foreach (var (item, count) in mission.GetMissionInfo()!.rewards)
        {
            // The season has its points already.
            if (item == SeasonPoint) Menu?.ShowEffectAndGainBattlePoint(count, from, null);
            else if (item is { } id) Player.inventoryData.AddStackableItem(id, count);
            if (item == exp) Menu?.ShowEffectAndGainExp(count, from, levelUpRewards);
        }
        DataManager.ExecuteSave();
        Menu?.UpdateCashValue();
        Menu?.StartCountDownEnergy();
        MainMenuScreenController.CalculateNotificationBadge();
    }

    static void Go(DailyMissionListRowController row)
    {
        if (row.missionDetail?.GetMissionInfo()?.type is not { } type || Menu is not { } menu) return;
        if (MissionValueTypeHelpers.CanMissionTypeTriggersIntroduction(type)) menu.needShowEndlessModeTutorialThroughStarter = true;
        menu.GoToScreen(MissionValueTypeHelpers.GetScreenIdFromMissionType(type), forceSetTab: true);
    }
}
