namespace Halvane.Game;

/// <summary>A reward that is kept to be given later: only what is needed to make it then.</summary>
public class WSRewardSerializeData
{
    public enum ERewardTypeSimple { Item, Pet, Equipment }

    public sealed class EquipmentItemDataSerialize
    {
        public ItemInfo.ItemID EquipmentID;
        public Rarity Rarity;
    }

    public sealed class PetDetailSerialize
    {
        public IPetInfo.PetType PetType;

        /// <summary>In stars; -1 where it is not given.</summary>
        public int LevelEvolution = -1;
    }

    public ERewardTypeSimple Type;
    public string? ExtendData;
    public ItemInfo.ItemID ItemID;
    public int Quantity;
    public EquipmentItemDataSerialize? EquipmentItemData;
    public PetDetailSerialize? PetData;

    public static WSRewardSerializeData CreateItemReward(ItemInfo.ItemID item, int quantity, string? extent = null) =>
        new() { ItemID = item, Quantity = quantity, ExtendData = extent };

    public static WSRewardSerializeData CreateEquipmentReward(ItemInfo.ItemID equipment, Rarity rarity) =>
        new() { Type = ERewardTypeSimple.Equipment, EquipmentItemData = new() { EquipmentID = equipment, Rarity = rarity } };

    public static WSRewardSerializeData CreatePetReward(IPetInfo.PetType pet, int levelEvolution) =>
        new() { Type = ERewardTypeSimple.Pet, PetData = new() { PetType = pet, LevelEvolution = levelEvolution } };

    /// <summary>Whether both bring the same, also if one of them comes from the save.</summary>
    public bool BringsSameAs(WSRewardSerializeData? other) => other is not null && Contents == other.Contents;

    (ItemInfo.ItemID, int, string?, IPetInfo.PetType?, int?, ItemInfo.ItemID?, Rarity?) Contents =>
        (ItemID, Quantity, ExtendData, PetData?.PetType, PetData?.LevelEvolution, EquipmentItemData?.EquipmentID, EquipmentItemData?.Rarity);

    public WSRewardSerializeData Clone() => this switch
    {
        { PetData: { } pet } => CreatePetReward(pet.PetType, pet.LevelEvolution),
        { EquipmentItemData: { } thing } => CreateEquipmentReward(thing.EquipmentID, thing.Rarity),
        _ => CreateItemReward(ItemID, Quantity, ExtendData),
    };

    /// <summary>Makes the pet or the piece of equipment anew each time; null for one that the game has not.</summary>
    public WSRewardData? ToWSRewardData() => this switch
    {
        { PetData: { } pet } => UtilitiesForWebserviceOffline.CreateNewPetDetail(pet.PetType, pet.LevelEvolution) is { } made ? new(made) : null,
        { EquipmentItemData: { } thing } => UtilitiesForWebserviceOffline.CreateNewEquipmentDetail(thing.EquipmentID, thing.Rarity) is { } made ? new(made) : null,
        _ => new(new StackableItemData(ItemID, Quantity) { extent = ExtendData }),
    };
}

public static class RewardSerializeDataExtensions
{
    /// <summary>Ships and battle passes can't be kept so.</summary>
    public static WSRewardSerializeData ToSerializedData(this WSRewardData reward) => reward switch
    {
        { type: WSRewardData.RewardType.item, item: { } item } => WSRewardSerializeData.CreateItemReward(item.infoId, item.quantity, item.extent),
        { type: WSRewardData.RewardType.pet, pet: { } pet } => WSRewardSerializeData.CreatePetReward(pet.petType, pet.levelEvolution),
        { type: WSRewardData.RewardType.equipment, equipment: { } thing } => WSRewardSerializeData.CreateEquipmentReward(thing.infoId, thing.rarity),
        _ => throw new NotSupportedException($"No conversion to serializable data for data of type {reward.type}"),
    };
}
