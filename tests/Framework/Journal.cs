using Halvane.Framework;

namespace Halvane.Tests.Framework;

/// <summary>A log that tests read.</summary>
sealed class Journal : ILogService
{
    public List<string> Lines { get; } = [];

    public void Info(string tag, string message) => Lines.Add($"{tag}: {message}");

    public void Warning(string tag, string message) => Lines.Add($"{tag}? {message}");

    public void Error(string tag, string message) => Lines.Add($"{tag}! {message}");

    public void Exception(string tag, Exception? exception) => Lines.Add($"{tag}! {exception?.GetType().Name} {exception?.Message}");
}
