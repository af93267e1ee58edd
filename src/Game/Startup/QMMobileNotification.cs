namespace Halvane.Game;

/// <summary>Notes that the system shows the player later, when the game may have ended.</summary>
public sealed class QMMobileNotification
{
    public const string ID_ANDROID_NOTIFICATION_CHANNEL = "android_notification_chanel";

    public static QMMobileNotification Instance => World.Current.Lasting<QMMobileNotification>();

    /// <summary>Asks for one after so many seconds, and gives its number.</summary>
    public int ScheduleNotification(string title, string text, long timeLeftSecond)
    {
        Unbuilt.Call("schedules a notification");
        return 0;
    }

    /// <summary>Takes all of them back, also those that the player sees already.</summary>
    public void CancelAll() => Unbuilt.Call("cancels notifications");
}
