using Halvane.Framework;

namespace Halvane.Tests.Framework;

public sealed class RewardTests
{
    readonly Journal log = new();
    readonly Shop rewards = new();

    /// <summary>Grants until it is full, and shows what it granted as long as it likes.</summary>
    sealed class Shop : IRewardService
    {
        public readonly List<string> Granted = [];
        public readonly TaskCompletionSource Showing = new();
        public string? error;

        public RewardReceipt Grant(IReadOnlyList<ItemAmount>? rewards, string source)
        {
            if (error is null) Granted.Add($"{source}: {string.Join(", ", rewards ?? [])}");
            return new(rewards, source, error is null, error);
        }

        public Task PresentAsync(RewardReceipt receipt, CancellationToken cancellation) => Showing.Task;
    }

    [Fact]
    public void A_mail_is_sent_once()
    {
        var mails = new RewardMailService(rewards, log);
        var mail = new RewardMail("tier-1", "Leaderboard/Won", "Leaderboard/Place", [new("gold", 10), new("gold", 5)], ["1"]);
        mails.Send(mail);
        mails.Send(mail);
        Assert.True(mails.HasSent("tier-1"));
        Assert.Equal(["tier-1: gold x10, gold x5"], rewards.Granted);
        Assert.Equal(["Mail: tier-1: Leaderboard/Won (2 items)"], log.Lines);
    }

    [Fact]
    public void What_could_not_be_granted_was_not_delivered()
    {
        var settlements = new RewardSettlementService(rewards, log);
        var settlement = new Settlement("settlement:summer", "summer", "Summer", [new("gold", 10)]);
        rewards.error = "full";
        var failure = Assert.Throws<InvalidOperationException>(() => settlements.Deliver(settlement));
        Assert.Equal("settlement:summer: rewards not granted (full)", failure.Message);
        Assert.False(settlements.HasDelivered(settlement.Id));
        rewards.error = null;
        settlements.Deliver(settlement);
        Assert.True(settlements.HasDelivered(settlement.Id));
    }

    [Fact]
    public void A_presentation_that_fails_is_only_logged()
    {
        new RewardSettlementService(rewards, log).Deliver(new("settlement:summer", "summer", "Summer", []));
        Assert.Empty(log.Lines);
        rewards.Showing.SetException(new InvalidOperationException("no screen"));
        Assert.Equal(["Settlement! InvalidOperationException no screen"], log.Lines);
    }
}
