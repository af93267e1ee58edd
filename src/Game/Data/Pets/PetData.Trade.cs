namespace Halvane.Game;

// Pets that come for their shards, and pets that go.
public sealed partial class PetData
{
    const int StarsOfAchievement = 5;

    public PetShard? GetShard(IPetInfo.PetType petType) => petShards.Find(shard => shard.petType == petType);

    /// <summary>Calls a pet for its shards and gold. It comes even when there is no room for it, but then the player is asked before.</summary>
    public Deal SummonPet(IPetInfo.PetType petType)
    {
        var (price, shards) = GameInformation.instance.PetMasterConfig.GetPetInfo(petType) is { } info ? (info.summonPrice, info.shardRequired) : default;
        return new(PriceInfo.Gold(price), () => [new(new WSPetDetail { petType = petType, levelEvolution = 0 })])
        {
            source = "shards", question = new PopupCurrencyWarningInfoForPet(petType, PriceInfo.Gold(price)) is { RoomNote: not null } asks ? asks : null,
            stands = () => GetShard(petType)?.quantity >= shards,
            done = () =>
            {
                var left = GetShard(petType)!;
                left.quantity -= shards;
                // The next time that there are enough is news again.
                left.lastSeenQuantity = Math.Min(left.lastSeenQuantity, left.quantity);
            },
        };
    }

    public SellPetResult Sell(PetDetail pet)
    {
        if (!listPetDetail.Contains(pet)) return new(SellPetResult.Status.Unknown);
        if (pet.isLocked) return new(SellPetResult.Status.PetIsBeingLocked);
        if (pet.IsAway) return new(SellPetResult.Status.PetIsAway);
        if (pet.id == petOnLeftId) currentPetOnLeftDetail = null;
        else if (pet.id == petOnRightId) currentPetOnRightDetail = null;
        listPetDetail.Remove(pet);
        if (pet.levelEvolution == StarsOfAchievement) DataManager.Instance.achievementData.AddValueToAchievement(AchievementValueType.SellPet5Stars, 1);
        Rewards.Give([new(ItemInfo.ItemID.gold, pet.GetSalePrice())], "a pet that was sold");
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
    public enum Status { Unknown, PetIsBeingLocked, Successful, ErrorFromServer, PetIsAway }
}
