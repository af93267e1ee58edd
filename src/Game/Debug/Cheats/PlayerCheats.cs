using Halvane.Game.Debug.Tools;
using static Halvane.Game.EquipmentItemData;
using static Halvane.Game.ItemInfo;

namespace Halvane.Game.Debug.Cheats;

/// <summary>Single things for the player, at once or by mail.</summary>
static class PlayerCheats
{
    const string Source = "a developer";

    static DataManager Player => DataManager.Instance;

    [ConsoleCommand("item", "Gives so many of an item, such as item diamond 500")]
    static void CheatAddItem(ItemID item, int amount) => Rewards.Give([new(item, amount)], Source);

    [ConsoleCommand("pet", "Gives a pet with so many stars and that level")]
    static string CheatAddPet(IPetInfo.PetType pet, int evolution, int level)
    {
        if (UtilitiesForWebserviceOffline.CreateNewPetDetail(pet, evolution) is not { } made) return "There is no such pet";
        Player.petData.AddNewPet(new PetDetail(made, isNewPet: true), needLogEvent: true).level = Math.Max(1, level);
        return "";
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

    [ConsoleCommand("gearup", "All equipment rises by a level")]
    static void LevelUpAllEquipments() => Player.inventoryData.equipments.ForEach(static piece => WebserviceHelper.LevelUpEquipment(piece));

    [ConsoleCommand("easygear", "Nine tries in ten make equipment stronger, whatever its level; false ends it")]
    static void CheatRateUpgrade(bool isEasy) => EquipmentItemData.IsUpgradeEasy = isEasy;

    [ConsoleCommand("ship", "Calls a ship")]
    static void CheatSummonMount(IMountInfo.MountType ship) => Player.mountData.AddNewMount(ship)?.ForcedSummon(sendNotification: true);

    [ConsoleCommand("plevel", "The player's level")]
    static void CheatLevel(int level)
    {
        (Player.playerData.level, Player.playerData.exp) = (Math.Max(1, level), 0);
        MessageBroker.Default.Publish(new MsgOnPlayerLevelUpdate());
    }

    [ConsoleCommand("unpaid", "The player has never paid")]
    static void ResetPayingUser()
    {
        Player.isPayingUser = false;
        DataManager.ExecuteSave();
    }

    [ConsoleCommand("mail", "Sends so many of an item")]
    static void SendItemIntoMail(ItemID item, int amount) => Send("Test", [new(item, amount)]);

    [ConsoleCommand("mails", "Sends one letter of each kind")]
    static void SendPresetOfItemIntoMail()
    {
        foreach (var (item, amount) in (ReadOnlySpan<(ItemID, int)>)[
            (ItemID.gold, 5000), (ItemID.diamond, 200), (ItemID.petEggFire, 1), (ItemID.ConsumableShield, 5), (ItemID.Shard_Mossling_01, 5), (ItemID.SoulStone_Pellit_05, 5),
            (ItemID.petEgg1, 1), (ItemID.petEgg2, 1), (ItemID.equipmentEgg1, 1), (ItemID.equipmentEgg2, 1), (ItemID.shipShardChest1, 1)]) Send("Test", [new(item, amount)]);
        Send("Test Multiple Rewards", [new(ItemID.gold, 1000), new(ItemID.diamond, 100)]);
    }

    [ConsoleCommand("threadmails", "Sends one of everything that the thread of fate counts")]
    static void ThreadOfFate_CheatMailRewards()
    {
        foreach (var item in (ReadOnlySpan<ItemID>)[ItemID.ThreadOfFate_Token, ItemID.ThreadOfFate_Exp, ItemID.ThreadOfFate_LegendPiece, ItemID.ThreadOfFate_MythicPiece]) Player.mailBoxData.CheatAddCompensationMail(item);
        DataManager.ExecuteSave();
    }

    [ConsoleCommand("packmails", "Sends all packs of the store, as if they had to be made good")]
    static void SendAllIAPMail()
    {
        foreach (var pack in Enum.GetValues<ItemID>().Where(static item => (int)item is >= 20012 and <= 20115)) Player.mailBoxData.CheatAddCompensationMail(pack);
    }

    static void Send(string name, List<WSRewardData> rewards) => Player.mailBoxData.CreateAndAddNewMail(name, MailDetail.MailType.ServerCompensation, rewards);
}
