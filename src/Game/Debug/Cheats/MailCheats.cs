using Halvane.Game.Debug.Tools;
using static Halvane.Game.ItemInfo;
using static Halvane.Game.MailDetail;

namespace Halvane.Game.Debug.Cheats;

/// <summary>Letters with everything that can be in one.</summary>
static class MailCheats
{
    static MailBoxData Box => DataManager.Instance.mailBoxData;

    [ConsoleCommand("mail", "Sends so many of an item")]
    static void SendItemIntoMail(ItemID item, int amount) => Box.CreateAndAddNewMail(Constant.ProductName, MailType.SpecialPack, new WSRewardData(item, amount));

    [ConsoleCommand("petmail", "Sends a pet with so many stars")]
    static string SendPetIntoMail(IPetInfo.PetType pet, int evolution) => Send("Test PET mail", MailType.Person, UtilitiesForWebserviceOffline.CreateRewardPet(pet, evolution));

    [ConsoleCommand("gearmail", "Sends a piece of equipment, such as gearmail Equipment_Weapon_03 Rare")]
    static string SendEquipmentIntoMail(ItemID piece, Rarity rarity) => Send("Test MAIL Equipment", MailType.SpecialPack, UtilitiesForWebserviceOffline.CreateRewardEquipment(piece, rarity));

    [ConsoleCommand("mails", "Sends one letter of each kind")]
    static void SendPresetOfItemIntoMail()
    {
        foreach (var (item, amount) in (ReadOnlySpan<(ItemID, int)>)[
            (ItemID.gold, 5000), (ItemID.diamond, 200), (ItemID.petEggFire, 1),
            (ItemID.ConsumableShield, 5), (ItemID.Shard_Mossling_01, 5), (ItemID.SoulStone_Pellit_05, 5),
        ])
            SendItemIntoMail(item, amount);
        SendPetIntoMail(IPetInfo.PetType.Pet_03, 5);
        SendEquipmentIntoMail(ItemID.Equipment_Clothes_00, Rarity.Common);
        Box.CreateAndAddNewMail("JSJSJ", "Test Multiple Rewards", "This is a test mail", MailType.ServerCompensation,
        [
            new(ItemID.gold, 1000), new(ItemID.diamond, 100),
            UtilitiesForWebserviceOffline.CreateRewardEquipment(ItemID.Equipment_Weapon_03, Rarity.Rare)!, UtilitiesForWebserviceOffline.CreateRewardPet(IPetInfo.PetType.Pet_03, 5)!,
        ]);
        foreach (var chest in (ReadOnlySpan<ItemID>)[ItemID.petEgg1, ItemID.petEgg2, ItemID.equipmentEgg1, ItemID.equipmentEgg2, ItemID.shipShardChest1]) SendItemIntoMail(chest, 1);
    }

    [ConsoleCommand("threadmails", "Sends one of everything that the thread of fate counts")]
    static void ThreadOfFate_CheatMailRewards()
    {
        foreach (var item in (ReadOnlySpan<ItemID>)[
            ItemID.ThreadOfFate_Token, ItemID.ThreadOfFate_Exp, ItemID.ThreadOfFate_LegendPiece, ItemID.ThreadOfFate_MythicPiece,
        ])
            Box.CheatAddCompensationMail(item);
        DataManager.ExecuteSave();
    }

    [ConsoleCommand("twomail", "Sends gold and diamonds in one letter")]
    static void AddMultipleRewardsMail() => Box.CreateAndAddNewMail(Constant.ProductName, MailType.ServerCompensation, [new(ItemID.gold, 999), new(ItemID.diamond, 99)]);

    [ConsoleCommand("packmails", "Sends all packs of the store, each so many times, as the server would")]
    static void SendAllIAPMail(int amount)
    {
        foreach (var pack in Enum.GetValues<ItemID>().Distinct().Where(static item => (int)item is >= 20012 and <= 20115)) SendSingleIAPMail(pack, amount);
    }

    [ConsoleCommand("packmail", "Sends one of them, such as packmail IAP_PACKAGE_DIAMOND_PACK_1 1")]
    static void SendSingleIAPMail(ItemID pack, int amount) => MailBoxData.HandleServerMailWithReward(Pack(pack, amount, MailType.RewardWithCustomMessage));

    [ConsoleCommand("oldpackmail", "Sends it as older servers did")]
    static void SendSingleIAPMailLegacy(ItemID pack, int amount) => MailBoxData.HandleServerMailWithReward(Pack(pack, amount, MailType.Person));

    static WSMail Pack(ItemID pack, int amount, MailType kind) => new()
    {
        id = $"Test_ENUM_{(int)pack}", name = $"Test_ENUM_{(int)pack}", kind = kind, reward = new(pack, amount), timeLeft = 82669376, message = $"{pack}",
    };

    [ConsoleCommand("goodwill", "Makes a pack of the store good")]
    static string CheatCompensateIAPViaMail(ItemID pack)
    {
        if ((int)pack is < 20000 or > 20999) return "Cheat Error: invalid id for IAP item";
        Box.CheatAddCompensationMail(pack);
        return "";
    }

    [ConsoleCommand("chestmails", "The mailbox has nothing but eggs and chests")]
    static void GeneFakeMailBox()
    {
        const int Week = 7 * 24 * 60 * 60;
        DataManager.Instance.mailBoxData = new();
        foreach (var item in (ReadOnlySpan<ItemID>)[ItemID.silverEgg, ItemID.petEggFire, ItemID.petEgg1, ItemID.petEgg2, ItemID.equipmentEgg1, ItemID.equipmentEgg2, ItemID.shipShardChest1])
            Box.CreateAndAddNewMail(Constant.ProductName, MailType.DailyLogin, new WSRewardData(item, 1), Week);
    }

    /// <summary>What can't be made isn't sent.</summary>
    static string Send(string name, MailType kind, WSRewardData? reward)
    {
        if (reward is null) return "There is no such thing";
        Box.CreateAndAddNewMail(name, kind, reward);
        return "";
    }
}
