namespace Halvane.Game;

// Pets that come for their shards, and pets that go.
public sealed partial class PetData
{
    const int StarsOfAchievement = 5;

    public PetShard? GetShard(IPetInfo.PetType petType) => petShards.Find(shard => shard.petType == petType);

    /// <summary>Calls a pet for its shards and gold, if there are enough. It comes even when there is no room for it.</summary>
    public PetDetail? SummonPet(IPetInfo.PetType petType)
    {
        var info = GameInformation.instance.PetMasterConfig.GetPetInfo(petType);
        var player = DataManager.Instance.playerData;
        if (info is null || GetShard(petType) is not { } shard || shard.quantity < info.shardRequired || player.gold < info.summonPrice) return null;
        shard.quantity -= info.shardRequired;
        DataHelper.UpdateBalance(player, ItemInfo.ItemID.gold, -info.summonPrice);
        var pet = AddNewPet(new PetDetail(UtilitiesForWebserviceOffline.CreateNewPetDetail(petType)!, isNewPet: true), needLogEvent: true);
        DataManager.ExecuteSave();
        return pet;
    }

    public SellPetResult Sell(PetDetail pet)
    {
        if (!listPetDetail.Contains(pet)) return new(SellPetResult.Status.Unknown);
        if (pet.isLocked) return new(SellPetResult.Status.PetIsBeingLocked);
        if (pet.id == petOnLeftId) currentPetOnLeftDetail = null;
        else if (pet.id == petOnRightId) currentPetOnRightDetail = null;
        listPetDetail.Remove(pet);
        if (pet.levelEvolution == StarsOfAchievement) DataManager.Instance.achievementData.AddValueToAchievement(AchievementValueType.SellPet5Stars, 1);
        DataHelper.UpdateBalance(DataManager.Instance.playerData, ItemInfo.ItemID.gold, pet.GetSalePrice());
        DataManager.ExecuteSave();
        return new(SellPetResult.Status.Successful);
    }

    /// <summary>Takes a pet out of the collection, unless it is locked. Whoever calls this saves.</summary>
    public void RemovePet(PetDetail pet)
    {
        if (pet.isLocked || !listPetDetail.Remove(pet)) Log.Error($"{pet.petType} stays: it is locked, or not the player's");
    }
}

public sealed record SellPetResult(SellPetResult.Status status)
{
    public enum Status { Unknown, PetIsBeingLocked, Successful, ErrorFromServer }
}
