namespace Halvane.Game;

/// <summary>What the store sells to ships on the way to their next star.</summary>
public sealed class EvolveVazarudaPackMaster
{
    /// <summary>How long an offer stays.</summary>
    public int ExpiredTimeRecordedOfferInSeconds { get; init; }

    /// <summary>By the grade of the ship; the first of each are for those with one star.</summary>
    public Dictionary<MountGradeRarity, List<VazarudaPackInfo>> dictPacks { get; init; } = [];

    /// <param name="stars">Those that the ship has.</param>
    public VazarudaPackInfo? GetPackInfo(MountGradeRarity rarity, int stars) => PacksOf(rarity).ElementAtOrDefault(stars - 1);

    /// <summary>The stars of the ships that a pack is for.</summary>
    public int GetEvolveLevelFromPack(MountGradeRarity rarity, VazarudaPackInfo pack) => PacksOf(rarity).IndexOf(pack) + 1;

    /// <summary>The smallest that brings all that a ship is short of, or else the largest.</summary>
    public VazarudaPackInfo? GetPackInfo(MountGradeRarity rarity, (int Shards, int SoulStones) missing) =>
        PacksOf(rarity).Find(pack => IsEnough(pack, missing)) ?? PacksOf(rarity).LastOrDefault();

    public static bool IsEnough(VazarudaPackInfo pack, (int Shards, int SoulStones) missing) =>
        Brings(pack, ItemInfo.ItemID.Shard_Custom) >= missing.Shards && Brings(pack, ItemInfo.ItemID.SoulStone_Pellit_Custom) >= missing.SoulStones;

    public bool Sells(string productId) => dictPacks.Values.Any(packs => packs.Exists(pack => pack.PackageID == productId));

    static int Brings(VazarudaPackInfo pack, ItemInfo.ItemID item) => pack.Rewards.Where(reward => reward.itemId == item).Sum(static reward => reward.quantity);

    List<VazarudaPackInfo> PacksOf(MountGradeRarity rarity) => dictPacks.GetValueOrDefault(rarity) ?? [];
}

public sealed partial class GameInformation
{
    public EvolveVazarudaPackMaster evolveVazarudaPackMaster => Table<EvolveVazarudaPackMaster>("ship-star-packs");
}
