using Halvane.Framework;

namespace Halvane.Tests.Framework;

public sealed class CampaignTests
{
    static readonly TimeSpan Moment = TimeSpan.FromSeconds(1), Day = TimeSpan.FromDays(1);

    static void GiveTickets(PlayedCampaigns fair, long count = 4)
    {
        fair.Inventory.Grant([new("fair:ticket", count)], "test");
        fair.Save.Flush();
    }

    [Fact]
    public void A_campaign_goes_from_its_file_to_its_settlement()
    {
        using var fair = new PlayedCampaigns().Start();
        Assert.Equal((CampaignState.Active, true, false), (fair.Campaign()!.State, fair.At("wheel").IsActive, fair.Campaign()!.FindInstance("stage")!.IsEntryVisible));
        GiveTickets(fair);
        Assert.True(fair.At("wheel").Play().IsSuccess);
        Assert.True(fair.At("wheel").Play(forgets: true).IsSuccess);
        // The first ribbon opened the stage and points to it.
        Assert.True(fair.Campaign()!.FindInstance("stage")!.IsEntryHighlighted);
        Assert.Equal(TransactionOutcome.NotEnoughItems, fair.At("stage").Play().Outcome);

        fair.Wait(6.5 * Day);
        // 10 won, 10 forgotten, two tickets left at 5 each; ribbons are gone.
        Assert.Equal([KeyValuePair.Create("gold", 30L)], fair.Inventory.Amounts);
        var result = Assert.Single(fair.Runtime.Results);
        Assert.Equal(("The Fair", "gold x20", 2L), (result.TitleKey, Assert.Single(result.Delivered).ToString(), result.Totals["booth.plays"]));
        Assert.Null(fair.Campaign());
        fair.Wait(2 * Day);
        Assert.Empty(fair.Runtime.Results);
    }

    [Fact]
    public void Whenever_the_program_dies_all_that_was_earned_arrives_once()
    {
        List<string> deaths = [];
        using (var fair = new PlayedCampaigns())
        {
            GiveTickets(fair);
            using var watch = fair.Bus.Subscribe<ItemGrantedEvent>(_ => deaths.Add(fair.File));
            using var spent = fair.Bus.Subscribe<ItemSpentEvent>(_ => deaths.Add(fair.File));
            fair.Start();
            deaths.Add(fair.File);
            fair.At("wheel").Play();
            deaths.Add(fair.File);
            fair.At("wheel").PlayWithShow();
            deaths.Add(fair.File);
            fair.At("wheel").Play(forgets: true);
            deaths.Add(fair.File);
            fair.Wait(7 * Day);
            deaths.Add(fair.File);
        }
        foreach (var file in deaths.Distinct())
        {
            using var later = new PlayedCampaigns(file).Start();
            while (later.Campaign() is { State: CampaignState.Active } && later.Inventory.GetAmount("fair:ticket") > 1) Assert.True(later.At("wheel").Play().IsSuccess);
            later.Wait(8 * Day);
            Assert.Equal([KeyValuePair.Create("gold", 35L)], later.Inventory.Amounts);
        }
    }

    [Fact]
    public void What_fails_inside_a_transaction_has_not_happened()
    {
        using var fair = new PlayedCampaigns().Start();
        GiveTickets(fair);
        var wheel = fair.At("wheel");
        wheel.Trouble = new InvalidOperationException("the wheel is stuck");
        Assert.Equal(TransactionOutcome.Failed, wheel.Play().Outcome);
        Assert.Equal((4L, 0, 0L), (fair.Inventory.GetAmount("fair:ticket"), wheel.Memory.Plays, fair.Inventory.GetAmount("gold")));

        // Rewards that can't be given now come later.
        (wheel.Trouble, fair.Rewards.IsShut) = (null, true);
        Assert.True(wheel.Play() is { IsSuccess: true, Receipt.IsGranted: false });
        fair.Rewards.IsShut = false;
        fair.Wait(TimeSpan.FromMinutes(2));
        Assert.Equal(10, fair.Inventory.GetAmount("gold"));
    }

    [Fact]
    public void Rewards_wait_for_their_show_but_not_for_ever()
    {
        using var fair = new PlayedCampaigns().Start();
        GiveTickets(fair);
        var (wheel, items) = (fair.At("wheel"), fair.At("wheel").Surroundings.Items);
        var first = wheel.PlayWithShow().Receipt;
        Assert.Equal(0, fair.Inventory.GetAmount("gold"));
        fair.Finish(items.PresentPartAsync(first, [new("gold", 4)], "Gold!"));
        fair.Finish(items.PresentAsync(first));
        fair.Finish(items.PresentAsync(first));
        Assert.Equal((10L, 1L), (fair.Inventory.GetAmount("gold"), fair.Inventory.GetAmount("fair:ribbon")));
        wheel.PlayWithShow();
        fair.Wait(Moment);
        Assert.Equal(10, fair.Inventory.GetAmount("gold"));
        fair.Wait(TimeSpan.FromMinutes(2));
        Assert.Equal(20, fair.Inventory.GetAmount("gold"));
    }

    [Fact]
    public void A_new_revision_waits_until_nobody_looks()
    {
        using var fair = new PlayedCampaigns().Start();
        var old = fair.At("wheel");
        fair.Finish(fair.Runtime.OpenAsync("fair/wheel", "test"));
        fair.Source.Set(PlayedCampaigns.Fair.Replace("\"revision\": 1", "\"revision\": 2").Replace("\"amount\": 10", "\"amount\": 99"));
        fair.Wait(Moment);
        Assert.True(old.IsShown);
        fair.Runtime.Close("fair/wheel");
        fair.Wait(Moment);
        GiveTickets(fair, 1);
        Assert.True(fair.At("wheel").Play().IsSuccess);
        Assert.Equal(99, fair.Inventory.GetAmount("gold"));
    }

    [Theory]
    [InlineData("while it runs", 1)]
    [InlineData("once it has paid out", 7)]
    public void Who_looks_at_a_campaign_that_is_prolonged_goes_on_unless_it_is_over_for_him(string when, int days)
    {
        using var fair = new PlayedCampaigns().Start();
        GiveTickets(fair);
        fair.Finish(fair.Runtime.OpenAsync("fair/wheel", "test"));
        fair.Wait(days * Day);
        fair.Source.Set(PlayedCampaigns.Fair.Replace("\"revision\": 1", "\"revision\": 2").Replace("2027-01-08", "2027-01-20"));
        fair.Wait((8 - days) * Day);
        fair.Runtime.Close("fair/wheel");
        fair.Wait(Moment);
        // Nobody is left in an event that refuses whatever he does.
        Assert.True(days > 6 ? fair.Campaign() is null && fair.Inventory.GetAmount("gold") == 20 : fair.At("wheel").Play().IsSuccess, when);
    }

    [Fact]
    public void A_game_that_takes_the_place_of_another_keeps_its_own_campaigns()
    {
        using var fair = new PlayedCampaigns().Start();
        GiveTickets(fair);
        var saved = fair.File;
        fair.At("wheel").Play();
        SafeFile.Write(DataFolder.PathOf("campaigns.json"), saved);
        fair.Save.Reload();
        // Nobody has told the module yet that somebody else plays.
        fair.At("wheel").Surroundings.Storage.Save(fair.At("wheel").Memory);
        fair.Runtime.Flush();
        fair.Wait(Moment);
        Assert.Equal((0, 4L), (fair.At("wheel").Memory.Plays, fair.Inventory.GetAmount("fair:ticket")));
    }

    [Fact]
    public void A_module_that_breaks_is_closed_and_the_others_go_on()
    {
        using var fair = new PlayedCampaigns(null, PlayedCampaigns.Fair.Replace("""[{ "itemId": "gem", "amount": 1 }]""", "[]")).Start();
        Assert.Equal("config: a booth without prizes", fair.Campaign()!.FindInstance("stage")!.FaultReason);
        var wheel = fair.At("wheel");
        GiveTickets(fair, 1);
        wheel.Play(forgets: true);
        wheel.Trouble = new InvalidOperationException("no room");
        fair.Finish(fair.Runtime.OpenAsync("fair/wheel", "test"));
        Assert.Equal((ModuleState.Faulted, false), (fair.Campaign()!.FindInstance("wheel")!.State, wheel.IsActive));
        Assert.Equal(["Event temporarily unavailable"], fair.Said);
        // What was won there before arrives all the same.
        fair.Wait(7 * Day);
        Assert.Equal(10, fair.Inventory.GetAmount("gold"));
    }

    [Theory]
    [InlineData("not yet far enough", 3, CampaignState.Upcoming)]
    [InlineData("far enough", 5, CampaignState.Active)]
    public void Only_those_who_have_come_far_enough_get_in(string who, int stage, CampaignState state)
    {
        using var fair = new PlayedCampaigns(null, PlayedCampaigns.Fair.Replace("\"revision\": 1", "\"revision\": 1, \"unlockStage\": 5"));
        fair.Player.Stage = stage;
        Assert.True(fair.Start().Campaign()!.State == state, who);
        Assert.Equal(state == CampaignState.Upcoming, fair.Campaign()!.IsStageLocked);
        fair.Player.Stage = 5;
        fair.Wait(TimeSpan.FromSeconds(6));
        Assert.Equal(CampaignState.Active, fair.Campaign()!.State);
    }

    [Fact]
    public void A_clock_set_years_ahead_costs_no_campaigns_once_the_time_is_certain()
    {
        using var fair = new PlayedCampaigns();
        (fair.Time.IsTrusted, fair.Time.UtcNow) = (false, new(2031, 1, 1, 0, 0, 0, DateTimeKind.Utc));
        Assert.Null(fair.Start().Campaign());
        (fair.Time.IsTrusted, fair.Time.UtcNow) = (true, new(2027, 1, 2, 0, 0, 0, DateTimeKind.Utc));
        fair.Wait(Moment);
        Assert.Equal(CampaignState.Active, fair.Campaign()!.State);
        // From then on it can run ahead by two days only, and never back.
        (fair.Time.IsTrusted, fair.Time.UtcNow) = (false, new(2031, 1, 1, 0, 0, 0, DateTimeKind.Utc));
        Assert.Equal(new DateTime(2027, 1, 4, 0, 0, 1), fair.Runtime.Clock.UtcNow, TimeSpan.FromSeconds(1));
        foreach (var isCertain in new[] { false, true })
        {
            (fair.Time.IsTrusted, fair.Time.UtcNow) = (isCertain, new(2027, 1, 3, 0, 0, 0, DateTimeKind.Utc));
            Assert.Equal(4, fair.Runtime.Clock.UtcNow.Day);
        }
    }

    [Fact]
    public void Who_could_not_be_let_in_since_the_disk_was_full_gets_in_later_with_all_that_is_there()
    {
        using var fair = new PlayedCampaigns();
        var disk = Directory.CreateDirectory(DataFolder.PathOf("campaigns.json.new"));
        Assert.False(fair.Start().Campaign()!.IsJoined);
        disk.Delete();
        fair.Wait(TimeSpan.FromMinutes(1));
        Assert.Equal([ModuleState.Active, ModuleState.Active], fair.Campaign()!.Instances.Select(static one => one.State));
        Assert.NotNull(fair.Campaign()!.Flow);
    }

    [Fact]
    public void A_disk_that_is_full_at_the_end_lets_nobody_fetch_twice_what_he_has_received()
    {
        using var fair = new PlayedCampaigns().Start();
        GiveTickets(fair);
        fair.At("wheel").Play(forgets: true);
        var disk = Directory.CreateDirectory(DataFolder.PathOf("campaigns.json.new"));
        fair.Wait(7 * Day);
        Assert.Null(fair.Campaign());
        disk.Delete();
        fair.Wait(TimeSpan.FromMinutes(1));
        Assert.Equal(25, fair.Inventory.GetAmount("gold"));
        using var later = new PlayedCampaigns(fair.File).Start();
        Assert.Equal(25, later.Inventory.GetAmount("gold"));
    }

    [Theory]
    [InlineData("Feed", true, 1)]
    [InlineData("RemoteConfig", true, 0)] // The feed has taken the place of an older list, and there is nothing to tell.
    [InlineData("Debug", false, 0)]
    public void A_list_ends_only_what_came_from_it_or_from_an_older_one(string origin, bool ends, int told)
    {
        using var fair = new PlayedCampaigns().Start();
        GiveTickets(fair);
        using var later = new PlayedCampaigns(fair.File.Replace("Feed", origin, StringComparison.Ordinal), PlayedCampaigns.Fair.Replace("\"fair\"", "\"other\"", StringComparison.Ordinal)).Start();
        later.Wait(Moment);
        Assert.Equal((ends, told), (later.Campaign() is null, later.Runtime.Results.Count));
    }

    [Theory]
    [InlineData("stays as it is")]
    [InlineData("grows")]
    [InlineData("is written anew")]
    public void Who_comes_back_after_the_end_has_all_that_he_had_earned(string list)
    {
        using var fair = new PlayedCampaigns().Start();
        GiveTickets(fair);
        Assert.True(fair.At("wheel").Play(forgets: true).IsSuccess);
        var other = PlayedCampaigns.Fair.Replace("\"fair\"", "\"other\"", StringComparison.Ordinal);
        if (list == "grows") fair.Source.Set(PlayedCampaigns.Fair, other);
        if (list == "is written anew") fair.Source.Set(PlayedCampaigns.Fair.Replace("\"revision\": 1", "\"revision\": 2", StringComparison.Ordinal));
        fair.Wait(Moment);
        fair.Runtime.Flush();
        using var later = new PlayedCampaigns(fair.File);
        later.Time.UtcNow = new(2027, 1, 20, 0, 0, 0, DateTimeKind.Utc);
        later.Start().Wait(Moment);
        Assert.Equal([KeyValuePair.Create("gold", 25L)], later.Inventory.Amounts);
    }

    [Theory]
    [InlineData("before it was announced", 0)]
    [InlineData("before it begins", 0)]
    [InlineData("while it runs", 20)]
    public void A_campaign_that_is_cancelled_lets_nobody_in_and_pays_whoever_was_there(string when, long gold)
    {
        var cancelled = PlayedCampaigns.Fair.Replace("\"revision\": 1", "\"revision\": 1, \"status\": \"cancelled\"", StringComparison.Ordinal);
        using var fair = new PlayedCampaigns(null, when == "before it was announced" ? cancelled : PlayedCampaigns.Fair);
        if (when == "before it begins") fair.Time.UtcNow = new(2026, 12, 31, 0, 0, 0, DateTimeKind.Utc);
        fair.Start();
        if (gold > 0) GiveTickets(fair);
        fair.Source.Set(cancelled);
        fair.Wait(Moment);
        fair.Wait(2 * Day);
        Assert.Equal((null, gold), (fair.Campaign(), fair.Inventory.GetAmount("gold")));
    }

    [Fact]
    public void Who_was_paid_and_then_had_no_line_for_a_while_does_not_begin_anew_when_the_campaign_is_prolonged()
    {
        using var fair = new PlayedCampaigns().Start();
        GiveTickets(fair);
        fair.Wait(7 * Day);
        fair.Source.Clear();
        fair.Wait(Moment);
        fair.Source.Set(PlayedCampaigns.Fair.Replace("\"revision\": 1", "\"revision\": 2", StringComparison.Ordinal).Replace("2027-01-08", "2027-01-20", StringComparison.Ordinal));
        fair.Wait(Moment);
        Assert.Equal((null, 20L), (fair.Campaign(), fair.Inventory.GetAmount("gold")));
    }

    [Fact]
    public void A_campaign_that_vanishes_from_its_list_is_settled_at_once()
    {
        using var fair = new PlayedCampaigns().Start();
        GiveTickets(fair);
        fair.At("wheel").Play();
        fair.Source.Clear();
        fair.Wait(Moment);
        // It came from a list that has gone, not from one that ends it.
        Assert.Equal(CampaignState.Active, fair.Campaign()!.State);
        fair.Source.Set();
        fair.Wait(Moment);
        Assert.Null(fair.Campaign());
        Assert.Equal(25, fair.Inventory.GetAmount("gold"));
    }

    [Theory]
    [InlineData("earned and not yet seen", false, 10)]
    [InlineData("sent before its file broke", true, 0)]
    public void What_a_campaign_owes_that_nobody_can_read_any_more_comes_once(string prize, bool isDelivered, long gold)
    {
        using var fair = new PlayedCampaigns().Start();
        GiveTickets(fair, 1);
        Assert.True(fair.At("wheel").PlayWithShow().IsSuccess);
        var broken = fair.File.Replace("nodeId", "node", StringComparison.Ordinal);
        if (isDelivered) broken = broken.Replace("""settled\":false""", """settled\":true""", StringComparison.Ordinal);
        var other = PlayedCampaigns.Fair.Replace("\"fair\"", "\"other\"", StringComparison.Ordinal);
        using var later = new PlayedCampaigns(broken, other).Start().Wait(Moment);
        using var latest = new PlayedCampaigns(later.File, other).Start().Wait(Moment);
        Assert.True((gold, gold) == (later.Inventory.GetAmount("gold"), latest.Inventory.GetAmount("gold")), prize);
    }
}
