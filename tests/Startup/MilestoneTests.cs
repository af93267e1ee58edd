using Halvane.Outside;

namespace Halvane.Tests.Startup;

public sealed class MilestoneTests : IDisposable
{
    readonly HeadlessHost host = new(seed: 1);
    readonly string folder = DataFolder.PathOf("outside");

    public MilestoneTests()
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
        foreach (var price in new[] { 0.25, 3.15, 0.1, 9.99, 99.99 }) Milestones.TellOfRevenue(price);
        Assert.Equal("0p1 0p2 0p3 0p4 0p5 0p6 0p7 0p8 0p9 1 1p5 2 3 4 5 6 7 8 9 10",
            string.Join(' ', File.ReadAllLines(Path.Combine(folder, "reports.log")).Where(static line => line.Contains("revenue_accumulated_")).Select(static line => line.Split("revenue_accumulated_")[1].Trim())));
    }

    [Fact]
    public void Days_are_counted_over_the_end_of_a_month()
    {
        DataManager.Instance.playerData.firstLoginTime = DateTimeHelper.Instance.GetTimeNow().AddDays(-40);
        Milestones.TellOfFirstWin(3);
        Assert.Contains(File.ReadAllLines(Path.Combine(folder, "reports.log")), static line => line.Contains("story_level_first_complete_3 login_day=41 "));
    }
}
