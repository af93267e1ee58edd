namespace Halvane.Game;

// How much equipment the player has room for.
public sealed partial class InventoryData
{
    static List<BasicSlotInfo> Steps => GameInformation.instance.extendSlotEquipmentInfo;

    static int VipBonus => DataManager.Instance.playerData.vipData.GetCurrentLevelInfo()?.inventoryLimitBonus ?? 0;

    /// <summary>The room without what VIP players get.</summary>
    public int CurrentEquipmentSlotFromBuy =>
        _currentEquipmentSlotFromBuy == 0 ? _currentEquipmentSlotFromBuy = basicSlotEquipmentInfo?.currentSlot ?? 0 : _currentEquipmentSlotFromBuy;

    public int totalEquipmentSlot => CurrentEquipmentSlotFromBuy + VipBonus;

    /// <summary>The most room that can be had.</summary>
    public int MaxEquipmentSlot => (Steps.Count > 0 ? Steps[^1].currentSlot : CurrentEquipmentSlotFromBuy) + VipBonus;

    /// <summary>Whether no more room can be bought.</summary>
    public bool equipmentSlotHasExtendedMax => basicSlotEquipmentInfo?.priceInfoNeedToExtend is null or { price: < 0 };

    public int totalEquipment => equipments.Count;

    public int totalEquipmentsNotUsed => equipments.Count;

    public int totalEquipmentSlotsEmpty => totalEquipmentSlot - totalEquipment;

    public void InitSlotInfo()
    {
        EquipmentSlotVersion = GameInformation.instance.EquipmentSlotInfoVersion;
        basicSlotEquipmentInfo = BasicSlotInfo.AtStep(Steps, countTimeExtendSlotEquipment);
    }

    /// <summary>Buys room.</summary>
    /// <param name="nextPackSlot">The step that is reached; null when the room grows without one.</param>
    /// <param name="slotIncrease">How much room it is.</param>
    public Deal ExtendEquipmentSlot(BasicSlotInfo? nextPackSlot, int slotIncrease, int price) => (basicSlotEquipmentInfo ?? new()).Extend(price, () =>
    {
        // Read first: it may still have to be taken from the step that is left.
        _currentEquipmentSlotFromBuy = CurrentEquipmentSlotFromBuy + slotIncrease;
        if (nextPackSlot is not null) (countTimeExtendSlotEquipment, basicSlotEquipmentInfo) = BasicSlotInfo.Reached(Steps, CurrentEquipmentSlotFromBuy);
        DataManager.Instance.achievementData.AddValueToAchievement(AchievementValueType.ExtendEquipmentInventory, 1);
    });
}
