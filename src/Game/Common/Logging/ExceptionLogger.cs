namespace Halvane.Game;

/// <summary>
/// Where whoever catches an exception and goes on without it hands it over, so that it is heard of. From any thread.
/// </summary>
public static class ExceptionLogger
{
    public static void LogException(Exception? exception) => BackendServices.LogExceptionCrashReport(exception);

    /// <summary>Does something that must not keep what follows from its turn, whatever becomes of it.</summary>
    public static void Guard(Action act)
    {
        try
        {
            act();
        }
        catch (Exception fault)
        {
            LogException(fault);
        }
    }

    /// <summary>For tasks that may be cancelled, which is no fault.</summary>
    public static void LogExceptionIgnoreCancelledOperation(Exception? exception)
    {
        if (exception is not OperationCanceledException) LogException(exception);
    }
}
