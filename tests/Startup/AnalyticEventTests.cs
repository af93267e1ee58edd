using Halvane.Outside;

namespace Halvane.Tests.Startup;

public sealed class AnalyticEventTests : IDisposable
{
    readonly HeadlessHost host = new(seed: 1);
    readonly string folder = DataFolder.PathOf("outside");

    public AnalyticEventTests()
    {
        DataManager.ResetToDefault();
        BackendServices.TaskInit(new Backend(folder)).Forget();
        host.RunUntil(static () => BackendServices.isBackendInitialized);
    }

    public void Dispose()
    {
        DataManager.SaveAtOnce();
        host.Dispose();
    }

    [Fact]
    public void Each_sum_that_a_player_has_paid_is_passed_once()
    {
        foreach (var price in new[] { 0.25, 3.15, 0.1, 9.99, 99.99 }) AnalyticEventManager.LogEventRevenue(price);
        Assert.Equal("0p1 0p2 0p3 0p4 0p5 0p6 0p7 0p8 0p9 1 1p5 2 3 4 5 6 7 8 9 10",
            string.Join(' ', File.ReadAllLines(Path.Combine(folder, "reports.log")).Where(static line => line.Contains("revenue_accumulated_")).Select(static line => line.Split("revenue_accumulated_")[1].Trim())));
    }

    [Fact]
    public void Who_brought_the_player_hears_of_his_first_steps_though_he_answers_late()
    {
        AnalyticEventManager.LogEventTutorialStep(EAnalyticTutorialStep.Begin);
        AnalyticEventManager.LogEventTutorialStep(EAnalyticTutorialStep.StepWaveEnd, wave: 3);
        AnalyticEventManager.LogEventTutorialStep(EAnalyticTutorialStep.StepOpenStoryModeDetail);
        File.WriteAllText(Path.Combine(folder, "attribution.json"), """{ "Network": "Kite", "Campaign": "", "Link": "halvane://play?segment_hp=Casual" }""");
        var service = new Attribution(Path.Combine(folder, "attribution.json"), BackendServices.Backend!.Reports);
        host.Finish(AdjustInitializer.TaskInit(service));
        Assert.Equal(("halvane://play?segment_hp=Casual", new("Kite", "")), (AdjustInitializer.DeferredDeepLink, AdjustInitializer.Attribution));
        Assert.DoesNotContain("Link", File.ReadAllText(Path.Combine(folder, "attribution.json")));

        var token = GameInformation.instance.AttributionTokens["tutorial_begin"];
        Assert.Equal(
        [
            "tutorial_begin", "design Hierarchy=Tutorial:Begin", "tutorial_action action_name=begin",
            "tutorial_step_wave_end current_wave=3", "design Hierarchy=Tutorial:WaveEnd:Wave03", "tutorial_action current_wave=3 action_name=step_wave_end",
            "tutorial_step_open_storymode_detail", "design Hierarchy=Tutorial:OpenStoryModeDetail", "tutorial_action action_name=step_open_storymode_detail",
            $"attribution token={token}",
        ], File.ReadAllLines(Path.Combine(folder, "reports.log")).Where(static line => line.Contains(" event ")).Select(static line => line.Split(" event  ")[1].TrimEnd()));
    }

    [Fact]
    public void Days_are_counted_over_the_end_of_a_month()
    {
        DataManager.Instance.playerData.firstLoginTime = DateTimeHelper.Instance.GetTimeNow().AddDays(-40);
        AnalyticEventManager.LogEventStoryLevelFirstComplete(3);
        Assert.Contains(File.ReadAllLines(Path.Combine(folder, "reports.log")), static line => line.Contains("story_level_first_complete_3 login_day=41 "));
    }
}
