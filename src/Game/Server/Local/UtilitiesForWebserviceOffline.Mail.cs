using static Halvane.Game.ItemInfo;
using static Halvane.Game.ItemInfo.ItemID;

namespace Halvane.Game;

// What a mail brings is drawn when it is taken out.
public static partial class UtilitiesForWebserviceOffline
{
    const int LegendaryStars = 5;

    /// <summary>A mail's reward as the player gets it: pets with their skills, equipment with its stats, eggs opened. What cannot be opened stays as it is.</summary>
    public static WSRewardData? GetRewardFromMailDetail(WSRewardData? reward) => reward switch
    {
        null => null,
        { type: WSRewardData.RewardType.pet, pet: { } pet } =>
            CreateRewardPet(pet.petType, pet.levelEvolution, Stream(pet.levelEvolution < LegendaryStars ? RandomProvider.MailBoxNormalEgg : RandomProvider.MailBoxLegendaryEgg))?.WithPetCount(reward.petCount) ?? reward,
        { type: WSRewardData.RewardType.equipment, equipment: { } equipment } =>
            CreateRewardEquipment(equipment.infoId, equipment.rarity, Stream(RandomProvider.MailBoxLegendaryChest))?.WithEquipmentCount(reward.equipmentCount) ?? reward,
        { type: WSRewardData.RewardType.item, item: { } item } => Open(item.infoId) ?? reward,
        _ => reward,
    };

    /// <summary>Draws what is in an egg or a chest that opens by itself; null for everything else.</summary>
    public static WSRewardData? Open(ItemID item) => item switch
    {
        Durarura => CreateRewardPet(IPetInfo.PetType.PetFoodExp, LegendaryStars),
        Zedorur => CreateRewardPet(IPetInfo.PetType.PetFoodSkill, LegendaryStars),
        petEgg1 or petEgg2 => CreateRewardsWhenBuyChest(item, Stream(RandomProvider.MailBoxNormalEgg)).FirstOrDefault(),
        equipmentEgg1 or equipmentEgg2 => CreateRewardsWhenBuyChest(item, Stream(RandomProvider.MailBoxNormalChest)).FirstOrDefault(),
        petLegendaryEgg => CreateRewardsWhenBuyChest(item, Stream(RandomProvider.MailBoxLegendaryEgg)).FirstOrDefault(),
        equipmentLegendaryEgg => CreateRewardsWhenBuyChest(item, Stream(RandomProvider.MailBoxLegendaryChest)).FirstOrDefault(),
        petEggFire or petEggWood or petEggWater => CreateRewardsWhenBuyChest(item).FirstOrDefault(),
        _ => null,
    };

    static Random Stream(string name) => DataManager.Instance.randomProvider.GetOrCreateNewRandomObject(name);
}
