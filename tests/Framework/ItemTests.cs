using Halvane.Framework;

namespace Halvane.Tests.Framework;

public sealed class ItemTests
{
    static string Line(IEnumerable<ItemAmount>? lines) => string.Join(", ", lines ?? []);

    public static TheoryData<ItemAmount[], string, string> Merges => new()
    {
        { [new("gold", 5), new("gold", 3, Star: 2), new("gold", 7)], "gold x12, gold x3 ★2", "gold x15" },
        { [new("b", 1), new("a", 1), new("b", 1)], "b x2, a x1", "b x2, a x1" },
        { [new("gold", 1), new("Gold", 1), new("", 4), new("gold", 0), new("gold", -9)], "gold x1, Gold x1", "gold x1, Gold x1" },
        { [new("egg", 1, "epic", 3, "skin"), new("egg", 1, ""), new("egg", 1)], "egg x1 (epic) ★3 [skin], egg x1 (), egg x1", "egg x3" },
        { [new("gold", long.MaxValue), new("gold", 2)], $"gold x{long.MaxValue}", $"gold x{long.MaxValue}" },
    };

    [Theory, MemberData(nameof(Merges))]
    public void Lines_are_merged_by_reward_or_by_item(ItemAmount[] lines, string byReward, string byItem)
    {
        Assert.Equal(byReward, Line(ItemAmount.Merge(lines)));
        Assert.Equal(byItem, Line(ItemAmount.MergeAmounts(lines)));
    }

    [Fact]
    public void An_item_is_stored_without_what_it_lacks()
    {
        Assert.Equal("""[{"itemId":"gold","amount":0},{"itemId":"egg","amount":1,"star":3}]""", QuellmarkJson.Serialize(new ItemAmount[] { new("gold", 0), new("egg", 1, Star: 3) }));
        Assert.Equal(new ItemAmount("egg", 1, Star: 3), QuellmarkJson.Deserialize<ItemAmount>("""{"itemId":"egg","amount":1,"star":3}"""));
    }

    [Theory]
    [InlineData("summer:gem", "summer", "gem")]
    [InlineData("gem", null, null), InlineData(":gem", null, null), InlineData("summer:", null, null), InlineData("", null, null)]
    public void Ids_of_campaign_items_are_split(string id, string? campaign, string? item)
    {
        Assert.Equal(campaign is not null, ContractIds.TrySplitCampaignItemId(id, out var foundCampaign, out var foundItem));
        Assert.Equal((campaign, item), (foundCampaign, foundItem));
        Assert.Throws<FormatException>(() => ContractIds.TrySplitCampaignItemId("a:b:c", out _, out _));
    }

    [Theory]
    [InlineData("shop-2_a", true), InlineData("Shop", false), InlineData("shop/1", false), InlineData("sh\u00f6p", false), InlineData("", false)]
    public void Ids_are_plain(string id, bool isValid) => Assert.Equal(isValid, ContractIds.IsValidId(id));
}
