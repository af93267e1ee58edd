namespace Halvane.Game;

/// <summary>Makes what the game draws and gives by itself, without asking a server.</summary>
public static partial class UtilitiesForWebserviceOffline
{
    /// <summary>A pet at its first level, with skills by chance.</summary>
    /// <param name="levelEvolution">Its stars; -1 for those that its kind hatches with.</param>
    public static WSPetDetail CreateNewPetDetail(IPetInfo.PetType petType, int levelEvolution)
    {
        Unbuilt.Call("draws a new pet's skills");
        return new() { petType = petType, levelEvolution = levelEvolution >= 0 ? levelEvolution : GameInformation.instance.PetMasterConfig.GetPetInfo(petType)!.rarityValue };
    }

    /// <summary>A piece of equipment with stats by chance.</summary>
    public static EquipmentItemData CreateNewEquipmentDetail(ItemInfo.ItemID infoId, Rarity rarity)
    {
        Unbuilt.Call("draws new equipment's stats");
        return new() { infoId = infoId, rarity = rarity };
    }
}
