using Halvane.Framework;

namespace Halvane.Game;

// What players could have without end.
public sealed partial class CampaignProof
{
    /// <summary>Less is an even exchange, counted inexactly.</summary>
    const double LeastGain = 1.001;

    /// <summary>Something that can be done as often as one can pay: on average, one of this brings so many of that.</summary>
    readonly record struct Trade(string From, string To, double Rate, string[] By);

    IEnumerable<string> Endless()
    {
        foreach (var (node, config, _) in Modules)
            foreach (var pack in PacksOf(config).Where(static pack => pack is { Limit: 0 } && pack.IsFree()))
                yield return In(node, $": {pack.Id} costs nothing and has no limit", $"{pack.Id}:");
        // Longer ways round share steps with the shortest, and end with it.
        HashSet<string> told = [];
        foreach (var circle in Circles().OrderBy(static circle => circle.By.Length).ThenBy(circle => campaign.FindItem(circle.From) is not null))
        {
            if (told.Overlaps(circle.By)) continue;
            told.UnionWith(circle.By);
            yield return At(circle.By[0], $"{circle.From} feeds itself: each round of {string.Join(" and ", circle.By.Select(static step => $"'{step}'"))} makes {circle.Rate:0.#} times as much of it");
        }
    }

    /// <summary>Ways that lead from a thing to more of the same: of each two trades that join, a third is made.</summary>
    Trade[] Circles()
    {
        var best = Modules.SelectMany(static module => TradesOf(module.Node.File.NodeId, module.Config))
            .Concat(campaign.Items.Where(static item => item.OnExpire is { IsConversion: true }).Select(static item => new Trade(item.ItemId, item.OnExpire!.ConvertTo!, item.OnExpire.Rate, [item.ItemId])))
            .GroupBy(static trade => (trade.From, trade.To)).ToDictionary(static same => same.Key, static same => same.MaxBy(static trade => trade.Rate));
        var items = best.Keys.SelectMany(static pair => (string[])[pair.From, pair.To]).Distinct().ToArray();
        foreach (var middle in items)
            foreach (var from in items)
                foreach (var to in items)
                    if (from != middle && to != middle && best.TryGetValue((from, middle), out var first) && best.TryGetValue((middle, to), out var second)
                        && first.Rate * second.Rate is var rate && rate > best.GetValueOrDefault((from, to)).Rate)
                        best[(from, to)] = new(from, to, rate, [.. first.By.Union(second.By)]);
        return [.. best.Values.Where(static trade => trade.From == trade.To && trade.Rate > LeastGain)];
    }

    static IEnumerable<IPack> PacksOf(ModuleConfig? told) => told switch
    {
        ShopConfig shop => shop.Offers,
        GachaConfig draws => draws.Packs,
        BossFightConfig boss => boss.Packs,
        _ => [],
    };

    static IEnumerable<Trade> TradesOf(string node, ModuleConfig? told) =>
    [
        .. PacksOf(told).Where(static pack => pack is { Limit: 0, Ads: null, Iap: null }).SelectMany(pack => Of(pack.Cost, Whole(pack.Rewards), pack.Id)),
        .. told switch
        {
            RouletteConfig { DailyLimit: 0 } wheel => Of(wheel.SpinCost, Average(wheel.Slices, static slice => slice.Weight, static slice => slice.Reward), node),
            ChestConfig chest => Of([new(chest.ChestItemId!, 1)], Average(chest.Loot, static loot => loot.Weight, static loot => loot.Reward, chest.Rolls), node),
            GachaConfig { DailyLimit: 0, WeeklyLimit: 0, MonthlyLimit: 0 } draws => draws.Options.SelectMany(option => Of(option.Cost,
                Average(draws.Entries.FindAll(static entry => entry.Limit == 0), static entry => entry.Weight, static entry => entry.Rewards, option.Count).Concat(Whole(option.Rewards)), node)),
            ConverterConfig { Source.Item: { } item } counted => counted.Rules!.Where(static rule => rule is { DailyLimit: 0, EventLimit: 0 }).SelectMany(rule => Of([new(item, rule.Every)], Whole(rule.Rewards), node)),
            _ => [],
        },
    ];

    /// <summary>What costs several things ends when one of them does.</summary>
    static IEnumerable<Trade> Of(IReadOnlyList<ItemAmount> cost, IEnumerable<(string Item, double Amount)> gives, string by) => cost is not [var price] ? []
        : gives.GroupBy(static line => line.Item, static line => line.Amount).Select(line => new Trade(price.ItemId, line.Key, line.Sum() / price.Amount, [by]));

    static IEnumerable<(string Item, double Amount)> Whole(IEnumerable<ItemAmount> rewards) => rewards.Select(static line => (line.ItemId, (double)line.Amount));

    static IEnumerable<(string Item, double Amount)> Average<T>(IReadOnlyCollection<T> prizes, Func<T, int> weight, Func<T, IEnumerable<ItemAmount>> rewards, int times = 1)
    {
        var all = prizes.Sum(prize => (double)weight(prize));
        return prizes.SelectMany(prize => rewards(prize).Select(line => (line.ItemId, line.Amount * times * weight(prize) / all)));
    }
}
