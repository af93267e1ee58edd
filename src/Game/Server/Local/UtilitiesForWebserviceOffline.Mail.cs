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
            Each(reward.petCount, () => CreateRewardPet(
                pet.petType, pet.levelEvolution, Stream(pet.levelEvolution < LegendaryStars ? RandomProvider.MailBoxNormalEgg : RandomProvider.MailBoxLegendaryEgg))),
        { type: WSRewardData.RewardType.equipment, equipment: { } equipment } =>
            Each(reward.equipmentCount, () => CreateRewardEquipment(equipment.infoId, equipment.rarity, Stream(RandomProvider.MailBoxLegendaryChest))),
        // Who has the ship already gets the soul stones that calling it takes, or the mail could never be emptied.
        _ when ShipIn(reward) is not IMountInfo.MountType.None and var ship && DataManager.Instance.mountData.GetMountDetail(ship) is { hasSummoned: true } =>
            [new(CreateMountUnlockReward(ship)!)],
        _ => [InsteadOf(reward) ?? reward],
    };

    /// <summary>Tokens of events that aren't on would be worth nothing: the tea weekend's present comes instead. Null for all that is given as it is.</summary>
    public static WSRewardData? InsteadOf(WSRewardData due) =>
        due is { type: WSRewardData.RewardType.item, item: { } some } && IsToken(some.infoId) && HappyHourWeekendDataInfo.IsNeedToExchangeTokenToDiamond
            ? HappyHourWeekendStorage.Instance.Data.Pack.ExchangeReward.ToWSRewardData() : null;

    static IMountInfo.MountType ShipIn(WSRewardData reward) => reward switch
    {
        { type: WSRewardData.RewardType.mount } => reward.rewardMount,
        { item: { infoId: var id } } => MountTypeFromIAPItemId(id),
        _ => IMountInfo.MountType.None,
    };

    /// <summary>Draws what is in an egg or a chest that opens by itself; null for everything else, such as supplies: they wait in the shop.</summary>
    public static WSRewardData? Open(ItemID item) => item switch
    {
        Durarura => CreateRewardPet(IPetInfo.PetType.PetFoodExp, LegendaryStars),
        Zedorur => CreateRewardPet(IPetInfo.PetType.PetFoodSkill, LegendaryStars),
        petLegendaryEgg => CreateRewardsWhenBuyChest(item, Stream(RandomProvider.MailBoxLegendaryEgg)).FirstOrDefault(),
        equipmentLegendaryEgg => CreateRewardsWhenBuyChest(item, Stream(RandomProvider.MailBoxLegendaryChest)).FirstOrDefault(),
        petEggFire or petEggWood or petEggWater or commonAllIn1Chest or rareAllIn1Chest or legendaryAllIn1Chest => CreateRewardsWhenBuyChest(item).FirstOrDefault(),
        _ => null,
    };

    static IEnumerable<WSRewardData?> Each(int count, Func<WSRewardData?> draw) => Enumerable.Range(0, Math.Max(1, count)).Select(_ => draw());

    static Random Stream(string name) => DataManager.Instance.randomProvider.GetOrCreateNewRandomObject(name);
}
