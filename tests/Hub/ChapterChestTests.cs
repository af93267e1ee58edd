using Halvane.Engine.Screens;
using static Halvane.Game.ChapterRewardState;

namespace Halvane.Tests;

public sealed class ChapterChestTests : PlayerScreens
{
    readonly UIChapterRewardUnlock chest = UIChapterRewardUnlock.Template.Build().Need<UIChapterRewardUnlock>();

    public ChapterChestTests()
    {
        var place = screens.Show(Ui.Pane().Size(1000, 256).Left(0).Top(400));
        place.Holds(chest);
        // Chapters with their stars and those of their chests.
        GameInformation.instance.Put("story", new MapStoryModeInfo { listStageInfo = [Chapter(0, 4, 8, 12), Chapter(8, 19, 23, 27), Chapter(18, 34, 38)] });
    }

    static StoryModeData Story => DataManager.Instance.storyModeData;

    static StageMapStoryModeInfo Chapter(int opensAt, params int[] chests) => new()
    {
        starNeedUnlockStage = opensAt,
        listMapInfo = [new(), new(), new(), new(), new()],
        ListRewardChest = [.. chests.Select(stars => new RewardUnlockInfo(stars, [new() { ItemId = ItemInfo.ItemID.diamond, ItemQuantity = stars }]))],
    };

    static void Win(int stars)
    {
        foreach (var map in Story.ListMapData!) map.SetStar(false, false, false);
        foreach (var map in Story.ListMapData.Take(stars / 3)) map.SetStar(true, true, true);
        Story.ListMapData[stars / 3].SetStar(stars % 3 > 0, stars % 3 > 1, false);
    }

    /// <summary>What stands on the bar: each chest with its stars, in brackets if it waits, with a tick if it was taken.</summary>
    string OnTheBar() => string.Join(' ', chest.chests.Where(static one => one.IsActive).Select(static one => one.State switch
    {
        Unlocked => $"({one.stars.text}:{one.waits.label.text})",
        Opened => $"{one.stars.text}✓",
        _ => one.stars.text,
    }));

    [Theory]
    // As long as the next chapter takes more stars, it stands at the end.
    [InlineData(0, 6, 0, "6 / 8", 0.75f, "(4:1) 8", "for chapter 2; all your stars count")]
    // Those that wait from earlier chapters are one.
    [InlineData(1, 16, 0, "16 / 18", 0.88f, "(8:2) (12:1)", "for chapter 3; all your stars count")]
    [InlineData(1, 16, 1, "16 / 18", 0.88f, "12✓", "for chapter 3; all your stars count")]
    // Stars alone open no chapter. Then there are still the chests.
    [InlineData(1, 20, 1, "20 / 27", 0.72f, "(19:1) 23 27", "Win 2-5 for chapter 3")]
    // Then they go on to the next piece of a picture.
    [InlineData(2, 40, 3, "40 / 42", 0.7f, "", "")]
    public void The_bar_carries_the_next_chests_and_says_what_the_next_chapter_takes(int chapter, int stars, int opened, string progress, float bar, string chests, string toNext)
    {
        Win(stars);
        Story.lastCurrentStage = chapter;
        Story.CheckForRewardChestCanUnlock();
        foreach (var taken in Story.ListChapterRewardUnlockData.Take(opened)) taken._isOpened = [.. GameInformation.instance.mapStoryModeInfo.listStageInfo![taken.ID].ListRewardChest.Select(static _ => true)];
        chest.Show(Story.GetTotalStars());
        Assert.Equal((progress, chests), (chest.txtProgress.text, OnTheBar()));
        Assert.Equal(bar, chest.imgProgressBar.amount, 0.001f);
        Assert.True(chest.next.IsActive);
        Assert.Equal(toNext, chest.missing.text);
    }

    [Fact]
    public void A_closed_chest_says_what_it_takes()
    {
        Win(6);
        chest.Show(Story.GetTotalStars());
        screens.Tap(chest.chests[1].button);
        Assert.Equal(Texts.Get("WorldMap/ChestNeedsStars", 8), Toasts.Said);
    }

    /// <summary>The second chapter once held the first one's, too.</summary>
    [Fact]
    public void Chests_that_were_opened_stay_so_and_none_opens_twice()
    {
        Win(13);
        Story.lastCurrentStage = 1;
        Story.ListChapterRewardUnlockData.AddRange([new(0), new(1) { _isOpened = [true, true, false, false] }]);
        Story.CheckForRewardChestCanUnlock();
        Assert.Equal(["True True False", "False"], Story.ListChapterRewardUnlockData.Select(static one => string.Join(' ', one.IsOpened)));
    }

    [Fact]
    public void All_chests_that_wait_open_at_once_and_pay_once()
    {
        Win(13);
        Story.lastCurrentStage = 1;
        Story.CheckForRewardChestCanUnlock();
        var taken = Story.ListChapterRewardUnlockData[0];
        chest.Show(Story.GetTotalStars());
        var (before, told) = (Purse.diamond, 0);
        using var hearing = chest.OnOpenChestAsObservable().Subscribe(_ => told++);
        for (var i = 0; i < 3; i++) screens.Tap(chest.chests[0].button);
        screens.Run(4);
        Assert.Equal((before + 4 + 8 + 12, 3, 0), (Purse.diamond, taken.CountClaimed, told));
        screens.Tap(World.Current.Find<RewardReveal>()!.area);
        screens.Run(0.5f);
        Assert.Equal(1, told);
    }

    [Fact]
    public void Pets_hatch_and_equipment_has_its_stats()
    {
        GameInformation.instance.mapStoryModeInfo.listStageInfo![1].ListRewardChest =
            [new(1, [new() { ItemId = ItemInfo.ItemID.petEggFire, ItemQuantity = 1 }, new() { EquipmentId = ItemInfo.ItemID.Equipment_Weapon_00, EquipmentRarity = Rarity.Magical }])];
        Story.ListChapterRewardUnlockData.Add(new(1) { _isOpened = [false] });
        Assert.Equal(2, UIChapterRewardUnlock.ClaimRewardsLogic().Count);
        var player = DataManager.Instance;
        var pet = Assert.Single(player.petData.listPetDetail);
        Assert.Equal((ICharacterController.Element.fire, pet.levelEvolution), (pet.element, pet.passiveSkills.Count));
        var weapon = Assert.Single(player.inventoryData.equipments, static piece => piece.infoId == ItemInfo.ItemID.Equipment_Weapon_00);
        Assert.True(weapon.primaryStat.value > 0 && weapon.substats.Count == 2);
    }

    [Fact]
    public void Eggs_wait_in_the_chest_until_the_nest_has_room()
    {
        GameInformation.instance.mapStoryModeInfo.listStageInfo![0].ListRewardChest =
            [new(1, [new() { ItemId = ItemInfo.ItemID.goldEgg, ItemQuantity = EggStoreData.MAX_SLOT + 1 }])];
        var waits = new ChapterRewardUnlockData(0) { _isOpened = [false] };
        (Story.lastCurrentStage, Story.currentMap) = (1, 5);
        Story.ListChapterRewardUnlockData.Add(waits);
        chest.Show(Story.GetTotalStars());
        screens.Tap(chest.chests[0].button);
        screens.Run(0.2f);
        Assert.Equal((Texts.Get("UI/FullEggSlot"), 1), (Open!.SceneObject.Need<PopupNewDialogController>()._textMessage.text, waits.CountUnlocked));
    }
}
