namespace Halvane.Game;

// How many pets the player has room for.
public sealed partial class PetData
{
    static List<BasicSlotInfo> Steps => GameInformation.instance.extendSlotPetInfo;

    static int VipBonus => DataManager.Instance.playerData.vipData.GetCurrentLevelInfo()?.inventoryLimitBonus ?? 0;

    /// <summary>The room without what VIP players get.</summary>
    public int CurrentPetSlotFromBuy => _currentPetSlotFromBuy == 0 ? _currentPetSlotFromBuy = basicSlotPetInfo?.currentSlot ?? 0 : _currentPetSlotFromBuy;

    public int limitPetSlot => CurrentPetSlotFromBuy + VipBonus;

    /// <summary>The most room that can be had.</summary>
    public int MaxPetSlot => (Steps.Count > 0 ? Steps[^1].currentSlot : CurrentPetSlotFromBuy) + VipBonus;

    /// <summary>Whether no more room can be bought.</summary>
    public bool petSlotHasExtendedMax => basicSlotPetInfo?.priceInfoNeedToExtend is null or { price: < 0 };

    public int totalPetNotUsed => listPetDetail.Count;

    public int totalPetSlotsEmpty => limitPetSlot - listPetDetail.Count;

    public void InitSlotInfo()
    {
        PetSlotVersion = GameInformation.instance.PetSlotInfoVersion;
        basicSlotPetInfo = BasicSlotInfo.AtStep(Steps, countTimeExtendSlotPet);
    }

    /// <summary>Buys room.</summary>
    /// <param name="nextPackSlot">The step that is reached; null when the room grows without one.</param>
    /// <param name="slotIncrease">How much room it is.</param>
    public Deal ExtendPetSlot(BasicSlotInfo? nextPackSlot, int slotIncrease, int price) => (basicSlotPetInfo ?? new()).Extend(price, () =>
    {
        // Read first: it may still have to be taken from the step that is left.
        _currentPetSlotFromBuy = CurrentPetSlotFromBuy + slotIncrease;
        if (nextPackSlot is not null) (countTimeExtendSlotPet, basicSlotPetInfo) = BasicSlotInfo.Reached(Steps, CurrentPetSlotFromBuy);
        DataManager.Instance.achievementData.AddValueToAchievement(AchievementValueType.ExpandPetInventory, 1);
    });
}
