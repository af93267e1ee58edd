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
    public int EquipmentRarity;
    public int EquipmentCount;
    public IMountInfo.MountType MountType;

    [JsonIgnore]
    public WSRewardData AsRewardData
    {
        get
        {
            Unbuilt.Call("makes a reward of a table's line");
            return new();
        }
    }
}

/// <summary>Rewards that come together.</summary>
public sealed class SerializableRewardDataList
{
    public SerializableRewardData?[] RewardData = [];
}
