using Halvane.Framework;
using static Halvane.Game.IPetInfo.PetType;
using static Halvane.Game.ItemInfo;
using static Halvane.Game.ItemInfo.ItemID;

namespace Halvane.Game;

/// <summary>
/// What campaigns call the game's own things: items by their ids' names, pets by their kind and stars, equipment by its kind, rarity
/// and level. Numbers name nothing, since they could change.
/// </summary>
public static partial class HvItems
{
    const string ExpFood = "Durarura", SkillFood = "Zedorur", PetPrefix = "Pet_";

    /// <summary>What is no item that can be given by itself.</summary>
    static readonly HashSet<ItemID> RejectedRewards =
    [
        none, ItemID.battlePass, SoulStone_Pellit_Custom, TargetMount, TargetPet, ItemID.Durarura, ItemID.Zedorur, SPEED_UP_PATROL_LIMIT,
        Shard_Custom, BestScoreInLeaderboard, ItemID.Pet, RadevavoDkin_Compensation,
    ];

    public static bool TryParse(string? text, out ItemID item)
    {
        item = default;
        text = text?.Trim();
        return !string.IsNullOrEmpty(text) && !char.IsDigit(text[0]) && text[0] is not ('-' or '+') && Enum.TryParse(text, ignoreCase: true, out item) && Enum.IsDefined(item);
    }

    public static bool TryParsePet(string? text, out IPetInfo.PetType pet)
    {
        (text, pet) = (text?.Trim(), None);
        if (text is ExpFood or SkillFood) pet = text == ExpFood ? PetFoodExp : PetFoodSkill;
        else if (text?.StartsWith(PetPrefix, StringComparison.Ordinal) is true && Enum.TryParse(text, out IPetInfo.PetType named) && Enum.IsDefined(named)) pet = named;
        return pet != None;
    }

    public static bool TryParseEquipment(string? text, out ItemID equipment) => TryParse(text, out equipment) && IsAnyEquipment(equipment);

    public static bool TryParseRarity(string? text, out Rarity rarity)
    {
        rarity = default;
        return !string.IsNullOrEmpty(text) && char.IsLetter(text[0]) && Enum.TryParse(text, out rarity) && Enum.IsDefined(rarity);
    }

    public static bool IsRandomEquipment(string? text) => TryParse(text, out var item) && item == EQUIPMENT_RANDOM;

    public static bool IsRandomDrone(string? text) => TryParse(text, out var item) && item == Random_Pet;

    /// <summary>Whether only chance says what it is: such a thing is shown as what came out of it.</summary>
    public static bool IsRolled(string? text) => TryParse(text, out var item) && (IsOpenedChest(item) || item is EQUIPMENT_RANDOM or RandomPetShard or Random_Pet);

    public static bool IsChoiceReward(WSRewardData reward) => reward is { type: WSRewardData.RewardType.item, item: { } item } && IsItemSelectable(item.infoId);

    /// <summary>The name by which <see cref="TryParsePet"/> knows it.</summary>
    public static string DroneId(IPetInfo.PetType pet) => pet switch { PetFoodExp => ExpFood, PetFoodSkill => SkillFood, _ => $"{pet}" };

    public static bool IsFoodDrone(IPetInfo.PetType pet) => pet is PetFoodExp or PetFoodSkill;

    public static int EquipmentLevelMax => EquipmentItemData.GetMaxLevel();

    public static int DroneLevelCap(int star) => star < PetData.levelEvolutionMax ? PetData.NextLvToEvolve(Math.Max(1, star)) : PetData.levelMax;

    /// <summary>A bun feeds by its level; all others begin at the first.</summary>
    public static int DroneDefaultLevel(IPetInfo.PetType pet, int star) => IsFoodDrone(pet) ? Math.Min(Math.Max(1, star) * 10, DroneLevelCap(star)) : 1;

    /// <summary>The stars with which it hatches; buns are baked in all sizes.</summary>
    public static int DroneBaseStar(IPetInfo.PetType pet) =>
        IsFoodDrone(pet) ? 1 : Math.Clamp(GameInformation.instance.PetMasterConfig.GetPetInfo(pet)?.rarityValue ?? 1, 1, HvRewardAttributeRules.MostBaseStars);

    public static bool IsGrantable(ItemID item) =>
        !RejectedRewards.Contains(item) && !IsAnyEquipment(item) && !IsPet(item) && item is not (> SHIP_MIN_VALUE and < SHIP_MAX_VALUE) && !IsIAPPackage(item) && !IsSkinFragmentItem(item);

    /// <summary>Whether there is such a thing, and campaigns can give it.</summary>
    public static bool CanGive(string? text) =>
        TryParsePet(text, out _) || TryParseEquipment(text, out _) || IsRandomEquipment(text) || IsRandomDrone(text)
        || TryParse(text, out var item) && IsGrantable(item) && GameInformation.instance.ListItem.GetItemInfo(item) is not null;

    /// <summary>Whether the player has a plain number of it, which can be a price.</summary>
    public static bool HasPlainBalance(ItemID item) =>
        item is not (none or goldCollected or ThreadOfFate_Exp or RandomSoultone or Random_Shard_Element or EQUIPMENT_RANDOM or RandomPetShard or Random_Pet)
        && !IsAnyEquipment(item) && !IsPet(item) && !IsIAPPackage(item) && !IsItemASoulStone(item) && !IsEggHatch(item) && !IsSkinFragmentItem(item) && !IsOpenedChest(item)
        && !$"{item}".StartsWith("Shard_", StringComparison.Ordinal);

    public static long GetBalance(ItemID item) => DataManager.CanHandleData ? DataHelper.BalanceOf(DataManager.Instance.playerData, item) : 0;

    /// <summary>As the game calls it; null for what it doesn't know.</summary>
    public static string? NameOf(string id) =>
        TryParsePet(id, out var pet) ? GameInformation.instance.PetMasterConfig.GetPetInfo(pet)?.PetName
        : TryParseEquipment(id, out var equipment) ? new EquipmentItemData { infoId = equipment }.Name
        : TryParse(id, out var item) ? GameInformation.instance.ListItem.GetItemInfo(item)?.myName : null;

    /// <summary>How the game shows it; null for what it doesn't know.</summary>
    public static RewardLook? LookOf(ItemAmount item) =>
        TryParsePet(item.ItemId, out var pet) ? RewardLook.Of(new WSRewardData(new WSPetDetail { petType = pet, levelEvolution = item.Star ?? DroneBaseStar(pet) }))
        : TryParseEquipment(item.ItemId, out var kind) ? RewardLook.Of(new EquipmentItemData { infoId = kind, rarity = RarityOf(item), level = LevelOf(item, 0, EquipmentLevelMax) })
        : TryParse(item.ItemId, out var id) && GameInformation.instance.ListItem.GetItemInfo(id) is not null && RewardLook.Of(new StackableItemData(id, Copies(item))) is { } look
            // Nobody knows which piece it will be, but how good.
            ? id == EQUIPMENT_RANDOM && TryParseRarity(item.Rarity, out _)
                ? look with { Stars = StarsOf(item, id), Glow = RewardLook.GlowOf(StarsOf(item, id)) }
                : look
            : null;

    static int StarsOf(ItemAmount item, ItemID piece) => new EquipmentItemData { infoId = piece, rarity = RarityOf(item), level = LevelOf(item, 0, EquipmentLevelMax) }.Stars;

    /// <summary>That of the piece which comes: levels make equipment rarer.</summary>
    public static Rarity RarityOf(ItemAmount item) =>
        WebserviceHelper.RarityAt(LevelOf(item, 0, EquipmentLevelMax), TryParseRarity(item.Rarity, out var rarity) ? rarity : default);

    /// <summary>The level that an item asks for, as far as it may.</summary>
    public static int LevelOf(ItemAmount item, int least, int most) => RewardAttributes.TryParseLevel(item.Extra, out var level) ? Math.Clamp(level, least, most) : least;

    static bool IsOpenedChest(ItemID item) => item is >= petLegendaryEgg and <= petEggWater;

    static int Copies(ItemAmount item) => (int)Math.Min(int.MaxValue, item.Amount);
}
