using static Halvane.Game.ItemInfo;
using static Halvane.Game.ItemInfo.ItemID;

namespace Halvane.Game;

// What a mail brings is drawn when it is taken out.
public static partial class UtilitiesForWebserviceOffline
{
    const int LegendaryStars = 5;

    /// <summary>A mail's reward as the player gets it, piece by piece: pets with their skills, equipment with its stats.</summary>
    public static IEnumerable<WSRewardData?> GetRewardFromMailDetail(WSRewardData reward) => reward switch
    {
        { type: WSRewardData.RewardType.pet, pet: { } pet } =>
            Each(reward.petCount, () => CreateRewardPet(pet.petType, pet.levelEvolution, Stream(pet.levelEvolution < LegendaryStars ? RandomProvider.MailBoxNormalEgg : RandomProvider.MailBoxLegendaryEgg))),
        { type: WSRewardData.RewardType.equipment, equipment: { } equipment } =>
            Each(reward.equipmentCount, () => CreateRewardEquipment(equipment.infoId, equipment.rarity, Stream(RandomProvider.MailBoxLegendaryChest))),
        _ => [reward],
    };

    /// <summary>Draws what is in an egg or a chest that opens by itself; null for everything else, such as supplies: they wait in the shop.</summary>
    public static WSRewardData? Open(ItemID item) => item switch
    {
        Durarura => CreateRewardPet(IPetInfo.PetType.PetFoodExp, LegendaryStars),
        Zedorur => CreateRewardPet(IPetInfo.PetType.PetFoodSkill, LegendaryStars),
        petLegendaryEgg => CreateRewardsWhenBuyChest(item, Stream(RandomProvider.MailBoxLegendaryEgg)).FirstOrDefault(),
        equipmentLegendaryEgg => CreateRewardsWhenBuyChest(item, Stream(RandomProvider.MailBoxLegendaryChest)).FirstOrDefault(),
        petEggFire or petEggWood or petEggWater => CreateRewardsWhenBuyChest(item).FirstOrDefault(),
        _ => null,
    };

    static IEnumerable<WSRewardData?> Each(int count, Func<WSRewardData?> draw) => Enumerable.Range(0, Math.Max(1, count)).Select(_ => draw());

    static Random Stream(string name) => DataManager.Instance.randomProvider.GetOrCreateNewRandomObject(name);
}
