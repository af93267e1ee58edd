using static Halvane.Game.Battle.ICharacterController;

namespace Halvane.Game;

/// <summary>What one place of a hunt asks of its pet.</summary>
public sealed record HuntRequirementData
{
    /// <summary>So many stars at least.</summary>
    public int Evolution { get; init; }

    /// <summary>Unknown where any will do.</summary>
    public Element Element { get; init; }

    public bool IsCompareEvolution => Evolution > 0;

    public bool IsCompareElement => Element != Element.unknown;

    public bool IsDroneMeetRequirement(PetDetail pet) => pet.levelEvolution >= Evolution && (!IsCompareElement || pet.element == Element);

    /// <summary>Draws what a hunt asks for: the easy places first, then those that want an element.</summary>
    public static List<HuntRequirementData> Draw(TreasureHuntV2Difficulty difficulty, Element element)
    {
        HuntRequirementData Any(int stars) => new() { Evolution = stars };
        HuntRequirementData Same(int stars) => new() { Evolution = stars, Element = element };
        List<HuntRequirementData> places = difficulty switch
        {
            TreasureHuntV2Difficulty.Level_1 => Times(2, Any(2)),
            TreasureHuntV2Difficulty.Level_2 => Times(3, Same(0)),
            TreasureHuntV2Difficulty.Level_3 => Times(3, Same(2)),
            TreasureHuntV2Difficulty.Level_4 => Raise(Times(4, Same(2)), 2, 3),
            TreasureHuntV2Difficulty.Level_5 => Colour(Raise(Times(5, Any(3)), 2, 4), 4),
            TreasureHuntV2Difficulty.Level_6 => Colour(Raise(Times(7, Any(3)), 4, 4), 5),
            TreasureHuntV2Difficulty.Level_7 => Colour(Raise(Times(8, Any(4)), 2, 5), 5),
            _ => throw new ArgumentOutOfRangeException(nameof(difficulty), difficulty, null),
        };
        return [.. places.OrderBy(static place => place.IsCompareElement).ThenBy(static place => place.Evolution)];

        List<HuntRequirementData> Raise(List<HuntRequirementData> places, int count, int stars) => Change(places, count, place => place with { Evolution = stars });
        List<HuntRequirementData> Colour(List<HuntRequirementData> places, int count) => Change(places, count, place => place with { Element = element });
    }

    static List<HuntRequirementData> Times(int count, HuntRequirementData place) => [.. Enumerable.Repeat(place, count)];

    /// <summary>Changes the first of them or the last, as chance will have it.</summary>
    static List<HuntRequirementData> Change(List<HuntRequirementData> places, int count, Func<HuntRequirementData, HuntRequirementData> change)
    {
        var from = World.Current.Random.NextSingle() < 0.5f ? 0 : places.Count - count;
        return [.. places.Select((place, index) => index >= from && index < from + count ? change(place) : place)];
    }
}

/// <summary>A pet as a hunt remembers it.</summary>
public sealed record LightweightDroneInfo
{
    public IPetInfo.PetType Type { get; init; }

    public string ID { get; init; } = "";

    public Element Element { get; init; }

    public int Level { get; init; }

    public int Evolution { get; init; }

    public static LightweightDroneInfo Of(PetDetail pet) => new() { Type = pet.petType, ID = pet.id, Element = pet.element, Level = pet.level, Evolution = pet.levelEvolution };
}
