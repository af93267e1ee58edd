using Halvane.Game.Debug.Tools;

namespace Halvane.Game.Debug.Cheats;

/// <summary>The service behind the game: its ids, its values, and whether it hears of faults. Who knows an id can ask for what belongs to it, so none gets into the log.</summary>
static class BackendCheats
{
    [ConsoleCommand("copydevice", "This device's id, into the clipboard")]
    static void CopyDeviceUniqueIdentifier() => Copy(Device.Id);

    [ConsoleCommand("copyinstallation", "How the backend calls this installation, into the clipboard")]
    static void CopyFirebaseInstallationID() => Copy(static backend => backend.InstallationId());

    [ConsoleCommand("copytoken", "A new token for the backend, into the clipboard")]
    static void CopyFirebaseToken() => Copy(static backend => backend.Token());

    [ConsoleCommand("fetch", "Fetches the remote configuration anew, however young the one is that the game has")]
    static void FirebaseFetchAndActive() => Background.Start(async () =>
    {
        try
        {
            if (BackendServices.Backend is not { } backend) throw new IOException("There is no backend");
            await backend.Fetch(TimeSpan.Zero);
            await backend.Activate();
            MessageBroker.Default.Publish(new MsgFirebase.FetchComplete());
            Log.Info("Fetch and activate Firebase succeeded.");
        }
        catch (Exception fault)
        {
            Log.Warn($"Fetch and activate Firebase failed. {fault.Message}");
        }
    });

    /// <summary>Nobody catches it, so that one sees whether such a fault is reported.</summary>
    [ConsoleCommand("fault", "An exception that nobody catches, for the crash reports")]
    static void ForceTestCrash() => Background.After(0, BackendServices.ForceTestCrash);

    static void Copy(Func<IBackend, Task<string>> ask) => Background.Start(async () =>
    {
        try
        {
            if (BackendServices.Backend is { } backend) Copy(await ask(backend));
            else Log.Warn("There is no backend");
        }
        catch (IOException fault)
        {
            Log.Warn($"The backend doesn't say it: {fault.Message}");
        }
    });

    static void Copy(string text)
    {
        Platform.Copy(text);
        Toasts.Say("Copied to clipboard");
    }
}
