using Halvane.Engine.Screens;

namespace Halvane.Tests;

/// <summary>What the nest offers for an egg.</summary>
public sealed class NestTests : PlayerScreens
{
    static EggStoreData Nest => DataManager.Instance.inventoryData.eggStoreData;

    [Theory]
    [InlineData(0)]
    [InlineData(2)]
    [InlineData(100)]
    public void In_the_first_egg_sits_a_pet_and_each_counts_once_however_long_it_was_warmed(double hours)
    {
        var (counted, pets) = (new List<int>(), new List<int>());
        MessageBroker.Default.Receive<MsgOrderedMissionUpdate>().Subscribe(step =>
        {
            if (step.MissionType == MissionInfomation.MissionValueType.HatchEgg) counted.Add(step.ValueBonus);
        });
        Purse.diamond = 1000;
        for (var egg = 0; egg < 2; egg++)
        {
            Nest.AddEgg(ItemInfo.ItemID.silverEgg, IMountInfo.MountType.Pellit_00);
            if (hours > 0) Nest.Hatch(Nest.slots[0]);
            screens.DeviceClock.Sleep(TimeSpan.FromHours(hours));
            Nest.ReCalculateHatchTime();
            pets.Add((hours == 100 ? Nest.Open(Nest.slots[0]) : Nest.OpenNow(Nest.slots[0])).Make()!.Count(static one => one.pet is not null));
        }
        Assert.Equal([1, 0], pets);
        Assert.Equal([1, 1], counted);
    }

    /// <param name="first">What becomes of the egg in which the pet was, or of another.</param>
    [Theory]
    [InlineData("open 0", "pet")]
    [InlineData("give 0", "pet in the next")]
    [InlineData("open 1", "pet in the next")] // Another one, at once.
    [InlineData("give 1", "pet in the next")]
    public void The_pet_sits_in_one_egg_and_waits_in_another_if_that_one_goes(string first, string expected)
    {
        Purse.diamond = 1000;
        for (var egg = 0; egg < 3; egg++) Nest.AddEgg(ItemInfo.ItemID.silverEgg, IMountInfo.MountType.Pellit_00);
        Nest.Hatch(Nest.slots[0]);
        Assert.Equal([true, false, false], Nest.slots.Take(3).Select(Nest.HoldsPet));
        var slot = Nest.slots[first[^1] - '0'];
        var got = (first.StartsWith("open") ? Nest.OpenNow(slot) : Nest.Remove(slot)).Make()!.Any(static one => one.pet is not null);
        var promised = Nest.slots.FindAll(Nest.HoldsPet);
        Assert.Equal(expected, got ? "pet" : promised.Count == 1 ? "pet in the next" : "");
        if (!got) Assert.Contains(Nest.OpenNow(promised[0]).Make()!, static one => one.pet is not null);
        Assert.DoesNotContain(Nest.slots, Nest.HoldsPet);
    }

    [Fact]
    public void At_home_is_seen_what_has_hatched_then_what_soon_will_and_then_the_best()
    {
        static EggSlotData Egg(EggStatus status, ItemInfo.ItemID egg, int day = 1) => new() { status = status, egg = egg, endTime = new(2024, 3, day) };
        List<EggSlotData> eggs =
        [
            new(), Egg(EggStatus.NewEgg, ItemInfo.ItemID.silverEgg), Egg(EggStatus.NewEgg, ItemInfo.ItemID.goldEgg), Egg(EggStatus.Hatching, ItemInfo.ItemID.goldEgg, day: 3),
            Egg(EggStatus.Hatching, ItemInfo.ItemID.silverEgg, day: 2), Egg(EggStatus.Hatched, ItemInfo.ItemID.silverEgg), Egg(EggStatus.Hatched, ItemInfo.ItemID.goldEgg),
        ];
        var seen = new List<int>();
        for (var left = eggs.ToList(); ButtonDroneEggsController.GetEggCorresponding(left) is { } egg; left.Remove(egg)) seen.Add(eggs.IndexOf(egg));
        Assert.Equal([6, 5, 4, 3, 2, 1], seen);
    }

    [Theory]
    [InlineData(EggStatus.NewEgg, false, false, "hatch, now")]
    [InlineData(EggStatus.NewEgg, true, false, "now")]
    [InlineData(EggStatus.NewEgg, true, true, "now, help")]
    [InlineData(EggStatus.Hatching, false, false, "now, video")]
    [InlineData(EggStatus.Hatched, false, true, "open")]
    public void Only_what_can_be_done_with_it_now(EggStatus status, bool isAnotherHatching, bool hasHelp, string ways)
    {
        for (var place = 0; place < 2; place++) Nest.AddEgg(ItemInfo.ItemID.silverEgg, IMountInfo.MountType.Pellit_00);
        if (isAnotherHatching) Nest.HatchEgg(1);
        if (status == EggStatus.Hatching) Nest.HatchEgg(0);
        else Nest.slots[0].status = status;
        if (hasHelp) Purse.UnlockPerk(ItemInfo.ItemID.EggHatchPerk);
        var egg = PopupManager.Instance.Open<EggDetailController>(EggDetailController.Template, detail => detail.Show(Nest.slots[0]));
        screens.Run(0.5f);
        (string Name, Component Way)[] all = [("hatch", egg.hatch), ("open", egg.open), ("now", egg.openNow), ("video", egg._buttonWatchAds), ("help", egg.instantHatch)];
        Assert.Equal(ways, string.Join(", ", all.Where(static one => one.Way.IsActive).Select(static one => one.Name)));
    }
}
