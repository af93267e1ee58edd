namespace Halvane.Game;

/// <summary>Makes what the game draws and gives by itself, without asking a server.</summary>
public static partial class UtilitiesForWebserviceOffline
{
    /// <summary>A piece of equipment with stats by chance.</summary>
    public static EquipmentItemData CreateNewEquipmentDetail(ItemInfo.ItemID infoId, Rarity rarity)
    {
        Unbuilt.Call("draws new equipment's stats");
        return new() { infoId = infoId, rarity = rarity };
    }
}
