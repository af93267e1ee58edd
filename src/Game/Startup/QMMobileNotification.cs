namespace Halvane.Game;

/// <summary>The part of the system that shows notes to its owner, whether or not the game runs.</summary>
public interface INotifications
{
    void Show(int id, string title, string text, DateTimeOffset at);

    /// <summary>Takes all of the game's notes back, also those that are seen already.</summary>
    void CancelAll();
}

/// <summary>Notes that remind the player of something in the game.</summary>
public sealed class QMMobileNotification
{
    int last;

    public static QMMobileNotification Instance => World.Current.Lasting<QMMobileNotification>();

    /// <summary>Who shows them; nobody where the game runs alone.</summary>
    public INotifications? System { get; set; }

    /// <summary>Asks for one after so many seconds by the device's clock, and gives its number.</summary>
    public int ScheduleNotification(string title, string text, long timeLeftSecond)
    {
        System?.Show(++last, title, text, DeviceClock.LocalNow.AddSeconds(timeLeftSecond));
        return last;
    }

    public void CancelAll() => System?.CancelAll();
}
