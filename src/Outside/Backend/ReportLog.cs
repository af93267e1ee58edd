using Halvane.Game;

namespace Halvane.Outside;

/// <summary>
/// Writes down what the game reports of its players and its faults. Each run begins anew; the one before stays beside it.
/// What a full disk refuses is not reported: whoever reports must not fail.
/// </summary>
sealed class ReportLog : IReports
{
    readonly string file;

    public ReportLog(string file)
    {
        this.file = file;
        Try(() =>
        {
            Directory.CreateDirectory(Path.GetDirectoryName(file)!);
            if (File.Exists(file)) File.Move(file, Path.ChangeExtension(file, ".last.log"), overwrite: true);
        });
    }

    public void Event(string name, IReadOnlyDictionary<string, object> parameters) => Write("event", name, string.Join(' ', parameters.Select(one => $"{one.Key}={one.Value}")));

    public void UserProperty(string name, string value) => Write("player", name, value);

    public void Fault(string fault) => Write("fault", fault);

    public void Breadcrumb(string line) => Write("crumb", line);

    public void Key(string name, string value) => Write("key", name, value);

    void Write(string kind, params string[] words) =>
        Try(() => File.AppendAllText(file, $"{DeviceClock.UtcNow:HH:mm:ss.fff} {kind,-6} {string.Join(' ', words)}\n"));

    static void Try(Action write)
    {
        try
        {
            write();
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            Log.Once($"Nothing is reported any more: {fault.Message}");
        }
    }
}
