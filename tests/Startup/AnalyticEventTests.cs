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

    string[] Told(string about) =>
        [.. File.ReadAllLines(Path.Combine(folder, "reports.log")).Where(line => line.Contains($" event  {about}")).Select(static line => line.Split(" event  ")[1].TrimEnd())];

    [Fact]
    public void Visits_to_a_feature_are_counted_for_good_and_timed()
    {
        var page = host.World.Add(new SceneObject { new FeatureVisit(ScreenID.Settings) });
        host.Frame(59);
        page.SetActive(false);
        DataManager.SaveAtOnce();
        page.SetActive(true);
        page.Need<FeatureVisit>().Screen = ScreenID.Achievement;
        page.Destroy();
        host.Frame();
        Assert.Equal(
        [
            "feature_first_show feature_name=setting", "feature_open feature_name=setting open_type=click open_index=1", "feature_close feature_name=setting open_index=1 feature_duration=984",
            "feature_open feature_name=setting open_type=click open_index=2", "feature_close feature_name=setting open_index=2 feature_duration=0",
            "feature_first_show feature_name=achievement", "feature_open feature_name=achievement open_type=click open_index=1", "feature_close feature_name=achievement open_index=1 feature_duration=0",
        ], Told("feature_"));
        Assert.Equal(2u, DataManager.Instance.FeatureAnalyticCollection.Analytics(ScreenID.Settings, out _)._openCount);
    }

    sealed class Reel : IAdNetwork
    {
        public Action<AdEnd>? End;

        public bool IsReady => true;

        public AdSource Source { get; } = new("house", "kite");

        public Action<double>? Seen { get; set; }

        public void Show(AdFormat format, string unit, string placement, Action<AdEnd> ended) => End = ended;
    }

    [Fact]
    public void Adverts_are_told_from_their_first_picture_to_their_end_even_if_that_is_the_games()
    {
        var reel = new Reel();
        QMAdsHelper.Instance.Network = reel;
        for (var video = 1; video <= 3; video++)
        {
            QMAdsHelper.Instance.ShowRewarded("egg", static _ => { });
            reel.Seen!(0.25);
            reel.End!(AdEnd.Watched);
        }
        QMAdsHelper.Instance.Watch("level_complete").Forget();
        reel.End!(AdEnd.NotReady);
        QMAdsHelper.Instance.Watch("level_complete").Forget();
        host.World.Quit();

        var egg = $"ad_format=rewarded ad_platform=house ad_network=kite ad_unit_id={AdUnits.Of(AdFormat.Rewarded, hasBids: true)[0]} placement=egg";
        var between = $"ad_format=interstitial ad_platform=house ad_network=kite ad_unit_id={AdUnits.Of(AdFormat.Interstitial, hasBids: true)[0]} placement=level_complete";
        string[] video1 = ["ad_request ad_format=rewarded placement=egg is_loaded=1", $"ad_show {egg} is_show=1", $"ad_impression {egg} ad_source=kite ad_unit_name={AdUnits.Of(AdFormat.Rewarded, hasBids: true)[0]} is_show=1 value=0.25 currency=USD", $"ad_complete {egg} end_type=done ad_duration=0"];
        Assert.Equal(
        [
            video1[0], "ad_complete_1", .. video1[1..], .. video1, .. video1, $"ad_show {between} is_show=0", $"ad_show {between} is_show=1", $"ad_complete {between} end_type=quit ad_duration=0",
        ], Told("ad_"));
        Assert.Equal(["bb_ad_complete_3 value=0.75000000"], Told("bb_ad"));
        Assert.Equal(["revenue_accumulated_0p1", "revenue_accumulated_0p2", "revenue_accumulated_0p3", "revenue_accumulated_0p4", "revenue_accumulated_0p5", "revenue_accumulated_0p6", "revenue_accumulated_0p7"], Told("revenue_acc"));
    }

    [Fact]
    public void Days_are_counted_over_the_end_of_a_month()
    {
        DataManager.Instance.playerData.firstLoginTime = DateTimeHelper.Instance.GetTimeNow().AddDays(-40);
        AnalyticEventManager.LogEventStoryLevelFirstComplete(3);
        Assert.Contains(File.ReadAllLines(Path.Combine(folder, "reports.log")), static line => line.Contains("story_level_first_complete_3 login_day=41 "));
    }
}
