using System.Text;

namespace Halvane.Game;

public sealed partial class MountData
{
    public MountDetail? GetMountDetail(IMountInfo.MountType type) => listMountDetail.Find(ship => ship.mountType == type);

    public bool HasSummoned(IMountInfo.MountType type) => GetMountDetail(type) is { hasSummoned: true };

    public int TotalShipUnlocked => listMountDetail.Count(ship => ship.hasSummoned);

    public int TotalShipStar => listMountDetail.Where(ship => ship.hasSummoned).Sum(ship => ship.LevelEvolution);

    /// <summary>The player's own ship that does the most, as it is built and equipped.</summary>
    public MountDetail Strongest => listMountDetail.Where(static ship => ship.hasSummoned).MaxBy(static ship => ship.Power) ?? currentMountDetail;

    /// <summary>The ship that wears a thing.</summary>
    public MountDetail? FindMountWithEquipment(EquipmentItemData item) => listMountDetail.Find(ship => ship.IsEquipEquipment(item.id));

    /// <summary>Whether any ship has won a star.</summary>
    public bool IsEvolveRadevavodBefore => listMountDetail.Exists(ship => ship.IsEvolveBefore);

    /// <summary>Whether any ship has ever worn anything.</summary>
    public bool HasRadevavodEquipItem => listMountDetail.Exists(ship =>
        !string.IsNullOrEmpty(ship.weaponId) || !string.IsNullOrEmpty(ship.clothesId) || !string.IsNullOrEmpty(ship.jewelryId));

    public bool IsAllMountUnlocked => Visible.All(ship => ship.hasSummoned);

    public bool IsAllMountMaxLevel => Visible.All(ship => ship is { hasSummoned: true, IsMaxLevel: true });

    public bool IsAllMountMaxLevelEvolution => Visible.All(ship => ship is { hasSummoned: true, IsMaxLevelEvolution: true });

    /// <summary>The ships that this player may know of.</summary>
    IEnumerable<MountDetail> Visible => listMountDetail.Where(ship => !ship.IsHiddenByApeparSegments);

    /// <summary>Any ship, from a random place on the next that the player may know of.</summary>
    public MountDetail PickRandomMountDetail()
    {
        var ships = Visible.ToArray();
        return ships[World.Current.Random.Next(ships.Length)];
    }

    /// <summary>The order of the hangar: own ships first, the strongest before; then those that can be called.</summary>
    public static List<MountDetail> GetMountSorted() =>
    [
        .. from ship in DataManager.Instance.mountData.Visible
           let own = ship.hasSummoned
           orderby own descending,
               own ? ship.level : 0 descending,
               own ? ship.LevelEvolution : 0 descending,
               !own && ship.soulStone >= ship.NumSoulStonesNeedToSummon descending,
               ship.MountGradeRarity descending,
               ship.mountType descending
           select ship
    ];

    /// <summary>The player's ships for the server's purchase reports, such as <c>Pellit_00:5:2:fire,</c>.</summary>
    public string GetAllMountInfoAsString()
    {
        var text = new StringBuilder();
        foreach (var ship in listMountDetail)
        {
            if (!ship.hasSummoned) continue;
            text.Append($"{ship.mountType}:{ship.level}:{ship.levelEvolution}:{ship.element}");
            // Reports are read with a comma after every ship but the hangar's very last.
            if (!ReferenceEquals(ship, listMountDetail[^1])) text.Append(',');
        }
        return text.ToString();
    }

    public (int SoulStones, int Gold) GetLastSeenSoulStoneAmount(IMountInfo.MountType type) =>
        LastSeen(type) is { } seen ? (seen.LastSeenSoulStoneAmount, seen.LastSeenGoldAmount) : default;

    public void SetLastSeenSoulStoneAmount(IMountInfo.MountType type, int soulStones, int gold)
    {
        var seen = LastSeen(type);
        if (seen is null) ListVazarudaLastSeenSummonResource!.Add(seen = new() { MountType = type });
        (seen.LastSeenSoulStoneAmount, seen.LastSeenGoldAmount) = (soulStones, gold);
    }

    VazarudaLastSeenSummonResource? LastSeen(IMountInfo.MountType type) =>
        (ListVazarudaLastSeenSummonResource ??= []).Find(seen => seen.MountType == type);
}
