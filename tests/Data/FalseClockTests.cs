using static Halvane.Game.StarterPackData.StatusCode;

namespace Halvane.Tests.Data;

/// <summary>Nobody tells the time but the device's clock, which runs years ahead. What it ends can't be given back.</summary>
public sealed class FalseClockTests : IDisposable
{
    readonly SmallGame game = new();

    public FalseClockTests() => TrustedTime.Current.Service = new SilentNetwork();

    public void Dispose() => game.Dispose();

    static DataManager Player => SmallGame.Player;

    void Turn(int years) => game.Host.DeviceClock.Turn(game.Host.DeviceClock.GetUtcNow().AddYears(years));

    [Fact]
    public void A_card_that_was_paid_is_kept()
    {
        DataHelper.PurchasePremiumCard(Player, PremiumCardData.Super);
        Turn(9);
        Player.PremiumCardData.ResetData();
        Turn(-9);
        Assert.True(DataHelper.IsPurchasedCardAndAvailable(Player, PremiumCardData.Super));
    }

    /// <param name="isBegunAhead">The clock was wrong already when the mission was done.</param>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void What_a_mission_has_earned_is_kept(bool isBegunAhead)
    {
        game.Host.DeviceClock.Turn(DateTimeOffset.Parse("2025-01-01 12:00Z", System.Globalization.CultureInfo.InvariantCulture));
        Player.playerData.SeasonPass.dateStart = default;
        SmallGame.Rules.Put("missions", new DOListMission
        {
            dailyBattlePassMissionActivePool = [new([new() { id = 2002, type = MissionInfomation.MissionValueType.CollectGold, valueTarget = 50, countAsASingleValue = true }])],
            listWeeklyBattlePassMission = [new(1, [], [], [])],
        });
        Player.storyModeData.currentMap = SmallGame.Rules.StageUnlockBattlePass;
        Player.ValidatePreSeasonPassData();
        if (isBegunAhead) Turn(9);
        Player.missionData.Init();
        MessageBroker.Default.Publish(new MsgOrderedMissionUpdate(MissionInfomation.MissionValueType.CollectGold, 50, []));
        Assert.True(Player.missionData.DailyMissions[0].IsCompleted);
        if (!isBegunAhead) Turn(9);
        Player.missionData.OnNewDay(new(true, true, true));
        Player.missionData.Init();
        Turn(-9);
        TrustedTime.Current.Service = null;
        Player.missionData.Init();
        Assert.True(Player.missionData.DailyMissions[0].IsCompleted);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void What_was_won_in_the_tomb_waits(bool isBegunAhead)
    {
        if (isBegunAhead) Turn(9);
        SmallGame.Rules.Put("golden-tomb", new GoldenTombGeneralInfo { DailyRewardInfo = [new() { WinRequirement = 1, Rewards = [new() { ItemId = ItemInfo.ItemID.gold, ItemQuantity = 10 }] }] });
        var tomb = new GoldenTombData();
        tomb.ValidateData(isForced: true);
        tomb.IncreaseDailyWin(1);
        tomb.ValidateDailyRewards(isForced: false);
        if (!isBegunAhead) Turn(9);
        tomb.ValidateData(isForced: true);
        Turn(-9);
        // The network tells the time, and the day that the clock had begun is over.
        TrustedTime.Current.Service = null;
        tomb.ValidateData(isForced: true);
        Assert.Equal(1, tomb.CountDailyRewardsToClaim);
        // The next day is sure: its gifts are laid out with the first look at them.
        game.Host.DeviceClock.Turn(game.Host.DeviceClock.GetUtcNow().AddDays(1));
        tomb.ValidateData(isForced: false);
        Assert.Equal((0, 0), (tomb.CountDailyRewardsToClaim, tomb._countDailyWin));
        Assert.Equal(10, Assert.Single(Assert.Single(Player.mailBoxData.listMails!, static mail => mail.MultipleRewards is not null).MultipleRewards!).item!.quantity);
    }

    [Fact]
    public void A_season_that_was_begun_and_paid_then_goes_on_with_its_right_end()
    {
        game.Host.DeviceClock.Turn(DateTimeOffset.Parse("2034-01-01 12:00Z", System.Globalization.CultureInfo.InvariantCulture));
        var season = Player.playerData.SeasonPass;
        season.dateStart = default;
        Player.ValidatePreSeasonPassData();
        (season.paid, season.currentStep) = (true, 7);
        Turn(-9);
        TrustedTime.Current.Service = null;
        Player.ValidatePreSeasonPassData();
        Assert.Equal((true, 7, false), (season.paid, season.currentStep, season.IsOutDate()));
    }

    [Theory]
    [InlineData(9, -9)]
    [InlineData(0, 9, -9)]
    public void Offers_come_again(params int[] years)
    {
        SmallGame.Rules.Put("starter-packs", (List<StarterPackInfo>)
        [
            new() { MountReward = IMountInfo.MountType.Pellit_01, MaxStageActive = 20, MaxPlayerLevelActive = 30, ActiveTimeInSeconds = 86400 },
            new() { MountReward = IMountInfo.MountType.Pellit_02, MaxStageActive = 20, MaxPlayerLevelActive = 30, ActiveTimeInSeconds = 86400 },
        ]);
        foreach (var turn in years)
        {
            Turn(turn);
            _ = Player.shopData.CurrentStarterPack;
        }
        for (var pack = 0; pack < 2; pack++)
        {
            var offer = Player.shopData.CurrentStarterPack;
            Assert.Equal((Active, pack), (offer.CheckActivation(), offer.starterIndex));
            offer.OnBuyPackSuccess();
        }
    }

    [Fact]
    public void The_device_s_own_league_goes_on_until_the_time_is_known()
    {
        var league = Player.leaderboardDataV2;
        league.InitValueOfflineIfNeeded();
        Player.bestScoreInWeek2 = 700;
        Turn(9);
        league.Follow(new() { leagueId = "a", timeLeft = 1000 });
        Assert.Equal((700, false), (Player.bestScoreInWeek2, league.hasReward));

        TrustedTime.Current.Service = null;
        league.Follow(new() { leagueId = "a", timeLeft = 1000 });
        Assert.Equal((0, true, 700), (Player.bestScoreInWeek2, league.hasReward, league.scoreOfLastLeague));
    }
}

/// <summary>Tells the time only once it has one.</summary>
sealed class SilentNetwork : INetworkTime
{
    public DateTimeOffset? Now;

    public Task<ToldTime?> Ask(CancellationToken cancel = default) => Task.FromResult<ToldTime?>(Now is { } now ? new(now) : null);
}
