namespace Halvane.Game;

/// <summary>The box that the League opens when enough battle points have come together, a few times a day.</summary>
public sealed class DailyBattleGiftBoxInfo
{
    /// <summary>Boxes a day.</summary>
    public int max { get; init; } = 3;

    /// <summary>Battle points that open one.</summary>
    public int limitPoint { get; init; } = 500;

    public Vector2Int goldRange { get; init; }
    public Vector2Int diamondRange { get; init; }
    public Vector2Int soulstoneRange { get; init; }

    // Beside the gold there are either soul stones or a piece of equipment.
    public float soulstoneWeight { get; init; }
    public float equipmentWeight { get; init; }
    public List<EquipmentRarityWeight> equipmentRarities { get; init; } = [];

    /// <summary>Pairs of soul stone and weight; empty for any ship's.</summary>
    public string poolSoulStoneWeighted { get; init; } = "";
}
