using Halvane.Engine.Screens;
using static Halvane.Game.ItemInfo.ItemID;

namespace Halvane.Tests;

/// <summary>What the shop gives away: once a day for nothing, then for videos.</summary>
public sealed class ShopGiftTests : PlayerScreens
{
    static VideoAdData Videos => DataManager.Instance.videoAdData;

    static PriceInfo.Currency? Take(ItemInfo.ItemID item)
    {
        var (isMarked, gift) = (Videos.HasGift(item), Videos.Gift(item));
        var isMade = gift.Make() is not null;
        Assert.Equal(isMarked, isMade);
        return isMade ? gift.Price.currency : null;
    }

    void Wait(double seconds) => screens.DeviceClock.Turn(screens.DeviceClock.GetUtcNow().AddSeconds(seconds));

    [Fact]
    public void Diamonds_come_free_then_for_three_videos_and_then_after_hours()
    {
        (Purse.diamond, Videos.nextEarnDiamondTime) = (0, default);
        Assert.Equal(PriceInfo.Currency.free, Take(diamond));
        for (var video = 0; video < 3; video++)
        {
            Assert.Equal(PriceInfo.Currency.ads, Take(diamond));
            Wait(2);
        }
        Assert.Null(Take(diamond));
        Assert.Equal(20, Purse.diamond);
        Wait(8 * 3600);
        Assert.Equal(PriceInfo.Currency.ads, Take(diamond));
    }

    [Theory]
    [InlineData(4, 500)]
    [InlineData(5, 980)]
    [InlineData(9, 980)]
    [InlineData(10, 1460)]
    public void Gold_for_a_video_grows_with_the_story(int map, int gold)
    {
        DataManager.Instance.storyModeData._currentMap = map;
        Assert.Equal(gold, GameInformation.instance.videoAdInfo.goldEarnedPerVideoFinal);
    }

    [Fact]
    public void Wings_end_for_the_day()
    {
        Videos.nextEarnWingTime = default;
        for (var video = 0; video < GameInformation.instance.videoAdInfo.MaxEarnWingPerDay; video++)
        {
            Assert.Equal(PriceInfo.Currency.ads, Take(stamina));
            Wait(2);
        }
        Assert.Null(Take(stamina));
        Videos.ResetOnNewDay();
        Assert.NotNull(Take(stamina));
    }

    [Fact]
    public void A_supply_for_a_video_is_one_of_a_few()
    {
        var (shop, pets) = (DataManager.Instance.shopData, DataManager.Instance.petData.listPetDetail.Count);
        Assert.NotNull(shop.OpenForVideo(petEgg2).Make());
        Assert.Null(shop.OpenForVideo(petEgg2).Make());
        Assert.Equal(pets + 1, DataManager.Instance.petData.listPetDetail.Count);
    }

    [Fact]
    public void A_common_supply_for_a_video_may_be_a_rare_one()
    {
        var shop = DataManager.Instance.shopData;
        shop.freeDroneId = petEgg2;
        Assert.InRange(Assert.Single(shop.OpenForVideo(petEgg1).Make()!).pet!.levelEvolution, 3, 5);
        // It was the common ones' turn, and the rare ones still have theirs.
        Assert.True(shop.IsFree(petEgg2));
        // That luck doesn't last.
        for (var day = 0; day < 20 && shop.freeDroneId == petEgg2; day++)
        {
            Wait(24 * 3600);
            shop.OpenForVideo(petEgg1).Make();
        }
        Assert.NotEqual(petEgg2, shop.freeDroneId);
    }

    [Theory]
    [InlineData("for a video")]
    [InlineData("free")]
    [InlineData("called")]
    public void Who_gets_the_last_pet_that_has_room_is_asked_before(string way)
    {
        QMAdsHelper.Instance.Network = new ShortFilms();
        var (shop, pets) = (DataManager.Instance.shopData, DataManager.Instance.petData);
        shop.currentFreeEggId = petEgg1;
        screens.DeviceClock.Sleep(TimeSpan.FromHours(8));
        Purse.gold = 1_000_000;
        pets.petShards.Add(new(IPetInfo.PetType.Pet_03, 1000));
        while (pets.totalPetSlotsEmpty > 2) pets.AddNewPet(IPetInfo.PetType.Pet_00, 1, needLogEvent: false);
        foreach (var asks in (bool[])[false, true])
        {
            var free = pets.totalPetSlotsEmpty;
            (way switch { "called" => pets.SummonPet(IPetInfo.PetType.Pet_03), "free" => shop.OpenFree(), _ => shop.OpenForVideo(petEgg1) }).Sell();
            screens.Run(0.5f);
            var question = World.Current.Find<PopupCurrencyWarningController>();
            Assert.Equal((asks, asks ? free : free - 1), (question is not null, pets.totalPetSlotsEmpty));
            if (asks) Assert.Contains("Room left: 1.", question!.note.text);
            shop.currentFreeEggId = petEgg1;
            screens.DeviceClock.Sleep(TimeSpan.FromHours(8));
        }
    }

    [Fact]
    public void Who_is_short_of_wings_opens_a_pack_and_goes_on()
    {
        (Purse.staminaPackCount, Purse.staminaInfo.stamina) = (1, 2);
        var wentOn = false;
        PromptForResourceFactory.CreatePromptForResource(ResourceType.Wing, 5, () => wentOn = true);
        screens.Run(0.6f);
        Tap(World.Current.Find<PromptForResourceNewController>()!.offers.SceneObject.Children.Last().GetBelow<TextButton>()!, wait: 3);
        Assert.Equal((0, Purse.maxStamina + 2, true), (Purse.staminaPackCount, Purse.staminaInfo.stamina, wentOn));
        // The next has to be bought.
        Assert.Null(Purse.RefillStamina().Make());
    }
}
