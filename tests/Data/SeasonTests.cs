using static Halvane.Game.ItemInfo.ItemID;
using static Halvane.Game.MissionInfomation.MissionValueType;

namespace Halvane.Tests.Data;

/// <summary>What the levels of a season give, and what becomes of it when the season ends.</summary>
public sealed class SeasonTests : IDisposable
{
    readonly SmallGame game = new();

    public SeasonTests()
    {
        game.Host.DeviceClock.Turn(DateTimeOffset.Parse("2025-01-01 12:00Z"));
        GameInformation.instance.Put("season-pass", new SeasonPassRewardList
        {
            loopCount = 2,
            rewards =
            [
                Level(1, new(gold, 500), new(Pet, 3) { petType = IPetInfo.PetType.Pet_01 }),
                Level(2, new(), new(GoldPerk, 1)),
                Level(3, new(diamond, 5), new(diamond, 20)),
                Level(4, new(diamond, 7), new(diamond, 30)),
            ],
        });
        SmallGame.Player.playerData.SeasonPass.dateStart = default;
        SmallGame.Player.ValidatePreSeasonPassData();
        SmallGame.Player.mailBoxData.listMails!.Clear();
    }

    public void Dispose() => game.Dispose();

    static SeasonPassData Season => SmallGame.Player.playerData.SeasonPass;

    static SeasonPassReward Level(int index, RewardInfo free, RewardInfo premium, RewardInfo? next = null) => new()
    {
        Index = index, rewardGenerationMode = RewardGenerationMode.Loop, poolFreeReward = next is null ? [free] : [free, next], poolPremiumReward = [premium], poolSuperPremiumReward = [new(gold, 9)],
    };

    void EndSeason()
    {
        game.Host.DeviceClock.Turn(game.Host.DeviceClock.GetUtcNow().AddDays(14));
        SmallGame.Player.ValidatePreSeasonPassData();
    }

    static string[] Mails => [.. SmallGame.Player.mailBoxData.listMails!.Where(static mail => mail.kind == MailDetail.MailType.SeasonPassReward).Select(static mail => mail.reward switch
    {
        { pet: { } pet } => $"{pet.petType} x{mail.reward.petCount}",
        { item: { } item } => $"{item.infoId} x{item.quantity}",
        _ => "?",
    }).Order()];

    [Fact]
    public void What_was_reached_and_not_taken_comes_by_mail_but_no_helps_and_nothing_that_was_not_bought()
    {
        Season.paid = true;
        Season.AddPoints(200);
        Season.rewards![2].freeReward.claim = true;
        EndSeason();
        Assert.Equal(["Pet_01 x1", "Pet_01 x1", "Pet_01 x1", "diamond x20", "gold x500"], Mails);
        Assert.Equal((false, false, 1), (Season.paid, Season.rewards![2].freeReward.claim, Season.currentStep));
        Assert.Equal(1, Season.CountClaimable());
    }

    [Theory]
    [InlineData(true, false, true)]
    [InlineData(false, false, false)]
    [InlineData(true, true, false)]
    public void Helps_last_as_long_as_the_season_that_was_paid_for(bool isPaid, bool isOver, bool help)
    {
        (Season.paid, SmallGame.Player.playerData.hasGoldSeasonPerk) = (isPaid, true);
        if (isOver) EndSeason();
        else SmallGame.Player.ValidatePreSeasonPassData();
        Assert.Equal(help, SmallGame.Player.playerData.hasGoldSeasonPerk);
    }

    [Theory]
    [InlineData(3, SEASON_PASS_TYPE.FREE, false, false, 5)]
    [InlineData(4, SEASON_PASS_TYPE.FREE, true, true, 0)]
    [InlineData(3, SEASON_PASS_TYPE.PREMIUM, true, false, 20)]
    [InlineData(3, SEASON_PASS_TYPE.PREMIUM, false, true, 0)]
    [InlineData(4, SEASON_PASS_TYPE.PREMIUM, true, true, 0)]
    [InlineData(3, SEASON_PASS_TYPE.SUPER_PREMIUM, true, false, 0)]
    public void A_level_gives_once_what_was_reached_and_paid_for(int level, SEASON_PASS_TYPE row, bool isPaid, bool isSuperPaid, int diamonds)
    {
        (Season.currentStep, Season.paid, Season.paidSuperPremium) = (3, isPaid, isSuperPaid);
        var (purse, gold) = (SmallGame.Player.playerData, SmallGame.Player.playerData.gold);
        purse.diamond = 0;
        for (var turn = 0; turn < 2; turn++) Season.Claim(Season.rewards![level - 1], row);
        Assert.Equal((diamonds, gold), (purse.diamond, purse.gold));
    }

    [Theory]
    [InlineData(0, 0)]
    [InlineData(4, 0)]
    [InlineData(5, 40)]
    [InlineData(9, 40)]
    public void A_mission_pays_once_and_only_when_it_is_done(int bosses, int diamonds)
    {
        GameInformation.instance.Put("missions", new DOListMission { dailyBattlePassMissionActivePool = [], listWeeklyBattlePassMission = [new(1, [new() { id = 3000, type = KillBoss, valueTarget = 5, rewards = [new(diamond, 40)] }], [], [])] });
        var (purse, mission) = (SmallGame.Player.playerData, new WSWeeklyMissionDetail(3000) { currentValue = bosses });
        purse.diamond = 0;
        for (var turn = 0; turn < 2; turn++) mission.Claim();
        Assert.Equal((diamonds, diamonds > 0), (purse.diamond, mission.isClaimedReward));
    }

    [Theory]
    [InlineData(0, 1, 1, 0)]
    [InlineData(99, 1, 1, 99)]
    [InlineData(100, 1, 2, 0)]
    [InlineData(130, 29, 30, 30)]
    [InlineData(130, 30, 30, 130)] // Nobody pays for a level that there is not.
    public void A_level_can_be_bought_as_long_as_another_follows(int diamonds, int level, int newLevel, int left)
    {
        (SmallGame.Player.playerData.diamond, Season.currentStep) = (diamonds, level);
        Season.BuyLevel().Make();
        Assert.Equal((newLevel, left), (Season.currentStep, SmallGame.Player.playerData.diamond));
    }

    [Fact]
    public void A_clock_that_runs_ahead_ends_nothing_until_the_network_has_told_the_time()
    {
        var network = new SilentNetwork();
        TrustedTime.Current.Service = network;
        Season.paid = true;
        EndSeason();
        Assert.True(Season.paid);

        network.Now = game.Host.DeviceClock.GetUtcNow();
        game.Host.Finish(TrustedTime.Current.Sync());
        SmallGame.Player.ValidatePreSeasonPassData();
        Assert.False(Season.paid);
    }

    [Fact]
    public void An_end_that_a_wrong_clock_has_put_years_off_is_no_end()
    {
        game.Host.DeviceClock.Turn(DateTimeOffset.Parse("2036-01-01 12:00Z"));
        SmallGame.Player.ValidatePreSeasonPassData();
        game.Host.DeviceClock.Turn(DateTimeOffset.Parse("2025-01-20 12:00Z"));
        SmallGame.Player.ValidatePreSeasonPassData();
        Assert.InRange(Season.GetRemainTime().TotalDays, 0, 14);
    }

    [Fact]
    public void Missions_that_are_done_still_count_for_the_season_that_ends()
    {
        GameInformation.instance.Put("missions", new DOListMission
        {
            dailyBattlePassMissionActivePool = [new([new() { id = 2000, type = KillMonster, valueTarget = 1, rewards = [new(SeasonPoint, 50), new(diamond, 2)] }])],
            listWeeklyBattlePassMission = [new(1, [new() { id = 3000, type = KillBoss, valueTarget = 1, rewards = [new(SeasonPoint, 150), new(diamond, 40)] }], [], [])],
        });
        SmallGame.Player.missionData.CurrentWeeklyMissions = [[new(3000) { currentValue = 1 }, new(3000)]];
        (SmallGame.Player.missionData.DailyMissions, SmallGame.Player.missionData.currentDailyMissionDate) = ([new(2000) { currentValue = 1 }], DateTimeHelper.Instance.GetTimeNow());
        EndSeason();
        // The points of both have opened the third level.
        Assert.Equal(["diamond x5", "gold x500"], Mails);
        Assert.Equal([42], Left());
        EndSeason();
        Assert.Equal([42], Left());

        static IEnumerable<int> Left() => SmallGame.Player.mailBoxData.listMails!.SelectMany(static mail => mail.MultipleRewards ?? []).Select(static reward => reward.item!.quantity);
    }

    [Theory]
    [InlineData(gold, true, 900)]
    [InlineData(gold, false, 500)]
    [InlineData(diamond, true, 500)]
    public void An_update_changes_how_many_a_running_season_gives_only_of_the_same_and_where_it_says_so(ItemInfo.ItemID item, bool says, int given)
    {
        GameInformation.instance.seasonPassRewardList.rewards[0] = Level(1, new(item, 900) { overrideSaveData = says }, new(Pet, 3));
        SmallGame.Player.ValidatePreSeasonPassData();
        Assert.Equal((gold, given), (Season.rewards![0].freeReward.reward, Season.rewards[0].freeReward.quantity));
    }

    [Theory]
    [InlineData(RewardGenerationMode.Loop, "2025-01-12", 0, "stamina x8 gold x1 gold x9")]
    [InlineData(RewardGenerationMode.Loop, "2025-02-01", 0, "diamond x7 gold x1 gold x9")]
    [InlineData(RewardGenerationMode.RandomByMonth, "2025-01-12", 0, "diamond x7 gold x1 gold x9")]
    [InlineData(RewardGenerationMode.RandomByMonth, "2025-02-01", 0, "stamina x8 gold x1 gold x9")]
    [InlineData(RewardGenerationMode.CopyWholeRewardFromSlot, "2025-01-12", 1, "gold x500 Pet x3 gold x9")]
    [InlineData(RewardGenerationMode.CopyRewardTypeFromSlot, "2025-01-12", 1, "gold x7 Pet x1 gold x9")]
    public void A_new_season_chooses_by_the_levels_own_rule(RewardGenerationMode rule, string day, int source, string expected)
    {
        var level = Level(4, new(diamond, 7), new(gold, 1), next: new(stamina, 8));
        (level.rewardGenerationMode, level.indexToCopyRewardFrom) = (rule, source);
        GameInformation.instance.seasonPassRewardList.rewards[3] = level;
        game.Host.DeviceClock.Turn(DateTimeOffset.Parse($"{day} 12:00Z"));
        Season.Reset();
        Assert.Equal(expected, string.Join(' ', SeasonPassData.Rows.Select(row => $"{Season.rewards![3][row].reward} x{Season.rewards[3][row].quantity}")));
    }
}
