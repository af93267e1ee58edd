using static Halvane.Game.ItemInfo.ItemID;

namespace Halvane.Game;

/// <summary>
/// Pets or equipment may fill all their room. Nobody has to stay on the ground for that: what a battle brings then waits in a letter. The
/// player is told once, and can make room first: for diamonds at once, or where something can go. No battle brings pets, so of their room
/// he only hears while one waits in his mail.
/// </summary>
public static class RoomForPrizes
{
    sealed class Told
    {
        public readonly HashSet<SlotInventoryType> Types = [];
        public bool OfNest;
    }

    static DataManager Player => DataManager.Instance;

    static bool HasMailedPet => Player.mailBoxData.listMails?.Exists(static mail => mail.reward is { type: WSRewardData.RewardType.pet }) == true;

    /// <summary>Flies out, now or once the player has heard that something is full.</summary>
    /// <param name="pets">What the question is called among those that the back key closes, and what leads to where the player can part with some.</param>
    public static void Fly(Action begin, (string Id, Action Leave) pets, (string Id, Action Leave) equipment)
    {
        var told = World.Current.Lasting<Told>().Types;
        if (Player.petData.totalPetSlotsEmpty < 1 && HasMailedPet && told.Add(SlotInventoryType.Pet))
            Tell(pets, SlotInventoryType.Pet, Texts.Get("Room/Pets", Player.petData.totalPetNotUsed, Player.petData.limitPetSlot), "pet", Texts.Get("Room/WhoCanGo"));
        else if (Player.inventoryData.totalEquipmentSlotsEmpty < 1 && told.Add(SlotInventoryType.Equipment))
            Tell(equipment, SlotInventoryType.Equipment, Texts.Get("Room/Gear", Player.inventoryData.totalEquipment, Player.inventoryData.totalEquipmentSlot), "equipment", Texts.Get("Room/WhatCanGo"));
        else begin();

        void Tell((string Id, Action Leave) way, SlotInventoryType type, string message, string icon, string where) => PopupManager.Instance.CreateNewPopupDialogAsync(new PopupDialogInfoBuilder()
            .WithPressBackKeyId(way.Id)
            .WithTitle(Constant.kNotice, ETitlePanelAssetType.Blue)
            .WithMessage(message)
            .WithNavigator(icon, where, way.Leave)
            .WithButtonLeft(Texts.Get("UI/MoreRoom"), EButtonAssetType.Blue, () => PromptForBuySlotInventory.Open(type, () => Fly(begin, pets, equipment)))
            .WithButtonRight(Texts.Get("StageDetails/FlyOut"), EButtonAssetType.Yellow, () => Fly(begin, pets, equipment))
            .WithButtonClose(true)
            .Build());
    }

    /// <summary>The same where there are eggs, which are lost without room in the nest. It is told once each time that the nest is full.</summary>
    public static void FlyForEggs(Action fly)
    {
        var told = World.Current.Lasting<Told>();
        var isNews = Player.inventoryData.eggStoreData.IsSlotFull && !told.OfNest;
        told.OfNest = Player.inventoryData.eggStoreData.IsSlotFull;
        if (!isNews) fly();
        else PopupManager.Instance.CreateNewPopupDialogAsync(new PopupDialogInfoBuilder()
            .WithPressBackKeyId("PopupDialog_PlayLeagueWithFullNest")
            .WithTitle(Constant.kNotice, ETitlePanelAssetType.Blue)
            .WithMessage(Texts.Get("Room/Nest"))
            .WithButtonLeft(Texts.Get("Room/ToNest"), EButtonAssetType.Blue, static () => MainMenuScreenController.instance?.GoToScreen(ScreenID.EggHatch))
            .WithButtonRight(Texts.Get("StageDetails/FlyOut"), EButtonAssetType.Yellow, fly)
            .WithButtonClose(true)
            .Build());
    }

    /// <summary>What to know before so many supplies are opened; null as long as there is still room after them.</summary>
    public static string? Warning(ItemInfo.ItemID supply, int quantity)
    {
        var left = supply switch
        {
            petEgg1 or petEgg2 or petEgg3 => Player.petData.totalPetSlotsEmpty,
            equipmentEgg1 or equipmentEgg2 or equipmentEgg3 => Player.inventoryData.totalEquipmentSlotsEmpty,
            _ => int.MaxValue,
        };
        return left > quantity ? null : Texts.Get("Room/Left", Math.Max(0, left));
    }
}
