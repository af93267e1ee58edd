namespace Halvane.Game;

/// <summary>Counts the chests of a kind that were opened since so many stars were in one, so that luck cannot stay away for ever.</summary>
public sealed class ChestGuaranteeByStarData
{
    const int Stars = 6;

    public ItemInfo.ItemID itemID;
    public int openNeed, star, currentCounter;

    public void Reset() => currentCounter = 0;

    /// <summary>Takes over what it asks for, and goes on counting.</summary>
    public void BindFrom(ChestGuaranteeByStarData source) => (itemID, openNeed, star) = (source.itemID, source.openNeed, source.star);

    /// <summary>Weights that leave nothing but its star.</summary>
    public float[] CreateRarityArray() => [.. Enumerable.Range(1, Stars).Select(one => one == star ? 100f : 0)];
}
