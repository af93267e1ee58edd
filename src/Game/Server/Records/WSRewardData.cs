using static Halvane.Game.ItemInfo.ItemID;

namespace Halvane.Game;

/// <summary>Something that the player gets: an item, a pet, a piece of equipment or a ship.</summary>
public sealed class WSRewardData
{
    public enum RewardType { item = 0, pet = 1, equipment = 2, battlePass = 3, mount = 4 }

    /// <summary>Whether its cell is marked as a bonus.</summary>
    public bool HaveBonusLabel;

    public StackableItemData? item;
    public int petCount = 1;
    public WSPetDetail? pet;
    public int equipmentCount = 1;
    public EquipmentItemData? equipment;
    public IMountInfo.MountType rewardMount;

    public WSRewardData() { }

    /// <summary>So many of an item. Pets and equipment are none.</summary>
    public WSRewardData(ItemInfo.ItemID itemId, int quantity)
    {
        if (!ItemInfo.IsPet(itemId) && !ItemInfo.IsAnyEquipment(itemId)) item = new(itemId, quantity);
    }

    public WSRewardData(StackableItemData item) => this.item = item;

    public WSRewardData(WSPetDetail pet) => this.pet = pet;

    public WSRewardData(EquipmentItemData equipment) => this.equipment = equipment;

    public RewardType type => this switch
    {
        { item: { infoId: not none } } => RewardType.item,
        { pet: { petType: not IPetInfo.PetType.None } } => RewardType.pet,
        { rewardMount: not IMountInfo.MountType.None } => RewardType.mount,
        _ => RewardType.equipment,
    };

    public bool IsGoldReward => item?.infoId == gold;

    public bool IsDiamondReward => item?.infoId == diamond;
}
