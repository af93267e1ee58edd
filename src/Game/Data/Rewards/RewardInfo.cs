namespace Halvane.Game;

/// <summary>A reward as the tables of the season name it, and whether the player has taken it.</summary>
public sealed class RewardInfo
{
    public enum EBorderEffect { Star5 = 0, Star6, Star7 }

    public bool claim;

    /// <summary>None where there is nothing to be had.</summary>
    public ItemInfo.ItemID reward = ItemInfo.ItemID.none;

    public Rarity equipmentRarity;
    public IPetInfo.PetType petType;

    /// <summary>A pet's stars; -1 for those that its kind hatches with.</summary>
    public int levelEvolution = -1;

    public int quantity;
    public string extentData = "";

    /// <summary>Whether a new table changes how many there are also for a season that runs.</summary>
    public bool overrideSaveData;

    public bool IsEnableBorderSpecialEffect;
    public EBorderEffect BorderSpecialEffect;

    public RewardInfo() { }

    public RewardInfo(ItemInfo.ItemID reward, int quantity) => (this.reward, this.quantity) = (reward, quantity);

    public bool IsPet => ItemInfo.IsPet(reward);

    public bool IsEquipment => ItemInfo.IsAnyEquipment(reward);

    int Stars => levelEvolution > 0 ? levelEvolution : GameInformation.instance.PetMasterConfig.GetPetInfo(petType)?.rarityValue ?? 1;

    public RewardInfo Clone() => (RewardInfo)MemberwiseClone();

    /// <summary>Null where there is nothing to be had.</summary>
    public WSRewardData? AsRewardData() => this switch
    {
        { reward: ItemInfo.ItemID.none } => null,
        { IsPet: true } => new(new WSPetDetail { petType = petType, levelEvolution = Stars }) { petCount = quantity },
        { IsEquipment: true } => new(new EquipmentItemData { infoId = reward, rarity = equipmentRarity }) { equipmentCount = quantity },
        _ => new(new StackableItemData(reward, GoldWorth.Grown(reward, quantity)) { extent = extentData }),
    };
}
