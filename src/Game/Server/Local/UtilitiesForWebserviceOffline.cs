using Halvane.Game.Battle;
using static Halvane.Game.Battle.ICharacterController.Element;
using static Halvane.Game.ItemInfo;

namespace Halvane.Game;

/// <summary>Makes what the game draws and gives by itself, without asking a server.</summary>
public static partial class UtilitiesForWebserviceOffline
{
    /// <summary>With fewer, all pieces of a kind would do the same.</summary>
    const int LeastOtherStats = 4;

    /// <summary>A piece of equipment with an element and stats by chance, one beside the first for each step of its rarity. Null, and an error, for what is no equipment.</summary>
    public static EquipmentItemData? CreateNewEquipmentDetail(ItemID infoId, Rarity rarity, Random? stream = null) =>
        FillEquipmentDetail(new() { infoId = infoId, rarity = rarity }, stream);

    /// <summary>Draws what a piece is missing; what it does already stays.</summary>
    public static EquipmentItemData? FillEquipmentDetail(EquipmentItemData equipment, Random? stream = null)
    {
        if (GameInformation.instance.GetEquipmentInfo(equipment.infoId) is not { } info)
        {
            Log.Error($"EquipmentInfo is Null - {equipment.infoId}");
            return null;
        }
        if (info.poolSecondaryStats.Count < LeastOtherStats)
        {
            Log.Error($"Not enough Secondary Stats in pool - {equipment.infoId}");
            return null;
        }
        var chance = stream ?? World.Current.Random;
        var piece = equipment.Clone();
        if (piece.primaryStat.baseValue == 0) piece.primaryStat = Roll(info.primaryStat, chance);
        var others = info.poolSecondaryStats.FindAll(stat => !piece.substats.Exists(own => own.id == stat.id));
        while (piece.substats.Count < (int)piece.rarity && others.Count > 0)
        {
            var stat = others[chance.Next(others.Count)];
            others.Remove(stat);
            piece.substats.Add(Roll(stat, chance));
        }
        if (piece.element == unknown) piece.element = (ICharacterController.Element)World.Current.Random.Next((int)fire, (int)water + 1);
        return piece;
    }

    public static EquipmentItemStatData Roll(EquipmentItemStatInfo stat, Random chance)
    {
        var value = chance.Range(stat.rdValue.min, stat.rdValue.max);
        return new() { id = stat.id, value = value, baseValue = value };
    }

    public static WSRewardData? CreateRewardEquipment(ItemID infoId, Rarity rarity, Random? stream = null) =>
        infoId != ItemID.none && CreateNewEquipmentDetail(infoId, rarity, stream) is { } equipment ? new(equipment) : null;

    /// <param name="levelEvolution">Its stars; -1 for those that its kind hatches with.</param>
    public static WSRewardData? CreateRewardPet(IPetInfo.PetType petType, int levelEvolution = -1, Random? stream = null) =>
        CreateNewPetDetail(petType, levelEvolution, stream) is { } pet ? new(pet) : null;
}
