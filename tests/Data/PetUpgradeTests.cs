using static Halvane.Game.Battle.IPassiveSkillInfo.Type;
using static Halvane.Game.IPetInfo.PetType;

namespace Halvane.Tests.Data;

/// <summary>Pets grow on other pets and on gold.</summary>
public sealed class PetUpgradeTests : IDisposable
{
    static readonly IPassiveSkillInfo.Type[] Skills = [EagleEyes, SwiftHands, Fearless, Berserk, Sharpshooter, SteadyAim, BossFighter];

    readonly SmallGame game = new();

    public PetUpgradeTests()
    {
        game.Pets.listPetData.Add(new() { petType = Pet_03, rarityValue = 1, poolSkill = [.. Skills] });
        game.Pets.listPetData.AddRange([SmallGame.Pet(PetFoodExp, 5), SmallGame.Pet(PetFoodSkill, 5)]);
        Purse.gold = 10_000_000;
    }

    public void Dispose() => game.Dispose();

    static PlayerData Purse => SmallGame.Player.playerData;

    static PetData Pets => SmallGame.Player.petData;

    static PetDetail Add(IPetInfo.PetType type, int stars = 1, int level = 1)
    {
        var pet = Pets.AddNewPet(new PetDetail(UtilitiesForWebserviceOffline.CreateNewPetDetail(type, stars)!, isNewPet: true), needLogEvent: false);
        pet.level = level;
        return pet;
    }

    [Theory]
    [InlineData(Pet_00, 1, 1, 5, 0, 200)]
    [InlineData(Pet_00, 1, 10, 8, 900, 650)]
    [InlineData(Pet_01, 2, 20, 10, 0, 2300)] // The rest is lost: it must evolve first.
    [InlineData(PetFoodExp, 1, 5, 5, 0, 200)]
    public void A_meal_brings_levels_up_to_the_next_star_and_costs_gold(IPetInfo.PetType meal, int stars, int level, int newLevel, int newExp, int price)
    {
        var (pet, food) = (Add(Pet_03), Add(meal, stars, level));
        Purse.gold = price - 1;
        Assert.Equal(LevelingPetResult.Status.NotEnoughGold, pet.Leveling([food]).status);
        Assert.Equal((1, 2), (pet.level, Pets.listPetDetail.Count));
        Purse.gold = price;
        Assert.True(pet.Leveling([food]).IsSuccessful);
        Assert.Equal((newLevel, newExp, 0), (pet.level, pet.exp, Purse.gold));
        Assert.Equal([pet], Pets.listPetDetail);
    }

    [Fact]
    public void Only_levels_that_a_pet_really_gains_count_for_campaigns()
    {
        var (pet, food, told) = (Add(Pet_03), Add(Pet_00), new List<LiveOpsActivityRecord>());
        using var listening = MessageBroker.Default.Receive<LiveOpsActivityRecord>().Subscribe(one => told.Add(one));
        pet.CheckLeveling([food]);
        Assert.Empty(told);
        pet.Leveling([food]);
        pet.AddExp(PetData.ExpNeedToUpLevel(5) + PetData.ExpNeedToUpLevel(6));
        Assert.Equal([new(LiveOpsActivityKind.PetLeveledUp, 4, "Pet_03"), new(LiveOpsActivityKind.PetLeveledUp, 2, "Pet_03")], told);
    }

    /// <summary>Whatever it ate there would be lost.</summary>
    [Theory]
    [InlineData(1, 9, true)]
    [InlineData(1, 10, false)]
    [InlineData(2, 10, true)]
    [InlineData(7, 69, true)]
    [InlineData(7, 70, false)]
    public void A_pet_that_waits_for_its_star_or_has_all_levels_eats_nobody(int stars, int level, bool eats)
    {
        var (pet, food) = (Add(Pet_03, stars, level), Add(PetFoodExp, level: 5));
        Assert.Equal(eats ? LevelingPetResult.Status.Successful : LevelingPetResult.Status.CanEvolve, pet.Leveling([food]).status);
        Assert.Equal((!eats, !eats), (Pets.listPetDetail.Contains(food), Purse.gold == 10_000_000));
    }

    [Fact]
    public void With_its_last_level_and_enough_equals_a_pet_gets_a_star_and_a_skill_it_did_not_know()
    {
        var pet = Add(Pet_03, stars: 3, level: 29);
        PetDetail[] equals = [Add(Pet_00, 3), Add(Pet_01, 3), Add(Pet_02, 3)];
        Assert.Equal(EvolvePetResult.Status.CanNotEvolve, pet.Evolve(equals).status);
        pet.level = 30;
        Assert.True(pet.CanEvolve());
        Assert.Equal(EvolvePetResult.Status.NotEnoughPetSacrifice, pet.Evolve(equals[..2]).status);
        equals[1].levelEvolution = 2;
        Assert.Equal(EvolvePetResult.Status.PetSacrificeIsNotEqualLevelEvolution, pet.Evolve(equals).status);
        equals[1].levelEvolution = 3;

        pet.passiveSkills = [.. Skills.SkipLast(1).Select(static (type, place) => new PassiveSkillDetail(new WSPassiveSkillDetail { type = type, level = 1 }, place))];

        var result = pet.Evolve(equals);
        Assert.Equal((EvolvePetResult.Status.Successful, 4, 40), (result.status, pet.levelEvolution, pet.levelCap));
        Assert.Equal((30, 9_950_000), (pet.level, Purse.gold));
        Assert.Equal(pet.passiveSkills[^1], Assert.Single(result.listPassiveSkillUnlocked));
        Assert.Equal(Skills, pet.passiveSkills.Select(skill => skill.myType));
    }

    [Theory]
    [InlineData(Pet_03, 1, 9, EUpgradeType.LevelUp)]
    [InlineData(Pet_03, 1, 10, EUpgradeType.Evolve)]
    [InlineData(Pet_03, 7, 70, EUpgradeType.None)]
    [InlineData(PetFoodExp, 1, 9, EUpgradeType.None)]
    public void A_pet_grows_by_levels_then_by_a_star_and_food_never_does(IPetInfo.PetType type, int stars, int level, EUpgradeType growth) =>
        Assert.Equal(growth, InventoryPetDetailController.GrowthOf(Add(type, stars, level)));

    [Theory]
    [InlineData(3, 0), InlineData(4, 1), InlineData(5, 0)]
    public void Only_the_fifth_star_is_a_feat(int stars, int counted)
    {
        var pet = Add(Pet_03, stars, level: 10 * stars);
        Assert.True(pet.Evolve([.. Enumerable.Range(0, stars).Select(_ => Add(Pet_00, stars))]).IsSuccessful);
        Assert.Equal(counted, SmallGame.Player.achievementData.All.Where(static one => one.GetAchievementInfo()!.type == AchievementValueType.Pet5Stars).Max(static one => one.currentValue));
    }

    [Fact]
    public void A_skill_grows_on_a_pet_of_the_same_kind_or_on_a_learned_bun()
    {
        var pet = Add(Pet_03);
        var skill = pet.passiveSkills[0];
        foreach (var (meal, status) in new[]
        {
            (Pet_00, UpgradePassiveSkillPetResult.Status.PetSacrificeIsNotSameType), (PetFoodExp, UpgradePassiveSkillPetResult.Status.PetSacrificeIsNotSameType),
            (Pet_03, UpgradePassiveSkillPetResult.Status.Successful), (PetFoodSkill, UpgradePassiveSkillPetResult.Status.Successful),
        })
            Assert.Equal(status, pet.UpgradePassiveSkill(skill, [Add(meal)]).status);
        Assert.Equal((3, 10_000_000 - 200_000 - 400_000), (skill.level, Purse.gold));
        skill.level = skill.levelMax;
        Assert.Equal(UpgradePassiveSkillPetResult.Status.IndexSkillIsMax, pet.UpgradePassiveSkill(skill, [Add(PetFoodSkill)]).status);
    }

    [Theory]
    [InlineData("", false, RerollPassiveSkillPetResult.Status.NotEnoughPetSacrifice)]
    [InlineData("Pet_00", false, RerollPassiveSkillPetResult.Status.PetSacrificeIsNotSameType)]
    [InlineData("Pet_03", true, RerollPassiveSkillPetResult.Status.Successful)]
    [InlineData("PetFoodSkill", true, RerollPassiveSkillPetResult.Status.Successful)]
    [InlineData("Pet_03 PetFoodSkill", false, RerollPassiveSkillPetResult.Status.Successful)]
    public void One_equal_or_learned_bun_teaches_a_skill_and_any_of_them_pay_for_an_exchange(string meals, bool teaches, RerollPassiveSkillPetResult.Status exchange)
    {
        var pet = Add(Pet_03);
        PetDetail[] eaten = [.. meals.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(static meal => Add(Enum.Parse<IPetInfo.PetType>(meal)))];
        Purse.diamond = 50;
        Assert.Equal((teaches, exchange), (pet.CheckUpgradePassiveSkill(pet.passiveSkills[0], eaten).IsSuccessful, pet.CheckRerollPassiveSkill([0], eaten).status));
        Assert.Equal(RerollPassiveSkillPetResult.Status.IndexSkillIsWrong, pet.CheckRerollPassiveSkill([], eaten).status);
        Purse.diamond = 49;
        Assert.False(pet.CheckRerollPassiveSkill([0], eaten).status == RerollPassiveSkillPetResult.Status.Successful);
    }

    [Fact]
    public void A_pet_counts_once_among_those_with_all_skills_at_the_top_however_many_it_learns()
    {
        var (pet, friend) = (Add(Pet_03), Add(Pet_03));
        Assert.Equal(1, MastersAfter(pet));
        pet.passiveSkills.Add(new(new WSPassiveSkillDetail { type = Skills[1], level = 1 }, 1));
        Assert.Equal(1, MastersAfter(pet));
        Assert.Equal(2, MastersAfter(friend));

        int MastersAfter(PetDetail learning)
        {
            var newest = learning.passiveSkills[^1];
            newest.level = newest.levelMax - 1;
            Assert.Equal(UpgradePassiveSkillPetResult.Status.Successful, learning.UpgradePassiveSkill(newest, [Add(PetFoodSkill)]).status);
            return SmallGame.Player.achievementData.All.Where(static one => one.GetAchievementInfo()!.type == AchievementValueType.PetMaxSkill).Max(static one => one.currentValue);
        }
    }

    [Fact]
    public void Nobody_eats_a_pet_that_is_locked_or_hunts_or_flies_along()
    {
        var (pet, friend) = (Add(Pet_03, level: 10), Add(Pet_03));
        Pets.SetPetOnRightSlot(friend);
        Refuses(EvolvePetResult.Status.PetSacrificeIsBeingEquipped, LevelingPetResult.Status.PetSacrificeIsBeingEquipped, UpgradePassiveSkillPetResult.Status.PetSacrificeIsBeingEquipped, RerollPassiveSkillPetResult.Status.PetSacrificeIsBeingEquipped);
        Pets.SetUnEquipPetOnRight();
        SmallGame.Player.TreasureHuntV2Data.TreasureLandDatas.Add(new() { Drones = [new() { ID = friend.id }] });
        Refuses(EvolvePetResult.Status.PetSacrificeIsBeingEquipped, LevelingPetResult.Status.PetSacrificeIsBeingEquipped, UpgradePassiveSkillPetResult.Status.PetSacrificeIsBeingEquipped, RerollPassiveSkillPetResult.Status.PetSacrificeIsBeingEquipped);
        SmallGame.Player.TreasureHuntV2Data.TreasureLandDatas.Clear();
        friend.SetLockStatus();
        Refuses(EvolvePetResult.Status.PetSacrificeIsBeingLocked, LevelingPetResult.Status.PetSacrificeIsBeingLocked, UpgradePassiveSkillPetResult.Status.PetSacrificeIsBeingLocked, RerollPassiveSkillPetResult.Status.PetSacrificeIsBeingLocked);
        Assert.Equal(SellPetResult.Status.PetIsBeingLocked, Pets.Sell(friend).status);
        Assert.Equal((2, 10_000_000), (Pets.listPetDetail.Count, Purse.gold));

        void Refuses(EvolvePetResult.Status evolving, LevelingPetResult.Status leveling, UpgradePassiveSkillPetResult.Status learning, RerollPassiveSkillPetResult.Status exchanging)
        {
            Assert.Equal(exchanging, pet.CheckRerollPassiveSkill([0], [friend]).status);
            Assert.Equal(learning, pet.UpgradePassiveSkill(pet.passiveSkills[0], [friend]).status);
            pet.level = 10;
            Assert.Equal(evolving, pet.Evolve([friend]).status);
            pet.level = 9;
            Assert.Equal(leveling, pet.Leveling([friend]).status);
        }
    }

    [Theory]
    [InlineData("nobody", false, false)]
    [InlineData("an equal", true, true)]
    [InlineData("an equal, no gold", true, false)]
    [InlineData("an equal, locked", true, false)]
    [InlineData("an equal, flies", true, false)]
    [InlineData("more stars", false, false)]
    [InlineData("a bun", true, false)]
    public void A_pet_is_marked_once_it_can_have_a_star_and_calls_for_it_only_if_nobody_is_missed(string other, bool isMarked, bool calls)
    {
        var pet = Add(Pet_03, level: 10);
        if (other != "nobody")
        {
            var friend = Add(other == "a bun" ? PetFoodExp : Pet_00, other == "more stars" ? 2 : 1);
            friend.isLocked = other.Contains("locked");
            if (other.Contains("flies")) Pets.SetPetOnLeftSlot(friend);
        }
        if (other.Contains("no gold")) Purse.gold = pet.goldNeedToEvolve - 1;
        Assert.Equal((isMarked, calls), (pet.CanEvolve(), pet.CanGrow()));
        // At any other level it wants to eat, but nobody who isn't there for that.
        pet.level = 9;
        // A bun that never ate is not enough for a level.
        Add(PetFoodExp);
        Assert.False(pet.CanEvolve() || pet.CanGrow());
        Add(PetFoodExp, level: 5);
        Assert.True(pet.CanGrow());
    }

    [Fact]
    public void Two_different_pets_fly_along_and_one_that_is_sold_leaves_its_place()
    {
        var (first, twin, other) = (Add(Pet_00), Add(Pet_00), Add(Pet_01));
        var joined = 0;
        using var listening = MessageBroker.Default.Receive<MsgOrderedMissionUpdate>().Subscribe(step => joined += step.MissionType == MissionInfomation.MissionValueType.EquipPet ? step.ValueBonus : 0);
        Pets.SetPetOnLeftSlot(first);
        Pets.SetPetOnRightSlot(twin);
        Pets.SetPetOnRightSlot(Add(PetFoodExp));
        Assert.Null(Pets.currentPetOnRightDetail);
        Pets.SetPetOnRightSlot(other);
        Pets.SetPetOnLeftSlot(twin);
        Assert.Equal((twin, other, 3), (Pets.currentPetOnLeftDetail, Pets.currentPetOnRightDetail, joined));
        Purse.gold = 0;
        Pets.Sell(twin);
        Assert.Equal((null, 100), (Pets.currentPetOnLeftDetail, Purse.gold));
    }

    [Fact]
    public void Shards_and_gold_call_a_pet()
    {
        Pets.petShards.Add(new(Pet_03, 100));
        Purse.gold = 1999;
        Assert.Null(Pets.SummonPet(Pet_03).Make());
        Purse.gold = 2000;
        Pets.SummonPet(Pet_03).Make();
        var pet = Assert.Single(Pets.listPetDetail);
        Assert.Equal((true, 1, 0, 0), (pet.isNew, pet.passiveSkills.Count, Pets.GetShard(Pet_03)!.quantity, Purse.gold));
        Assert.Null(Pets.SummonPet(Pet_03).Make());
    }

    [Theory]
    [InlineData(-1)]
    [InlineData(0)]
    public void Stars_and_skills_take_exactly_their_gold(int spare)
    {
        var (pet, food) = (Add(Pet_03, level: 10), Add(Pet_00));
        var (isPaid, star) = (spare == 0, pet.goldNeedToEvolve);
        Purse.gold = star + spare;
        Assert.Equal(isPaid ? EvolvePetResult.Status.Successful : EvolvePetResult.Status.NotEnoughGold, pet.Evolve([food]).status);
        Assert.Equal(isPaid ? (2, 0, 1) : (1, star + spare, 2), (pet.levelEvolution, Purse.gold, Pets.listPetDetail.Count));

        var (skill, bun) = (pet.passiveSkills[0], Add(PetFoodSkill));
        var price = pet.CheckUpgradePassiveSkill(skill, [bun]).goldNeedToUpgrade;
        Purse.gold = price + spare;
        Assert.Equal(isPaid, pet.UpgradePassiveSkill(skill, [bun]).IsSuccessful);
        Assert.Equal(isPaid ? (2, 0, false) : (1, price + spare, true), (skill.level, Purse.gold, Pets.listPetDetail.Contains(bun)));
    }

    [Fact]
    public void One_that_is_sold_leaves_its_place_on_the_right_too_and_is_paid_once()
    {
        var pet = Add(Pet_00);
        Pets.SetPetOnRightSlot(pet);
        Purse.gold = 0;
        Assert.Equal([SellPetResult.Status.Successful, SellPetResult.Status.Unknown], ((PetDetail[])[pet, pet]).Select(static one => Pets.Sell(one).status));
        Assert.Equal((null, 100), (Pets.currentPetOnRightDetail, Purse.gold));
    }
}
