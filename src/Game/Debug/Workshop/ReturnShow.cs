using Halvane.Game.Battle;
using static Halvane.Game.ItemInfo.ItemID;

namespace Halvane.Game.Debug.Workshop;

/// <summary>A player comes back from a battle: a won one, with a new level and a shop that has opened, or a lost one.</summary>
public sealed class ReturnShow : Component
{
    public static readonly Template
        Template = Of("ThreeStars", stars: 3),
        TwoStars = Of("TwoStars", stars: 2),
        OneStar = Of("OneStar", stars: 1),
        Defeat = Of("DefeatLevel", stars: 0, Advice.Sort.Level),
        Pet = Of("DefeatPet", stars: 0, Advice.Sort.Pet),
        Gear = Of("DefeatGear", stars: 0, Advice.Sort.Gear),
        Element = Of("DefeatElement", stars: 0, Advice.Sort.Element),
        Ship = Of("DefeatShip", stars: 0, Advice.Sort.Ship),
        Star = Of("DefeatStar", stars: 0, Advice.Sort.Star),
        Trophies = Of("DefeatTrophies", stars: 0, Advice.Sort.Trophies),
        Skill = Of("DefeatSkill", stars: 0, Advice.Sort.Skill);

    public required int stars;
    public Advice.Sort? advice;

    static Template Of(string name, int stars, Advice.Sort? advice = null) => new("Workshop/" + name, () => new SceneObject { new ReturnShow { stars = stars, advice = advice } });

    protected override void OnStart() => StartRoutine(async () =>
    {
        DataManager.ResetToDefault();
        await Until(static () => DataManager.CanHandleData);
        var (data, isWin) = (DataManager.Instance, stars > 0);
        var map = isWin ? GameInformation.instance.StageUnlockShop : 7;
        data.stepByStepTutorialStageV2 = StepByStepTutorialStageV2.None;
        NotificationFeatureUnlockChecker.IsShopUnlocked = false;
        GameSetting.gamePlayMode = GameSetting.GamePlayMode.StoryMode;
        data.storyModeData.Select(isWin ? map - 1 : map);
        data.storyModeData.currentMap = map;
        (data.playerData.level, data.levelBeforeLeavingHome, data.tmpLevelUpRewards) = (4, 3, [new(gold, 500), new(diamond, 20)]);
        var counts = new CollectionInfo
        {
            score = 48250, bonusScore = 6100, highScore = isWin ? 41000 : 99000, basicGold = 359, Stars = new(isWin, stars > 1, stars > 2), Aims = data.storyModeData.mapInfoSelected!.ListObjectives,
            TotalNumberOfMonstersKilled = 112, lastLvOfPetOnLeft = 1, lastLvOfPetOnRight = 1, AdditionRewards = isWin ? [GamePlayAdditionalRewardData.EAdditionRewardType.Gachapon] : [],
            DictEventTokenCollected = stars > 2 ? new() { [ThreadOfFate_Token] = 3 } : [],
            Fall = isWin ? null : advice == Advice.Sort.Gear ? new(null, 0, 7, 11) : new(IEnemyController.TypeEnemy.Boss02, 0.18f, 7, 11) { BossName = Texts.Get("Foe/Boss02/Name") },
        };
        if (advice is { } kind) Need(kind, data, counts);
        else FlyAlong(data);
        data.dataSubmitScoreStoryMode = new(
            data.mountData.currentMountDetail, data.petData.currentPetOnLeftDetail, data.petData.currentPetOnRightDetail,
            new() { rewards = isWin ? [new(gold, 2400), new(diamond, 60), new(exp, 180), .. stars > 2 ? [new(GenericShipPart, 20)] : (WSRewardData[])[]] : null },
            counts, isWin, true, 0, 0, 0, false);
        Scenes.Current.Load(MainMenuScreenController.Scene);
    });

    /// <summary>Makes a player whom nothing would help more.</summary>
    public static void Need(Advice.Sort advice, DataManager data, CollectionInfo counts)
    {
        var (ship, purse) = (data.mountData.currentMountDetail, data.playerData);
        (purse.gold, data.stepByStepTutorialStageV2) = (0, StepByStepTutorialStageV2.None);
        if (advice == Advice.Sort.Pet) data.petData.AddNewPet(IPetInfo.PetType.Pet_02, levelEvolution: 2, needLogEvent: false);
        else FlyAlong(data);
        switch (advice)
        {
            case Advice.Sort.Gear: data.inventoryData.AddEquipment(UtilitiesForWebserviceOffline.CreateNewEquipmentDetail(Equipment_Weapon_00, Rarity.Common)!); break;
            case Advice.Sort.Element:
                // Who stands against whom, the map of a boss that beats the ship says.
                data.storyModeData.mapInfoSelected = GameInformation.instance.mapStoryModeInfo.listStageInfo!.SelectMany(static stage => stage.listMapInfo)
                    .First(map => new StageElementInfo(ship.element, map.BossElement, 0).GetElementStatus() == StageElementInfo.ElementStatus.Decrease);
                var needed = new StageElementInfo(ship.element, data.storyModeData.mapInfoSelected.BossElement, 0).GetRecommendElement();
                data.mountData.listMountDetail.First(other => other.element == needed).hasSummoned = true;
                break;
            case Advice.Sort.Ship:
                var stronger = data.mountData.listMountDetail.First(other => other != ship && other.element == ship.element);
                (stronger.hasSummoned, stronger.level) = (true, ship.level + 10);
                break;
            case Advice.Sort.Star: (ship.level, ship.soulStone, purse.gold) = (ship.LevelMax, 9999, 99_999); break;
            case Advice.Sort.Level: purse.gold = 9999; break;
            case Advice.Sort.Trophies:
                foreach (var one in data.achievementData.All.Take(12)) one.currentValue = int.MaxValue;
                break;
            case Advice.Sort.Skill: counts.secondsSkillWaited = 30; break;
        }
    }

    static void FlyAlong(DataManager data)
    {
        var pets = data.petData;
        pets.SetPetOnLeftSlot(pets.AddNewPet(IPetInfo.PetType.Pet_00, levelEvolution: 1, needLogEvent: false));
        pets.SetPetOnRightSlot(pets.AddNewPet(IPetInfo.PetType.Pet_01, levelEvolution: 1, needLogEvent: false));
        pets.currentPetOnLeftDetail!.AddExp(180);
        pets.currentPetOnRightDetail!.AddExp(180);
    }
}
