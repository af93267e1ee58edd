namespace Halvane.Game;

/// <summary>The player's pets, the shards of those to come, and the room there is for them.</summary>
public sealed partial class PetData : IDaily, IFeatureAnalyticStorage, IDisposable
{
    public const string PetFeatureAnalyticName = "pet";

    /// <summary>What a slot of the squad holds while it is free.</summary>
    const string NoPet = "-1";

    /// <summary>Whether the pets' screen may show its hint today.</summary>
    public bool IsCanShowBalloon = true;

    public List<PetShard>? _petShards;
    public List<PetDetail> listPetDetail = [];

    /// <summary>How much room the player has, and what the next extension costs.</summary>
    public BasicSlotInfo? basicSlotPetInfo;

    public int _currentPetSlotFromBuy;

    /// <summary>How many extensions the player has bought.</summary>
    public int countTimeExtendSlotPet;

    /// <summary>The next pet's id.</summary>
    public int currentIdCreated;

    public string petOnLeftId = NoPet, petOnRightId = NoPet;
    public int PetSlotVersion;
    public FeatureAnalyticSerializableData? _featureAnalytic;
    List<PetDetail>? unknownPets;

    [JsonMapperIgnore] PetDetail? _currentPetOnLeftDetail, _currentPetOnRightDetail;
    [JsonMapperIgnore] IDisposable? leavingScenes;

    public PetData() { }

    /// <summary>Pets as the server tells them.</summary>
    public PetData(WSPetData told)
    {
        listPetDetail = [.. told.listPetDetail.Select(pet => new PetDetail(pet, isNewPet: false))];
        foreach (var pet in listPetDetail) DataManager.Instance.mosslingdexData.AddToMyMosslingDex(pet.petType);
        (petOnLeftId, petOnRightId) = (told.petOnLeftId ?? NoPet, told.petOnRightId ?? NoPet);
        (_petShards, basicSlotPetInfo, countTimeExtendSlotPet) = (told.petShards, told.basicSlotPetInfo, told.countTimeExtendSlotPet);
    }

    public List<PetShard> petShards { get => _petShards ??= []; set => _petShards = value; }

    /// <summary>Begins a new player's collection.</summary>
    public void InitData()
    {
        (petOnLeftId, petOnRightId) = (NoPet, NoPet);
        (currentIdCreated, countTimeExtendSlotPet, listPetDetail) = (0, 0, []);
        InitSlotInfo();
    }

    /// <summary>Brings the collection up to date after it was loaded.</summary>
    public void ValidateData()
    {
        UnknownThings.SetAside(listPetDetail ??= [], ref unknownPets, static pet => pet.myInfo is not null);
        if (PetSlotVersion != GameInformation.instance.PetSlotInfoVersion) InitSlotInfo();
        if (basicSlotPetInfo is not null) (countTimeExtendSlotPet, basicSlotPetInfo) = BasicSlotInfo.Reached(Steps, CurrentPetSlotFromBuy);
        RegisterToReferenceClearance();
    }

    public void OnNewDay(MsgOnNewDateSanFranciscoTime date) => IsCanShowBalloon = true;

    public FeatureAnalyticSerializableData Analytics(ScreenID screen, out string name)
    {
        name = PetFeatureAnalyticName;
        return _featureAnalytic ??= new();
    }

    /// <summary>Gives pets back that a battle has lent, once its scene is left.</summary>
    public void RegisterToReferenceClearance()
    {
        leavingScenes?.Dispose();
        leavingScenes = LentForBattle.ThenGiveBack(ResetTempPet);
    }

    public void Dispose()
    {
        leavingScenes?.Dispose();
        leavingScenes = null;
    }
}

/// <summary>The shards that the player has of one pet.</summary>
public sealed class PetShard
{
    public IPetInfo.PetType petType;
    public int quantity;

    /// <summary>How many there were when the player last looked.</summary>
    public int lastSeenQuantity;

    public int shardRequired;

    public PetShard() { }

    public PetShard(IPetInfo.PetType petType, int quantity) => (this.petType, this.quantity) = (petType, quantity);

    /// <summary>They have become enough for a pet since the player last looked.</summary>
    public bool IsNewlyComplete => petType is not (IPetInfo.PetType.PetFoodExp or IPetInfo.PetType.PetFoodSkill)
        && GameInformation.instance.PetMasterConfig.GetPetInfo(petType) is { shardRequired: var needed } && quantity >= needed && lastSeenQuantity < needed;
}
