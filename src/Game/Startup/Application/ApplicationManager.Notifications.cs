namespace Halvane.Game;

// Notes that the system shows while the game is away.
public sealed partial class ApplicationManager
{
    /// <summary>Two notes closer than this would be a nuisance.</summary>
    const int SecondsBetweenNotes = 600;

    readonly List<ScheduledNoti> scheduledNotifications = [];

    /// <param name="timeLeft">In seconds, from when it was asked for.</param>
    sealed record ScheduledNoti(int notiId, ENUM_NOTI notiType, float timeLeft);

    /// <summary>Asks anew for all that there is to remind the player of: eggs that will have hatched.</summary>
    public void ScheduleNotifications()
    {
        scheduledNotifications.Clear();
        try
        {
            CancelAllNotification();
            foreach (var slot in DataManager.Instance.inventoryData.eggStoreData.slots.Where(static slot => slot.status == EggStatus.Hatching))
                if ((int)(slot.endTime - Clock.GetTimeNow()).TotalSeconds is > 0 and var left)
                    ScheduleNotification(ENUM_NOTI.EGG_HATCHED, Texts.Get("UI/EggHatchedNotificationTitle"), Texts.Get("UI/EggHatchedNotificationDescription"), left, checkScheduleOverlap: true);
        }
        catch (Exception fault)
        {
            ExceptionLogger.LogException(fault);
        }
    }

    /// <summary>Asks for one note, unless it would come too close after another or its kind is waiting already.</summary>
    public void ScheduleNotification(ENUM_NOTI type, string title, string description, int timeLeft, bool checkScheduleOverlap)
    {
        if (checkScheduleOverlap && scheduledNotifications.Exists(other => MathF.Abs(other.timeLeft - timeLeft) < SecondsBetweenNotes)) return;
        if (!GameConstant.AllowMultiNotifications(type) && scheduledNotifications.Exists(other => other.notiType == type)) return;
        scheduledNotifications.Add(new(QMMobileNotification.Instance.ScheduleNotification(title, description, timeLeft), type, timeLeft));
    }

    public void CancelAllNotification()
    {
        if (DataManager.IsInited) QMMobileNotification.Instance.CancelAll();
    }
}
