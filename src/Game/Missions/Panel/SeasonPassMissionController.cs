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

    public void RefreshUI(bool jumps)
    {
        if (Player.missionData is { EnableSeasonPass: true, IsDailyMissionOn: true }) MissionTab.RefreshUI(jumps);
    }

    /// <summary>How many missions wait to be claimed.</summary>
    public static int NumberOfNotices() => Player.missionData.CountClaimable();

    void OnRegisterMissionCompleted(DailyMissionListRowController row)
    {
        if (row.missionDetail?.Claim() is not { Count: > 0 } received) return;
        Sounds.Play("menu/claim");
        var from = row.row.rewards[0].Transform.Position;
        foreach (var item in received.Select(static reward => reward.item))
        {
            if (item?.infoId == SeasonPoint) Menu?.ShowEffectAndGainBattlePoint(item.quantity, from);
            else if (item?.infoId == exp) Menu?.ShowEffectAndGainExp(item.quantity, from);
        }
        row.row.Take(static () => MessageBroker.Default.Publish(new MsgRefreshUISeasonPass()));
    }

    static void Go(DailyMissionListRowController row)
    {
        if (row.missionDetail?.GetMissionInfo()?.type is not { } type || Menu is not { } menu) return;
        if (type == MissionInfomation.MissionValueType.BackupData)
        {
            ApplicationManager.Instance.CheckToBackupData(onBackupDone: static () => MessageBroker.Default.Publish(new MsgRefreshUISeasonPass()));
            return;
        }
        if (MissionValueTypeHelpers.CanMissionTypeTriggersIntroduction(type)) menu.needShowEndlessModeTutorialThroughStarter = true;
        menu.GoToScreen(MissionValueTypeHelpers.GetScreenIdFromMissionType(type), forceSetTab: true);
    }
}
