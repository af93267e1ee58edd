using static Halvane.Game.ItemInfo.ItemID;

namespace Halvane.Game;

/// <summary>Finds out what the blind box has for this player: soul stones of the ships that he can see.</summary>
public static class BlindBoxHelper
{
    /// <summary>Soul stones by the rank of their ships.</summary>
    public enum PoolKey { None, RadevavoDhardR, RadevavoDhardSR, RadevavoDhardSSR, RadevavoDhardUR }

    public static string Art(string name) => Seasons.Picture($"events/blind-box/{name}", BlindBoxSeason.Current.theme);

    /// <summary>The item that an entry stands for; none if it has only ships that this player doesn't know.</summary>
    public static ItemInfo.ItemID Resolve(BlindBoxRewardInfo entry, Random random) =>
        entry.pool == PoolKey.None ? entry.item : StonesIn(entry.pool) is { Count: > 0 } stones ? stones[random.Next(stones.Count)] : none;

    public static bool CanCome(BlindBoxRewardInfo entry) => entry.pool == PoolKey.None || StonesIn(entry.pool).Count > 0;

    static List<ItemInfo.ItemID> StonesIn(PoolKey key)
    {
        var (first, last) = key switch
        {
            PoolKey.RadevavoDhardR => (SoulStone_Pellit_00, SoulStone_Pellit_02),
            PoolKey.RadevavoDhardSR => (SoulStone_Pellit_03, SoulStone_Pellit_05),
            PoolKey.RadevavoDhardSSR => (SoulStone_Pellit_06, SoulStone_Pellit_13),
            _ => (SoulStone_Pellit_14, SoulStone_Pellit_16),
        };
        return ItemInfo.InNeed(
            [.. from ship in DataManager.Instance.mountData.listMountDetail
                let stone = ItemInfo.ItemIdFromMountType(ship.mountType)
                where stone >= first && stone <= last && stone != SoulStone_Pellit_12 && !ship.IsHiddenByApeparSegments
                select stone], ItemInfo.MountTypeFromItemIdSoulstone);
    }
}
