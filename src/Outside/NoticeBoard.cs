using Halvane.Game;

namespace Halvane.Outside;

/// <summary>Has the game's notes in a file, a line each, with the time at which a phone would show them.</summary>
public sealed class NoticeBoard(string file) : INotifications
{
    public void Show(int id, string title, string text, DateTimeOffset at)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        File.AppendAllText(file, $"{at:yyyy-MM-dd HH:mm:ss} #{id} {title}: {text}\n");
    }

    public void CancelAll()
    {
        if (File.Exists(file)) File.Delete(file);
    }
}
