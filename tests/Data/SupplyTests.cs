using static Halvane.Game.ItemInfo.ItemID;

namespace Halvane.Tests.Data;

/// <summary>Supplies of the shop that cost nothing but a video.</summary>
public sealed class SupplyTests : IDisposable
{
    readonly SmallGame game = new();

    public void Dispose() => game.Dispose();

    static ShopData Shop => SmallGame.Player.shopData;

    void Wait(double hours) => game.Host.DeviceClock.Turn(game.Host.DeviceClock.GetUtcNow().AddHours(hours));

    [Fact]
    public void After_the_last_free_one_the_player_waits_and_other_kinds_do_not()
    {
        Assert.Equal("3/3", Shop.GetFreeChestText(equipmentEgg1));
        Shop.OnReceiveFreeChest(equipmentEgg1);
        Shop.OnReceiveFreeChest(equipmentEgg1);
        Assert.Equal(("1/3", true), (Shop.GetFreeChestText(equipmentEgg1), Shop.IsFree(equipmentEgg1)));
        Shop.OnReceiveFreeChest(equipmentEgg1);
        Shop.OnReceiveFreeChest(gold);
        Assert.Equal(("3/3", false, true), (Shop.GetFreeChestText(equipmentEgg1), Shop.IsFree(equipmentEgg1), Shop.IsFree(petEgg1)));
        Wait(7.9);
        Assert.False(Shop.IsFree(equipmentEgg1));
        Wait(0.2);
        Assert.True(Shop.IsFree(equipmentEgg1));
    }

    [Fact]
    public void A_clock_that_was_ahead_keeps_nobody_waiting()
    {
        Wait(1000);
        Shop.OnReceiveFreeChest(petEgg2);
        Shop.OnReceiveFreeChest(equipmentEgg2);
        Wait(-950);
        Shop.OnReceiveFreeChest(shipShardChest1);
        Shop.CheckAndFixDateTimeBug();
        Assert.Equal((true, true, false), (Shop.IsFree(petEgg2), Shop.IsFree(equipmentEgg2), Shop.IsFree(shipShardChest1)));
    }

    [Fact]
    public void The_free_egg_is_another_one_each_time()
    {
        for (var i = 0; i < 10; i++)
        {
            var last = Shop.currentFreeEggId;
            Shop.ResetFreeEgg();
            Assert.NotEqual(last, Shop.currentFreeEggId);
        }
        Shop.ResetFreeEggV2(equipmentEgg2);
        Assert.Contains(Shop.freeEquipmentId, new[] { equipmentEgg1, equipmentEgg2 });
        Assert.Equal(petEgg1, Shop.freeDroneId);
    }
}
