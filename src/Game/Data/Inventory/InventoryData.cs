namespace Halvane.Game;

/// <summary>What the player has: equipment and the room for it, eggs that hatch, and the way by which every counted item comes in.</summary>
public sealed partial class InventoryData : IFeatureAnalyticStorage
{
    public const string EquipmentFeatureAnalyticName = "equipment", TimeBoxFeatureAnalyticName = "timebox";

    // Whether values that older versions rolled wrongly have been put right.
    public bool didCheckFlatAttack, didCheckFlatAttackInfinity, didCheckZeroBaseValue, didGenerateUnlockedEquipments;

    /// <summary>The next thing's id.</summary>
    public int currentEquipmentId;

    public int _currentEquipmentSlotFromBuy;
    public FeatureAnalyticSerializableData? _equipmentFeatureAnalytic, _timeBoxFeatureAnalytic;
    public List<EquipmentItemData>? _equipments;

    /// <summary>Every kind of equipment that the player has ever had.</summary>
    public List<ItemInfo.ItemID>? unlockedEquipments = [];

    /// <summary>How much room the player has, and what the next extension costs.</summary>
    public BasicSlotInfo? basicSlotEquipmentInfo;

    /// <summary>How many extensions the player has bought.</summary>
    public int countTimeExtendSlotEquipment;

    public EggStoreData? _eggStoreData;
    public int EquipmentSlotVersion;
    List<EquipmentItemData>? unknownEquipments;

    public List<EquipmentItemData> equipments { get => _equipments ??= []; set => _equipments = value; }

    public EggStoreData eggStoreData
    {
        get => _eggStoreData ??= new();
        set
        {
            _eggStoreData = value;
            MessageBroker.Default.Publish(new MsgEggHatchDataChanged());
        }
    }

    /// <summary>Begins a new player's inventory.</summary>
    public void InitData()
    {
        (currentEquipmentId, countTimeExtendSlotEquipment, equipments) = (0, 0, []);
        eggStoreData = new();
        InitSlotInfo();
    }

    public EquipmentItemData? GetEquipmentData(string id) => equipments.Find(item => item.id == id);

    /// <summary>Adds a thing, also where there is no room. Whoever calls this saves.</summary>
    public void AddEquipment(EquipmentItemData data)
    {
        data.id = $"{currentEquipmentId++}";
        equipments.Add(data);
        unlockedEquipments ??= [];
        if (!unlockedEquipments.Contains(data.infoId)) unlockedEquipments.Add(data.infoId);
    }

    /// <summary>Things that nobody would miss: not rare or raised, not locked or worn, and not what the ship that flies had better put on.</summary>
    public List<EquipmentItemData> PlainEquipments
    {
        get
        {
            EquipmentItemData[] wanted = [.. DataManager.Instance.mountData.currentMountDetail.BetterGear()];
            return equipments.FindAll(item => !item.IsDear && !item.IsLocked && !DataManager.Instance.IsEquipmentUsed(item) && !wanted.Contains(item));
        }
    }

    /// <summary>Sells things, but no locked ones. Whoever wears one gives it away.</summary>
    public void Sell(params IEnumerable<EquipmentItemData> things)
    {
        var price = 0;
        foreach (var item in things.Where(item => !item.IsLocked && equipments.Contains(item)).ToArray())
        {
            DataManager.Instance.IsEquipmentUsedByMount(item)?.UnEquipEquipment(item);
            RemoveEquipment(item);
            price += item.GetSalePrice();
        }
        if (price > 0) Rewards.Give([new(ItemInfo.ItemID.gold, price)], "equipment that was sold");
    }

    public void RemoveEquipment(EquipmentItemData data) => equipments.Remove(data);

    public void CleanNewStatusAllEquipments() => equipments.ForEach(item => item.isNew = false);

    public FeatureAnalyticSerializableData Analytics(ScreenID screen, out string name)
    {
        name = screen == ScreenID.EggHatch ? TimeBoxFeatureAnalyticName : EquipmentFeatureAnalyticName;
        return screen switch
        {
            ScreenID.EggHatch => _timeBoxFeatureAnalytic ??= new(),
            ScreenID.PellitDetailEquipment => _equipmentFeatureAnalytic ??= new(),
            _ => throw new ArgumentException($"Error: {screen} is not handled by InventoryData"),
        };
    }
}
