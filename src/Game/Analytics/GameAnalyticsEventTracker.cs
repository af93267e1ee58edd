namespace Halvane.Game;

/// <summary>
/// Tells what can be compared with other games: how levels go, and which places players reach. A place is a path, from the
/// whole to its part.
/// </summary>
static class GameAnalyticsEventTracker
{
    public enum Status { Start, Complete, Fail }

    public static void LogProgression(Status status, int map) => AnalyticEventManager.LogEvent("progression", new Dictionary<string, string>
    {
        ["Progression01"] = "Story", ["Progression02"] = $"Stage{map:00}", ["Status"] = $"{status}",
    });

    public static void LogTutorial(EAnalyticTutorialStep step, int? wave)
    {
        if (step == EAnalyticTutorialStep.FirstOpen) LogDesign("FirstOpen");
        else if (wave is { } index) LogDesign("Tutorial", Name(step), $"Wave{index:00}");
        else LogDesign("Tutorial", Name(step));
    }

    static void LogDesign(params IEnumerable<string> hierarchy) => AnalyticEventManager.LogEvent("design", new Dictionary<string, string> { ["Hierarchy"] = string.Join(':', hierarchy) });

    static string Name(EAnalyticTutorialStep step) => $"{step}".Replace("Step", "");
}
