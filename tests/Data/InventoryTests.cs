using static Halvane.Game.EquipmentItemStatId;
using static Halvane.Game.ItemInfo.ItemID;

namespace Halvane.Tests.Data;

public sealed class InventoryTests : IDisposable
{
    readonly SmallGame game = new();

    public void Dispose() => game.Dispose();

    static InventoryData Inventory => SmallGame.Player.inventoryData;

    static PlayerData Player => SmallGame.Player.playerData;

    [Fact]
    public void Every_item_goes_where_it_belongs()
    {
        var ships = SmallGame.Player.mountData;
        (ItemInfo.ItemID Item, Func<int> Count)[] places =
        [
            (gold, () => Player.gold), (diamond, () => Player.diamond), (DailyDiamond, () => Player.diamond), (stamina, () => Player.staminaInfo.stamina),
            (GenericShipPart, () => Player.genericShipPart), (ConsumableShield, () => Player.shieldItem), (ConsumableX2Exp, () => Player.petDoubleExpItem), (StaminaPack, () => Player.staminaPackCount),
            (Shard_Water, () => Player.GetStackableItemNum(Shard_Water)), (EVENT_TOKEN_01, () => Player.GetStackableItemNum(EVENT_TOKEN_01)),
            (SoulStone_Pellit_02, () => ships.GetMountDetail(IMountInfo.MountType.Pellit_02)!.soulStone),
            (originalMountSoulStone, () => ships.GetMountDetail(IMountInfo.MountType.Pellit_00)!.soulStone),
            (Shard_Mossling_01, () => SmallGame.Player.petData.petShards.Find(shard => shard.petType == IPetInfo.PetType.Pet_01)?.quantity ?? 0),
        ];
        foreach (var (item, count) in places)
        {
            var before = count();
            Assert.Equal(item, Inventory.AddStackableItem(item, 3));
            Assert.Equal((item, before + 3), (item, count()));
        }
    }

    [Fact]
    public void More_than_can_be_counted_is_the_most_that_can_be()
    {
        var ship = SmallGame.Player.mountData.currentMountDetail;
        ship.soulStone = int.MaxValue - 1;
        Inventory.AddStackableItem(originalMountSoulStone, 5);
        Assert.Equal(int.MaxValue, ship.soulStone);
    }

    [Fact]
    public void A_random_soul_stone_tells_which_one_it_became()
    {
        BackendServices.FakeDefaultKey(RemoteConfigKey.kGeneralWeightRandomSoulStoneV2, "abc:5,12:1,10:0");
        Assert.Equal(SoulStone_Pellit_02, Inventory.AddStackableItem(RandomSoultone, 2));
        Assert.Equal(2, SmallGame.Player.mountData.GetMountDetail(IMountInfo.MountType.Pellit_02)!.soulStone);
    }

    [Theory]
    [InlineData(Rarity.Common)]
    [InlineData(Rarity.Magical)]
    [InlineData(Rarity.Legendary)]
    public void A_new_piece_has_an_extra_for_each_step_of_its_grade_and_keeps_what_it_has(Rarity grade)
    {
        var piece = UtilitiesForWebserviceOffline.CreateNewEquipmentDetail(Equipment_Weapon_00, grade)!;
        Assert.Equal(((int)grade, true), (piece.substats.DistinctBy(static extra => extra.id).Count(), piece.primaryStat.value > 0));
        var before = JsonFieldOnlyMapper.ToJson(piece);
        Assert.Equal(before, JsonFieldOnlyMapper.ToJson(UtilitiesForWebserviceOffline.FillEquipmentDetail(piece)));
        piece.rarity++;
        var better = UtilitiesForWebserviceOffline.FillEquipmentDetail(piece)!;
        Assert.Equal(((int)grade + 1, piece.primaryStat.value), (better.substats.Count, better.primaryStat.value));
    }

    [Fact]
    public void Eggs_without_a_place_wait_in_the_mailbox()
    {
        Inventory.AddStackableItem(silverEgg, 6);
        Inventory.AddStackableItem(goldEgg, 5);
        Assert.True(Inventory.eggStoreData.IsSlotFull);
        var mail = Assert.Single(SmallGame.Player.mailBoxData.listMails!);
        Assert.Equal((goldEgg, 3), (mail.reward!.item!.infoId, mail.reward.item.quantity));
    }

    [Fact]
    public void Points_bring_all_VIP_levels_that_they_are_enough_for()
    {
        Inventory.AddStackableItem(vipPoint, 99);
        Assert.Equal((0, "99/100"), (Player.vipData.vipLevel, InventoryData.CurrentQuantityOfItems(vipPoint)));
        Inventory.AddStackableItem(vipPoint, 1000);
        Assert.Equal((2, "1,099"), (Player.vipData.vipLevel, InventoryData.CurrentQuantityOfItems(vipPoint)));
    }

    [Fact]
    public void Shards_are_counted_pet_by_pet()
    {
        Inventory.AddStackableItem(Shard_Mossling_01, 7);
        Inventory.AddStackableItem(Shard_Mossling_02, 12);
        Assert.Equal(("12/100", "0/100"), (InventoryData.CurrentQuantityOfItems(Shard_Mossling_02), InventoryData.CurrentQuantityOfItems(Shard_Mossling_00)));
    }

    [Fact]
    public void A_demonstration_gives_nothing()
    {
        GameSetting.IsDemoShip = true;
        var before = Player.gold;
        Assert.Equal(none, Inventory.AddStackableItem(gold, 100));
        Assert.Equal(before, Player.gold);
    }

    [Theory]
    [InlineData(PriceInfo.Currency.diamond, 60, 100, 40, 100)]
    [InlineData(PriceInfo.Currency.gold, 60, 100, 100, 40)]
    [InlineData(PriceInfo.Currency.diamond, 101, 100, 100, 100)]
    [InlineData(PriceInfo.Currency.gold, 60, -1, 100, 100)]
    public void Room_is_paid_for_in_the_money_of_its_price(PriceInfo.Currency currency, int price, int stepPrice, int diamonds, int gold)
    {
        (Player.diamond, Player.gold) = (100, 100);
        Inventory.basicSlotEquipmentInfo = new() { currentSlot = 29, priceInfoNeedToExtend = new(currency, stepPrice) };
        Inventory._currentEquipmentSlotFromBuy = 0;
        var isMade = Inventory.ExtendEquipmentSlot(new() { currentSlot = 34 }, slotIncrease: 5, price).Make() is not null;
        Assert.Equal((isMade, diamonds, gold), (diamonds + gold < 200, Player.diamond, Player.gold));
        Assert.Equal(isMade ? 34 : 29, Inventory.totalEquipmentSlot);
    }

    [Fact]
    public void Room_has_the_price_of_the_step_that_it_has_reached_until_there_is_no_more()
    {
        var steps = SmallGame.Rules.extendSlotEquipmentInfo;
        Player.diamond = 1000;
        foreach (var (step, next) in steps.Zip(steps.Skip(1)))
        {
            Assert.Equal(step.currentSlot, Inventory.CurrentEquipmentSlotFromBuy);
            // One place too few for the next step, and then the last one.
            foreach (var places in (int[])[next.currentSlot - step.currentSlot - 1, 1])
            {
                Assert.Equal((step.priceInfoNeedToExtend!.price, false), (Inventory.basicSlotEquipmentInfo!.priceInfoNeedToExtend!.price, Inventory.equipmentSlotHasExtendedMax));
                Assert.NotNull(Inventory.ExtendEquipmentSlot(next, places, price: 1).Make());
                // So it is at the next start.
                Inventory.ValidateData();
            }
        }
        Assert.Equal((true, Inventory.MaxEquipmentSlot), (Inventory.equipmentSlotHasExtendedMax, Inventory.totalEquipmentSlot));
    }

    [Fact]
    public void Equipment_is_sold_once_and_never_while_it_is_locked()
    {
        var (locked, sword) = (new EquipmentItemData { id = "1", infoId = Equipment_Weapon_00, IsLocked = true }, new EquipmentItemData { id = "2", infoId = Equipment_Weapon_00 });
        Inventory.equipments.AddRange([locked, sword]);
        Player.gold = 0;
        for (var i = 0; i < 2; i++) Inventory.Sell(locked, sword);
        Assert.Equal((sword.GetSalePrice(), locked), (Player.gold, Assert.Single(Inventory.equipments)));
    }

    [Fact]
    public void Stats_that_older_versions_rolled_wrongly_are_mended_once()
    {
        SmallGame.Rules.Put("equipment", new List<EquipmentInfo>
        {
            new() { id = Equipment_Weapon_00, poolSecondaryStats = [new(IncreaseGold, new(7, 7))] },
        });
        var item = new EquipmentItemData
        {
            infoId = Equipment_Weapon_00,
            substats = [new() { id = IncreaseMountFlatAttack, value = 30, baseValue = 10 }, new() { id = IncreaseGold }, new() { id = IncreaseScore }],
        };
        Inventory.equipments.Add(item);
        Inventory.didCheckFlatAttack = Inventory.didCheckFlatAttackInfinity = Inventory.didCheckZeroBaseValue = Inventory.didGenerateUnlockedEquipments = false;

        Inventory.ValidateData();
        var flat = item.substats[0];
        Assert.InRange(flat.baseValue, 50, 250);
        Assert.Equal(3, flat.value / flat.baseValue, 0.001f);
        Assert.Equal([7, 0], item.substats[1..].Select(stat => stat.baseValue));
        Assert.Equal([Equipment_Weapon_00], Inventory.unlockedEquipments!);

        (flat.baseValue, flat.value) = (1, 20000);
        Inventory.ValidateData();
        Assert.Equal(20000, flat.value);
    }

    [Fact]
    public void Extras_that_do_nothing_any_more_become_others_that_have_grown_as_much()
    {
        SmallGame.Rules.Put("equipment", new List<EquipmentInfo>
        {
            new() { id = Equipment_Weapon_00, primaryStat = new(IncreaseMountAttack, new(10, 10)), poolSecondaryStats = [new(IncreaseGold, new(7, 7)), new(IncreaseScore, new(5, 5))] },
        });
        var item = new EquipmentItemData
        {
            infoId = Equipment_Weapon_00, primaryStat = new() { id = DecreaseMiningTimeByPercent, value = 6, baseValue = 2 },
            substats = [new() { id = IncreaseGold, value = 7, baseValue = 7 }, new() { id = IncreaseMiningPowerOnFireLand, value = 4, baseValue = 2 }],
        };
        Inventory.equipments.Add(item);
        Inventory.ValidateData();
        Assert.Equal([(IncreaseMountAttack, 30f), (IncreaseGold, 7f), (IncreaseScore, 10f)], item.substats.Prepend(item.primaryStat).Select(static stat => (stat.id, stat.value)));
    }

    [Theory]
    [InlineData("2024-03-11 13:05:30", "More in 1:06")]
    [InlineData("2024-03-11 13:06:00", "More in 1:06")]
    [InlineData("2024-03-11 13:59:30", "More in 1:59")]
    [InlineData("2024-03-11 11:00:00", "Instant hatches 1/2")]
    public void The_season_s_instant_hatches_say_when_there_are_more(string nextUtc, string shown)
    {
        Player.dailyEggHatchUsed = 1;
        Player.nextEggHatchPerkTime = DateTime.Parse(nextUtc).AddHours(-4);
        Assert.Equal(shown, InventoryData.CurrentQuantityOfItems(EggHatchPerk));
    }
}
