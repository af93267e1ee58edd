using static Halvane.Game.ItemInfo.ItemID;
using static Halvane.Game.UtilitiesForWebserviceOffline;

namespace Halvane.Tests.Data;

/// <summary>What chance puts into eggs, chests and the lucky wheel.</summary>
public sealed class ChestTests : IDisposable
{
    readonly SmallGame game = new();

    public ChestTests() => SmallGame.Rules.Put("chests", new Dictionary<ItemInfo.ItemID, RewardCollectInfo>
    {
        [petEgg1] = new() { groupRarity = [100, 0, 0], guarantees = [new() { star = 3, openNeed = 3 }, new() { star = 1, openNeed = 2 }] },
        [equipmentEgg1] = new() { gradeEquipmentRateInfo = [100, 0, 0], guarantees = [new() { star = 5, openNeed = 2 }] },
        [shipShardChest1] = new() { shipShardItem = new(2, new([100]), new([new() { weight = 1, rdValue = new(25, 25) }])) },
    });

    public void Dispose() => game.Dispose();

    [Fact]
    public void Bad_luck_ends_after_so_many_eggs()
    {
        int[] stars = [.. Enumerable.Range(0, 7).Select(static _ => CreateRewardsWhenBuyChest(petEgg1, useGuarantee: true).Single().pet!.levelEvolution)];
        Assert.Equal([1, 1, 3, 1, 1, 3, 1], stars);
        var counters = SmallGame.Player.shopData.GetGuaranteeData(petEgg1).ConvertAll(static one => one.currentCounter);
        CreateRewardsWhenBuyChest(petEgg1);
        Assert.Equal(counters, SmallGame.Player.shopData.GetGuaranteeData(petEgg1).ConvertAll(static one => one.currentCounter));
    }

    [Fact]
    public void Each_kind_of_egg_keeps_all_its_promises_beside_those_of_others()
    {
        SmallGame.Rules.Put("chests", new Dictionary<ItemInfo.ItemID, RewardCollectInfo>
        {
            [petEgg1] = new() { guarantees = [new() { star = 3, openNeed = 10 }, new() { star = 4, openNeed = 50 }] }, [petEgg2] = new() { guarantees = [new() { star = 3, openNeed = 5 }] },
        });
        Assert.Equal([(petEgg1, 3, 10), (petEgg1, 4, 50), (petEgg2, 3, 5)],
            new[] { petEgg1, petEgg2, petEgg1 }.SelectMany(SmallGame.Player.shopData.GetGuaranteeData).Distinct().Select(static one => (one.itemID, one.star, one.openNeed)));
    }

    [Fact]
    public void Promises_that_are_read_anew_go_on_counting()
    {
        BackendServices.FakeDefaultKey(RemoteConfigKey.kShopChestGuaranteeByStar,
            $$"""[{"itemID": {{(int)petEgg1}}, "star": 3, "openNeed": 10}, {"itemID": {{(int)petEgg1}}, "star": 4, "openNeed": 50}]""");
        var shop = SmallGame.Player.shopData;
        shop.chestGuaranteeByStarDatas = [];
        shop.ValidateGuarantee();
        foreach (var promise in shop.chestGuaranteeByStarDatas) promise.currentCounter = promise.star;
        shop.ValidateGuarantee();
        Assert.Equal([(3, 10, 3), (4, 50, 4)], shop.chestGuaranteeByStarDatas.Select(static one => (one.star, one.openNeed, one.currentCounter)));
    }

    [Fact]
    public void A_new_pet_has_a_different_skill_for_each_star_and_a_Roundabat_begins_with_its_own()
    {
        var skills = Enumerable.Range(1, 18).Select(static number => (IPassiveSkillInfo.Type)number).ToList();
        game.Pets.listPetData.AddRange(
        [
            new() { petType = IPetInfo.PetType.Pet_15, rarityValue = 3, poolSkill = skills }, new() { petType = IPetInfo.PetType.Pet_04, rarityValue = 2, poolSkill = skills[..6] },
            new() { petType = IPetInfo.PetType.PetFoodExp, rarityValue = 5 },
        ]);
        for (var i = 0; i < 5; i++)
        {
            var pet = CreateNewPetDetail(IPetInfo.PetType.Pet_15)!;
            Assert.Equal((3, skills[16]), (pet.passiveSkills.Select(static skill => skill.type).Distinct().Count(), pet.passiveSkills[0].type));
            pet.levelEvolution = 7;
            var grown = FillPetDetail(pet)!;
            Assert.Equal((7, 3), (grown.passiveSkills.Select(static skill => skill.type).Distinct().Count(), pet.passiveSkills.Count));
            Assert.Equal(pet.passiveSkills.ConvertAll(static skill => skill.type), grown.passiveSkills.ConvertAll(static skill => skill.type)[..3]);
        }
        Assert.Empty(CreateNewPetDetail(IPetInfo.PetType.Pet_04)!.passiveSkills);
        Assert.Equal((5, 50), (CreateNewPetDetail(IPetInfo.PetType.PetFoodExp)!.levelEvolution, CreateNewPetDetail(IPetInfo.PetType.PetFoodExp)!.level));
        Assert.Null(CreateRewardPet(IPetInfo.PetType.Pet_20));
    }

    [Fact]
    public void Equipment_is_as_rare_as_its_grade_or_a_promise_says()
    {
        Rarity[] rarities = [.. Enumerable.Range(0, 3).Select(static _ => CreateRewardsWhenBuyChest(equipmentEgg1, useGuarantee: true).Single().equipment!.rarity)];
        Assert.Equal([Rarity.Magical, Rarity.Legendary, Rarity.Magical], rarities);
    }

    [Fact]
    public void Equipment_has_a_different_stat_for_each_step_and_keeps_those_it_had()
    {
        var piece = CreateNewEquipmentDetail(Equipment_Weapon_00, Rarity.Rare)!;
        Assert.Equal(3, piece.substats.Select(static stat => stat.id).Distinct().Count());
        piece.rarity = Rarity.Legendary_1;
        var better = FillEquipmentDetail(piece)!;
        Assert.Equal(piece.substats.Select(static stat => (stat.id, stat.value)), better.substats.Take(3).Select(static stat => (stat.id, stat.value)));
        Assert.Equal((5, 3), (better.substats.Select(static stat => stat.id).Distinct().Count(), piece.substats.Count));
        Assert.Null(CreateNewEquipmentDetail(gold, Rarity.Rare));
    }

    [Fact]
    public void Parts_of_different_ships_come_together()
    {
        var parts = CreateRewardsWhenBuyChest(shipShardChest1);
        Assert.Equal([12, 12], parts.ConvertAll(static part => part.item!.quantity));
        Assert.NotEqual(parts[0].item!.infoId, parts[1].item!.infoId);
        Assert.Empty(CreateRewardsWhenBuyChest(gold));
    }

    [Fact]
    public void The_last_ship_that_needs_parts_gets_those_of_all()
    {
        var ships = SmallGame.Player.mountData.listMountDetail;
        foreach (var ship in ships.Skip(1)) Finish(ship);
        Assert.Equal([true, false], ships.Select(static ship => ship.NeedsSoulStones).Distinct());
        Assert.Equal([(ItemInfo.ItemIdFromMountType(ships[0].mountType), 25)], CreateRewardsWhenBuyChest(shipShardChest1).ConvertAll(static part => (part.item!.infoId, part.item.quantity)));
    }

    [Fact]
    public void What_no_ship_can_bring_any_more_is_no_longer_promised()
    {
        game.Ships.listShip[2] = SmallGame.Ship(IMountInfo.MountType.Pellit_02, ICharacterController.Element.water, order: 3, stars: 3);
        SmallGame.Rules.Put("chests", new Dictionary<ItemInfo.ItemID, RewardCollectInfo>
        {
            [shipShardChest1] = new() { shipShardItem = new(1, new([100]), new([new() { weight = 1, rdValue = new(25, 25) }])), guarantees = [new() { star = 3, openNeed = 2 }] },
        });
        var shop = SmallGame.Player.shopData;
        Assert.Equal(Texts.Get("Item/GuaranteeNew", 3, 2), shop.PromisesOf(shipShardChest1));
        Finish(SmallGame.Player.mountData.GetMountDetail(IMountInfo.MountType.Pellit_02)!);
        Assert.Equal("", shop.PromisesOf(shipShardChest1));
        for (var chest = 0; chest < 4; chest++) CreateRewardsWhenBuyChest(shipShardChest1);
        Assert.Equal(0, shop.GetGuaranteeData(shipShardChest1).Single().currentCounter);
    }

    /// <summary>It has all stars and skills, and needs no soul stones any more.</summary>
    static void Finish(MountDetail ship)
    {
        ship.levelEvolution = MountData.LevelEvolutionMax;
        MountData.ReCheckAllSkills(ship);
        foreach (var skill in ship.passiveSkills) skill.level = skill.levelMax;
        foreach (var skill in ship.activeSkills) skill.level = skill.levelMax;
    }

    [Theory]
    [InlineData(0, 0, "SoulStone_Pellit_03 SoulStone_Pellit_05", false)]
    [InlineData(0, 1, "SoulStone_Pellit_03 SoulStone_Pellit_04 SoulStone_Pellit_05", false)]
    [InlineData(1, 0, "SoulStone_Pellit_03 SoulStone_Pellit_05", true)]
    public void Parts_are_for_ships_of_the_stars_that_were_drawn(int mayRepeat, int withThoseOfVideos, string ships, bool repeats)
    {
        SmallGame.Rules.Put("ships", Tables.Read<DOListShip>("ships"));
        SmallGame.Player.mountData.ValidateData();
        SmallGame.Rules.Put("chests", new Dictionary<ItemInfo.ItemID, RewardCollectInfo>
        {
            [shipShardChest1] = new() { shipShardItem = new(2, new([0, 100]), new([new() { weight = 1, rdValue = new(25, 25) }]), mayRepeat, withThoseOfVideos) },
        });
        var chests = Enumerable.Range(0, 30).Select(static _ => CreateRewardsWhenBuyChest(shipShardChest1).ConvertAll(static part => part.item!.infoId)).ToList();
        Assert.Equal((ships, repeats), (string.Join(' ', chests.SelectMany(static parts => parts).Distinct().Order()), chests.Exists(static parts => parts.Distinct().Count() < parts.Count)));
    }

    [Theory]
    [InlineData("""{ "numTypePerOpen": 1, "gradeRateInfo": { "levelValue": [100] }, "quantityInfo": { "value": [{ "weight": 1, "rdValue": { "min": 7, "max": 7 } }] } }""", "7")]
    [InlineData("""{ "numTypePerOpen": 0, "gradeRateInfo": { "levelValue": [100] }, "quantityInfo": { "value": [] } }""", "12 12")]
    [InlineData("""{ "numTypePerOpen": 3, "gradeRateInfo": { "levelValue": [100] }, "quantityInfo": { "value": [{ "weight": 1, "rdValue": { "min": 2, "max": 9 } }] } }""", "12 12")]
    [InlineData("{ half of", "12 12")]
    public void An_operator_sets_how_many_parts_there_are_but_never_sells_an_empty_chest(string remote, string quantities)
    {
        BackendServices.FakeDefaultKey(RemoteConfigKey.kShipShardChestReward, remote);
        Assert.Equal(quantities, string.Join(' ', CreateRewardsWhenBuyChest(shipShardChest1).Select(static part => part.item!.quantity)));
    }

    [Fact]
    public void A_mixed_chest_opens_by_itself_and_has_one_thing_of_any_kind()
    {
        SmallGame.Rules.Put("chests", new Dictionary<ItemInfo.ItemID, RewardCollectInfo>
        {
            [rareAllIn1Chest] = new()
            {
                groupRarity = [10], gradeEquipmentRateInfo = [10], shipShardItem = new(1, new([10]), new([new() { weight = 1, rdValue = new(5, 5) }])),
            },
        });
        var received = Rewards.Give([new(rareAllIn1Chest, 30)], "a test");
        Assert.Equal((30, 3), (received.Count, received.Select(static one => one.type).Distinct().Count()));
    }

    [Fact]
    public void Eggs_from_mails_and_the_calendar_wait_in_the_shop()
    {
        SmallGame.Player.mailBoxData.CreateAndAddNewMail("Egg", MailDetail.MailType.Event, new WSRewardData(petEgg1, 3));
        SmallGame.Player.mailBoxData.ClaimMail(SmallGame.Player.mailBoxData.listMails![0], null);
        SmallGame.Rules.Put("login-rewards", new DailyLoginRewardInfo([new(petEgg1, 1)]));
        SmallGame.Player.dailyLoginRewardData.Claim(isTwice: false);
        Assert.Empty(SmallGame.Player.petData.listPetDetail);
        Assert.Equal(PriceInfo.Currency.free, SmallGame.Player.shopData.PriceOf(petEgg1, 1).currency);
        for (var eggs = 0; eggs < 4; eggs++) SmallGame.Player.shopData.Open(petEgg1, 1).Make();
        Assert.Equal((4, false), (SmallGame.Player.petData.listPetDetail.Count, SmallGame.Player.shopData.PriceOf(petEgg1, 1).IsFree));
    }

    [Fact]
    public void Every_place_of_the_wheel_has_a_prize_and_rare_ones_take_turns()
    {
        static LuckyWheelSlotInfo Slot(bool isRare, ItemLuckyWheelInfo.Type type) => new(isRare, [new() { myType = type, weight = 1, quantity = 2 }]);
        SmallGame.Rules.Put("lucky-wheel", new LuckyWheelInfo
        {
            listSlot =
            [
                Slot(true, ItemLuckyWheelInfo.Type.PetShards), Slot(true, ItemLuckyWheelInfo.Type.PetShards), Slot(true, ItemLuckyWheelInfo.Type.PetShards), Slot(true, ItemLuckyWheelInfo.Type.PetShards),
                Slot(false, ItemLuckyWheelInfo.Type.RareAllInOneChest), Slot(false, ItemLuckyWheelInfo.Type.Wing), new(false, []), Slot(false, ItemLuckyWheelInfo.Type.Diamond),
            ],
        });
        var wheel = SmallGame.Player.LuckyWheelData;
        wheel.InitData();
        Assert.Equal(8, wheel.rewards!.Count);
        Assert.All(wheel.listSlotIndex!.Zip(wheel.listSlotIndex!.Skip(1)), static pair => Assert.NotEqual(pair.First < 4, pair.Second < 4));
        // There are three pets, and no pet comes twice.
        Assert.Equal(3, wheel.rewards.Select(static reward => reward.infoId).Where(ItemInfo.IsItemAPetShard).Distinct().Count());

        wheel.refreshTime = DateTimeHelper.Instance.GetTimeNow().AddDays(2);
        wheel.ValidateData();
        Assert.Equal(TimeSpan.FromHours(8), wheel.refreshTime - DateTimeHelper.Instance.GetTimeNow());
    }
}
