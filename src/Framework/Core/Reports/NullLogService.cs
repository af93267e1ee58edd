namespace Halvane.Framework;

/// <summary>For those who need a log and were given none.</summary>
public sealed class NullLogService : ILogService
{
    public static readonly NullLogService Instance = new();

    public void Info(string tag, string message) { }

    public void Warning(string tag, string message) { }

    public void Error(string tag, string message) { }

    public void Exception(string tag, Exception? exception) { }
}
