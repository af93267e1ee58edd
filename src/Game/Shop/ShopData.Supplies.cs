using static Halvane.Game.ItemInfo.ItemID;

namespace Halvane.Game;

// Eggs with pets, chests with equipment, and parts of ships: what is inside is drawn when they are bought.
public sealed partial class ShopData
{
    /// <summary>Those that came as a reward wait here, and are opened for nothing.</summary>
    public PriceInfo PriceOf(ItemInfo.ItemID supply, int quantity) =>
        quantity == 1 && Owned(supply) is > 0 and var owned ? new(PriceInfo.Currency.free, owned) : myInfo.PriceOf(supply, quantity);

    public Deal Open(ItemInfo.ItemID supply, int quantity)
    {
        var price = PriceOf(supply, quantity);
        return new(price, () => Draw(supply, quantity))
        {
            source = "the shop's supplies",
            // One for gold is soon earned again.
            question = price.currency == PriceInfo.Currency.diamond || quantity > 1 ? new(supply, quantity, price) : null,
            stands = () => !price.IsFree || Owned(supply) >= quantity,
            done = () =>
            {
                if (price.IsFree) DataManager.Instance.playerData.AddStackableItemNum(supply, -quantity);
                // Rewards counted when they were received.
                else InventoryHelper.UpdateMissionValueWhenBuyGachaItems(supply, quantity);
            },
        };
    }

    /// <summary>One for a video, as long as there are any.</summary>
    public Deal OpenForVideo(ItemInfo.ItemID supply) => new(new(PriceInfo.Currency.ads, 0), () => Draw(supply, 1))
    {
        source = "the shop's supplies",
        video = new(ForceShow: false, IsNewMonthlyCardActive: false, supply switch
        {
            petEgg1 => "pet_supply",
            petEgg2 => "rare_pet_supply",
            equipmentEgg1 => "equipment_supply",
            equipmentEgg2 => "rare_equipment_supply",
            _ => "vazaruda_supply",
        }),
        stands = () => IsFree(supply),
        done = () =>
        {
            OnReceiveFreeChest(supply);
            InventoryHelper.UpdateMissionValueWhenBuyGachaItems(supply, 1);
            MessageBroker.Default.Publish(new MsgOrderedMissionUpdate(MissionInfomation.MissionValueType.WatchAd, 1));
        },
    };

    static IEnumerable<WSRewardData> Draw(ItemInfo.ItemID supply, int quantity)
    {
        var stream = DataManager.Instance.randomProvider.GetOrCreateNewRandomObject(supply switch
        {
            equipmentEgg1 or equipmentEgg2 => RandomProvider.ShopEquipment,
            shipShardChest1 => RandomProvider.ShopShipShardChest,
            _ => RandomProvider.ShopEgg,
        });
        return Enumerable.Range(0, quantity).SelectMany(_ => UtilitiesForWebserviceOffline.CreateRewardsWhenBuyChest(supply, stream, useGuarantee: true));
    }

    static int Owned(ItemInfo.ItemID supply) => DataManager.IsInited ? DataManager.Instance.playerData.GetStackableItemNum(supply) : 0;
}
