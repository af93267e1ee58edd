using static Halvane.Game.ItemInfo.ItemID;

namespace Halvane.Game;

/// <summary>Something that the daily shop may offer. Some of it is drawn only when the offer is made.</summary>
public sealed class DailyShopItemNewConfig : Weightable
{
    /// <summary>Gold and diamonds grow each time the story goes on by so many stages.</summary>
    const int StagesToGrow = 5;

    public ItemInfo.ItemID itemId;

    /// <summary>The stars of a pet or of equipment.</summary>
    public int levelEvolution;
    public int quantity = 1;
    public PriceInfo.Currency currency;
    public int price;

    /// <summary>For gold and diamonds how they grow: from stage, to stage, and by how much. For what is drawn the kinds and their weights, for what the player chooses how many of each.</summary>
    public string ExtentData = "";

    public bool IsFree => currency == PriceInfo.Currency.free;

    /// <param name="stream">Whose chance draws what is left open.</param>
    public WSRewardSerializeData GenerateItemReward(Random stream) => itemId switch
    {
        gold or diamond => WSRewardSerializeData.CreateItemReward(itemId, IsFree ? GoldWorth.Grown(itemId, ScaledQuantity) : ScaledQuantity),
        EQUIPMENT_RANDOM => WSRewardSerializeData.CreateEquipmentReward(Pick(stream) ?? AnyEquipment(stream), Rarity),
        Random_Pet or Pet => WSRewardSerializeData.CreatePetReward(Pick(stream) is { } shard ? ItemInfo.PetTypeFromItemId(shard) : AnyPet(stream), levelEvolution),
        RandomPetShard => WSRewardSerializeData.CreateItemReward(Pick(stream) ?? UtilitiesForWebserviceOffline.RandomPetPart(stream, isForCollector: true), quantity),
        Durarura => WSRewardSerializeData.CreatePetReward(IPetInfo.PetType.PetFoodExp, levelEvolution),
        Zedorur => WSRewardSerializeData.CreatePetReward(IPetInfo.PetType.PetFoodSkill, levelEvolution),
        _ when ItemInfo.IsAnyEquipment(itemId) => WSRewardSerializeData.CreateEquipmentReward(itemId, Rarity),
        _ => WSRewardSerializeData.CreateItemReward(itemId, quantity, ItemInfo.IsItemSelectable(itemId) && ExtentData != "" ? ExtentData : null),
    };

    Rarity Rarity => (Rarity)(levelEvolution - 1);

    int ScaledQuantity
    {
        get
        {
            var stage = DataManager.Instance.storyModeData.currentMap;
            return (int)MathF.Floor(DataHelper.OffsetAtStage(ExtentData, stage) * (stage / StagesToGrow) + quantity);
        }
    }

    ItemInfo.ItemID? Pick(Random stream) => Randomize(ItemIdAndWeight.ReadAll(ExtentData), stream)?.itemId;

    /// <summary>The first grade has three stars.</summary>
    ItemInfo.ItemID AnyEquipment(Random stream) => new RewardCollectInfo().GetEquipmentType(stream, (GradeRarity)Math.Clamp(levelEvolution - 2, 1, 3));

    /// <summary>One that hatches with these stars, and that the player may know of.</summary>
    IPetInfo.PetType AnyPet(Random stream)
    {
        var stars = new float[levelEvolution];
        stars[^1] = 1;
        return new RewardCollectInfo { groupRarity = stars }.GetPetType(stream)?.Type ?? IPetInfo.PetType.PetFoodExp;
    }
}
