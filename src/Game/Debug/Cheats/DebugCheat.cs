using Halvane.Game.Debug.Tools;
using static Halvane.Game.ItemInfo;

namespace Halvane.Game.Debug.Cheats;

/// <summary>What developers type to have what they want to try out. It is all the player's at once, as if he had earned it.</summary>
public static partial class DebugCheat
{
    const int Plenty = 100_000;

    /// <summary>The place at which the lucky wheel stops from now on; null leaves it to chance.</summary>
    public static int? LuckyWheelIndex { get => LuckyWheelData.ForcedPlace; set => LuckyWheelData.ForcedPlace = value; }

    static DataManager Player => DataManager.Instance;

    [ConsoleCommand("all", "Have all resources")]
    static void GetAllResources()
    {
        Player.playerData.AddExp(10_000);
        AddItems();
        AddAllPet(1);
        AddAllShip(1);
    }

    [ConsoleCommand("allitem", "Have all item")]
    static void AddItems()
    {
        foreach (var item in Enum.GetValues<ItemID>())
            if (item is not (ItemID.SPEED_UP_PATROL_LIMIT or ItemID.DailyDiamond)) Player.inventoryData.AddStackableItem(item, Plenty);
    }

    /// <summary>One more of each, also of those that he has.</summary>
    [ConsoleCommand("allpet", "Have all pet")]
    public static void AddAllPet(int evolution)
    {
        foreach (var info in GameInformation.instance.PetMasterConfig.ListPetData.ToArray())
            if (UtilitiesForWebserviceOffline.CreateNewPetDetail(info.petType, Math.Max(1, evolution)) is { } pet) Player.petData.AddNewPet(new PetDetail(pet, isNewPet: true), needLogEvent: true);
        DataManager.ExecuteSave();
    }

    /// <summary>Calls all whose soul stones he has, for their price.</summary>
    [ConsoleCommand("allship", "Have all ship")]
    public static void AddAllShip(int evolution)
    {
        var ships = Player.mountData;
        foreach (var info in GameInformation.instance.MountMasterConfig.listShip) ships.AddNewMount(info.mountType, evolution);
        foreach (var ship in ships.listMountDetail.ToArray()) ship.Summon().Make();
        DataManager.ExecuteSave();
    }

    [ConsoleCommand("token02", "Set token 02")]
    static void SetToken02(int amount)
    {
        DataHelper.UpdateBalance(Player.playerData, PriceInfo.Currency.token_2, amount);
        DataManager.ExecuteSave();
    }

    /// <param name="slot">Below 0 for none.</param>
    [ConsoleCommand("wheel", "LuckyWheelIndex cheated")]
    static void CheatLuckyWheel(int slot) => LuckyWheelIndex = slot < 0 ? null : slot;

    [ConsoleCommand("set_rate", "SetRate")]
    static void SetRate(bool hasRated) => Player.RemindRatingData.HasFirstTimeRating = hasRated;

    [ConsoleCommand("reset_rate", "Lets the game ask for a rating again")]
    static void ResetRateApp() => Player.RemindRatingData.HasRated = false;
}
