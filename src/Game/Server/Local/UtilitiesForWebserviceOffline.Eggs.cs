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
        return [.. from one in found where one.Item2 > 0 select new WSRewardData(one.Item1, one.Item2)];

        int Draw(RandomValueInt range) => stream.Next(range.min, range.max + 1);
    }

    static ItemID RandomPetPart(Random stream)
    {
        var pets = GameInformation.instance.PetMasterConfig.ListGlobalMosslingdexPetTypes.ToArray();
        return ItemIdFromPetType(pets[stream.Next(pets.Length)]);
    }
}
