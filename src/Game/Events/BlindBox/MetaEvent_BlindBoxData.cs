namespace Halvane.Game;

/// <summary>Four boxes, one choice: each round brings something more to carry home, unless it ticks.</summary>
public sealed class MetaEvent_BlindBoxData : IEventData
{
    public static readonly MetaEvent<MetaEvent_BlindBoxData> Event = new(Type.MetaEvent_BlindBox, RemoteConfigKey.kValueMetaEventBlindBox, static hub => ref hub._metaEventBlindBoxData)
    {
        screen = ScreenID.BlindBox, icon = "events/blind-box/emblem", badge = NoticeBadgeType.Green,
        hasNews = static _ => Reached.HasNotice,
        turn = QueueShowUI.UIType.BlindBox, comesUp = static _ => !Reached.HadFirstDailySessionOpenBlindBoxPanel,
        show = static (box, _, onClosed) => BlindBoxEventPanel.Show(box, onClosed),
        announced = static () => EventRuns.InWeeks("blind-box", new Firebase_MetaEventBlindBox_Value(), EventDays.TuesdayToSunday, (1, 1), (3, 4), (5, 1), (7, 1), (8, 2), (10, 1), (12, 2), (13, 4)),
    };

    static BlindBoxData Reached => DataManager.Instance.BlindBoxData;

    public override bool IsEventRunning => base.IsEventRunning && IsUnlock;

    static bool IsUnlock => Reached.IsUnlockByOldCondition || DataManager.Instance.storyModeData.currentMap >= GameInformation.instance.BlindBox.StageUnlockEvent;

    public override void ResetOnNewDay()
    {
        Reached.ResetDaily();
        DataManager.ExecuteSave();
    }

    public override Task TaskValidateDataOnInActive()
    {
        Reached.MoveRewardsToMailWhenEventEnd();
        return Task.CompletedTask;
    }
}

public sealed partial class MetaEventHubData
{
    public MetaEvent_BlindBoxData? _metaEventBlindBoxData;
}

public sealed class Firebase_MetaEventBlindBox_Value : FireBase_Event_Value;
