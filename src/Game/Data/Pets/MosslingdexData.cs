namespace Halvane.Game;

/// <summary>The book of pets: which ones there are, and which the player has ever had.</summary>
public sealed partial class MosslingdexData
{
    const int UsualStars = 5;

    public List<IPetInfo.PetType>? globalMosslingdexInfo;

    /// <summary>In the order in which the player got them.</summary>
    public List<IPetInfo.PetType>? myMosslingdex;

    /// <summary>Pets that the player has got for the first time, until somebody has made a moment of it.</summary>
    [JsonMapperIgnore] public HashSet<IPetInfo.PetType> JustMet { get; } = [];

    public List<DODroneRarity>? _listRarity;
    public List<PetSegmentDetail>? _listMosslingdexHiddenDetails;

    /// <summary>The pets by the stars that they hatch with, from one on.</summary>
    public List<DODroneRarity> ListDroneRarity => _listRarity ??= [];

    /// <summary>For the pets that only some players see, whether this one does.</summary>
    public List<PetSegmentDetail> MosslingdexHiddenDetails => _listMosslingdexHiddenDetails ??= [];

    static DOListPet Pets => GameInformation.instance.PetMasterConfig;

    static IEnumerable<IPetInfo> PetsForSome => Pets.ListPetData.Where(pet => pet.IsAppearBySegments);

    /// <summary>Begins a new player's book.</summary>
    public void InitData() => (myMosslingdex, globalMosslingdexInfo) = ([], [.. Pets.ListGlobalMosslingdexPetTypes]);

    public void InitGlobalMosslingdex(List<IPetInfo.PetType> pets) => globalMosslingdexInfo = pets;

    /// <summary>Takes in the pets that a new version of the game has brought or changed.</summary>
    public void CheckForNewPet()
    {
        myMosslingdex ??= [];
        AddDroneRarityUpto(UsualStars);
        foreach (var pet in Pets.ListPetData)
        {
            if (pet.canAddGlobalMosslingdex && !IsPetCurrentlyHidden(pet.petType)) List(pet.petType);
            if (pet.rarityValue > ListDroneRarity.Count) AddDroneRarityUpto(pet.rarityValue);
            var group = ListDroneRarity[pet.rarityValue - 1].listPetId;
            if (group.Contains(pet.petType)) continue;
            foreach (var other in ListDroneRarity) other.listPetId.Remove(pet.petType);
            group.Add(pet.petType);
        }
    }

    public void AddDroneRarityUpto(int count)
    {
        while (ListDroneRarity.Count < count) ListDroneRarity.Add(new() { baseEvolution = ListDroneRarity.Count + 1 });
        DataManager.ExecuteSave();
    }

    /// <summary>Whether this player is not to know of a pet.</summary>
    public bool IsPetCurrentlyHidden(IPetInfo.PetType petType) =>
        myMosslingdex?.Contains(petType) != true
        && Pets.GetPetInfo(petType) is { IsAppearBySegments: true }
        && MosslingdexHiddenDetails.Exists(pet => pet.Type == petType && !pet.IsMatched);

    /// <summary>Hides the pets that are there for some players only, until it is known whether this is one of them.</summary>
    public void InitAppearSegments()
    {
        foreach (var pet in PetsForSome)
        {
            if (MosslingdexHiddenDetails.Exists(one => one.Type == pet.petType)) continue;
            MosslingdexHiddenDetails.Add(new() { Type = pet.petType });
            globalMosslingdexInfo?.Remove(pet.petType);
        }
    }

    /// <summary>Finds out anew which of the pets that only some players see this one sees.</summary>
    public void CheckAppearSegments()
    {
        foreach (var pet in PetsForSome)
        {
            var detail = MosslingdexHiddenDetails.Find(one => one.Type == pet.petType);
            if (detail is null) MosslingdexHiddenDetails.Add(detail = new() { Type = pet.petType });
            detail.IsMatched = pet.AppearSegmentData.IsMatchPetSegments();
            if (IsPetCurrentlyHidden(pet.petType)) globalMosslingdexInfo?.Remove(pet.petType);
        }
    }

    /// <summary>The player has a pet, perhaps for the first time.</summary>
    public void AddToMyMosslingDex(IPetInfo.PetType petType)
    {
        myMosslingdex ??= [];
        if (!myMosslingdex.Contains(petType))
        {
            myMosslingdex.Add(petType);
            JustMet.Add(petType);
            DataManager.Instance.achievementData.AddValueToAchievement(AchievementValueType.MosslingDex, 1);
            AchievementHandler.Instance.ReportAchievementUnlockPet();
        }
        DataManager.ExecuteSave();
    }

    public void SetNewMyMosslingDex(List<IPetInfo.PetType>? pets)
    {
        myMosslingdex = pets ?? [];
        DataManager.Instance.achievementData.SetValueToAchievement(AchievementValueType.MosslingDex, myMosslingdex.Count);
        DataManager.ExecuteSave();
    }

    public void ResetMyMosslingDex()
    {
        myMosslingdex = null;
        DataManager.ExecuteSave();
    }

    void List(IPetInfo.PetType petType)
    {
        globalMosslingdexInfo ??= [];
        if (globalMosslingdexInfo.Contains(petType)) return;
        globalMosslingdexInfo.Add(petType);
        globalMosslingdexInfo.Sort();
    }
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
