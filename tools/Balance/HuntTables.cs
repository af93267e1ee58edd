using static Halvane.Game.Battle.ICharacterController.Element;
using static Halvane.Tools.Balance;

namespace Halvane.Tools;

/// <summary>Treasure hunts: the places, what they bring, and when the story opens more of them.</summary>
sealed class HuntTables : ITables
{
    /// <summary>By difficulty: how many pets go, for how many hours, and the stage whose gold it brings.</summary>
    static readonly (int Pets, int Hours, int Stage, int Diamonds, int SoulStones)[] Hunts =
        [(2, 2, 1, 1, 1), (3, 3, 6, 1, 1), (3, 4, 11, 2, 2), (4, 6, 20, 2, 2), (5, 8, 32, 3, 3), (7, 10, 48, 4, 4), (8, 12, 70, 5, 6)];

    /// <summary>What a hunt brings of a win's gold.</summary>
    const double GoldOfWin = 0.8;

    /// <summary>Two for each difficulty, from the easiest on.</summary>
    static readonly string[] Names =
    [
        "ButtercupBank", "LostSockCove", "TeapotFalls", "WhisperingAttic", "SnailHarbour", "MarmaladeReef", "KiteWreckCliffs", "MothMuseum",
        "ThunderPantry", "SunkenCarousel", "MoonlitToyMountain", "ClockworkOrchard", "HoneyVault", "CrownOfTheSky",
    ];

    /// <summary>The story's map that opens each place, and its easiest and hardest hunts.</summary>
    static readonly (int Map, int Easiest, int Hardest)[] Slots = [(10, 1, 1), (10, 1, 2), (16, 2, 3), (24, 3, 4), (36, 4, 6), (49, 5, 7)];

    public IEnumerable<Table> Make()
    {
        yield return new("hunts/locations", Names.Select(Location).ToList());
        yield return new("hunts/slots", Slots.Select(static (slot, index) => new TreasureHuntV2SlotRuleData
        {
            Slot = index + 1, StageUnlockRequired = slot.Map,
            ListPossibleDifficulities = [.. Enumerable.Range(slot.Easiest - 1, slot.Hardest - slot.Easiest + 1).Select(static level => (TreasureHuntV2Difficulty)level)],
        }).ToList());
        yield return new("hunts/durations", Hunts.Select(static (hunt, level) => new TreasureHuntV2DifficultyRuleData { Difficulty = (TreasureHuntV2Difficulty)level, Duration = hunt.Hours * 3600 }).ToList());
    }

    static TreasureHuntV2LocationData Location(string name, int index)
    {
        var hunt = Hunts[index / 2];
        return new()
        {
            ID = index + 1, Name = $"TreasureHunt/{name}", Difficulty = (TreasureHuntV2Difficulty)(index / 2), NumberOfDrones = hunt.Pets,
            PoolLandElements = [fire, wood, water], PoolShipParts = [fire, wood, water],
            Rewards = new() { Diamonds = hunt.Diamonds, Gold = (int)(Gold(hunt.Stage) * GoldOfWin / 10) * 10, ShipParts = hunt.SoulStones },
        };
    }
}
