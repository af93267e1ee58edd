using Halvane.Framework;

namespace Halvane.Tests.Framework;

public sealed class LedgerTests
{
    sealed record Rule(string Id, int Every, int DailyLimit = 0, int EventLimit = 0) : IRateRule
    {
        public IReadOnlyList<ItemAmount> Rewards { get; } = [new("gold", 5)];
    }

    [Theory]
    [InlineData("no limit", 0, 0, false, 2, 5)]
    [InlineData("one a day, and what is beyond it is lost", 1, 0, false, 1, 0)]
    [InlineData("one a day, the rest counts tomorrow", 1, 0, true, 1, 15)]
    [InlineData("one in all", 0, 1, true, 1, 0)]
    public void Counting_pays_up_to_its_limits(string which, int daily, int total, bool countsAtLimit, int times, long left)
    {
        var rule = new Rule("kills", 10, daily, total);
        var ledger = new RateLedger([rule], null, countsAtLimit);
        ledger.Apply(ledger.Count(25));
        var paid = ledger.Exchange(ledger.Rules)!;
        Assert.True(paid.TimesOf("kills") == times && paid.Rewards[0].Amount == 5 * times, which);
        ledger.Apply(paid);
        Assert.Equal(left, ledger.Of(rule).Progress);
        Assert.Null(ledger.Exchange(ledger.Rules));
    }

    static ModulePack Pack(string id, int limit = 0, PackReset reset = PackReset.None, string? product = null) =>
        new() { Id = id, Limit = limit, Reset = reset, Rewards = [new("gold", 1)], Iap = product is null ? null : new() { ProductId = product } };

    [Fact]
    public void What_was_bought_is_counted_by_day_or_for_good()
    {
        var (daily, once, paid) = (Pack("daily", 1, PackReset.Daily), Pack("once", 1), Pack("pass", 1, product: "pass.product"));
        var ledger = new PackLedger([daily, once, paid], null);
        ledger.ApplyDay(5);
        foreach (var pack in ledger.Packs) ledger.RecordPurchase(pack);
        ledger.ApplyDay(6);
        Assert.Equal([false, true, true], ledger.Packs.Select(ledger.IsSoldOut));
        // A revision without them, and one in which they are back.
        var save = new PackLedger([], ledger.Save).Save;
        Assert.Equal([false, false, true], new PackLedger([daily, once, paid], save).Packs.Select(new PackLedger([daily, once, paid], save).IsSoldOut));
    }

    [Fact]
    public void Packs_are_sold_only_as_they_make_sense()
    {
        List<string> errors = [];
        var odd = Pack("x", 0, PackReset.Daily, "");
        (odd.Cost, odd.Iap!.DiscountPercent) = ([new("gold", 0)], 100);
        PackRules.Validate([odd, null, Pack("x")], asItems: false, errors);
        Assert.Equal([
            "x: a price needs an item and a positive amount", "x: an IAP price needs a product id", "x: an IAP pack has no item price", "x: discount must be 0-99 %", "x: daily reset needs a limit", "x: sold for its own reward",
            "empty pack", "pack 'x' is declared twice"], errors);
    }
}
