using static Halvane.Game.ItemInfo.ItemID;

namespace Halvane.Tests;

/// <summary>Supplies bring tickets, and tickets turn cards.</summary>
public sealed class SuperBonusTests : PlayerScreens
{
    static ShopData Shop => DataManager.Instance.shopData;

    [Fact]
    public void Rare_supplies_and_videos_bring_tickets_and_common_ones_none()
    {
        (Purse.gold, Purse.diamond) = (1_000_000, 10_000);
        Rewards.Give([new(petEgg1, 1)], "a test");
        Assert.NotNull(Shop.Open(petEgg1, 1).Make());
        Assert.Equal(0, Shop.SuperBonus.ticket);
        Assert.NotNull(Shop.Open(petEgg2, 10).Make());
        Assert.NotNull(Shop.OpenForVideo(equipmentEgg1).Make());
        Assert.Equal(51, Shop.SuperBonus.ticket);
    }

    [Fact]
    public void Each_card_is_won_once_for_its_price_until_the_next_week_lays_out_new_ones()
    {
        var (bonus, costs) = (Shop.SuperBonus, GameInformation.instance.shopInfo.superBonusInfo.ticketRequiredForRolling);
        Assert.Equal(9, bonus.rewards.Count);
        bonus.Earn(costs[0] - 1);
        Assert.Null(bonus.Roll().Make());
        bonus.Earn(1);
        for (var card = 0; card < 9; card++)
        {
            Assert.Equal(1, bonus.rewards.Sum(bonus.ChanceOf), 0.001);
            Assert.NotEmpty(bonus.Roll().Make()!);
            if (card == 0) bonus.Earn(2 * costs.Sum());
        }
        Assert.True(bonus.rewards.TrueForAll(static card => card.isReceived));
        Assert.Null(bonus.Roll().Make());

        // What the save has of them comes back.
        var loaded = DataManager.Load(DataManager.GenerateDataJsonString())!.shopData.superBonusData!;
        Assert.Equal((bonus.ticket, 9, bonus.rewards[0].rewardData.pet!.petType), (loaded.ticket, loaded.numberOfRewardCollected, loaded.rewards[0].rewardData.pet!.petType));

        screens.DeviceClock.Turn(screens.DeviceClock.GetUtcNow().AddDays(8));
        Assert.Equal((costs.Sum() + costs[0], 0, costs[0]), (Shop.SuperBonus.ticket, Shop.SuperBonus.rewards.Count(static card => card.isReceived), Shop.SuperBonus.ticketRequired));
    }

    [Fact]
    public void The_best_card_is_the_rarest_and_what_was_won_comes_no_more()
    {
        var bonus = Shop.SuperBonus;
        bonus.Earn(bonus.ticketRequired);
        Assert.Equal(ShopSuperBonusRewardType.Pet5Star, bonus.rewards.MinBy(bonus.ChanceOf)!.rewardType);
        Assert.NotNull(bonus.Roll().Make());
        Assert.Equal(0, bonus.ChanceOf(bonus.rewards.Single(static card => card.isReceived)));
    }

    [Fact]
    public void The_cards_bring_pets_and_gear_that_the_player_lacks_and_stones_for_a_ship_that_he_collects()
    {
        var player = DataManager.Instance;
        player.mosslingdexData.myMosslingdex = [IPetInfo.PetType.Pet_00];
        player.mountData.listMountDetail.ForEach(static ship => ship.soulStone = ship.mountType == IMountInfo.MountType.Pellit_01 ? 1 : 0);
        player.inventoryData.unlockedEquipments = [Equipment_Weapon_00];
        // Only what the player has or lacks decides.
        var cards = new ShopSuperBonusInfo
        {
            rewardInfos = [new(1, ShopSuperBonusRewardType.Pet5Star, 0), new(1, ShopSuperBonusRewardType.Equipment5Star, 0), new(1, ShopSuperBonusRewardType.Soulstone, 35)],
            poolPets = [new() { petType = IPetInfo.PetType.Pet_00 }, new() { petType = IPetInfo.PetType.Pet_01 }], petNotUnlockedBonusWeight = 1,
            poolEquipments = [new() { itemId = Equipment_Weapon_00, weight = 1 }, new() { itemId = Equipment_Weapon_01, weight = 1 }], unlockedEquipmentWeightMultiplier = 0,
            poolMountSoulstones = [new() { mountType = IMountInfo.MountType.Pellit_00 }, new() { mountType = IMountInfo.MountType.Pellit_01 }], mountPlayerBuySoulstoneBonusWeight = 1,
        };
        for (var week = 0; week < 5; week++)
        {
            var drawn = cards.Draw(new Random(week));
            Assert.Equal((IPetInfo.PetType.Pet_01, Equipment_Weapon_01, SoulStone_Pellit_01, 10),
                (drawn[0].rewardData.pet!.petType, drawn[1].rewardData.equipment!.infoId, drawn[2].rewardData.item!.infoId, drawn[2].rewardData.item!.quantity));
        }
    }

    [Fact]
    public void Who_turns_a_card_when_a_new_week_has_just_begun_gets_one_of_the_new_ones()
    {
        Shop.SuperBonus.Earn(1000);
        var panel = PopupManager.Instance.Open<SuperBonusPanelController>(SuperBonusPanelController.Template);
        screens.Run(1);
        Shop.SuperBonus.refreshTime = default;
        screens.Tap(panel.turn);
        screens.Run(6);
        Assert.Equal((1, false), (panel.cards.Count(static card => card.received.SceneObject.IsSwitchedOn), panel.popup.needsChoice));
    }
}
