namespace Halvane.Framework;

/// <summary>For calls from the runtime into others' code: whoever fails is written down, and keeps nobody else from their turn.</summary>
static class LogGuard
{
    public static void Guard(this ILogService log, Action action, string tag = ModuleRuntime.Tag)
    {
        try
        {
            action();
        }
        catch (Exception fault)
        {
            log.Exception(tag, fault);
        }
    }

    public static T Ask<T>(this ILogService log, Func<T> ask, T otherwise)
    {
        try
        {
            return ask();
        }
        catch (Exception fault)
        {
            log.Exception(ModuleRuntime.Tag, fault);
            return otherwise;
        }
    }
}
