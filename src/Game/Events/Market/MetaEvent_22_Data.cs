using static Halvane.Game.ItemInfo.ItemID;

namespace Halvane.Game;

/// <summary>The travelling smith: he shows a weapon, an outfit and a charm at a time.</summary>
public sealed class MetaEvent_22_Data : MetaEventGuestsData
{
    public static readonly MetaEvent<MetaEvent_22_Data> Event = new(Type.MetaEvent_22, RemoteConfigKey.kValueMetaEvent22ChangeEquipmentWeight, static hub => ref hub._metaEvent22Data)
    {
        isGlobal = true, icon = "events/market/smith",
        isOpen = static _ => NotificationFeatureUnlockChecker.IsShopUnlocked && LiveEvents.MayBother,
        show = static (smith, _, onClosed) => Introduce(smith, ScreenID.ShopEquipment, onClosed),
        announced = static () => EventRuns.ByTurns("travelling-smith",
            [
                Shows(Equipment_Weapon_05, Equipment_Clothes_05, Equipment_Jewelry_05),
                Shows(Equipment_Weapon_06, Equipment_Clothes_06, Equipment_Jewelry_06),
                Shows(Equipment_Weapon_07, Equipment_Clothes_07, Equipment_Jewelry_07),
            ],
            EventDays.Market, (2, 3), (4, 3), (6, 3), (8, 3), (10, 3), (12, 3)),
    };

    static FireBase_MetaEventGuests_Value Shows(params ItemInfo.ItemID[] things) =>
        new() { overridenEquipments = [.. things.Select(static thing => new SupplyWeight { equipmentType = thing, weightBase = 3, weightDelta = 1 })] };

    public override (ItemInfo.ItemID Id, int Diamonds) Supply => (equipmentEgg3, 50);

    protected override bool IsOfKind(ItemInfo.ItemID drawn) => ItemInfo.IsAnyEquipment(drawn);

    protected override RewardLook LookOf(ItemInfo.ItemID kind) => RewardLook.Of(new EquipmentItemData { infoId = kind });
}

public sealed partial class MetaEventHubData
{
    public MetaEvent_22_Data? _metaEvent22Data;
}
