using Halvane.Framework;

namespace Halvane.Tests.Framework;

public sealed partial class ModuleTests
{
    static readonly TimeSpan Moment = TimeSpan.FromSeconds(1), Day = TimeSpan.FromDays(1);

    static string Campaign(string nodes) => $$"""
        {
            "campaignId": "fair", "revision": 1, "schedule": { "startUtc": "2027-01-01T00:00:00Z", "endUtc": "2027-01-08T00:00:00Z", "claimGraceHours": 24 },
            "items": [{ "itemId": "ticket" }, { "itemId": "cheer" }],
            "nodes": [{{nodes}}],
            "flow": { "entry": "one" }
        }
        """;

    static string Node(string id, string type, string config, int schema = 1) => $$"""{ "nodeId": "{{id}}", "typeId": "{{type}}", "schemaVersion": {{schema}}, "config": {{config}} }""";

    static PlayedCampaigns Play(params string[] nodes) => new PlayedCampaigns(null, Campaign(string.Join(',', nodes))).Start();

    public static TheoryData<string> Shipped => [.. Directory.EnumerateFiles(Content.Folder("campaigns"), "*.json").Select(static path => Path.GetFileNameWithoutExtension(path))];

    [Theory]
    [MemberData(nameof(Shipped))]
    public void Every_campaign_of_the_game_runs_from_its_first_day_to_its_end(string name)
    {
        var file = File.ReadAllText(Path.Combine(Content.Folder("campaigns"), name + ".json"));
        Assert.True(CampaignParser.TryParse(file, out var campaign, out var error), error);
        using var played = new PlayedCampaigns(null, file);
        played.Time.UtcNow = campaign.StartUtc.AddHours(1);
        played.Start().Wait(Moment);
        Assert.All(played.Campaign(name)!.Instances, static node => Assert.True(node.State == ModuleState.Active, $"{node.NodeId}: {node.State} {node.FaultReason}"));
        for (var day = campaign.StartUtc; day < campaign.EndUtc; day = day.AddDays(1))
        {
            played.Bus.Publish(new SignalEvent(SignalEvent.GameSource, "monster_killed", 400, "story"));
            played.Bus.Publish(new SignalEvent(SignalEvent.GameSource, "stage_win", 3));
            played.Wait(Day);
        }
        Assert.Null(played.Campaign(name));
        Assert.NotEmpty(Assert.Single(played.Runtime.Results).Delivered);
        Assert.DoesNotContain(played.Log.Lines, static line => line.Contains("Error", StringComparison.Ordinal));
    }

    [Fact]
    public void The_wheel_keeps_its_promises_and_goes_on_after_a_restart_where_it_stopped()
    {
        var config = new GachaConfig
        {
            Options = [new() { Id = "x1", Cost = [new("ticket", 1)] }],
            Entries = [new() { Id = "gold", Weight = 97, Rewards = [new("gold", 1)] }, new() { Id = "gem", Weight = 2, Rewards = [new("gem", 1)], Pity = new() { Hard = 10, SoftStart = 6 } }, new() { Id = "pet", Weight = 1, Limit = 1, Rewards = [new("pet", 1)] }],
        };
        List<string> errors = [];
        config.Validate(errors);
        Assert.Empty(errors);
        var (whole, parted) = (new GachaDrawer(config, new() { Seed = 11 }), new GachaDrawer(config, new() { Seed = 11 }));
        List<string> drawn = [];
        for (var i = 0; i < 400; i++)
        {
            drawn.Add(Draw(whole));
            parted = new(config, QuellmarkJson.Deserialize<GachaSave>(QuellmarkJson.Serialize(parted.Save)));
            Assert.Equal(drawn[^1], Draw(parted));
        }
        var gems = Enumerable.Range(0, 400).Where(i => drawn[i] == "gem").ToArray();
        Assert.All(gems.Zip(gems.Skip(1)), static two => Assert.InRange(two.Second - two.First, 1, 10));
        Assert.Single(drawn, static id => id == "pet");
        // Hard pity is seen coming, and named.
        while (whole.GetPityCount(config.FindEntry("gem")) < 9) Draw(whole);
        Assert.Equal("gold 0% · gem 100% (hard pity 9/10, base 2.02%)", string.Join(" · ", whole.NextDrawOdds().Where(static odds => odds.EntryId != "pet")));

        static string Draw(GachaDrawer drawer)
        {
            drawer.Draw(drawer.Config.Options[0], isFree: false);
            return drawer.Save.LastResults[0].EntryId;
        }
    }

    [Fact]
    public void Whoever_lacks_the_price_changes_nothing_and_a_free_spin_costs_nothing()
    {
        using var fair = Play(Node("one", "gacha", """
            { "dailyFree": 1, "dailyLimit": 3, "options": [{ "id": "x1", "cost": [{ "itemId": "ticket", "amount": 2 }] }],
              "entries": [{ "id": "gold", "weight": 1, "rewards": [{ "itemId": "gold", "amount": 5 }] }], "milestones": [{ "draws": 2, "rewards": [{ "itemId": "gem", "amount": 1 }] }] }
            """, GachaModule.SchemaVersion));
        var wheel = fair.At<GachaModule>("one");
        Assert.True(wheel.Draw("x1").IsSuccess);
        Assert.Equal(TransactionOutcome.NotEnoughItems, wheel.Draw("x1").Outcome);
        Assert.Equal((1, 0, false), (wheel.Drawer.Save.TotalDraws, wheel.Drawer.ClaimableMilestones, wheel.ClaimMilestone(2).IsSuccess));
        fair.Inventory.Grant([new("fair:ticket", 10)], "test");
        Assert.True(wheel.Draw("x1").IsSuccess);
        Assert.True(wheel.Draw("x1").IsSuccess);
        Assert.Equal((BlockReason.DailyLimit, false, 6L), (wheel.State.Options[0].Block, wheel.Draw("x1").IsSuccess, fair.Inventory.GetAmount("fair:ticket")));
        Assert.Equal([true, false], new[] { 2, 2 }.Select(draws => wheel.ClaimMilestone(draws).IsSuccess));
        fair.Wait(Day);
        Assert.Equal((1, 15L, 1L), (wheel.State.Options[0].FreeLeft, fair.Inventory.GetAmount("gold"), fair.Inventory.GetAmount("gem")));
    }

    [Fact]
    public void The_roulette_turns_for_who_can_pay_as_often_as_a_day_allows()
    {
        using var fair = Play(Node("one", "roulette", """
            { "spinCost": [{ "itemId": "ticket", "amount": 2 }], "dailyLimit": 2, "slices": [{ "reward": [{ "itemId": "gold", "amount": 5 }] }, { "reward": [{ "itemId": "gold", "amount": 5 }] }] }
            """));
        var wheel = fair.At<RouletteModule>("one");
        fair.Inventory.Grant([new("fair:ticket", 1)], "test");
        Assert.False(wheel.Spin().IsSuccess);
        fair.Inventory.Grant([new("fair:ticket", 8)], "test");
        foreach (var (turns, left) in new[] { (true, 7L), (true, 5L), (false, 5L) }) Assert.Equal((turns, left), (wheel.Spin().IsSuccess, fair.Inventory.GetAmount("fair:ticket")));
        fair.Wait(Day);
        Assert.Equal((10L, true), (fair.Inventory.GetAmount("gold"), wheel.Spin().IsSuccess));
    }

    [Fact]
    public void A_pass_gives_what_was_reached_and_a_bought_row_pays_backwards()
    {
        using var fair = Play(Node("one", "event_pass", """
            { "pointItemId": "cheer", "premium": { "iap": { "productId": "pass" }, "purchaseRewards": [{ "itemId": "vip", "amount": 50 }] },
              "levels": [
                { "points": 10, "free": [{ "itemId": "gold", "amount": 1 }], "premium": [{ "itemId": "gem", "amount": 1 }] },
                { "points": 20, "free": [{ "itemId": "gold", "amount": 2 }], "premium": [{ "itemId": "gem", "amount": 2 }], "unlockCost": [{ "itemId": "diamond", "amount": 5 }] }] }
            """, EventPassDefinition.ConfigSchemaVersion));
        var pass = fair.At<EventPassModule>("one");
        List<long> told = [];
        using var others = fair.Bus.Subscribe<ModuleValueEvent>(reached => told.Add(reached.Value));
        fair.Inventory.Grant([new("fair:cheer", 15), new("diamond", 5)], "test");
        Assert.Equal((1, 5L, 20L, 1), (pass.State.Level, pass.State.Points, pass.State.Goal, pass.State.Claimable));
        Assert.Equal((TransactionOutcome.NotActive, true), (pass.Claim(1, EventPassColumn.Premium).Outcome, pass.State.Premium.ShowsBuy));
        // A bought level comes with all its points, and what was there already counts for the next.
        Assert.True(pass.Unlock().IsSuccess);
        Assert.Equal((2, 5L), (pass.State.Level, pass.State.Points));
        Assert.True(pass.GrantPaid(EventPassRules.PremiumPackId).IsSuccess);
        Assert.Equal((4, 1, false), (pass.State.Claimable, pass.State.ScrollToLevel, pass.State.Premium.ShowsBuy));
        // What he fetches himself doesn't come again at the end.
        Assert.Equal([true, false, true, false], new[] { EventPassColumn.Free, EventPassColumn.Free, EventPassColumn.Premium, EventPassColumn.Premium }.Select(row => pass.Claim(2, row).IsSuccess));
        Assert.Equal((2L, 2L, 2), (fair.Inventory.GetAmount("gold"), fair.Inventory.GetAmount("gem"), pass.State.Claimable));
        fair.Wait(7 * Day);
        Assert.Equal((3L, 3L, 50L), (fair.Inventory.GetAmount("gold"), fair.Inventory.GetAmount("gem"), fair.Inventory.GetAmount("vip")));
        // Whoever counts levels hears of each of them once.
        Assert.Equal([1, 2], told);
    }

    [Fact]
    public void Quests_count_what_the_game_tells_and_begin_anew_each_day()
    {
        using var fair = Play(Node("one", "quest", """
            { "quests": [
                { "id": "look", "filter": { "signal": "active_day" }, "reset": "Daily", "rewards": [{ "itemId": "ticket", "amount": 1 }] },
                { "id": "wins", "filter": { "signal": "stage_win", "contexts": ["story"] }, "target": 3, "rewards": [{ "itemId": "gem", "amount": 1 }] },
                { "id": "tickets", "filter": { "itemGranted": "ticket" }, "target": 2, "rewards": [{ "itemId": "gold", "amount": 9 }] }] }
            """),
            Node("lamps", "converter", """{ "source": { "item": "ticket" }, "rules": [{ "id": "lamp", "every": 3, "rewards": [{ "itemId": "cheer", "amount": 1 }] }] }"""));
        var quests = fair.At<QuestModule>("one");
        fair.Bus.Publish(new SignalEvent(SignalEvent.GameSource, "STAGE_WIN", 2, "Story"));
        fair.Bus.Publish(new SignalEvent(SignalEvent.GameSource, "stage_win", 5));
        Assert.Equal([("look", 1L, QuestStatus.Claimable), ("wins", 2L, QuestStatus.InProgress), ("tickets", 0L, QuestStatus.InProgress)], quests.State(sortByState: true).Rows.Select(static row => (row.Id, row.Progress, row.Status)));
        Assert.True(quests.Claim("look").IsSuccess);
        Assert.Equal(TransactionOutcome.NotActive, quests.Claim("look").Outcome);
        fair.Wait(Day);
        Assert.Single(quests.ClaimAll());
        Assert.Equal(QuestStatus.Claimable, quests.State(sortByState: false).Rows[2].Status);
        fair.Wait(Day);
        // Done, and not fetched before the day turned.
        fair.Wait(Day);
        Assert.Equal((3, QuestStatus.Claimable), (fair.Inventory.GetAmount("fair:ticket"), quests.State(sortByState: false).Rows[0].Status));
        // Nor does what comes of it interrupt whatever he is doing.
        Assert.Equal((1, 0), (fair.Inventory.GetAmount("fair:cheer"), fair.Rewards.Shown.Count));
        // Nobody is told to wait for a day that never comes.
        Assert.NotNull(quests.State(sortByState: false).ResetsIn);
        fair.Wait(fair.Campaign()!.EndUtc - fair.Time.UtcNow - Moment);
        Assert.Null(quests.State(sortByState: false).ResetsIn);
        fair.Wait(Day);
        Assert.Equal(9, fair.Inventory.GetAmount("gold"));
    }

    [Fact]
    public void Play_is_exchanged_up_to_the_days_limit_and_the_rest_waits()
    {
        using var fair = Play(
            Node("one", "ingame_battle", """{ "rules": [{ "id": "kills", "action": "monster_killed", "every": 10, "dailyLimit": 2, "modes": ["story"], "rewards": [{ "itemId": "cheer", "amount": 1 }] }] }"""),
            Node("lamps", "converter", """{ "source": { "item": "cheer" }, "rules": [{ "id": "lamp", "every": 2, "rewards": [{ "itemId": "ticket", "amount": 1 }] }] }"""));
        var kills = fair.At<InGameBattleModule>("one");
        fair.Bus.Publish(new SignalEvent(SignalEvent.GameSource, "monster_killed", 35, "story"));
        fair.Bus.Publish(new SignalEvent(SignalEvent.GameSource, "monster_killed", 99, "league"));
        fair.Bus.Publish(new SignalEvent("fair/other", "monster_killed", 99, "story"));
        var row = Assert.Single(kills.HomeRows);
        Assert.Equal(("Your Monster Kills", "35/10", 2, "10 Kills"), (row.Title, row.ProgressText, row.Ready, row.CostText));
        fair.Finish(kills.PressHomeRowAsync("kills", 0));
        Assert.Equal((HomeRowState.DailyLimit, 2L, 1L), (kills.HomeRows[0].State, fair.Inventory.GetAmount("fair:cheer"), fair.Inventory.GetAmount("fair:ticket")));
        fair.Wait(Day);
        Assert.Equal((HomeRowState.Ready, 1), (kills.HomeRows[0].State, kills.HomeRows[0].Ready));
        fair.Finish(kills.PressHomeRowAsync("kills", 0));
        var lamps = fair.At<ConverterModule>("lamps");
        Assert.Equal((new(1, 2, 0, 0), null), (lamps.ProgressTo("ticket"), lamps.ProgressTo("cheer")));
    }

    const string Ring = """
        { "attempts": { "dailyFree": 1, "buyCost": [{ "itemId": "ticket", "amount": 1 }] }, "bossPool": { "bossIds": [7, 8, 9], "loopMode": "sequential" },
          "enemyStats": { "baseHp": 20000, "hpLevel": { "max": 10, "k": 0.3 }, "densityLimit": { "multiplier": 1, "exponent": 1 }, "attackByHpBar": { "multiplier": 1, "exponent": 1 }, "attackByTime": { "k": 1, "exponent": 1 } },
          "scoring": { "mode": "hpBarChest", "hpBarChest": { "items": [{ "itemId": "cheer", "base": 5, "increment": 2, "max": 10, "score": true }] } } }
        """;

    [Fact]
    public void A_boss_that_is_gone_in_the_middle_of_the_day_makes_way_for_the_next_but_not_in_a_battle()
    {
        var gone = 0;
        var threat = new BossThreat(new() { BossPool = new() { BossIds = [7, 8, 9], LoopMode = BossPool.Sequential } }, null, boss => boss != gone);
        Assert.Equal((true, false, 7), (threat.ApplyDay(1), threat.ApplyDay(1), threat.BossId));
        threat.Save.IsInBattle = true;
        gone = 7;
        Assert.Equal((false, 7), (threat.ApplyDay(1), threat.BossId));
        threat.Save.IsInBattle = false;
        Assert.Equal((true, false, 8), (threat.ApplyDay(1), threat.ApplyDay(1), threat.BossId));
        Assert.Equal((true, 9), (threat.ApplyDay(2), threat.BossId));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void By_chance_each_boss_comes_once_before_any_comes_again(bool allowOverlap)
    {
        var threat = new BossThreat(new() { BossPool = new() { BossIds = [7, 8, 9], AllowOverlap = allowOverlap } }, new() { Seed = 5 });
        int[] seen = [.. Enumerable.Range(1, 60).Select(day => threat.ApplyDay(day) ? threat.BossId : 0)];
        Assert.All(seen.Chunk(3), static round => Assert.Equal([7, 8, 9], round.Order()));
        Assert.Equal(allowOverlap, seen.Zip(seen.Skip(1)).Any(static pair => pair.First == pair.Second));
        Assert.True(seen.Chunk(3).Select(static round => string.Join(' ', round)).Distinct().Count() > 2);
    }

    [Fact]
    public void A_boss_battle_is_settled_whatever_becomes_of_the_game()
    {
        var ring = new RingMaster();
        using var fair = new PlayedCampaigns(null, Campaign(Node("one", "boss_fight", Ring, BossFightModule.SchemaVersion))) { Gameplay = ring }.Start();
        var boss = fair.At<BossFightModule>("one");
        Assert.Equal((7, 1), (boss.State.BossId, boss.State.FreeLeft));
        Assert.True(boss.StartBattle().IsSuccess);
        var battle = boss.PlayBattleAsync();
        fair.Bus.Publish(new BossBattleCheckpointEvent(1, 900, 2));
        fair.Bus.Publish(new BossBattleCheckpointEvent(99, 9000, 20));
        fair.Bus.Publish(new BossBattleEndedEvent(1, 7, 1500, 4, IsQuit: false));
        ring.End(isCompleted: true);
        fair.Finish(battle);
        Assert.Equal("-1", ring.ToBeat);
        // 5, 7, 9 and 10 cheers.
        Assert.Equal((31L, 31L, 1), (boss.State.Score, fair.Inventory.GetAmount("fair:cheer"), boss.Threat.Save.TotalBattles));
        Assert.True(boss.TryTakeReport(out var report) && report is { Kind: BossReportKind.Finished, HpBars: 4 });

        // Paid for and never begun: the ticket comes back.
        fair.Inventory.Grant([new("fair:ticket", 2)], "test");
        Assert.True(boss.StartBattle().IsSuccess);
        Assert.Equal(1, fair.Inventory.GetAmount("fair:ticket"));
        battle = boss.PlayBattleAsync();
        Assert.Equal("31", ring.ToBeat);
        ring.End(isCompleted: false);
        fair.Finish(battle);
        Assert.Equal((2L, false), (fair.Inventory.GetAmount("fair:ticket"), boss.Threat.Save.IsInBattle));

        // The program dies after a checkpoint: the next start makes the best of it.
        Assert.True(boss.StartBattle().IsSuccess);
        _ = boss.PlayBattleAsync();
        fair.Bus.Publish(new BossBattleCheckpointEvent(3, 900, 1));
        fair.Bus.Publish(new BossBattleCheckpointEvent(2, 9000, 20));
        using var later = new PlayedCampaigns(fair.File, Campaign(Node("one", "boss_fight", Ring, BossFightModule.SchemaVersion))).Start();
        Assert.Equal((36L, 1L), (later.Inventory.GetAmount("fair:cheer"), later.Inventory.GetAmount("fair:ticket")));
        later.Wait(Day);
        Assert.Equal((8, 1), (later.At<BossFightModule>("one").State.BossId, later.At<BossFightModule>("one").State.FreeLeft));
    }

    const string Board = """
        { "lobbySize": 2, "season": { "enabled": false }, "daily": {
            "tabLabel": "Day", "boardTitle": "Best", "source": { "nodeId": "one", "value": "score" },
            "rankTiers": [{ "fromRank": 1, "toRank": 2, "rewards": [{ "itemId": "gem", "amount": 5 }, { "itemId": "cheer", "amount": 3 }] }],
            "bots": { "freshness": { "graceMinutes": 0 }, "strengthCurve": [{ "activity": 0, "strength": 1 }], "ratios": [{ "rank": 1, "ratio": 0.5 }], "types": [{ "name": "All", "weight": 1, "pace": 1 }],
                "startPercent": { "min": 20, "max": 50 }, "intervalMinutes": { "min": 60, "max": 90 }, "firstPlayMinutes": { "min": 1, "max": 5 }, "settleLockMinutes": 0 } } }
        """;

    [Fact]
    public void A_battle_that_the_game_was_closed_in_counts_on_the_board_which_pays_once()
    {
        var campaign = Campaign($"{Node("one", "boss_fight", Ring, BossFightModule.SchemaVersion)}, {Node("board", "leaderboard", Board, LeaderboardDefinition.ConfigSchemaVersion)}");
        using var fair = new PlayedCampaigns(null, campaign) { Gameplay = new RingMaster() }.Start();
        Assert.True(fair.At<BossFightModule>("one").StartBattle().IsSuccess);
        _ = fair.At<BossFightModule>("one").PlayBattleAsync();
        fair.Bus.Publish(new BossBattleCheckpointEvent(1, 900, 2));

        using var later = new PlayedCampaigns(fair.File, campaign).Start();
        var board = later.At<LeaderboardModule>("board");
        Assert.Equal(("12", true), (board.Board(LeaderboardConfig.DailyKey)!.Self!.ValueText, board.HasPlayed));
        later.Wait(Day);
        // No letter holds cheers: they are in the campaign's own purse.
        Assert.Equal((5L, 12 + 3L), (later.Inventory.GetAmount("gem"), later.Inventory.GetAmount("fair:cheer")));
        Assert.NotNull(board.TakeResult());
        Assert.Null(board.TakeResult());
    }

    [Fact]
    public void Who_leads_while_the_others_still_fly_learns_where_rest_would_take_him_and_who_came_before_him()
    {
        var race = Board.Replace("\"lobbySize\": 2", "\"lobbySize\": 8", StringComparison.Ordinal)
            .Replace("{ \"fromRank\": 1, \"toRank\": 2,", "{ \"fromRank\": 1, \"toRank\": 1, \"rewards\": [{ \"itemId\": \"gem\", \"amount\": 9 }] }, { \"fromRank\": 2, \"toRank\": 8,", StringComparison.Ordinal)
            .Replace("{ \"rank\": 1, \"ratio\": 0.5 }", "{ \"rank\": 1, \"ratio\": 1.9 }, { \"rank\": 7, \"ratio\": 1.3 }", StringComparison.Ordinal);
        using var fair = new PlayedCampaigns(null, Campaign($"{Node("one", "boss_fight", Ring, BossFightModule.SchemaVersion)}, {Node("board", "leaderboard", race, LeaderboardDefinition.ConfigSchemaVersion)}")).Start();
        var board = fair.At<LeaderboardModule>("board");
        fair.Bus.Publish(new ModuleValueEvent("fair", "one", "fair/one", BossFightModule.ValueScore, 100));
        var noon = board.Board(LeaderboardConfig.DailyKey)!;
        Assert.Equal((1, LeaderboardHintKind.Rest, 8), (noon.Self.Rank, noon.Hint, noon.HintTargetRank));
        Assert.Equal(1, board.Board(LeaderboardConfig.DailyKey)!.Self.Rank);
        fair.Wait(Day);
        var result = board.TakeResult()!;
        Assert.Equal((8, "1 2 3 7"), (result.Rank, string.Join(' ', result.Top.Select(static row => row!.Rank))));
    }

    [Fact]
    public void A_battle_over_the_turn_of_the_day_ends_in_the_new_one()
    {
        var ring = new RingMaster();
        using var fair = new PlayedCampaigns(null, Campaign(Node("one", "boss_fight", Ring, BossFightModule.SchemaVersion))) { Gameplay = ring }.Start();
        var boss = fair.At<BossFightModule>("one");
        Assert.True(boss.StartBattle().IsSuccess);
        var battle = boss.PlayBattleAsync();
        fair.Wait(Day);
        fair.Bus.Publish(new BossBattleEndedEvent(1, 7, 1500, 1, IsQuit: false));
        ring.End(isCompleted: true);
        fair.Finish(battle);
        Assert.Equal((8, 1, 5L), (boss.State.BossId, boss.State.FreeLeft, boss.State.Score));
    }

    [Fact]
    public void A_campaign_waits_for_the_battle_that_is_fought_for_it_when_it_ends()
    {
        var ring = new RingMaster();
        var campaign = Campaign(Node("one", "boss_fight", Ring, BossFightModule.SchemaVersion)).Replace("""{ "itemId": "cheer" }""", """{ "itemId": "cheer", "onExpire": { "convertTo": "gold", "rate": 2 } }""", StringComparison.Ordinal);
        using var fair = new PlayedCampaigns(null, campaign) { Gameplay = ring }.Start();
        Assert.True(fair.At<BossFightModule>("one").StartBattle().IsSuccess);
        var battle = fair.At<BossFightModule>("one").PlayBattleAsync();
        fair.Wait(7 * Day);
        fair.Bus.Publish(new BossBattleEndedEvent(1, 7, 1500, 1, IsQuit: false));
        ring.End(isCompleted: true);
        fair.Finish(battle);
        fair.Wait(2 * Moment);
        Assert.Equal((null, 10L), (fair.Campaign(), fair.Inventory.GetAmount("gold")));
    }

    [Theory]
    [InlineData("gold", "ticket", null)]
    [InlineData("godl", "ticket", "slices[*].reward: there is no 'godl' to give")]
    [InlineData("gold", "medal", "spinCost: nobody can pay 'medal'")]
    [InlineData("cheer", "ticket", "slices[*].reward: 'cheer' would turn into 'godl', which there is not")]
    public void What_cannot_be_given_is_never_sold(string reward, string cost, string? problem)
    {
        var wheel = $$"""{ "spinCost": [{ "itemId": "{{cost}}", "amount": 1 }], "slices": [{ "reward": [{ "itemId": "{{reward}}", "amount": 1 }] }, { "reward": [{ "itemId": "gold", "amount": 2 }] }] }""";
        var campaign = Campaign(Node("one", "roulette", wheel)).Replace("""{ "itemId": "cheer" }""", """{ "itemId": "cheer", "onExpire": { "convertTo": "godl", "rate": 5 } }""", StringComparison.Ordinal);
        using var fair = new PlayedCampaigns(null, campaign) { Trade = new Bank() }.Start();
        Assert.Equal(problem is null ? null : $"config: {problem}", fair.Campaign()!.FindInstance("one")!.FaultReason);
    }

    [Fact]
    public void Prizes_and_prices_are_what_they_are_worth_to_the_player_but_not_what_money_buys()
    {
        const string stall = """
            { "items": [
                { "id": "gold", "cost": [{ "itemId": "ticket", "amount": 1 }], "rewards": [{ "itemId": "gold", "amount": 2 }] },
                { "id": "ticket", "cost": [{ "itemId": "gold", "amount": 3 }], "rewards": [{ "itemId": "ticket", "amount": 1 }] },
                { "id": "bag", "iap": { "productId": "bag" }, "rewards": [{ "itemId": "gold", "amount": 4 }] }] }
            """;
        using var fair = new PlayedCampaigns(null, Campaign(Node("one", "shop", stall))) { Trade = new Bank() }.Start();
        var packs = fair.At<ShopModule>("one").Offers;
        Assert.Equal([20, 1, 1, 30, 4], packs.SelectMany(static pack => pack.Rewards.Concat(pack.Cost)).Select(static line => line.Amount));
    }

    /// <summary>Knows only gold, and medals that nobody gives away.</summary>
    sealed class Bank : IItemTrade
    {
        public bool CanGive(string itemId) => itemId is "gold" or "medal";

        public bool CanTake(string itemId) => itemId == "gold";

        public long Grown(string itemId, long amount) => itemId == "gold" ? amount * 10 : amount;
    }

    [Fact]
    public void Whoever_paid_for_a_battle_and_comes_back_after_the_campaign_has_his_price_back()
    {
        var campaign = Campaign(Node("one", "boss_fight", Ring, BossFightModule.SchemaVersion)).Replace("""{ "itemId": "ticket" }""", """{ "itemId": "ticket", "onExpire": { "convertTo": "gold", "rate": 5 } }""", StringComparison.Ordinal);
        using var fair = new PlayedCampaigns(null, campaign) { Gameplay = new RingMaster() }.Start();
        var boss = fair.At<BossFightModule>("one");
        fair.Inventory.Grant([new("fair:ticket", 1)], "test");
        boss.Threat.Save.FreeUsed = 1;
        Assert.True(boss.StartBattle().IsSuccess);
        Assert.Equal(0, fair.Inventory.GetAmount("fair:ticket"));
        using var later = new PlayedCampaigns(fair.File, campaign);
        later.Time.UtcNow = new(2027, 1, 20, 0, 0, 0, DateTimeKind.Utc);
        later.Start().Wait(Moment);
        Assert.Equal(5, later.Inventory.GetAmount("gold"));
    }

    [Theory]
    [InlineData("roulette", "{}", "a wheel needs at least 2 slices; free spins need a dailyLimit")]
    [InlineData("gacha", "{}", "no draw option; no entry")]
    [InlineData("quest", """{ "quests": [{ "id": "a", "filter": { "signal": "x", "itemGranted": "y" }, "target": 0 }] }""", "a: the filter needs a signal or an itemGranted; a: target must be at least 1; a: no reward")]
    [InlineData("converter", """{ "source": { "nodeId": "a", "value": "b", "item": "c" } }""", "the source names a module's number and an item: keep one; no rule")]
    [InlineData("ingame_battle", """{ "rules": [{ "id": "a", "action": "enter_story_mode", "modes": ["story"], "rewards": [{ "itemId": "gem", "amount": 1 }] }] }""", "a: modes only apply to monster_killed")]
    [InlineData("shop", """{ "items": [{ "id": "a", "reset": "Daily", "rewards": [{ "itemId": "gem", "amount": 1 }], "cost": [{ "itemId": "gem", "amount": 2 }] }] }""", "a: daily reset needs a limit; a: sold for its own reward")]
    public void What_is_wrong_with_a_module_is_said_in_full(string type, string config, string errors)
    {
        var kind = PlayedCampaigns.Kinds.First(kind => kind.TypeId == type);
        using var fair = Play(Node("one", type, config, kind.SchemaVersion));
        Assert.Equal($"config: {errors}", fair.Campaign()!.FindInstance("one")!.FaultReason);
    }

    /// <summary>Plays battles as long as the test wants.</summary>
    sealed class RingMaster : IGameplayService
    {
        TaskCompletionSource<GameplayResult> end = new();

        /// <summary>The score that the player is told to beat; below 0 for none.</summary>
        public string? ToBeat { get; private set; }

        public Task<GameplayResult> PlayAsync(GameplayRequest request, CancellationToken cancellation = default)
        {
            ToBeat = request.Parameters["scoreBest"];
            return (end = new()).Task;
        }

        public void End(bool isCompleted) => end.SetResult(new(isCompleted, null));
    }
}
