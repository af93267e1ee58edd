using static Halvane.Game.IPetInfo.PetType;

namespace Halvane.Game;

/// <summary>Pets on tour: a green wagon brings four guests at a time.</summary>
public sealed class MetaEvent_21_Data : MetaEventGuestsData
{
    public static readonly MetaEvent<MetaEvent_21_Data> Event = new(Type.MetaEvent_21, RemoteConfigKey.kValueMetaEvent21ChangePetWeight, static hub => ref hub._metaEvent21Data)
    {
        isGlobal = true, icon = "events/market/tour",
        isOpen = static _ => NotificationFeatureUnlockChecker.IsShopUnlocked && LiveEvents.MayBother,
        show = static (tour, _, onClosed) => Introduce(tour, ScreenID.ShopPet, onClosed),
        announced = static () => EventRuns.ByTurns("pets-on-tour", [Guests(Pet_67, Pet_69, Pet_71, Pet_73), Guests(Pet_68, Pet_70, Pet_74, Pet_76), Guests(Pet_72, Pet_75, Pet_77, Pet_79)],
            EventDays.Market, (1, 3), (3, 3), (5, 3), (7, 3), (9, 3), (11, 3), (13, 3)),
    };

    static FireBase_MetaEventGuests_Value Guests(params IPetInfo.PetType[] pets) =>
        new() { overridenPets = [.. pets.Select(static pet => new SupplyWeight { petType = pet, weightBase = 3, weightDelta = 1 })] };

    public override (ItemInfo.ItemID Id, int Diamonds) Supply => (ItemInfo.ItemID.petEgg3, 60);

    protected override bool IsOfKind(ItemInfo.ItemID drawn) => ItemInfo.ItemTypeForId(drawn) == ItemType.PetShard;

    protected override RewardLook LookOf(ItemInfo.ItemID kind) => RewardLook.Of(ItemInfo.PetTypeFromItemId(kind))!;
}

public sealed partial class MetaEventHubData
{
    public MetaEvent_21_Data? _metaEvent21Data;
}
