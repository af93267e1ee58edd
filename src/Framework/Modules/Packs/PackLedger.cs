namespace Halvane.Framework;

/// <summary>How often the player has had each pack.</summary>
public class PackSave
{
    [JsonProperty("bought")] public Dictionary<string, int> Bought = [];

    /// <summary>The last game day that it has seen.</summary>
    [JsonProperty("day")] public long Day = long.MinValue;
    [JsonProperty("ads")] public Dictionary<string, int> Ads = [];

    /// <summary>Which of them were paid for with money. They are never forgotten, also while a campaign doesn't list them.</summary>
    [JsonProperty("paid")] public HashSet<string> Paid = [];
}

/// <summary>Counts purchases, and knows when a pack is sold out.</summary>
public sealed class PackLedger
{
    public PackLedger(IReadOnlyList<IPack>? packs, PackSave? save)
    {
        (Packs, Save) = (packs ?? [], save ?? new());
        Forget(Save.Bought ??= [], keepsPaid: true);
        Forget(Save.Ads ??= [], keepsPaid: false);
        Save.Paid ??= [];

        void Forget(Dictionary<string, int> counts, bool keepsPaid)
        {
            foreach (var gone in counts.Keys.Where(id => Find(id) is null && !(keepsPaid && Save.Paid?.Contains(id) is true)).ToArray()) counts.Remove(gone);
        }
    }

    public IReadOnlyList<IPack> Packs { get; }

    public PackSave Save { get; }

    public bool HasDailyPacks => Packs.Any(static pack => pack is { Reset: PackReset.Daily });

    public IPack? Find(string? packId) => Packs.Find(packId);

    public int GetBought(IPack? pack) => pack?.Id is { } id ? Save.Bought.GetValueOrDefault(id) : 0;

    /// <summary>How many videos were watched for the next one.</summary>
    public int GetWatched(IPack? pack) => pack?.Id is { } id ? Save.Ads.GetValueOrDefault(id) : 0;

    public static bool IsLimited(IPack? pack) => pack is { Limit: > 0 };

    public bool IsSoldOut(IPack? pack) => IsLimited(pack) && GetBought(pack) >= pack!.Limit;

    /// <summary>-1 for one that never runs out.</summary>
    public int GetRemaining(IPack? pack) => IsLimited(pack) ? Math.Max(0, pack!.Limit - GetBought(pack)) : -1;

    /// <summary>On a new day, packs of the day are there again. Whether it was a new one.</summary>
    public bool ApplyDay(long gameDay)
    {
        if (Save.Day >= gameDay) return false;
        var isFirst = Save.Day == long.MinValue;
        Save.Day = gameDay;
        if (!isFirst)
            foreach (var pack in Packs)
                if (pack is { Id: { } id, Reset: PackReset.Daily }) Save.Bought.Remove(id);
        return true;
    }

    /// <summary>Why a pack can't be had; null if it can.</summary>
    public string? CheckPurchase(string? packId, out IPack? pack)
    {
        pack = Find(packId);
        return pack is null ? "unknown item" : IsSoldOut(pack) ? "sold out" : null;
    }

    public void RecordPurchase(IPack? pack)
    {
        if (pack?.Id is not { } id) return;
        Save.Bought[id] = GetBought(pack) + 1;
        Save.Ads.Remove(id);
        if (pack.IsIap()) Save.Paid.Add(id);
    }

    public void RecordAdWatched(IPack? pack)
    {
        if (pack?.Id is { } id) Save.Ads[id] = GetWatched(pack) + 1;
    }
}
