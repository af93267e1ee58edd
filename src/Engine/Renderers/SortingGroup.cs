namespace Halvane.Engine;

/// <summary>Keeps its object with all below it together: nothing else comes between its parts. Their own layers and orders count only among themselves.</summary>
public sealed class SortingGroup : Component
{
    public SortingLayer sortingLayer;
    public int sortingOrder;
}
