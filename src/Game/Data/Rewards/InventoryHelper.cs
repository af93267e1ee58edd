using static Halvane.Game.ItemInfo.ItemID;

namespace Halvane.Game;

/// <summary>Gives rewards to the player: money, items, eggs, pets, equipment, ships, and by mail what has no room or must be chosen.</summary>
public static partial class InventoryHelper
{
    /// <summary>Gives all and says what was received, which is something else where a reward was opened. Whoever calls this saves.</summary>
    /// <param name="isNotifyShopAndMailBox">Tells the player of what waits in the mailbox or the shop.</param>
    /// <returns>Null as long as there is no player's data.</returns>
    public static List<WSRewardData>? ClaimRewards(IEnumerable<WSRewardData> rewards, bool isNotifyShopAndMailBox = false)
    {
        if (!DataManager.IsInited) return null;
        var received = new List<WSRewardData>();
        foreach (var reward in rewards)
        {
            try
            {
                received.AddRange(Claim(reward, isNotifyShopAndMailBox));
            }
            catch (Exception fault)
            {
                // One that fails must not cost the player the rest.
                ExceptionLogger.LogException(fault);
            }
        }
        return received;
    }

    /// <summary>Whether an item is opened the moment it is received.</summary>
    public static bool IsRandomReward(ItemInfo.ItemID item) =>
        item is petLegendaryEgg or equipmentLegendaryEgg or petEggFire or petEggWood or petEggWater or Durarura or Zedorur;

    /// <summary>Whether some of it waits in the mailbox or the shop.</summary>
    public static bool IsHaveRewardThatInMailBoxOrShop(IEnumerable<WSRewardData> rewards) =>
        rewards.Any(static reward => reward.type == WSRewardData.RewardType.item && IsWaiting(reward.item!.infoId));

    /// <summary>Adds up equal items where the last of them stands, and takes out those that are to be left out.</summary>
    public static List<WSRewardData> GroupAndFilterReward(List<WSRewardData> rewards, List<ItemInfo.ItemID>? leftOut = null)
    {
        var kept = new Dictionary<ItemInfo.ItemID, StackableItemData>();
        for (var i = rewards.Count - 1; i >= 0; i--)
        {
            if (rewards[i] is not { type: WSRewardData.RewardType.item, item: { } item }) continue;
            if (leftOut?.Contains(item.infoId) != true)
            {
                if (kept.TryAdd(item.infoId, item)) continue;
                kept[item.infoId].quantity += item.quantity;
            }
            rewards.RemoveAt(i);
        }
        return rewards;
    }

    static IEnumerable<WSRewardData> Claim(WSRewardData reward, bool notify) => reward.type switch
    {
        WSRewardData.RewardType.item => ClaimItem(reward, reward.item!, notify),
        WSRewardData.RewardType.pet => Repeat(reward.petCount, () => ClaimPet(reward.pet!.petType, reward.pet.levelEvolution)),
        WSRewardData.RewardType.equipment when reward.equipment is { } wanted => Repeat(reward.equipmentCount, () => ClaimEquipment(wanted)),
        WSRewardData.RewardType.mount => ClaimShip(reward),
        _ => [],
    };

    static IEnumerable<WSRewardData> ClaimItem(WSRewardData reward, StackableItemData item, bool notify)
    {
        var (id, quantity) = (item.infoId, item.quantity);
        if (IsRandomReward(id)) return OpenRewards(id, quantity);

        if (ItemInfo.IsMount(id)) ApplicationManager.ForceSummonShip(id);
        // They wait with the player, all of them, for the event that makes skins of them.
        else if (ItemInfo.IsSkinFragmentItem(id)) DataManager.Instance.playerData.AddStackableItemNum(id, quantity);
        else if (IsChosenLater(id) || ItemInfo.IsEggHatch(id) && !DataManager.Instance.inventoryData.eggStoreData.CheckCanAddEgg(quantity)) SendByMail(reward);
        else DataManager.Instance.inventoryData.AddStackableItem(id, quantity);

        if (notify && IsWaiting(id)) Toasts.Say(Constant.kCheckMailBox);
        RewardLogAndMission(reward);
        return [reward];
    }

    static WSRewardData? ClaimPet(IPetInfo.PetType type, int levelEvolution)
    {
        if (UtilitiesForWebserviceOffline.CreateNewPetDetail(type, levelEvolution) is not { } pet) return null;
        pet.id = DataManager.Instance.petData.AddNewPet(new PetDetail(pet, isNewPet: true), needLogEvent: true).id;
        return new(pet);
    }

    static WSRewardData? ClaimEquipment(EquipmentItemData wanted)
    {
        if (UtilitiesForWebserviceOffline.CreateNewEquipmentDetail(wanted.infoId, wanted.rarity) is not { } equipment) return null;
        DataManager.Instance.inventoryData.AddEquipment(equipment);
        return new(equipment);
    }

    static IEnumerable<WSRewardData> ClaimShip(WSRewardData reward)
    {
        if (DataManager.Instance.mountData.GetMountDetail(reward.rewardMount) is not { } ship) return [];
        if (!ship.hasSummoned) ship.ForcedSummon(sendNotification: true);
        return [reward];
    }

    static void SendByMail(WSRewardData reward) =>
        DataManager.Instance.mailBoxData.CreateAndAddNewMail(Constant.ProductName, MailDetail.MailType.Event, reward, isNotifyInHomePanel: true);

    static bool IsWaiting(ItemInfo.ItemID id) => ItemInfo.IsEggHatch(id) || IsChosenLater(id) || ItemInfo.IsSupplyBoxInShop(id);

    /// <summary>The mailbox lets the player choose which one it becomes.</summary>
    static bool IsChosenLater(ItemInfo.ItemID id) => ItemInfo.IsItemSelectable(id);

    static List<WSRewardData> Repeat(int count, Func<WSRewardData?> claim) => [.. Enumerable.Range(0, Math.Max(1, count)).Select(_ => claim()).OfType<WSRewardData>()];
}
