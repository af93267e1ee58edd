using Halvane.Game.Battle;
using static Halvane.Game.ItemInfo.ItemID;

namespace Halvane.Game;

// Counted items come in here, whatever becomes of them.
public sealed partial class InventoryData
{
    /// <summary>Gives the player an item, and says which one it turned out to be; none while a ship is only demonstrated.</summary>
    /// <param name="extra">What some items carry beside their number.</param>
    public ItemInfo.ItemID AddStackableItem(ItemInfo.ItemID itemId, int quantity, string? extra = null)
    {
        if (GameSetting.IsDemoShip) return none;
        var shown = Receive(itemId, quantity);
        DataManager.ExecuteSave();
        return shown;
    }

    ItemInfo.ItemID Receive(ItemInfo.ItemID itemId, int quantity)
    {
        var data = DataManager.Instance;
        var player = data.playerData;
        switch (itemId)
        {
            case exp:
                player.AddExp(quantity);
                break;
            case stamina:
                player.staminaInfo.stamina = PlayerData.Sum(player.staminaInfo.stamina, quantity);
                player.reCaculateStamina();
                break;
            case vipPoint:
                DispatchVipUpdate(IncreaseVipPoints(quantity));
                break;
            case GenericShipPart:
                player.genericShipPart = PlayerData.Sum(player.genericShipPart, quantity);
                break;
            case RandomSoultone:
                return Receive(ItemInfo.RandomShipPart(), quantity);
            case originalMountSoulStone:
                return ReceiveSoulStones(itemId, data.mountData.originalMountType, quantity);
            case >= silverEgg and <= SuperMagicalEgg:
                ReceiveEggs(itemId, quantity);
                break;
            case ConsumableShield:
                player.shieldItem = PlayerData.Sum(player.shieldItem, quantity);
                break;
            case ConsumableX2Exp:
                player.petDoubleExpItem = PlayerData.Sum(player.petDoubleExpItem, quantity);
                break;
            case StaminaPack:
                player.staminaPackCount = PlayerData.Sum(player.staminaPackCount, quantity);
                break;
            case RemoveAds:
                data.isPayingUser = true;
                QMAdsHelper.Instance.HideBanner();
                break;
            case SPEED_UP_PATROL_LIMIT:
                // The cards that bring it are asked for it when the patrol counts its speed-ups.
                break;
            case REMOVE_RV_ADS:
                MessageBroker.Default.Publish(new MsgRefreshFreeAd());
                break;
            case DailyDiamond:
                DataHelper.UpdateBalance(player, diamond, quantity);
                break;
            case >= Shard_Fire and <= Shard_Wood:
                player.AddStackableItemNum(itemId, quantity, logEvent: true);
                MessageBroker.Default.Publish(new MsgRefreshEarnedMountShard(IMountInfo.MountType.None));
                MessageBroker.Default.Publish(new MsgOnReceiveStackableItemNum(itemId, quantity));
                break;
            case var _ when ItemInfo.ItemTypeForId(itemId) == ItemType.PetShard:
                ReceivePetShards(ItemInfo.PetTypeFromItemId(itemId), quantity);
                break;
            case var _ when ItemInfo.ItemTypeForId(itemId) == ItemType.MountSoulStone:
                return ReceiveSoulStones(itemId, ItemInfo.MountTypeFromItemIdSoulstone(itemId), quantity);
            default:
                DataHelper.UpdateBalance(player, itemId, quantity);
                MessageBroker.Default.Publish(new MsgOnReceiveStackableItemNum(itemId, quantity));
                break;
        }
        return itemId;
    }

    /// <summary>Those of a ship that has all stars and skills fit any other.</summary>
    ItemInfo.ItemID ReceiveSoulStones(ItemInfo.ItemID itemId, IMountInfo.MountType ship, int quantity)
    {
        if (DataManager.Instance.mountData.GetMountDetail(ship) is not { } owner) return itemId;
        if (!owner.NeedsSoulStones) return Receive(GenericShipPart, quantity);
        owner.soulStone = PlayerData.Sum(owner.soulStone, quantity);
        return itemId;
    }

    static void ReceivePetShards(IPetInfo.PetType pet, int quantity)
    {
        var all = DataManager.Instance.petData.petShards;
        var shard = all.Find(one => one.petType == pet);
        if (shard is null) all.Add(shard = new(pet, 0));
        shard.quantity = PlayerData.Sum(shard.quantity, quantity);
    }

    /// <summary>Eggs for which there is no place wait in the mailbox.</summary>
    void ReceiveEggs(ItemInfo.ItemID egg, int quantity)
    {
        for (; quantity > 0 && eggStoreData.canAddEgg; quantity--) eggStoreData.AddEgg(egg, DataManager.Instance.mountData.currentMountType);
        if (quantity > 0) DataManager.Instance.mailBoxData.CreateAndAddNewMail(Constant.ProductName, MailDetail.MailType.Event, new WSRewardData(egg, quantity), why: "Nest/Letter");
    }

    /// <summary>Adds points, and raises the level as far as they reach. Each level brings its gifts once.</summary>
    /// <param name="addedPoints">None where the levels themselves may have come nearer.</param>
    /// <returns>Whether there is a new level.</returns>
    public bool IncreaseVipPoints(int addedPoints)
    {
        var (vip, levels) = (DataManager.Instance.playerData.vipData, GameInformation.instance.vipInfo);
        var before = vip.CurrentVipLevel;
        vip.AddVipPoints(addedPoints);
        LiveOpsActivity.VipPointsGained(addedPoints);
        while (!levels.IsVipLevelMaxed(vip.CurrentVipLevel) && vip.CurrentVipPoint >= levels.GetVipInfoForLevel(vip.CurrentVipLevel + 1)!.vipPoint)
        {
            vip.IncreaseVipLevel();
            (vip.vipAutoOpenVideoRewardDailyCount, vip.vipAutoOpenGachaponDailyCount) = (0, 0);
        }
        return vip.UpdateVipRewards(before);
    }

    public void DispatchVipUpdate(bool haveRewards) => MessageBroker.Default.Publish(new MsgUpdateVipData(haveRewards));
}
