namespace Halvane.Game;

// What battles bring.
public sealed partial class WebserviceHelper
{
    /// <summary>Gives the player a reward, and says what he really got; null for nothing. Whoever calls this saves.</summary>
    public static WSRewardData? ReceiveReward(WSRewardData reward) => reward.type switch
    {
        WSRewardData.RewardType.item => ReceiveItem(reward.item!),
        WSRewardData.RewardType.pet => ReceivePets(reward),
        WSRewardData.RewardType.mount => ReceiveShip(reward.rewardMount),
        _ => ReceiveEquipment(reward),
    };

    static List<WSRewardData> ReceiveRewards(IEnumerable<WSRewardData?> rewards)
    {
        var received = new List<WSRewardData>();
        // One that fails must not cost the player the rest.
        foreach (var reward in rewards.OfType<WSRewardData>()) Repeat(1, () => received.AddRange(ReceiveReward(reward) is { } one ? [one] : []));
        return received;
    }

    /// <summary>What the player's new level brings, if the battle has raised it.</summary>
    static List<StackableItemData>? RewardsOfNewLevel(int levelBefore)
    {
        var data = DataManager.Instance;
        return data.playerData.level > levelBefore
            ? GameInformation.instance.levelUpInfos.GenerateLevelUpReward(data.playerData.level, data.mountData.originalMountType)
            : null;
    }

    static WSRewardData? ReceiveItem(StackableItemData item)
    {
        var received = DataManager.Instance.inventoryData.AddStackableItem(item.infoId, item.quantity, item.extent);
        return received == ItemInfo.ItemID.none ? null : new(received, item.quantity);
    }

    static WSRewardData? ReceivePets(WSRewardData reward)
    {
        var received = new WSRewardData(reward);
        received.petCount = Repeat(reward.petCount, () =>
        {
            // A new pet has the stars that its kind hatches with.
            var pet = UtilitiesForWebserviceOffline.CreateNewPetDetail(reward.pet!.petType) ?? throw new InvalidOperationException($"There is no {reward.pet.petType}.");
            DataManager.Instance.petData.AddNewPet(new PetDetail(pet, isNewPet: true), needLogEvent: false);
            received.pet!.levelEvolution = pet.levelEvolution;
        });
        return received.petCount > 0 ? received : null;
    }

    static WSRewardData? ReceiveEquipment(WSRewardData reward)
    {
        if (reward.equipment is not { } wanted) return null;
        var received = new WSRewardData(reward);
        received.equipmentCount = Repeat(reward.equipmentCount, () =>
            DataManager.Instance.inventoryData.AddEquipment(UtilitiesForWebserviceOffline.CreateNewEquipmentDetail(wanted.infoId, wanted.rarity) ?? throw new InvalidOperationException($"There is no {wanted.infoId}.")));
        return received.equipmentCount > 0 ? received : null;
    }

    static WSRewardData? ReceiveShip(IMountInfo.MountType type)
    {
        if (DataManager.Instance.mountData.GetMountDetail(type) is not { hasSummoned: false } ship) return null;
        ship.ForcedSummon(true);
        return new() { rewardMount = type };
    }

    /// <summary>Does something so many times, and says how often it went well.</summary>
    static int Repeat(int count, Action receive)
    {
        var received = 0;
        for (var i = 0; i < Math.Max(1, count); i++)
            try
            {
                receive();
                received++;
            }
            catch (Exception fault)
            {
                ExceptionLogger.LogException(fault);
            }
        return received;
    }
}
