namespace Halvane.Tests;

/// <summary>Buys everything that the store is told of, and closes the program on the way.</summary>
public sealed class EverythingForSaleTests : StoreScreens
{
    public enum End { Never, BeforePaying, BeforeGiving, AfterGiving }

    static readonly ItemInfo.ItemID[] Counted = [ItemInfo.ItemID.diamond, ItemInfo.ItemID.gold, ItemInfo.ItemID.vipPoint];

    static IEnumerable<int> Owned => [Purse.diamond, Purse.gold, Purse.vipData?.vipPoint ?? 0];

    [Theory]
    [InlineData(End.Never)]
    [InlineData(End.BeforePaying)]
    [InlineData(End.BeforeGiving)]
    [InlineData(End.AfterGiving)]
    public void Is_given_once(End end)
    {
        OpenStore();
        // A scarf is sold only to those who have chosen its presents.
        var scarf = DataManager.Instance.DailyStreakData;
        Assert.True(scarf.AssignSelectedReward(scarf.ID, scarf.GetAvailableReward().ConvertAll(static row => row[0])));
        // Events sell only while they are on.
        var products = store.Products.Select(static product => product.Id).Where(static id => !id.Contains(".event_")).ToList();
        var wrong = new List<string>();
        foreach (var product in products)
        {
            var before = Owned.ToList();
            Buy(product);
            if (store.Asked is not [.., var asked] || asked != product)
            {
                wrong.Add($"{product} can't be bought");
                CloseAll();
                continue;
            }
            var promised = Saved.Single(one => one.ProductId == product).SerializeRewardData!.Select(static reward => reward.ToWSRewardData()!.item).OfType<StackableItemData>().ToList();
            if (end == End.BeforePaying) Restart();
            store.Pay(product, product);
            if (end == End.BeforeGiving) Restart();
            ComeHome();
            if (end == End.AfterGiving)
            {
                Restart();
                store.Pay(product, product);
                ComeHome();
            }
            CloseAll();
            var due = Counted.Zip(before, (item, had) => had + promised.Where(reward => reward.infoId == item).Sum(static reward => reward.quantity));
            if (!due.SequenceEqual(Owned)) wrong.Add($"{product} gave {string.Join(", ", Owned.Zip(before, static (has, had) => has - had))} of {string.Join(", ", Counted)}");
            if (Purse.listPurchasedIAP.Count(bought => bought.iapId == product) != 1) wrong.Add($"{product} is not remembered once");
        }
        Assert.Equal("", string.Join('\n', wrong));
    }
}
