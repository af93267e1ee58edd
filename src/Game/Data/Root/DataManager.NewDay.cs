namespace Halvane.Game;

// A new day, told to all that the player has.
public sealed partial class DataManager
{
    /// <summary>The device notes here what has come up by itself today.</summary>
    static readonly string[] ShownToday = ["is_popup_event_list_same_day", "is_popup_black_friday_event_same_day", HomePanelController.CardsSeen, HomePanelController.StarterPackSeen];

    IEnumerable<IDaily> Daily =>
    [
        .. Records.OfType<IDaily>(),
        .. BaseUserStorage.ListAllStorage,
        .. IMetaEvent.All.Select(static live => live.Data).OfType<IDaily>(),
    ];

    void BeginDay(MsgOnNewDateSanFranciscoTime date)
    {
        ValidatePopupNewDay();
        foreach (var one in Daily) ExceptionLogger.Guard(() => one.OnNewDay(date));
        lastBegunDay = DateTimeHelper.Instance.GetTimeNow();
        ExecuteSave();
    }

    static void ValidatePopupNewDay()
    {
        foreach (var key in ShownToday) StoredSettings.SetInt(key, 0);
        HomePanelController.FirstShowDailyLoginRewards = false;
    }

    /// <summary>The player comes back: perhaps on another day than the last time.</summary>
    void BeginDayOfLogin()
    {
        var clock = DateTimeHelper.Instance;
        if (clock.IsLoggedInNewDaySanFranciscoTime) BeginDay(new(IsNewDay: true, clock.IsLoggedInNewWeekSanFranciscoTime, clock.IsLoggedInNewMonthSanFranciscoTime));
    }

    /// <summary>Another day begins in play.</summary>
    static void OnDateTurned(MsgOnNewDateSanFranciscoTime date)
    {
        // Data that are still being brought up to date hear of the day at the end of that.
        if (!date.IsNewDay || !IsInited || !Now.Validation.IsCompleted) return;
        Instance.playerData.CountPlayingDay();
        Instance.BeginDay(date);
        // What comes up once a day does so again when the player is next at home.
        HomePanelController.Instance?.RequestShowUI();
    }
}
