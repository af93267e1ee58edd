using static Halvane.Game.ItemInfo.ItemID;

namespace Halvane.Tools;

/// <summary>What the store sells for single ships. Any soul stone and any egg stands for those of the ship.</summary>
sealed class ShipPackTables : ITables
{
    /// <summary>Each dollar brings ten points.</summary>
    const int PointsADollar = 10;

    public IEnumerable<Table> Make()
    {
        // The first two call a legendary ship, the third brings its next star near.
        yield return new("ship-shard-packs", new MountShardPackInfo
        {
            MountReward = IMountInfo.MountType.Pellit_07,
            Packages = [Shards(1, 5, 60, 1, 200), Shards(2, 10, 170, 2, 400), Shards(3, 20, 400, 3, 900)],
        });
    }

    static VazarudaPackInfo Shards(int number, int dollars, int soulStones, int eggs, int diamonds) => new()
    {
        PackageID = $"{Constant.packageId}.mountshard.pack{number}", Term = $"Item/IAP_PACKAGE_VAZARUDA_SHARD_PACK_{number}",
        DefaultPrice = dollars - 0.01f, DiscountPrice = 40,
        Rewards = [new(SoulStone_Pellit_Custom, soulStones), new(petEggFire, eggs), new(diamond, diamonds), new(gold, dollars * 4_000), new(vipPoint, dollars * PointsADollar)],
    };
}
