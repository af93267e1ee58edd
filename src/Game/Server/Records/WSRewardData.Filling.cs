namespace Halvane.Game;

// Fills a reward in, step by step. What belongs to another kind of reward changes nothing.
public sealed partial class WSRewardData
{
    public WSRewardData WithInfoId(ItemInfo.ItemID id) => With(() => item?.infoId = id);

    public WSRewardData WithItemQuantity(int quantity) => With(() => item?.quantity = quantity);

    public WSRewardData WithPetType(IPetInfo.PetType type) => With(() => pet?.petType = type);

    public WSRewardData WithPetLevel(int level) => With(() => pet?.level = level);

    public WSRewardData WithPetLevelEvolution(int stars) => With(() => pet?.levelEvolution = stars);

    public WSRewardData WithPetCount(int count) => With(() => petCount = count);

    public WSRewardData WithEquipmentId(ItemInfo.ItemID id) => With(() => equipment?.infoId = id);

    public WSRewardData WithEquipmentRarity(Rarity rarity) => With(() => equipment?.rarity = rarity);

    public WSRewardData WithEquipmentCount(int count) => With(() => equipmentCount = count);

    WSRewardData With(Action change)
    {
        change();
        return this;
    }
}
