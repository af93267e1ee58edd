namespace Halvane.Game;

/// <summary>The book of pets: which ones there are, and which the player has ever had.</summary>
public sealed partial class MosslingdexData
{
    public List<IPetInfo.PetType>? globalMosslingdexInfo;

    /// <summary>In the order in which the player got them.</summary>
    public List<IPetInfo.PetType>? myMosslingdex;

    public List<DODroneRarity>? _listRarity;
    public List<PetSegmentDetail>? _listMosslingdexHiddenDetails;

    /// <summary>The pets by the stars that they hatch with, from one on.</summary>
    public List<DODroneRarity>? ListDroneRarity => _listRarity;

    /// <summary>For the pets that only some players see, whether this one does.</summary>
    public List<PetSegmentDetail> MosslingdexHiddenDetails => _listMosslingdexHiddenDetails ??= [];

    /// <summary>Begins a new player's book.</summary>
    public void InitData()
    {
        myMosslingdex = [];
        globalMosslingdexInfo = [.. GameInformation.instance.PetMasterConfig.ListGlobalMosslingdexPetTypes];
    }

    public void InitGlobalMosslingdex(List<IPetInfo.PetType> pets) => globalMosslingdexInfo = pets;

    /// <summary>Takes in the pets that a new version of the game has brought.</summary>
    public void CheckForNewPet() { }

    public void AddDroneRarityUpto(int count) { }

    public bool IsPetCurrentlyHidden(IPetInfo.PetType petType) => false;

    public void InitAppearSegments() { }

    /// <summary>Finds out anew which of the pets that only some players see this one sees.</summary>
    public void CheckAppearSegments() { }

    public void AddToMyMosslingDex(IPetInfo.PetType petType) { }

    public void SetNewMyMosslingDex(List<IPetInfo.PetType>? pets) { }

    public void ResetMyMosslingDex() { }
}

/// <summary>The pets that hatch with the same number of stars.</summary>
public sealed class DODroneRarity
{
    public List<IPetInfo.PetType> listPetId = [];
    public int baseEvolution;
}

/// <summary>Whether a pet that only some players see is there for this one.</summary>
public sealed class PetSegmentDetail
{
    public IPetInfo.PetType Type;
    public bool IsMatched;
}
