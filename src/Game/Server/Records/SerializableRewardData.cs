using Newtonsoft.Json;

namespace Halvane.Game;

/// <summary>A reward as the tables write it: an item, a pet, a piece of equipment or a ship.</summary>
public sealed class SerializableRewardData
{
    public bool HaveBonusLabel;
    public ItemInfo.ItemID ItemId = ItemInfo.ItemID.none;
    public int ItemQuantity;
    public IPetInfo.PetType PetType;
    public int PetEvolution;
    public int PetCount;
    public ItemInfo.ItemID EquipmentId = ItemInfo.ItemID.none;
    public Rarity EquipmentRarity;
    public int EquipmentCount;
    public IMountInfo.MountType MountType;

    /// <summary>The reward itself, without the label. The pet's skills and the equipment's stats are rolled when it is received.</summary>
    [JsonIgnore]
    public WSRewardData AsRewardData => this switch
    {
        { ItemId: not ItemInfo.ItemID.none } => new(ItemId, ItemQuantity),
        { PetType: not IPetInfo.PetType.None } => new(new WSPetDetail { petType = PetType, levelEvolution = PetEvolution, level = 0 }) { petCount = PetCount },
        { EquipmentId: ItemInfo.ItemID.none } => new() { rewardMount = MountType },
        _ => new(new EquipmentItemData
        {
            infoId = EquipmentId, rarity = EquipmentRarity,
            primaryStat = new() { id = GameInformation.instance.GetEquipmentInfo(EquipmentId)?.primaryStat.id ?? default },
        }) { equipmentCount = EquipmentCount },
    };
}

/// <summary>Rewards that come together.</summary>
public sealed class SerializableRewardDataList
{
    public SerializableRewardData?[] RewardData = [];
}
