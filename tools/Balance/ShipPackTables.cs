using static Halvane.Game.ItemInfo.ItemID;

namespace Halvane.Tools;

/// <summary>What the store sells for single ships. Any soul stone and any egg stands for those of the ship.</summary>
sealed class ShipPackTables : ITables
{
    /// <summary>Each dollar brings ten points.</summary>
    const int PointsADollar = 10;

    static readonly int[] StarPrices = [2, 3, 5, 10, 15, 20];

    public IEnumerable<Table> Make()
    {
        // The first two call a legendary ship, the third brings its next star near.
        yield return new("ship-shard-packs", new MountShardPackInfo
        {
            MountReward = IMountInfo.MountType.Pellit_07,
            Packages = [Shards(1, 5, 60, 1, 200), Shards(2, 10, 170, 2, 400), Shards(3, 20, 400, 3, 900)],
        });

        // Soul stones of better ships are dearer.
        yield return new("ship-star-packs", new EvolveVazarudaPackMaster
        {
            ExpiredTimeRecordedOfferInSeconds = 3600,
            dictPacks = new()
            {
                [MountGradeRarity.R] = Stars(40, "R", "0A", "0B", "1A", "2A", "3", "4"),
                [MountGradeRarity.SR] = Stars(25, "SR", "0A", "0B", "1", "2", "3", "4"),
                [MountGradeRarity.SSR] = Stars(20, "SSR", "0A", "0B", "1", "2", "3", "4"),
                [MountGradeRarity.UR] = Stars(15, "UR", "0A", "0B", "1", "2", "3", "4"),
            },
        });
    }

    static VazarudaPackInfo Shards(int number, int dollars, int soulStones, int eggs, int diamonds) => new()
    {
        PackageID = $"{Constant.packageId}.mountshard.pack{number}", Term = $"Item/IAP_PACKAGE_VAZARUDA_SHARD_PACK_{number}",
        DefaultPrice = dollars - 0.01f, DiscountPrice = 40,
        Rewards = [new(SoulStone_Pellit_Custom, soulStones), new(petEggFire, eggs), new(diamond, diamonds), new(gold, dollars * 4_000), new(vipPoint, dollars * PointsADollar)],
    };

    /// <summary>A pack for each star from the first on.</summary>
    /// <param name="soulStones">For a dollar.</param>
    static List<VazarudaPackInfo> Stars(int soulStones, string grade, params string[] packs) => [.. packs.Select((pack, star) =>
    {
        var (item, dollars) = ($"{Constant.packageId}.vazarudaevolve.{grade}.pack{pack}", StarPrices[star]);
        return new VazarudaPackInfo
        {
            PackageID = item.ToLowerInvariant(), Term = $"Item/{item.ToUpperInvariant().Replace('.', '_')}", DefaultPrice = dollars - 0.01f, DiscountPrice = 40,
            Rewards = [new(SoulStone_Pellit_Custom, dollars * soulStones), new(Shard_Custom, Math.Max(10, Balance.ShardsOfStar[star + 1])), new(gold, dollars * 4_000), new(vipPoint, dollars * PointsADollar)],
        };
    })];
}
