namespace Halvane.Game;

/// <summary>A battle may bring pets and equipment. Who has no room for them is asked to make some first.</summary>
static class RoomForPrizes
{
    static DataManager Player => DataManager.Instance;

    /// <param name="pets">What the question is called among those that the back key closes, and what leads to more room.</param>
    /// <param name="hasCross">Whether it can be waved away by a button, too.</param>
    /// <returns>Whether there is room for both.</returns>
    public static bool Check((string Id, Action Make) pets, (string Id, Action Make) equipment, bool hasCross = false)
    {
        if (Player.petData.totalPetSlotsEmpty < 1) Ask(pets.Id, Constant.kFullPetSlots, pets.Make, hasCross);
        else if (Player.inventoryData.totalEquipmentSlotsEmpty < 1) Ask(equipment.Id, Constant.kFullEquipmentSlots, equipment.Make, hasCross);
        else return true;
        return false;
    }

    static void Ask(string id, string message, Action make, bool hasCross) => PopupManager.Instance.CreateNewPopupDialogAsync(PopupDialogInfoBuilder
        .Warning(id, message)
        .WithButtonLeft(Constant.kOk, EButtonAssetType.Blue, make)
        .WithButtonClose(hasCross)
        .Build());
}
