namespace Halvane.Game;

/// <summary>What taps mean in the pets' inventory.</summary>
public enum EPetInventoryMode
{
    Normal = 0,
    /// <summary>A pet was chosen, and waits for its side.</summary>
    ChangePetOnBase = 1,
    /// <summary>A side was chosen, and waits for its pet.</summary>
    ChangePetOnList = 2,
}

public enum EPetInventoryBaseSide { Left = 0, Right = 1 }

/// <summary>Who is to fly where, as far as that is known.</summary>
public sealed record EquipPetInfo(PetDetail? PetDetail, EPetInventoryBaseSide? Side);
