namespace Halvane.Game;

/// <summary>The service that hears of the game's faults.</summary>
public static class FirebaseInit
{
    // The program's log until such a service is there.
    public static void LogExceptionCrashlytics(Exception? exception) => Log.Error($"{exception}");
}
