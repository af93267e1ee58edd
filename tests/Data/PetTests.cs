using static Halvane.Game.IPetInfo.PetType;

namespace Halvane.Tests.Data;

public sealed class PetTests : IDisposable
{
    readonly SmallGame game = new();

    public void Dispose() => game.Dispose();

    static PetData Pets => SmallGame.Player.petData;

    static MosslingdexData Book => SmallGame.Player.mosslingdexData;

    [Theory]
    [InlineData(0, 100, 50, 250, "250")]
    [InlineData(2, 144, 72, 360, "300 <color=#177440ff>+60</color>")]
    public void Attack_grows_with_the_level_and_for_VIP_players(int vip, float basic, float perLevel, float attack, string shown)
    {
        SmallGame.Player.playerData.vipData.vipLevel = vip;
        var stat = game.Pets.GetPetInfo(Pet_00)!.MainStat(evolution: 1, level: 3);
        Assert.Equal((basic, perLevel, attack), (MathF.Round(stat.basicDamage), MathF.Round(stat.additionalDamage), MathF.Round(stat.AttackPower)));
        Assert.Equal(shown, stat.Value);
    }

    [Fact]
    public void Among_the_shards_a_pet_that_can_be_called_stands_first()
    {
        PetShard[] shards = [new(Pet_01, 99), new(Pet_00, 100), new(Pet_02, 0)];
        Assert.Equal([Pet_00, Pet_01], ScrollerShardListController.InOrder(shards).Select(static shard => shard.petType));
    }

    [Fact]
    public void The_book_follows_the_pets_of_a_new_version()
    {
        Assert.Equal([[Pet_00], [], [Pet_01, Pet_02], [], []], Book.ListDroneRarity.Select(group => group.listPetId));

        game.Pets.listPetData.RemoveAll(pet => pet.petType == Pet_01);
        game.Pets.listPetData.AddRange([SmallGame.Pet(Pet_01, 2), SmallGame.Pet(Pet_03, 7), SmallGame.Pet(Pet_04, 0)]);
        Book.CheckForNewPet();

        Assert.Equal([[Pet_00], [Pet_01], [Pet_02], [], [], [], [Pet_03]], Book.ListDroneRarity.Select(group => group.listPetId));
        Assert.Equal([1, 2, 3, 4, 5, 6, 7], Book.ListDroneRarity.Select(group => group.baseEvolution));
        Assert.Equal([Pet_00, Pet_01, Pet_02, Pet_03], Book.globalMosslingdexInfo!);
    }

    [Fact]
    public void A_pet_that_is_not_for_this_player_hides_until_he_has_it()
    {
        game.Pets.listPetData.Add(new() { petType = Pet_05, rarityValue = 1, AppearSegmentData = new() { IsEnabled = true, DateStart = "2024-03-12" } });
        // At each start of the game.
        for (var start = 0; start < 2; start++) Book.InitAppearSegments();
        Book.CheckForNewPet();
        Assert.DoesNotContain(Pet_05, Book.globalMosslingdexInfo!);

        Book.CheckAppearSegments();
        Assert.True(Book.IsPetCurrentlyHidden(Pet_05));
        Pets.AddNewPet(Pet_05, levelEvolution: -1, needLogEvent: false);
        Assert.False(Book.IsPetCurrentlyHidden(Pet_05));

        game.Host.DeviceClock.Turn(DateTimeOffset.Parse("2024-03-13 12:00Z"));
        Book.ResetMyMosslingDex();
        Book.CheckAppearSegments();
        Assert.False(Book.IsPetCurrentlyHidden(Pet_05));
    }

    [Fact]
    public void Each_pet_has_an_id_of_its_own_and_lent_ones_leave_the_squad_as_it_was()
    {
        var (first, second) = (Pets.AddNewPet(Pet_00, 1, false), Pets.AddNewPet(Pet_00, 1, false));
        Assert.NotEqual(first.id, second.id);
        Pets.currentPetOnLeftDetail = second;
        Pets.SetTempPet(first, isLeft: true);
        Pets.SetTempPet(first, isLeft: false);
        Assert.Same(first, Pets.currentPetOnRightDetail);
        Pets.ResetTempPet();
        Assert.Equal((second, null), (Pets.currentPetOnLeftDetail, Pets.currentPetOnRightDetail));
    }

    [Fact]
    public void Who_could_come_along_is_the_best_at_home_of_another_kind()
    {
        var (flying, twin, other) = (Pets.AddNewPet(Pet_00, 1, false), Pets.AddNewPet(Pet_00, 1, false), Pets.AddNewPet(Pet_01, 3, false));
        twin.level = 9;
        Assert.Same(twin, Pets.FindPassenger());
        Pets.currentPetOnLeftDetail = flying;
        Assert.Same(other, Pets.FindPassenger());
        Pets.currentPetOnRightDetail = other;
        Assert.Null(Pets.FindPassenger());
        Pets.currentPetOnLeftDetail = null;
        Assert.Same(twin, Pets.FindPassenger());
    }

    [Fact]
    public void Both_fly_along_after_a_restart_too()
    {
        var (left, right) = (Pets.AddNewPet(Pet_00, 1, false), Pets.AddNewPet(Pet_01, 3, false));
        (Pets.currentPetOnLeftDetail, Pets.currentPetOnRightDetail) = (left, right);
        var back = DataManager.Load(DataManager.GenerateDataJsonString())!.petData;
        Assert.Equal((left.id, right.id), (back.currentPetOnLeftDetail?.id, back.currentPetOnRightDetail?.id));
    }

    [Theory]
    [InlineData(29, 0, 100)]
    [InlineData(34, 0, 100)]
    [InlineData(35, 1, 200)]
    [InlineData(99, 2, -1)]
    public void The_room_tells_which_extension_comes_next(int room, int bought, int price)
    {
        SmallGame.Rules.extendSlotPetInfo.Clear();
        SmallGame.Rules.extendSlotPetInfo.AddRange(
            from step in new[] { (29, 100), (35, 200), (40, -1) }
            select new BasicSlotInfo { currentSlot = step.Item1, priceInfoNeedToExtend = new(PriceInfo.Currency.diamond, step.Item2) });
        Pets.basicSlotPetInfo = new() { currentSlot = room };
        Pets._currentPetSlotFromBuy = 0;
        SmallGame.Player.playerData.vipData.vipLevel = 2;
        Pets.ValidateData();
        Assert.Equal((bought, price, price < 0), (Pets.countTimeExtendSlotPet, Pets.basicSlotPetInfo.priceInfoNeedToExtend!.price, Pets.petSlotHasExtendedMax));
        Assert.Equal((room + 5, 45), (Pets.limitPetSlot, Pets.MaxPetSlot));
    }
}
