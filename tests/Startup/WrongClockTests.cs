using System.Buffers.Binary;
using System.Net;
using System.Net.Sockets;
using Halvane.Outside;
using Halvane.Tests.Data;

namespace Halvane.Tests.Startup;

/// <summary>Players whose clock is turned, or whose machine sleeps, mostly without a network that knows better.</summary>
public sealed class WrongClockTests : IDisposable
{
    /// <summary>A season that ends on Friday, a thread of fate for two weeks more.</summary>
    static readonly DateTimeOffset Today = new(2026, 2, 16, 12, 0, 0, TimeSpan.Zero);

    readonly PlayerFolder player = new();

    public void Dispose() => player.Dispose();

    static PlayerData Purse => StartedGame.Player;

    static ThreadOfFateEventPassData Pass => ThreadOfFateStorage.Instance.Data._threadOfFateEventPassData;

    /// <summary>What was paid for: a season, a card, a piggy bank and a pass.</summary>
    static (bool, int, int, int, int, bool) Paid =>
        (Purse.SeasonPass.paid, Purse.SeasonPass.currentStep, DataManager.Instance.PremiumCardData.PurchasedCards.Count, Purse.piggyLevelIndex, Purse.WholePiggyDiamonds, Pass.IsBuyEventPassPremium);

    /// <param name="days">From today, by the device's clock.</param>
    /// <param name="trueDays">What the network says; null without one.</param>
    StartedGame Start(double days, double? trueDays = null)
    {
        var game = new StartedGame(player, game =>
        {
            StoredSettings.SetInt(Constant.kFirstSesssion, 1);
            StoredSettings.SetInt(Constant.kLogedIn, 1);
            game.Host.DeviceClock.Turn(Today.AddDays(days));
            game.Time.RealClocks = trueDays is { } real ? _ => Task.FromResult<DateTime?>(Today.AddDays(real).UtcDateTime) : null;
        });
        Assert.True(game.ComesToLogin());
        game.Login.anywhere.Tapped!();
        game.Login.play.Tapped!();
        Assert.True(game.ComesTo("MainMenu"));
        game.Host.Run(10);
        return game;
    }

    void Buy()
    {
        player.Play(static data =>
        {
            (data.playerData.name, data.stepByStepTutorialStageV2) = ("Ada", StepByStepTutorialStageV2.None);
            (data.storyModeData.currentMap, data.storyModeData.lastCurrentStage) = (40, 8);
        });
        using var game = Start(0, trueDays: 0);
        (Purse.SeasonPass.paid, Purse.SeasonPass.currentStep, Purse.piggyLevelIndex) = (true, 7, 1);
        DataHelper.PurchasePremiumCard(DataManager.Instance, PremiumCardData.Super);
        Purse.UpdatePiggyBalance(700);
        Pass.BuyEventPassPremium();
        game.Quit();
    }

    [Theory]
    [InlineData(8)]
    [InlineData(-8)]
    [InlineData(40)]
    [InlineData(-40)]
    public void One_start_on_a_wrong_clock_ends_nothing_that_was_paid_for(int days)
    {
        Buy();
        foreach (var day in (double[])[days, 0.1])
            using (var game = Start(day))
            {
                Assert.Equal((true, 7, 1, 1, 700, true), Paid);
                game.Quit();
            }
        // Nor does one whose device is wrong all the time, but who has a network.
        using (Start(days, trueDays: 1)) Assert.Equal((true, 7, 1, 1, 700, true), Paid);
    }

    [Fact]
    public void Without_a_network_all_ends_in_time_and_after_a_holiday_on_the_second_day()
    {
        Buy();
        void Finds(double day, bool season, bool bank, bool pass, int cards)
        {
            using var game = Start(day);
            Assert.Equal((season, bank, pass, cards), (Purse.SeasonPass.paid, Purse.piggyLevelIndex == 1, Pass.IsBuyEventPassPremium, DataManager.Instance.PremiumCardData.PurchasedCards.Count));
            game.Quit();
        }
        Finds(3, true, true, true, 1);
        Finds(4, false, true, true, 1);
        Finds(10, false, true, true, 1);
        Finds(13, false, false, true, 1);
        Finds(14, false, false, false, 1);
        Finds(34, false, false, false, 1);
        Finds(35, false, false, false, 0);
    }

    [Fact]
    public void A_laptop_that_was_closed_over_night_wakes_up_in_today()
    {
        Buy();
        using var game = Start(0.1);
        var calendar = DataManager.Instance.dailyLoginRewardData;
        calendar.Claim(isTwice: false);
        Assert.False(calendar.CanClaim);
        // The clock that only runs has stood still with it.
        game.Host.DeviceClock.Turn(Today.AddDays(1.1));
        game.Host.Run(10);
        Assert.Equal(Today.AddDays(1.1).AddHours(-4).DateTime, DateTimeHelper.Instance.GetTimeNow(), TimeSpan.FromMinutes(1));
        Assert.True(calendar.CanClaim);
    }

    /// <param name="seconds">Since 1900, as clocks of the network count them.</param>
    [Theory]
    [InlineData(48, 3_980_232_000, "2026-02-16T12:00:00.5000000Z")]
    [InlineData(47, 3_980_232_000, null)]
    [InlineData(48, 0, null)]
    public async Task A_clock_of_the_network_is_understood(int length, uint seconds, string? time)
    {
        using var clock = new UdpClient(new IPEndPoint(IPAddress.Loopback, 0));
        var asked = new PublicClocks(new DnsEndPoint("127.0.0.1", ((IPEndPoint)clock.Client.LocalEndPoint!).Port)).Ask(TestContext.Current.CancellationToken);
        var question = await clock.ReceiveAsync(TestContext.Current.CancellationToken);
        Assert.Equal((48, 0x1B), (question.Buffer.Length, question.Buffer[0]));
        var answer = new byte[48];
        BinaryPrimitives.WriteUInt32BigEndian(answer.AsSpan(40), seconds);
        BinaryPrimitives.WriteUInt32BigEndian(answer.AsSpan(44), 1u << 31);
        await clock.SendAsync(answer.AsMemory(0, length), question.RemoteEndPoint, TestContext.Current.CancellationToken);
        Assert.Equal(time, (await asked)?.ToString("O"));
    }
}
