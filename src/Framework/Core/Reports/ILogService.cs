namespace Halvane.Framework;

/// <summary>Where the framework says what goes on. The tag names who says it.</summary>
public interface ILogService
{
    void Info(string tag, string message);

    void Warning(string tag, string message);

    void Error(string tag, string message);

    void Exception(string tag, Exception? exception);
}
