using R3;
using Halvane.Engine.Screens;
using static Halvane.Game.ChapterRewardState;

namespace Halvane.Tests;

public sealed class ChapterChestTests : PlayerScreens
{
    readonly UIChapterRewardUnlock chest = UIChapterRewardUnlock.Template.Build().Need<UIChapterRewardUnlock>();

    public ChapterChestTests()
    {
        var place = screens.Show(Ui.Pane().Size(1000, 112).Left(0).Top(400));
        place.Holds(chest);
        // Chapters with these chests; the first one has none.
        GameInformation.instance.Put("story", new MapStoryModeInfo { listStageInfo = [Chapter(), Chapter(15, 20), Chapter(30, 40)] });
    }

    static StoryModeData Story => DataManager.Instance.storyModeData;

    static StageMapStoryModeInfo Chapter(params int[] chests) => new()
    {
        listMapInfo = [new(), new(), new(), new(), new()],
        ListRewardChest = [.. chests.Select(stars => new RewardUnlockInfo(stars, [new() { ItemId = ItemInfo.ItemID.diamond, ItemQuantity = stars }]))],
    };

    static void Win(int stars)
    {
        foreach (var map in Story.ListMapData!) map.SetStar(false, false, false);
        foreach (var map in Story.ListMapData.Take(stars / 3)) map.SetStar(true, true, true);
        Story.ListMapData[stars / 3].SetStar(stars % 3 > 0, stars % 3 > 1, false);
    }

    [Theory]
    [InlineData(1, 0, 12, "12/15", 0.8f)]
    [InlineData(1, 1, 18, "18/20", 0.9f)]
    // The way to the chest before takes most of the bar.
    [InlineData(2, 0, 25, "25/30", 0.85f)]
    [InlineData(2, 1, 42, "40/40", 1)]
    public void The_bar_leads_to_the_next_chest(int chapter, int taken, int stars, string progress, float bar)
    {
        Win(stars);
        chest.SetData(chapter, new(chapter) { _isOpened = [.. Enumerable.Repeat(true, taken)] }, Locked);
        chest.Show();
        Assert.Equal(progress, chest.txtProgress.text);
        Assert.Equal(bar, chest.imgProgressBar.amount, 0.001f);
    }

    [Theory]
    [InlineData(29, false)]
    [InlineData(30, true)]
    public void Who_has_the_stars_is_told_that_the_chapter_is_missing(int stars, bool needsChapter)
    {
        Win(stars);
        chest.SetData(2, null, Locked);
        chest.Show();
        Assert.Equal(needsChapter, chest.padlock.IsActive);
    }

    [Fact]
    public void A_chest_is_ready_before_its_place_is_seen()
    {
        Win(12);
        chest.SceneObject.Parent!.Deactivate();
        chest.SetData(1, new(1), Locked);
        chest.Show();
        chest.SceneObject.Parent.Activate();
        Assert.Equal("12/15", chest.txtProgress.text);
    }

    [Fact]
    public void All_chests_that_wait_open_at_once_and_pay_once()
    {
        Win(21);
        Story.lastCurrentStage = 1;
        Story.CheckForRewardChestCanUnlock();
        var taken = Story.ListChapterRewardUnlockData[1];
        chest.SetData(1, taken, Unlocked);
        chest.Show();
        var (before, told) = (Purse.diamond, 0);
        using var hearing = chest.OnOpenChestAsObservable().Subscribe(_ => told++);
        for (var i = 0; i < 3; i++) screens.Tap(chest.btnMain);
        screens.Run(4);
        Assert.Equal((before + 15 + 20, 2, 0), (Purse.diamond, taken.CountClaimed, told));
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
        chest.SetData(1, waits, Unlocked);
        chest.Show();
        screens.Tap(chest.btnMain);
        screens.Run(0.2f);
        Assert.Equal((Texts.Get("UI/FullEggSlot"), 1), (Open!.SceneObject.Need<PopupNewDialogController>()._textMessage.text, waits.CountUnlocked));
    }
}
