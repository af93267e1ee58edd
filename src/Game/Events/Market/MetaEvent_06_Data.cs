using Newtonsoft.Json;
using static Halvane.Game.IPetInfo.PetType;
using static Halvane.Game.ItemInfo.ItemID;

namespace Halvane.Game;

/// <summary>The shop's supplies were shaken: some things lie on top that were further down.</summary>
public sealed class MetaEvent_06_Data : IEventData
{
    public static readonly MetaEvent<MetaEvent_06_Data> Event = new(Type.MetaEvent_06, RemoteConfigKey.kValueMetaEvent06ChangeGachaDropRate, static hub => ref hub._metaEvent06Data)
    {
        isGlobal = true, emblem = "gift",
        isOpen = static _ => NotificationFeatureUnlockChecker.IsShopUnlocked && LiveEvents.MayBother,
        show = static (shaken, _, onClosed) => EventDetailController.Show(shaken, onClosed, static () => MainMenuScreenController.instance?.GoToScreen(ScreenID.Shop)),
        announced = static () => EventRuns.ByTurns("shaken-supplies",
            [OnTop(Equipment_Weapon_03, Pet_15, Pet_43, Pet_65), OnTop(Equipment_Weapon_09, Pet_24, Pet_66, Pet_80), OnTop(Equipment_Weapon_15, Pet_44, Pet_81, Pet_93)],
            EventDays.Whole, (2, 1), (4, 1), (6, 1), (8, 1), (10, 1), (12, 1)),
    };

    /// <summary>What usually comes half as often as the rest comes twice as often.</summary>
    static FireBase_MetaEvent_06_Value OnTop(ItemInfo.ItemID weapon, params IPetInfo.PetType[] pets)
    {
        const int weight = 2;
        List<SupplyWeight> all = [.. pets.Select(static pet => new SupplyWeight { petType = pet, weight = weight })];
        return new() { listRewardsConfigInNormalPetEgg = all, listRewardsConfigInRarePetEgg = all, listRewardsConfigInRareEquipmentEgg = [new() { equipmentType = weapon, weight = weight }] };
    }

    public List<SupplyWeight> listRewardsConfigInNormalPetEgg = [], listRewardsConfigInRarePetEgg = [];
    public List<SupplyWeight> listRewardsConfigInNormalEquipmentEgg = [], listRewardsConfigInRareEquipmentEgg = [];

    /// <summary>What comes more often than others, to look at.</summary>
    public override IEnumerable<RewardLook> Looks =>
        ((IEnumerable<SupplyWeight>)[.. listRewardsConfigInNormalPetEgg, .. listRewardsConfigInRarePetEgg, .. listRewardsConfigInNormalEquipmentEgg, .. listRewardsConfigInRareEquipmentEgg])
        .Where(static one => one.weight > 1).DistinctBy(static one => one.Kind)
        .Select(static one => one.equipmentType == none ? RewardLook.Of(one.petType) : RewardLook.Of(new EquipmentItemData { infoId = one.equipmentType })).OfType<RewardLook>();

    /// <summary>What a supply holds while it runs.</summary>
    public static RewardCollectInfo? Shake(ItemInfo.ItemID supply, RewardCollectInfo? usual)
    {
        if (usual is null || !DataManager.IsInited || Event.Current is not { IsEventRunning: true } shaken) return usual;
        return supply switch
        {
            petEgg1 => Pets(shaken.listRewardsConfigInNormalPetEgg),
            petEgg2 => Pets(shaken.listRewardsConfigInRarePetEgg),
            equipmentEgg1 => Equipment(shaken.listRewardsConfigInNormalEquipmentEgg),
            equipmentEgg2 => Equipment(shaken.listRewardsConfigInRareEquipmentEgg),
            _ => usual,
        };

        // Of two weights the first counts.
        RewardCollectInfo Pets(List<SupplyWeight> told) =>
            usual with { poolRewardPet = [.. told.Select(static one => new PetTypeAndWeight { petType = one.petType, weight = one.weight }), .. usual.poolRewardPet] };

        RewardCollectInfo Equipment(List<SupplyWeight> told) =>
            usual with { poolRewardEquipment = [.. told.Select(static one => new ItemIdAndWeight { itemId = one.equipmentType, weight = one.weight }), .. usual.poolRewardEquipment] };
    }

    protected override void InitDataFromJsonString(string json)
    {
        if (json == "" || JsonConvert.DeserializeObject<FireBase_MetaEvent_06_Value>(json) is not { } told) return;
        (listRewardsConfigInNormalPetEgg, listRewardsConfigInRarePetEgg) = (told.listRewardsConfigInNormalPetEgg, told.listRewardsConfigInRarePetEgg);
        (listRewardsConfigInNormalEquipmentEgg, listRewardsConfigInRareEquipmentEgg) = (told.listRewardsConfigInNormalEquipmentEgg, told.listRewardsConfigInRareEquipmentEgg);
    }
}

public sealed partial class MetaEventHubData
{
    public MetaEvent_06_Data? _metaEvent06Data;
}

public sealed class FireBase_MetaEvent_06_Value : FireBase_Event_Value
{
    public List<SupplyWeight> listRewardsConfigInNormalPetEgg = [], listRewardsConfigInRarePetEgg = [];
    public List<SupplyWeight> listRewardsConfigInNormalEquipmentEgg = [], listRewardsConfigInRareEquipmentEgg = [];
}
