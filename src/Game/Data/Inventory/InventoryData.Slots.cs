namespace Halvane.Game;

// How much equipment the player has room for.
public sealed partial class InventoryData
{
    static List<BasicSlotInfo> Steps => GameInformation.instance.extendSlotEquipmentInfo;

    static int VipBonus => DataManager.Instance.playerData.vipData?.GetCurrentLevelInfo()?.inventoryLimitBonus ?? 0;

    /// <summary>The room without what VIP players get.</summary>
    public int CurrentEquipmentSlotFromBuy =>
        _currentEquipmentSlotFromBuy == 0 ? _currentEquipmentSlotFromBuy = basicSlotEquipmentInfo?.currentSlot ?? 0 : _currentEquipmentSlotFromBuy;

    public int totalEquipmentSlot => CurrentEquipmentSlotFromBuy + VipBonus;

    /// <summary>The most room that can be had.</summary>
    public int MaxEquipmentSlot => Steps[^1].currentSlot + VipBonus;

    /// <summary>Whether no more room can be bought.</summary>
    public bool equipmentSlotHasExtendedMax => basicSlotEquipmentInfo?.priceInfoNeedToExtend is null or { price: -1 };

    public int totalEquipment => equipments.Count;

    public int totalEquipmentsNotUsed => equipments.Count;

    public int totalEquipmentSlotsEmpty => totalEquipmentSlot - totalEquipment;

    public void InitSlotInfo() { }

    public bool CanBuyWithPrice(PriceInfo priceInfo) => false;

    /// <summary>Buys room through the server.</summary>
    public void ExtendEquipmentSlot(BasicSlotInfo? nextPackSlot, int slotIncrease, int price, Action<ExtendEquipmentSlotResult>? onResult) =>
        Unbuilt.Call("extends the equipment slots");
}

/// <summary>What came of buying room for equipment.</summary>
public sealed class ExtendEquipmentSlotResult
{
    public enum Status { Unknown = 0, Successful = 1, NotEnoughGold = 2, NotEnoughDiamond = 3, MaximumSlot = 4, ErrorFromServer = 5 }

    public Status status;
    public WSError? error;
}
