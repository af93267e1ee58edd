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
        GameInformation.instance.Put("story", new MapStoryModeInfo { listStageInfo = [Chapter(0), Chapter(8, 2, 5, 8, 11, 14, 18), Chapter(18, 21, 25)] });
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
    string OnTheBar() => string.Join(' ', chest.chests.Prepend(chest.forgotten).Where(static one => one.IsActive).Select(static one => one.State switch
    {
        Unlocked => $"({one.stars.text}{one.waits.label.text})",
        Opened => $"{one.stars.text}✓",
        _ => one.stars.text,
    }));

    [Theory]
    // In the first chapter the chests of the second are in sight already.
    [InlineData(0, 6, "6 / 8", 0.75f, "2 5 8")]
    // Nobody has taken those yet.
    [InlineData(1, 13, "13 / 18", 0.5f, "(3) (11!) 14 18")]
    [InlineData(2, 20, "20 / 25", 0.2857f, "(6) 21 25")]
    public void The_bar_leads_through_the_open_chapter_and_carries_its_chests(int chapter, int stars, string progress, float bar, string chests)
    {
        Win(stars);
        Story.lastCurrentStage = chapter;
        Story.CheckForRewardChestCanUnlock();
        chest.Show();
        Assert.Equal((progress, chests.Replace("!", "1")), (chest.txtProgress.text, OnTheBar()));
        Assert.Equal(bar, chest.imgProgressBar.amount, 0.001f);
        Assert.Equal(chapter < 2, chest.next.IsActive);
    }

    [Fact]
    public void A_chest_of_the_next_chapter_says_so()
    {
        Win(6);
        chest.Show();
        screens.Tap(chest.chests[0].button);
        Assert.Equal(Texts.Get("WorldMap/ChestNeedsChapter", 2), Toasts.Said);
        screens.Tap(chest.chests[2].button);
        Assert.Equal(Texts.Get("WorldMap/ChestNeedsStars", 8), Toasts.Said);
    }

    [Fact]
    public void All_chests_that_wait_open_at_once_and_pay_once()
    {
        Win(13);
        Story.lastCurrentStage = 1;
        Story.CheckForRewardChestCanUnlock();
        var taken = Story.ListChapterRewardUnlockData[1];
        chest.Show();
        var (before, told) = (Purse.diamond, 0);
        using var hearing = chest.OnOpenChestAsObservable().Subscribe(_ => told++);
        for (var i = 0; i < 3; i++) screens.Tap(chest.chests[0].button);
        screens.Run(4);
        Assert.Equal((before + 2 + 5 + 8 + 11, 4, 0), (Purse.diamond, taken.CountClaimed, told));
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
        GameInformation.instance.mapStoryModeInfo.listStageInfo![1].ListRewardChest =
            [new(1, [new() { ItemId = ItemInfo.ItemID.goldEgg, ItemQuantity = EggStoreData.MAX_SLOT + 1 }])];
        var waits = new ChapterRewardUnlockData(1) { _isOpened = [false] };
        (Story.lastCurrentStage, Story.currentMap) = (1, 5);
        Story.ListChapterRewardUnlockData.Add(waits);
        chest.Show();
        screens.Tap(chest.forgotten.button);
        screens.Run(0.2f);
        Assert.Equal((Texts.Get("UI/FullEggSlot"), 1), (Open!.SceneObject.Need<PopupNewDialogController>()._textMessage.text, waits.CountUnlocked));
    }
}
