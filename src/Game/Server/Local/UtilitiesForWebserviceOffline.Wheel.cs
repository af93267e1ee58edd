using static Halvane.Game.ItemInfo;

namespace Halvane.Game;

public static partial class UtilitiesForWebserviceOffline
{
    /// <summary>
    /// Fills the places of the lucky wheel. Each has something, or the pointer would rest on another prize than the player's: where
    /// nothing is left to draw there is gold.
    /// </summary>
    public static List<StackableItemData> CreateRewardsWhenRefreshLuckyWheel(IEnumerable<int> slots)
    {
        var wheel = GameInformation.instance.luckyWheelInfo;
        List<IPetInfo.PetType> taken = [];
        return [.. slots.Select(slot => wheel.listSlot[slot].GetItem() is { } item && Make(item) is { infoId: not ItemID.none } made ? made : new(ItemID.gold, 500))];

        StackableItemData Make(ItemLuckyWheelInfo item) => new(item.myType switch
        {
            ItemLuckyWheelInfo.Type.Diamond => ItemID.diamond,
            ItemLuckyWheelInfo.Type.Gold => ItemID.gold,
            ItemLuckyWheelInfo.Type.Wing => ItemID.stamina,
            // No pet comes twice.
            ItemLuckyWheelInfo.Type.PetShards => RandomPetPart(taken: taken),
            ItemLuckyWheelInfo.Type.RareEquipmentChest => ItemID.equipmentEgg2,
            ItemLuckyWheelInfo.Type.RareAllInOneChest => ItemID.rareAllIn1Chest,
            ItemLuckyWheelInfo.Type.VipPoints => ItemID.vipPoint,
            ItemLuckyWheelInfo.Type.ConsumableShield => ItemID.ConsumableShield,
            ItemLuckyWheelInfo.Type.ConsumableX2PetExp => ItemID.ConsumableX2Exp,
            ItemLuckyWheelInfo.Type.SoulStone_Pellit_00 => ItemID.SoulStone_Pellit_00,
            _ => ItemID.none,
        }, item.finalQuantity);
    }
}
