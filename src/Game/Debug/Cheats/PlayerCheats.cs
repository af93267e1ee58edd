using Halvane.Game.Debug.Tools;
using static Halvane.Game.EquipmentItemData;
using static Halvane.Game.ItemInfo;

namespace Halvane.Game.Debug.Cheats;

/// <summary>Single things for the player, at once.</summary>
static class PlayerCheats
{
    const string Source = "a developer";

    static DataManager Player => DataManager.Instance;

    [ConsoleCommand("item", "Gives so many of an item, such as item diamond 500")]
    static void CheatAddItem(ItemID item, int amount) => Rewards.Give([new(item, amount)], Source);

    [ConsoleCommand("pet", "Gives a pet with so many stars and that level")]
    static string CheatAddPet(IPetInfo.PetType pet, int evolution, int level)
    {
        if (UtilitiesForWebserviceOffline.CreateNewPetDetail(pet, Math.Clamp(evolution, 1, PetData.levelEvolutionMax)) is not { } made) return "There is no such pet";
        Player.petData.AddNewPet(new PetDetail(made, isNewPet: true), needLogEvent: true).level = Math.Clamp(level, 1, PetData.levelMax);
        return "";
    }

    [ConsoleCommand("pets", "Gives one of each pet with so many stars and that level")]
    static void CheatAddAllAvailablePet(int evolution, int level)
    {
        foreach (var info in GameInformation.instance.PetMasterConfig.ListPetData) CheatAddPet(info.petType, evolution, level);
        DataManager.ExecuteSave();
    }

    [ConsoleCommand("copypet", "Another one like the pet in large")]
    static void CloneDrone() => WithPet(static pet => Player.petData.AddNewPet(new PetDetail(new WSPetDetail
    {
        petType = pet.petType, level = pet.level, levelEvolution = pet.levelEvolution, exp = pet.exp, isLocked = pet.isLocked,
        passiveSkills = pet.passiveSkills.ConvertAll(static skill => new WSPassiveSkillDetail { type = skill.myType, level = skill.level }),
    }, isNewPet: true), needLogEvent: false));

    [ConsoleCommand("petlevel", "The pet in large is at the end of its stars")]
    static void MaxLevelDrone() => WithPet(static pet => pet.level = pet.levelCap);

    [ConsoleCommand("petstars", "The pet in large has all stars")]
    static void MaxEvolveDrone() => WithPet(static pet => pet.levelEvolution = PetData.levelEvolutionMax);

    static void WithPet(Action<PetDetail> change)
    {
        if (InventoryPetManager.Instance.OrNull()?.InventoryPetDetailController is not { Shown: { } pet } screen) return;
        change(pet);
        screen.Init(pet);
    }

    [ConsoleCommand("gear", "Gives a piece of equipment, such as gear Equipment_Weapon_03 Rare")]
    static string CheatEquipment(ItemID piece, Rarity rarity)
    {
        if (UtilitiesForWebserviceOffline.CreateNewEquipmentDetail(piece, rarity) is not { } made) return "That is no equipment";
        Player.inventoryData.AddEquipment(made);
        return "";
    }

    [ConsoleCommand("gearup", "All equipment rises to level 12, and is legendary by then")]
    static void LevelUpAllEquipments()
    {
        foreach (var piece in Player.inventoryData.equipments)
            while (piece.level < 12) WebserviceHelper.LevelUpEquipment(piece);
    }

    [ConsoleCommand("easygear", "Nine tries in ten make equipment stronger, whatever its level; false ends it")]
    static void CheatRateUpgrade(bool isEasy) => EquipmentItemData.IsUpgradeEasy = isEasy;

    [ConsoleCommand("ship", "Calls a ship")]
    static string CheatSummonMount(IMountInfo.MountType ship)
    {
        if (GameInformation.instance.MountMasterConfig.GetMountInfo(ship) is null) return "There is no such ship";
        if ((Player.mountData.GetMountDetail(ship) ?? Player.mountData.AddNewMount(ship)) is not { hasSummoned: false } called) return "The player has it";
        called.ForcedSummon(sendNotification: true);
        DataManager.ExecuteSave();
        return "";
    }

    [ConsoleCommand("ships", "Calls all ships, each with the stars that it comes with")]
    static void CheatSummonAllMounts()
    {
        foreach (var ship in GameInformation.instance.MountMasterConfig.ListEnabledMountTypes.ToArray()) CheatSummonMount(ship);
    }

    [ConsoleCommand("look", "Gives a pilot's look, such as look RadevavoDkinNaughtyAngel_15")]
    static string CheatObtainSkin(EMountRadevavoDkinId look)
    {
        if (Player.mountData.listMountDetail.Find(ship => ship.myInfo.GetSkinInfo(look) is not null) is not { } ship) return "No ship's pilot has it";
        ship.RecordObtainedRadevavoDkin(look);
        DataManager.ExecuteSave();
        return "";
    }

    [ConsoleCommand("looks", "Gives all looks of all pilots")]
    static void CheatObtainAllSkins()
    {
        foreach (var ship in Player.mountData.listMountDetail)
            foreach (var look in ship.myInfo.Skins) ship.RecordObtainedRadevavoDkin(look.SkinId);
        DataManager.ExecuteSave();
    }

    [ConsoleCommand("hatch", "Eight silver eggs hatch in ten seconds")]
    static void CheatFinishDroneBox()
    {
        foreach (var slot in Player.inventoryData.eggStoreData.slots) (slot.status, slot.egg, slot.timeLeft) = (EggStatus.Hatching, ItemID.silverEgg, 10);
        MessageBroker.Default.Publish(new MsgEggHatchDataChanged());
    }

    [ConsoleCommand("plevel", "The player's level")]
    static void CheatLevel(int level)
    {
        (Player.playerData.level, Player.playerData.exp) = (Math.Max(1, level), 0);
        DataManager.ExecuteSave();
        if (MainMenuScreenController.instance.OrNull() is { } menu)
        {
            menu.homePanel.SetLevel(Player.playerData.level, exp: 0, animated: false, isCheckLevelUp: false);
            menu.ShowLevelUp(Player.playerData.level);
            if (menu.IsAtHomeScreenWithoutTutorial) MessageBroker.Default.Publish(new MsgStartShowUI());
        }
        if (Player.TreasureHuntV2Data.NumberOfRefreshes == 0) Player.TreasureHuntV2Data.RefreshNewTreasureLandsIfNeeded();
        MessageBroker.Default.Publish(new MsgOnPlayerLevelUpdate());
    }

    [ConsoleCommand("almost", "One point of experience is missing to the next level")]
    static void Cheat99PercentExp() => Player.playerData.AddExp(GameInformation.instance.GetExpForLevel(Player.playerData.level) - Player.playerData.exp - 1);

    [ConsoleCommand("giftbox", "What the league's box brings; each piece of equipment comes twice")]
    static void AddBuggyItem()
    {
        var rewards = GameInformation.instance.endlessModeInfo.dailyBattleGiftBoxInfo.GenerateRewards();
        foreach (var piece in rewards.Select(static reward => reward.equipment).OfType<EquipmentItemData>())
        {
            Player.inventoryData.AddEquipment(piece);
            CheatEquipment(piece.infoId, piece.rarity);
        }
        PopupManager.Instance.CreatePopupClaimAllRewards(rewards, isPlayRewardCellClaimSFX: true);
    }

    [ConsoleCommand("vip", "What the player's VIP level is worth in battles")]
    static string GetVipInfo() => Player.playerData.vipData is var vip && vip.GetCurrentLevelInfo() is { } level
        ? $"VIP {vip.CurrentVipLevel} of {GameInformation.instance.vipInfo.levels.Count - 1}\naddHp: {level.addBattleHP}\nincreaseShipAndDroneDmg: {level.increaseShipAndDroneDmg}" : "None";

    [ConsoleCommand("newbanner", "The next banner with a ship for this player may have any ship, also the last one's")]
    static void CheatClearLastPersonalizedMount() => Player.mountData.LastPersonalizedMount = IMountInfo.MountType.None;

    [ConsoleCommand("unpaid", "The player has never paid")]
    static void ResetPayingUser()
    {
        Player.isPayingUser = false;
        DataManager.ExecuteSave();
    }
}
