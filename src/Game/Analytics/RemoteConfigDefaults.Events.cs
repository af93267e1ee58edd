namespace Halvane.Game;

// The live events that this build brings along.
static partial class RemoteConfigDefaults
{
    const int Months = 12;

    /// <summary>Each holds more than the last, and more for its price.</summary>
    const string PiggyBanks = $$"""
        "piggyConfig":[
            {"level":1,"diamondLimit":480,"percentOfDiamondSaved":30,"vipPoint":20,"multiplyValue":2,"iapPackId":"{{Constant.kIAPPiggyBank_lv1a}}"},
            {"level":2,"diamondLimit":1650,"percentOfDiamondSaved":40,"vipPoint":50,"multiplyValue":3,"iapPackId":"{{Constant.kIAPPiggyBank_lv2a}}"},
            {"level":3,"diamondLimit":4800,"percentOfDiamondSaved":50,"vipPoint":100,"multiplyValue":4,"iapPackId":"{{Constant.kIAPPiggyBank_lv3a}}"}]
        """;

    /// <summary>An event that begins anew on the first of every month. The months before and after this one are there for clocks that go wrong.</summary>
    static string EachMonth(string id, string settings)
    {
        var today = DeviceClock.UtcNow;
        var first = new DateTime(today.Year, today.Month, 1).AddMonths(-1);
        return $"[{string.Join(',', Enumerable.Range(0, Months).Select(month => Run(first.AddMonths(month))))}]";

        string Run(DateTime start) => $$"""{"eventId":"{{id}}-{{start:yyyy-MM}}","timeStart":"{{start:s}}","timeExpire":"{{start.AddMonths(1):s}}",{{settings}}}""";
    }
}
