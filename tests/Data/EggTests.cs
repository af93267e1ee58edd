using static Halvane.Game.IPetInfo.PetType;
using static Halvane.Game.ItemInfo.ItemID;

namespace Halvane.Tests.Data;

public sealed class EggTests : IDisposable
{
    readonly SmallGame game = new();

    public void Dispose() => game.Dispose();

    static EggStoreData Eggs => SmallGame.Player.inventoryData.eggStoreData;

    void Wait(double hours) => game.Host.DeviceClock.Turn(game.Host.DeviceClock.GetUtcNow().AddHours(hours));

    [Fact]
    public void An_egg_hatches_when_its_time_is_up()
    {
        Eggs.AddEgg(silverEgg, IMountInfo.MountType.Pellit_00);
        Eggs.AddEgg(goldEgg, IMountInfo.MountType.Pellit_00);
        Eggs.HatchEgg(0);
        Assert.False(Eggs.canHatchEgg);

        Wait(3.75);
        Eggs.HatchEgg(0);
        Eggs.ReCalculateHatchTime();
        Assert.Equal((1, 1, 0), (Eggs.numberOfHatchingEgg, Eggs.numberOfNewEgg, Eggs.numberOfHatchedEgg));
        Wait(0.25);
        Eggs.ReCalculateHatchTime();
        Assert.Equal((1, true), (Eggs.numberOfHatchedEgg, Eggs.canHatchEgg));

        Eggs.slots[0].ResetData();
        Assert.Equal((1, EggStatus.Empty), (Eggs.numberOfEgg, Eggs.slot1!.status));
    }

    /// <param name="beyond">What the player has beyond the price.</param>
    [Theory]
    [InlineData(EggStatus.Empty, 0, false)]
    [InlineData(EggStatus.NewEgg, -1, false)]
    [InlineData(EggStatus.NewEgg, 0, true)]
    [InlineData(EggStatus.Hatching, -1, false)]
    [InlineData(EggStatus.Hatching, 7, true)]
    [InlineData(EggStatus.Hatched, 0, false)]
    public void Who_does_not_wait_for_an_egg_pays_for_the_time_that_is_left(EggStatus status, int beyond, bool opens)
    {
        Eggs.AddEgg(goldEgg, IMountInfo.MountType.Pellit_00);
        var (slot, purse, cold) = (Eggs.slots[0], SmallGame.Player.playerData, Eggs.slots[0].PriceToHatch);
        if (status is EggStatus.Hatching or EggStatus.Hatched) Eggs.HatchEgg(0);
        Wait(status == EggStatus.Hatched ? 100 : 2);
        Eggs.ReCalculateHatchTime();
        if (status == EggStatus.Empty) slot.ResetData();
        Assert.Equal((status, status == EggStatus.Hatching), (slot.status, slot.PriceToHatch > 0 && slot.PriceToHatch < cold));
        var before = purse.diamond = slot.PriceToHatch + beyond;
        var received = Eggs.OpenNow(slot).Make();
        var found = received?.Sum(static one => one.item is { infoId: diamond } some ? some.quantity : 0) ?? 0;
        Assert.Equal(opens, received is not null);
        Assert.Equal((opens ? beyond + found : before, opens || status == EggStatus.Empty), (purse.diamond, slot.status == EggStatus.Empty));
        // One that has hatched costs nothing, and is opened once.
        Assert.Equal([status == EggStatus.Hatched, false], new[] { 1, 2 }.Select(_ => Eggs.Open(slot).Make() is not null));
    }

    [Theory]
    [InlineData(0, 0, 0)]
    [InlineData(0, 3, 1)]
    [InlineData(2, 1, 1)]
    [InlineData(2, 3, 2)]
    public void As_many_hatch_at_a_time_as_the_rank_allows(int rank, int eggs, int hatching)
    {
        SmallGame.Player.playerData.vipData.vipLevel = rank;
        for (var i = 0; i < eggs; i++) Eggs.AddEgg(silverEgg, IMountInfo.MountType.Pellit_00);
        // Some are tapped twice, and empty places too.
        Assert.Equal(hatching, Eggs.slots.Concat(Eggs.slots).Count(Eggs.Hatch));
        Assert.Equal((hatching, eggs - hatching), (Eggs.numberOfHatchingEgg, Eggs.numberOfNewEgg));
    }

    [Fact]
    public void Neither_eggs_nor_banners_hold_a_pet_that_is_not_for_this_player()
    {
        foreach (var pet in (IPetInfo.PetType[])[Pet_05, Pet_06]) game.Pets.listPetData.Add(new() { petType = pet, rarityValue = 1, AppearSegmentData = new() { IsEnabled = true, DateStart = "2024-03-12" } });
        SmallGame.Player.mosslingdexData.CheckAppearSegments();
        TLDBBannerInfo banner = new() { groupWeight = [1, 1, 1], poolInfo = [new(Pet_05, 1, 9), new(Pet_01, 3, 9)] };
        Assert.Equal((Known, Known), (InEggs(), InBanner()));
        game.Host.DeviceClock.Turn(DateTimeOffset.Parse("2024-03-13 12:00Z"));
        SmallGame.Player.mosslingdexData.CheckAppearSegments();
        Assert.Equal((Known + " Pet_05 Pet_06", Known + " Pet_05 Pet_06"), (InEggs(), InBanner()));

        // Each comes once, and then none is left.
        static string InEggs()
        {
            HashSet<IPetInfo.PetType> taken = [];
            for (var i = 0; i < 50; i++) UtilitiesForWebserviceOffline.RandomPetPart(taken: taken);
            return string.Join(' ', taken.Where(static pet => pet != IPetInfo.PetType.None).Order());
        }

        string InBanner() => string.Join(' ', banner.GetDropRates().SelectMany(static alike => alike.RowData).Select(static row => ItemInfo.PetTypeFromItemId(row.ItemId)).Order());
    }

    const string Known = "Pet_00 Pet_01 Pet_02";

    [Fact]
    public void A_clock_put_back_makes_no_egg_hatch_longer_than_its_kind_does()
    {
        Eggs.AddEgg(silverEgg, IMountInfo.MountType.Pellit_00);
        Eggs.HatchEgg(0);
        Wait(-100);
        Eggs.CheckAndFixDateTimeBug();
        Wait(4);
        Eggs.ValidateData();
        Assert.Equal(1, Eggs.numberOfHatchedEgg);
    }

    [Fact]
    public void An_egg_makes_room_for_diamonds_or_now_and_then_for_a_video()
    {
        for (var i = 0; i < 3; i++) Eggs.AddEgg(silverEgg, IMountInfo.MountType.Pellit_00);
        SmallGame.Player.playerData.diamond = GameInformation.instance.destroyEggPrice;
        Assert.NotNull(Eggs.RemoveByVideo(Eggs.slots[0]).Make());
        Assert.Null(Eggs.RemoveByVideo(Eggs.slots[1]).Make());
        Assert.NotNull(Eggs.Remove(Eggs.slots[1]).Make());
        Assert.Equal((1, 0), (Eggs.numberOfEgg, SmallGame.Player.playerData.diamond));
        Wait(1);
        Assert.NotNull(Eggs.RemoveByVideo(Eggs.slots[2]).Make());
        Assert.Equal((0, 2), (Eggs.numberOfEgg, SmallGame.Player.videoAdData.destroyedEggCount));
    }

    [Fact]
    public void Videos_bring_it_nearer_a_few_times_a_day()
    {
        Eggs.AddEgg(goldEgg, IMountInfo.MountType.Pellit_00);
        Assert.Null(Eggs.SpeedUp(Eggs.slots[0]).Make());
        Eggs.HatchEgg(0);
        for (var video = 0; video < 5; video++) Assert.NotNull(Eggs.SpeedUp(Eggs.slots[0]).Make());
        Assert.Null(Eggs.SpeedUp(Eggs.slots[0]).Make());
        Wait(3);
        Eggs.ReCalculateHatchTime();
        Assert.Equal(1, Eggs.numberOfHatchedEgg);
    }

    [Theory]
    [InlineData(0, 8, true)]
    [InlineData(5, 3, true)]
    [InlineData(6, 3, false)]
    [InlineData(8, 1, false)]
    public void There_is_room_for_eight(int kept, int more, bool hasRoom)
    {
        for (var i = 0; i < kept; i++) Eggs.AddEgg(silverEgg, IMountInfo.MountType.Pellit_00);
        Assert.Equal(hasRoom, Eggs.CheckCanAddEgg(more));
    }

    [Fact]
    public void The_seasons_help_opens_two_a_day_at_once()
    {
        for (var i = 0; i < 4; i++) Eggs.AddEgg(silverEgg, IMountInfo.MountType.Pellit_00);
        Assert.Null(Eggs.OpenWithPerk(Eggs.slots[0]).Make());
        SmallGame.Player.playerData.UnlockPerk(EggHatchPerk);
        Assert.Equal([true, false, true, false], ((int[])[0, 0, 1, 2]).Select(place => Eggs.OpenWithPerk(Eggs.slots[place]).Make() is not null));
        Assert.Equal(2, Eggs.numberOfEgg);
    }

    [Fact]
    public void Three_a_day_make_room_for_a_video()
    {
        for (var i = 0; i < 5; i++) Eggs.AddEgg(silverEgg, IMountInfo.MountType.Pellit_00);
        for (var video = 0; video < 4; video++)
        {
            Assert.Equal(video < 3, Eggs.RemoveByVideo(Eggs.slots[video]).Make() is not null);
            Wait(1);
        }
        Assert.Equal(2, Eggs.numberOfEgg);
    }

    [Theory]
    [InlineData(silverEgg, AchievementValueType.HatchEgg)]
    [InlineData(goldEgg, AchievementValueType.HatchEgg, AchievementValueType.Hatch8HoursEgg)]
    [InlineData(MagicalEgg, AchievementValueType.HatchEgg, AchievementValueType.Hatch12HoursEgg)]
    [InlineData(SuperMagicalEgg, AchievementValueType.HatchEgg, AchievementValueType.Hatch24HoursEgg)]
    public void Each_kind_that_is_put_to_hatch_counts_as_what_it_is(ItemInfo.ItemID egg, params AchievementValueType[] counted)
    {
        Eggs.AddEgg(egg, IMountInfo.MountType.Pellit_00);
        Eggs.Hatch(Eggs.slots[0]);
        AchievementValueType[] all = [AchievementValueType.HatchEgg, AchievementValueType.Hatch8HoursEgg, AchievementValueType.Hatch12HoursEgg, AchievementValueType.Hatch24HoursEgg];
        Assert.Equal(counted, all.Where(static type => SmallGame.Player.achievementData.All.Exists(one => one.GetAchievementInfo()?.type == type && one.currentValue == 1)));
    }
}
