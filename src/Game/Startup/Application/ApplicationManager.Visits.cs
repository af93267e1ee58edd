namespace Halvane.Game;

// When the player comes and goes. One visit lasts until he was away for half an hour, be it that he turned to another window,
// closed this one, let the machine sleep or lost power. StorageHelper saves when he leaves.
public sealed partial class ApplicationManager
{
    const int SecondsAwayToNewSession = 1800;

    [OfDevice] internal const string AwaySetting = "SESSION_TIME";

    bool isAway;

    /// <summary>Whether this visit is the first of the game's day.</summary>
    public static bool IsFirstVisitOfDay => DataManager.Instance.playerData.DailySessionCount == 1;

    /// <summary>Once the program ends it may say that it is there no more.</summary>
    static DateTimeHelper Clock => DateTimeHelper.Instance ?? DateTimeHelper.FindInstance()!;

    /// <summary>
    /// The player is here: on another visit, if he wasn't for long. It is noted all the time, for nobody knows beforehand when
    /// the power fails.
    /// </summary>
    public static void NotePresence()
    {
        var (player, clock) = (DataManager.Instance.playerData, Clock);
        var (last, now) = (player.lastLostFocusTime, clock.GetTimeNow());
        player.lastLostFocusTime = now;
        var isNewVisit = !last.IsMinDateTime() && (now - last).TotalSeconds > StoredSettings.GetInt(AwaySetting, SecondsAwayToNewSession);
        if (clock.IsNewDaySanFranciscoTime(last)) player.DailySessionCount = 1;
        else if (isNewVisit) player.DailySessionCount++;
        if (!isNewVisit) return;
        player.sessionCount++;
        DataManager.ExecuteSave();
    }

    protected override void OnApplicationFocus(bool focused)
    {
        AudioManager.HearFocus(focused);
        if (!DataManager.IsInited) return;
        if (!IsInGameplayScene) SyncTime();
        if (!focused)
        {
            Leave();
            return;
        }
        isAway = false;
        NotePresence();
        if (IsInGameplayScene || StepByStepTutorialController.IsPlaying) return;
        ScheduleNotifications();
        StoredSettings.Save();
    }

    protected override void OnApplicationPause(bool paused)
    {
        if (paused) Leave();
        else isAway = false;
    }

    protected override void OnApplicationQuit()
    {
        base.OnApplicationQuit();
        Now.IsQuitting = true;
        Leave();
    }

    /// <summary>He may never come back to this run of the program.</summary>
    void Leave()
    {
        NoteBattle();
        BackendServices.KeepUnsent();
        if (!DataManager.IsInited || isAway && !IsQuitting) return;
        if (!isAway)
        {
            isAway = true;
            NotePresence();
            Clock.SaveCurrentDateLogin(Clock.GetTimeNow());
            ScheduleNotifications();
        }
        // Who had only turned away may have had a backup too recently for another one then.
        BackUpOnLeaving();
    }
}
