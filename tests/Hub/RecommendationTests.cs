using Halvane.Engine.Screens;
using Halvane.Game.Battle;
using static Halvane.Game.ButtonRecommendationView.ERecommendationType;

namespace Halvane.Tests;

public sealed class RecommendationTests : PlayerScreens
{
    readonly ButtonRecommendationView button;

    public RecommendationTests() => button = screens.Show(ButtonRecommendationView.View());

    static DataManager Player => DataManager.Instance;

    static MountDetail Stranger => Player.mountData.listMountDetail.Find(static ship => ship is { hasSummoned: false, NumSoulStonesNeedToSummon: > 0, IsHiddenByApeparSegments: false } && !ship.myInfo.MustUnlockByAds)!;

    [Theory]
    [InlineData(3, true, true, None)]
    [InlineData(4, true, true, RadevavoDummon)]
    [InlineData(4, false, true, None)]
    [InlineData(5, false, true, EquipmentInBag)]
    [InlineData(5, false, false, None)]
    public void What_helps_most_is_shown_as_far_as_the_story_has_come(int map, bool canCallShip, bool hasNewGear, ButtonRecommendationView.ERecommendationType shown)
    {
        Player.storyModeData.currentMap = map;
        foreach (var pet in Player.petData.listPetDetail) pet.isNew = false;
        if (canCallShip) (Stranger.soulStone, Purse.gold) = (9999, 999_999);
        else Purse.gold = 0;
        if (hasNewGear) Player.inventoryData.AddEquipment(UtilitiesForWebserviceOffline.CreateNewEquipmentDetail(ItemInfo.ItemID.Equipment_Weapon_00, Rarity.Common)!);
        button.ReloadFromMapDetail(GameSetting.GamePlayMode.StoryMode, 0, new());
        Assert.Equal(shown, button.Shown);
    }

    [Fact]
    public void A_star_that_asks_for_an_element_brings_its_pets_forward()
    {
        Player.storyModeData.currentMap = 5;
        var (ship, pets) = (Player.mountData.currentMountDetail.element, Player.petData);
        var pet = pets.AddNewPet(IPetInfo.PetType.Pet_00, 1, needLogEvent: false);
        var type = Enum.Parse<EGameplayObjectiveType>($"TeamWith{char.ToUpperInvariant($"{pet.myInfo.element}"[0])}{$"{pet.myInfo.element}"[1..]}Element");
        var stage = new MapInfo { ListObjectives = [new() { Type = type, Comparison = EGameplayObjectiveComparison.GreaterOrEqual, TargetValue = ship == pet.myInfo.element ? 2 : 1 }] };
        button.ReloadFromMapDetail(GameSetting.GamePlayMode.StoryMode, 0, stage);
        Assert.Equal($"ui/icons/{pet.myInfo.element}", button.button.icon.sprite);
        var better = pets.AddNewPet(IPetInfo.PetType.Pet_00, 3, needLogEvent: false);
        Assert.Same(better, pets.BestAtHome(one => one.petType == pet.petType));
        pets.SetPetOnLeftSlot(pet);
        button.ReloadFromMapDetail(GameSetting.GamePlayMode.StoryMode, 0, stage);
        Assert.NotEqual(PetAtHome, button.Shown);
    }

    [Fact]
    public void Who_sits_at_home_comes_before_whom_one_could_call()
    {
        Player.storyModeData.currentMap = 5;
        Player.petData.petShards.Add(new(IPetInfo.PetType.Pet_14, 100));
        var pet = Player.petData.AddNewPet(IPetInfo.PetType.Pet_00, 1, needLogEvent: false);
        button.ReloadFromMapDetail(GameSetting.GamePlayMode.StoryMode, 0, new());
        Assert.Equal(PetAtHome, button.Shown);
        Player.petData.SetPetOnLeftSlot(pet);
        Purse.gold = 0;
        button.ReloadFromMapDetail(GameSetting.GamePlayMode.StoryMode, 0, new());
        Assert.Equal(PetSummon, button.Shown);
    }

    [Fact]
    public void A_ship_that_was_looked_at_is_not_recommended_again()
    {
        Player.storyModeData.currentMap = 4;
        (Stranger.soulStone, Purse.gold) = (9999, 999_999);
        Player.mountData.SetLastSeenSoulStoneAmount(Stranger.mountType, 9999, 999_999);
        button.ReloadFromMapDetail(GameSetting.GamePlayMode.StoryMode, 0, new());
        Assert.Equal(None, button.Shown);
    }
}
