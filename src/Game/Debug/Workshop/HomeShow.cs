using static Halvane.Game.NotificationFeatureUnlockChecker;

namespace Halvane.Game.Debug.Workshop;

/// <summary>The home screen of somebody who has just begun, and of one who has come far.</summary>
public sealed class HomeShow : Component
{
    public static readonly Template
        Newcomer = new("Workshop/HomeNew", () => new SceneObject { new HomeShow { level = 1, map = 1, ship = IMountInfo.MountType.Pellit_00, shipLevel = 1 } }),
        Veteran = new("Workshop/Home", () => new SceneObject { new HomeShow { level = 31, map = 33, ship = IMountInfo.MountType.Pellit_01, shipLevel = 24 } }),
        Hangar = new("Workshop/Hangar", () => new SceneObject { new HomeShow { level = 31, map = 33, ship = IMountInfo.MountType.Pellit_15, shipLevel = 24, more = FillHangar } });

    public required int level, map, shipLevel;
    public required IMountInfo.MountType ship;
    public Action<DataManager>? more;

    protected override void OnStart() => StartRoutine(async () =>
    {
        DataManager.ResetToDefault();
        await Until(static () => DataManager.CanHandleData);
        var data = DataManager.Instance;
        (data.playerData.level, data.playerData.name, data.storyModeData.currentMap) = (level, "Marigold", map);
        data.mountData.SetCurrentMountDetail(new(ship) { level = shipLevel });
        for (var won = 0; won < map; won++) data.storyModeData.ListMapData?[won].SetStar([true, won % 3 > 0, won % 2 > 0]);
        (data.playerData.gold, data.playerData.diamond, data.playerData.exp) = (12_480, 860, 1440 % GameInformation.instance.GetExpForLevel(level));
        if (map > 5)
        {
            data.petData.AddNewPet(IPetInfo.PetType.Pet_05, 1, needLogEvent: false);
            data.mailBoxData.CreateAndAddNewMail("Halvane", MailDetail.MailType.Event, new WSRewardData(ItemInfo.ItemID.diamond, 20));
            foreach (var egg in (ItemInfo.ItemID[])[ItemInfo.ItemID.silverEgg, ItemInfo.ItemID.goldEgg, ItemInfo.ItemID.MagicalEgg, ItemInfo.ItemID.SuperMagicalEgg])
                data.inventoryData.eggStoreData.AddEgg(egg, ship);
            data.inventoryData.eggStoreData.HatchEgg(0);
            data.inventoryData.eggStoreData.HatchEgg(1);
            data.inventoryData.eggStoreData.slots[1].timeLeft = -1;
        }
        IsShopUnlocked = IsBattlePassUnlocked = IsPatrolUnlocked = IsTreasureHuntUnlocked = map > 5;
        more?.Invoke(data);
        data.stepByStepTutorialStageV2 = StepByStepTutorialStageV2.None;
        // Otherwise the game's start brings it.
        if (World.Current.Find<NoticeBadgeManager>() is null) NoticeBadgeManager.Template.Spawn().OutlivesScenes = true;
        Scenes.Current.Load(MainMenuScreenController.Scene);
    });

    /// <summary>Ships in all states, clothes for some of the pilots, and a letter with more of them.</summary>
    static void FillHangar(DataManager data)
    {
        foreach (var ship in data.mountData.listMountDetail)
        {
            ship.hasSummoned |= (int)ship.mountType % 3 == 0;
            ship.soulStone = (int)ship.mountType * 17 % 90;
        }
        var bat = data.mountData.GetMountDetail(IMountInfo.MountType.Pellit_15)!;
        (bat.hasSummoned, bat.level) = (true, 24);
        for (var copy = 0; copy < 2; copy++) bat.RecordObtainedRadevavoDkin(EMountRadevavoDkinId.RadevavoDkinNaughtyAngel_15);
        data.mountData.SetCurrentMountDetail(bat);
        data.storyModeData.currentMap = 20;
        data.petData.SetPetOnLeftSlot(data.petData.listPetDetail[0]);
        data.mailBoxData.CreateAndAddNewMail(
            "1", "Baron Snipsnap", $"I sew now.{MountRadevavoDkinUtils.Separator}{{\"MountType\":15,\"SkinId\":1401}}",
            MailDetail.MailType.ServerCompensation, [new(ItemInfo.ItemID.RadevavoDkin_Compensation, 1)]);
    }
}
