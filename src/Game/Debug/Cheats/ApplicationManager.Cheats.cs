using Halvane.Game.Debug.Tools;
using static Halvane.Game.ItemInfo;

namespace Halvane.Game;

// What developers do to a player's data to see what the game makes of it. It is saved with the next save.
public sealed partial class ApplicationManager
{
    static DataManager Player => DataManager.Instance;

    [ConsoleCommand("levelup", "One level more for the player")]
    public static void CheatLevelup()
    {
        Player.playerData.level++;
        MessageBroker.Default.Publish(new MsgOnPlayerLevelUpdate());
    }

    [ConsoleCommand("consumables", "Shields and double experience for pets")]
    public static void CheatAddConsumable()
    {
        const int Many = 666;
        Player.playerData.shieldItem += Many;
        Player.playerData.petDoubleExpItem += Many;
    }

    [ConsoleCommand("soulstones", "1000 soul stones for each ship")]
    public static void Cheat1000SoulstoneForEachPellit()
    {
        for (var stone = ItemID.SoulStone_Pellit_00; stone <= ItemID.SoulStone_Pellit_GreenTurtle; stone++)
            if (stone != ItemID.SoulStone_Pellit_07) Player.inventoryData.AddStackableItem(stone, 1000);
    }

    [ConsoleCommand("maxships", "All ships, with all stars and levels")]
    public static void CheatMaximumLevelForAllPellits()
    {
        foreach (var ship in Player.mountData.listMountDetail)
        {
            ship.levelEvolution = ship.LevelEvolutionMax;
            ship.level = ship.LevelMax;
            MountData.ReCheckAllSkills(ship);
            ship.ForcedSummon(sendNotification: true);
        }
    }

    [ConsoleCommand("petshards", "1000 shards for skills, and of the first pet")]
    public static void AddPetShard()
    {
        Player.inventoryData.AddStackableItem(ItemID.Shard_Mossling_PetFoodSkill, 1000);
        Player.inventoryData.AddStackableItem(ItemID.Shard_Mossling_00, 1000);
    }

    [ConsoleCommand("petfood", "1000 shards for experience")]
    public static void AddPetShardWhitemon() => Player.inventoryData.AddStackableItem(ItemID.Shard_Mossling_PetFoodExp, 1000);

    [ConsoleCommand("bestpets", "One pet more of each kind, with five stars")]
    public static void CheatGenerateAllPets()
    {
        foreach (var pet in GameInformation.instance.PetMasterConfig.ListPetData.Where(static pet => (int)pet.petType < 100))
            Player.petData.AddNewPet(new PetDetail(UtilitiesForWebserviceOffline.CreateNewPetDetail(pet.petType, levelEvolution: 5)!, isNewPet: true), needLogEvent: true);
    }

    /// <summary>Those that fly with him stay until others do.</summary>
    [ConsoleCommand("nopets", "Takes all pets away")]
    public static void CheatClearAllPets() => Player.petData.listPetDetail.Clear();

    [ConsoleCommand("noeggs", "Empties the nest")]
    public static void CheatClearAllEggSlots()
    {
        foreach (var slot in Player.inventoryData.eggStoreData.slots) slot.ResetData();
        MessageBroker.Default.Publish(new MsgEggHatchDataChanged());
    }

    [ConsoleCommand("eggs", "Fills the nest with others")]
    public static void CheatRefillAllEggSlots()
    {
        CheatClearAllEggSlots();
        for (var eggs = Player.inventoryData.eggStoreData; eggs.canAddEgg;)
            eggs.AddEgg(ItemID.silverEgg + World.Current.Random.Next(ItemID.SuperMagicalEgg - ItemID.silverEgg + 1), IMountInfo.MountType.None);
    }

    [ConsoleCommand("nomails", "Empties the mailbox")]
    public static void CheatDeleteAllMails() => Player.mailBoxData.listMails = [];

    /// <summary>As if nearly all of the story were won.</summary>
    [ConsoleCommand("clearstory", "Opens a hundred maps of the story")]
    public static void CheatClearStoryMode()
    {
        var story = Player.storyModeData;
        (story.currentMap, story.currentStageSelected, story.lastCurrentStage) = (100, 19, 20);
    }

    [ConsoleCommand("newgame", "Signs out and begins a new game")]
    public static void DeleteAllSavedData()
    {
        ClearLoginInfo();
        DataManager.ResetToDefault();
    }
}
