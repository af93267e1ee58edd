using Halvane.Framework;
using Halvane.Tests.Data;
using static Halvane.Game.ItemInfo.ItemID;

namespace Halvane.Tests.Campaigns;

/// <summary>What campaigns take of the game's own things, and what they give.</summary>
public sealed class PriceAndPrizeTests : IDisposable
{
    readonly SmallGame game = new();
    readonly HvInventoryService inventory = new(new(new JsonFileSaveService(DataFolder.PathOf("campaigns.json"), new SharedJsonSerializer())), bus: null, ["gold", "diamond"], log: null);

    public void Dispose() => game.Dispose();

    static PlayerData Purse => SmallGame.Player.playerData;

    static ItemAmount[] Read(string items) => [.. items.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(static item => item.Split('*')).Select(static item => new ItemAmount(item[0], long.Parse(item[1])))];

    [Theory]
    [InlineData("", true, 100, 10, 5)]
    [InlineData("gold*100 diamond*10 fair:ticket*5", true, 0, 0, 0)]
    [InlineData("gold*60 gold*40", true, 0, 10, 5)]
    [InlineData("gold*60 gold*41", false, 100, 10, 5)]
    [InlineData("gold*10 diamond*11", false, 100, 10, 5)]
    [InlineData("gold*10 fair:ticket*6", false, 100, 10, 5)]
    [InlineData("gold*10 stamina*1", false, 100, 10, 5)]
    public void A_price_is_paid_whole_or_not_at_all(string price, bool isPaid, int goldLeft, int diamondsLeft, int ticketsLeft)
    {
        (Purse.gold, Purse.diamond) = (100, 10);
        inventory.Grant([new("fair:ticket", 5)], "a test");
        Assert.Equal((isPaid, isPaid), (inventory.CanAfford(Read(price)), inventory.TrySpend(Read(price), "a test")));
        Assert.Equal((goldLeft, diamondsLeft, ticketsLeft), (Purse.gold, Purse.diamond, (int)inventory.GetAmount("fair:ticket")));
        if (isPaid) inventory.Refund(Read(price), "a test");
        Assert.Equal((100, 10, 5), (Purse.gold, Purse.diamond, (int)inventory.GetAmount("fair:ticket")));
    }

    [Theory]
    [InlineData("Equipment_Weapon_00", 1, "Rare", null, null, "Rare 0")]
    [InlineData("Equipment_Weapon_00", 2, "Rare", null, "Lv.3", "Rare 3, Rare 3")]
    [InlineData("Equipment_Weapon_00", 1, "Rare", null, "99", "Legendary_2 18")]
    [InlineData("Equipment_Weapon_00", 1, null, null, null, "")]
    [InlineData("Pet_00", 1, null, 2, null, "★2 1")]
    [InlineData("Pet_01", 1, null, 1, "4", "★3 4")]
    [InlineData("Pet_00", 1, null, 99, null, "")]
    [InlineData("gold", 0, null, null, null, "")]
    [InlineData("gold", 7, null, null, null, "gold 7")]
    [InlineData("TargetPet", 1, null, null, null, "")]
    public void What_is_given_is_as_good_as_it_was_promised(string id, int amount, string? rarity, int? stars, string? level, string given)
    {
        Assert.Equal(given, string.Join(", ", HvItems.ToGameRewards([new(id, amount, rarity, stars, level)]).Select(static reward => reward switch
        {
            { equipment: { } piece } => $"{piece.rarity} {piece.level}",
            { pet: { } pet } => $"★{pet.levelEvolution} {pet.level}",
            _ => $"{reward.item!.infoId} {reward.item.quantity}",
        })));
    }

    [Theory]
    [InlineData("Equipment_Weapon_00", "Common", "Lv.12")]
    [InlineData("Equipment_Weapon_00", "Legendary", "Lv.2")]
    [InlineData("EQUIPMENT_RANDOM", "Common", "Lv.18")]
    public void Equipment_is_shown_with_the_stars_that_it_has(string id, string rarity, string level)
    {
        var promised = new ItemAmount(id, 1, rarity, Extra: level);
        Assert.Equal(HvItems.ToGameRewards([promised]).Single().equipment!.Stars, HvItems.LookOf(promised)!.Stars);
    }

    [Theory]
    [InlineData("gold", null, null, "Lv.3", null, true)]
    [InlineData("Pet_00", null, 2, "Lv.4", "Lv.4", true)]
    [InlineData("Pet_00", null, 2, null, null, true)]
    [InlineData("Durarura", null, 2, null, "Lv.20", true)]
    [InlineData("Zedorur", null, 7, null, "Lv.70", true)]
    [InlineData("Random_Pet", null, 2, "Lv.4", "Lv.4", true)]
    [InlineData("Random_Pet", null, null, null, null, false)]
    [InlineData("EQUIPMENT_RANDOM", "Rare", null, "Lv.1", "Lv.1", true)]
    [InlineData("EQUIPMENT_RANDOM", null, null, null, null, false)]
    [InlineData("Equipment_Weapon_00", "Rare", null, "Lv.0", null, true)]
    [InlineData("Equipment_Weapon_00", null, null, null, null, false)]
    public void What_is_promised_says_its_level_and_tells_more_where_it_is_known(string id, string? rarity, int? stars, string? asked, string? level, bool hasMore)
    {
        SmallGame.Rules.Put("pets", Tables.Read<DOListPet>("pets"));
        ItemAmount promised = new(id, 1, rarity, stars, asked);
        Assert.Equal((level, hasMore), (new HvRewardLookService().LookOf(promised)?.Badge, new HvItemDetailService().HasDetail(promised)));
    }

    [Theory]
    [InlineData(null, null)]
    [InlineData("Lv.1", "1")]
    [InlineData("Lv.2", "2")]
    public void A_piece_that_chance_has_picked_is_shown_as_the_very_one_that_it_is(string? level, string? shown)
    {
        ItemAmount chance = new("EQUIPMENT_RANDOM", 1, "Rare", Extra: level), gold = new("gold", 1);
        var grant = (HvGrant)new HvRewardService(inventory, bus: null, log: null, details: null).Grant([gold, chance], "a test").GameData!;
        var piece = Assert.Single(SmallGame.Player.inventoryData.equipments);
        Assert.Equal([gold, new ItemAmount($"{piece.infoId}", 1, "Rare", Extra: shown)], grant.Shown([gold, chance]));
        Assert.Equal((grant.Rolled[0].Shown[0], piece), (grant.Details.Single().Shown, grant.Details[0].Reward.equipment));
    }

    [Theory]
    [InlineData("gold*40 RandomSoultone*3 Random_Shard_Element*2", 3)]
    [InlineData("RandomSoultone*3 Random_Shard_Element*2", 2)]
    public void What_is_left_of_a_campaign_waits_until_the_last_of_its_letters_is_taken(string items, int letters)
    {
        var (post, box) = (new HvMailSettlement(texts: null, log: null), SmallGame.Player.mailBoxData);
        post.Deliver(new("fair's end", "fair", "", Read(items)));
        Assert.Equal(letters, box.listMails!.Select(static letter => letter.id).Distinct().Count());
        for (; letters > 0; letters--)
        {
            Assert.Equal((letters, true), (box.listMails!.Count, post.IsWaiting("fair's end")));
            box.listMails.RemoveAt(0);
        }
        Assert.Equal((true, false), (post.HasDelivered("fair's end"), post.IsWaiting("fair's end")));
    }

    [Fact]
    public void What_can_be_given_comes_and_nobody_is_told_of_the_rest()
    {
        Purse.gold = 0;
        var receipt = new HvRewardService(inventory, bus: null, log: null, details: null).Grant(Read("gold*40 gold*10 fair:ticket*2 nonsense*1 TargetPet*1 RandomSoultone*3 silverEgg*9"), "a test");
        Assert.Equal(["gold", "fair:ticket", "RandomSoultone", "silverEgg"], receipt.Items.Select(static item => item.ItemId));
        Assert.Equal((50, 2, 8), (Purse.gold, (int)inventory.GetAmount("fair:ticket"), SmallGame.Player.inventoryData.eggStoreData.numberOfEgg));
        // What found no room, and what is to be chosen.
        Assert.Equal([(silverEgg, 1), (RandomSoultone, 3)], SmallGame.Player.mailBoxData.listMails!.Select(static letter => (letter.reward!.item!.infoId, letter.reward.item.quantity)));
        Assert.Contains(Constant.kCheckMailBox, ((HvGrant)receipt.GameData!).Granted.Select(static given => given.waits));
    }
}
