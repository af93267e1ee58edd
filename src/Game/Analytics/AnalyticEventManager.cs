namespace Halvane.Game;

/// <summary>
/// By this the game tells what its players do. All of it goes to the service behind the game, and waits until that can be
/// reached; trackers tell some of it once more in words of their own.
/// </summary>
public static partial class AnalyticEventManager
{
    public static void LogEvent(string eventName, IReadOnlyDictionary<string, string>? parameters = null) => BackendServices.LogAnalyticsEvent(eventName, parameters);

    /// <summary>Some numbers are told as such, to be reckoned with.</summary>
    public static void LogEvent(string eventName, IReadOnlyDictionary<string, object> parameters) => BackendServices.LogAnalyticsEvent(eventName, parameters);

    /// <summary>What holds for the player from now on.</summary>
    public static void LogProperty(string name, object value) => BackendServices.SetAnalyticsUserProperty(name, FormattableString.Invariant($"{value}"));

    /// <summary>A new player has come so far.</summary>
    /// <param name="wave">The wave that has ended, where a step has several.</param>
    public static void LogEventTutorialStep(EAnalyticTutorialStep step, int? wave = null)
    {
        var action = DummyEventTracker.ConvertTutorialActionStep(step);
        var parameters = wave is { } index ? new Dictionary<string, string> { ["current_wave"] = $"{index}" } : null;
        LogMilestone(step == EAnalyticTutorialStep.FirstOpen ? "first_open_halvane" : $"tutorial_{action}", parameters);
        GameAnalyticsEventTracker.LogTutorial(step, wave);
        LogEvent("tutorial_action", new Dictionary<string, string>(parameters ?? []) { ["action_name"] = action });
    }

    /// <summary>Those who brought the player hear of it, too, where they have asked for it.</summary>
    public static void LogMilestone(string eventName, IReadOnlyDictionary<string, string>? parameters = null)
    {
        LogEvent(eventName, parameters);
        if (GameInformation.instance.AttributionTokens.TryGetValue(eventName, out var token)) AdjustAnalyticTracker.LogEvent(token, parameters);
    }
}

/// <summary>Where new players can be on their way through the first lessons.</summary>
public enum EAnalyticTutorialStep
{
    FirstOpen, Begin, StepControl, StepWaveEnd, StepFreePet, StepBoss, StepBossSkill, StepSpecialSkill, StepGameplay,
    StepOpenStoryMode, StepOpenStoryModeDetail, StepGoPellit, StepPellit, StepGoPet, StepPet,
}
