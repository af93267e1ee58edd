namespace Halvane.Game;

/// <summary>Shows whoever has just got the season how a mission pays: the day's visit is one, and done.</summary>
public static class SeasonLesson
{
    const MissionInfomation.MissionValueType First = MissionInfomation.MissionValueType.Login;

    /// <summary>Leads to the season first.</summary>
    public static async Routine Begin(MainMenuScreenController menu)
    {
        await menu.RoutineGoToScreen(ScreenID.BattlePass);
        if (!menu.IsDestroyed) Show().Forget();
    }

    static async Task Show()
    {
        if (!DataManager.Instance.missionData.DailyMissions.Exists(static mission => !mission.isClaimedReward && mission.GetMissionInfo()?.type == First)) return;
        MessageBroker.Default.Publish(new MsgRefreshFocusSeasonPassTab(FocusReward: false, FocusMission: true));
        var guide = StepByStepTutorialController.Instance;
        if (guide.OrNull() is null || FindButton() is not { } button) return;
        guide.ShowTutorial();
        var isTapped = await guide.TaskPointAt(button, "Tutorial/TapMission");
        if (guide.IsDestroyed) return;
        guide.HideTutorial();
        if (!isTapped) return;
        // It is one or the other.
        MessageBroker.Default.Publish(new MsgRequestClaimMission(MissionType.DailyMission, First));
        MessageBroker.Default.Publish(new MsgRequestGoMission(MissionType.DailyMission, First));
    }

    static RectTransform? FindButton()
    {
        RectTransform? place = null;
        var answer = new Subject<RectTransform>();
        using (answer.Subscribe(rect => place = rect)) MessageBroker.Default.Publish(new MsgRequestMissionKeyButton(MissionType.DailyMission, First, answer));
        return place;
    }
}
