using Newtonsoft.Json;

namespace Halvane.Game;

// What players do while the service cannot be reached. It lies in a file when the game is left, and is sent when both are there again.
public static partial class BackendServices
{
    /// <summary>Of a player who never goes online again, the oldest are forgotten.</summary>
    const int MostUnsent = 5000;

    /// <param name="Value">What holds for the player from now on.</param>
    /// <param name="Parameters">What belongs to an event.</param>
    sealed record Report(string Name, string? Value = null, Dictionary<string, object>? Parameters = null)
    {
        public void Send(IReports reports)
        {
            if (Value is not null) reports.UserProperty(Name, Value);
            else reports.Event(Name, Parameters ?? []);
        }
    }

    /// <summary>A text that looks like a date stays a text.</summary>
    static readonly JsonSerializerSettings AsWritten = new() { DateParseHandling = DateParseHandling.None };

    static string UnsentFile => DataFolder.PathOf("unsent-reports.json");

    static void Send(Report report)
    {
        if (Reports is { } reports)
        {
            report.Send(reports);
            return;
        }
        if (Backend is null) return;
        if (Now.Unsent.Count == MostUnsent) Now.Unsent.Dequeue();
        Now.Unsent.Enqueue(report);
        if (ApplicationManager.IsQuitting) KeepUnsent();
    }

    /// <summary>The service gets what waited, in the order in which it happened.</summary>
    static void SendWhatWaited()
    {
        if (Reports is not { } reports) return;
        // It goes first: should the game break off now, nothing is told twice.
        if (File.Exists(UnsentFile)) SafeFile.Delete(UnsentFile);
        while (Now.Unsent.TryDequeue(out var report)) report.Send(reports);
    }

    /// <summary>The player turns away, and may not come back before the program ends.</summary>
    public static void KeepUnsent() => ExceptionLogger.Guard(static () =>
    {
        if (Now.Unsent.Count > 0) SafeFile.Write(UnsentFile, JsonConvert.SerializeObject(Now.Unsent));
        else if (File.Exists(UnsentFile)) SafeFile.Delete(UnsentFile);
    });

    static void TakeUnsent()
    {
        if (!File.Exists(UnsentFile)) return;
        try
        {
            var kept = JsonConvert.DeserializeObject<List<Report>>(File.ReadAllText(UnsentFile), AsWritten) ?? [];
            Now.Unsent = new(kept.Concat(Now.Unsent));
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException or JsonException)
        {
            Log.Warn($"What was to be reported is lost: {fault.Message}");
        }
    }
}
