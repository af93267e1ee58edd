using static Halvane.Game.ItemInfo;

namespace Halvane.Game;

public static partial class UtilitiesForWebserviceOffline
{
    /// <summary>What comes out of an egg. Nothing for what is none.</summary>
    public static List<WSRewardData> CreateRewardsWhenOpenTimeBox(EggSlotData slot, Random stream)
    {
        if (GameInformation.instance.GetTimeBoxConfig(slot.egg) is not { } inside) return [];
        var map = DataManager.Instance.storyModeData.currentMap;
        (ItemID, int)[] found =
        [
            (ItemID.gold, Constant.GetGoldRewardProgressScale(Draw(inside.Gold), map, inside.GoldOffset)),
            (ItemID.diamond, Draw(inside.Diamonds)),
            (RandomShipPart(), Draw(inside.ShipShards)),
            (RandomPetPart(stream), Draw(inside.PetShards)),
        ];
        return [.. from one in found where one.Item2 > 0 && one.Item1 != ItemID.none select new WSRewardData(one.Item1, one.Item2)];

        int Draw(RandomValueInt range) => stream.Next(range.min, range.max + 1);
    }

    /// <summary>A part of some pet that the player may know of. Rare pets come rarely; none when all are taken.</summary>
    /// <param name="isForCollector">Of those whose shards he has begun to collect, if there are any.</param>
    public static ItemID RandomPetPart(Random? stream = null, ICollection<IPetInfo.PetType>? taken = null, bool isForCollector = false)
    {
        var (player, rules) = (DataManager.Instance, GameInformation.instance);
        IPetInfo.PetType[] pets =
            [.. rules.PetMasterConfig.ListGlobalMosslingdexPetTypes.Where(pet => taken?.Contains(pet) != true && !player.mosslingdexData.IsPetCurrentlyHidden(pet))];
        if (isForCollector && Array.FindAll(pets, IsBegun) is { Length: > 0 } begun) pets = begun;
        var drawn = Weightable.Pick(pets, pet => rules.listResourceInfo.PetShardWeights.ElementAtOrDefault(rules.PetMasterConfig.GetPetInfo(pet)!.rarityValue - 1), stream);
        taken?.Add(drawn);
        return drawn == IPetInfo.PetType.None ? ItemID.none : ItemIdFromPetType(drawn);

        bool IsBegun(IPetInfo.PetType pet) => player.petData.GetShard(pet) is { quantity: > 0 and var has } && has < rules.PetMasterConfig.GetPetInfo(pet)!.shardRequired;
    }
}
