using Halvane.Game.Battle;
using static Halvane.Game.IPetInfo.PetType;

namespace Halvane.Tests;

/// <summary>What a battle asks of the player before it begins.</summary>
public sealed class FlyingOutTests : PlayerScreens
{
    /// <param name="full">Which bags are full, and whether a pet waits in the mail.</param>
    [Theory]
    [InlineData("", 0)]
    [InlineData("things", 1)]
    [InlineData("pets", 0)]
    [InlineData("pets mail", 1)]
    [InlineData("things pets mail", 2)]
    public void Each_full_bag_is_told_once_and_keeps_nobody_on_the_ground(string full, int questions)
    {
        var player = DataManager.Instance;
        if (full.Contains("things")) while (player.inventoryData.totalEquipmentSlotsEmpty > 0) player.inventoryData.AddEquipment(new() { infoId = ItemInfo.ItemID.Equipment_Weapon_00 });
        if (full.Contains("pets")) while (player.petData.totalPetSlotsEmpty > 0) player.petData.listPetDetail.Add(new(Pet_00, $"{player.petData.listPetDetail.Count}", levelEvolution: 1, isNew: false));
        if (full.Contains("mail")) player.mailBoxData.CreateAndAddNewMail("A pet", MailDetail.MailType.Event, new WSRewardData(new WSPetDetail { petType = Pet_00 }));

        var (asked, flights) = (0, 0);
        for (var flight = 0; flight < 2; flight++)
        {
            RoomForPrizes.Fly(() => flights++, ("pets", static () => { }), ("things", static () => { }));
            screens.Run(0.6f);
            for (; Open?.SceneObject.Get<PopupNewDialogController>() is { } question; asked++) Tap(question._buttonRight);
        }
        Assert.Equal((questions, 2), (asked, flights));
    }

    [Theory]
    [InlineData(2, null)]
    [InlineData(1, 1)]
    [InlineData(0, 0)]
    public void A_pet_that_takes_the_last_place_is_sold_with_a_warning(int left, int? told)
    {
        var pets = DataManager.Instance.petData;
        while (pets.totalPetSlotsEmpty > left) pets.listPetDetail.Add(new(Pet_00, $"{pets.listPetDetail.Count}", levelEvolution: 1, isNew: false));
        Assert.Equal(told is { } places ? Texts.Get("Room/Left", places) : null, RoomForPrizes.Warning(ItemInfo.ItemID.petEgg1, 1));
    }

    [Theory]
    [InlineData(-1, false)]
    [InlineData(0, true)]
    [InlineData(1, true)]
    public void Who_has_just_enough_wings_flies_out(int spare, bool flies)
    {
        var battle = new StoryBattle { Map = 0 };
        battle.Choose();
        Purse.staminaInfo.stamina = battle.Price + spare;
        Battles.Begin(battle);
        screens.Frame(3);
        Assert.Equal((flies, !flies), (SceneLoader.Instance.IsLoading, Open is not null));
    }

    [Fact]
    public void Who_taps_three_times_pays_for_one_battle()
    {
        var battle = new StoryBattle { Map = 0 };
        battle.Choose();
        Purse.staminaInfo.stamina = 3 * battle.Price;
        for (var tap = 0; tap < 3; tap++)
        {
            Battles.Begin(battle);
            if (tap == 1) screens.Frame(3);
        }
        screens.Frame(3);
        Assert.Equal((true, 2 * battle.Price), (battle.Price > 0, Purse.staminaInfo.stamina));
    }
}
