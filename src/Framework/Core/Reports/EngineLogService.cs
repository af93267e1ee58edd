/*
 * Puts the tag in brackets before each message and hands the line to the static log.
 */
namespace Halvane.Framework;

/// <summary>Writes to the program's log.</summary>
public sealed class EngineLogService : ILogService
{
    public void Info(string tag, string message) => Log.Info($"[{tag}] {message}");

    public void Warning(string tag, string message) => Log.Warn($"[{tag}] {message}");

    public void Error(string tag, string message) => Log.Error($"[{tag}] {message}");

    /// <summary>
    /// Null leaves only the tag.
    /// </summary>
    public void Exception(string tag, Exception? exception) => Log.Error($"[{tag}] {exception}");
}
