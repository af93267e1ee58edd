namespace Halvane.Game;

/// <summary>The packs with a duration: until when the player has each.</summary>
public sealed class WSGetCashShopDataResponse : WSBaseDataResponse
{
    public List<WSSpecialPack>? specialPacks;

    /// <summary>Has an entry for each pack that the shop has now, and no other.</summary>
    public void InitSpecialPackIfNeeded()
    {
        specialPacks ??= [];
        var sold = GameInformation.instance.cashShopInfo.weeklyPacks;
        foreach (var pack in sold)
            if (!specialPacks.Exists(known => known.packageId == pack.packageId)) specialPacks.Add(new() { packageId = pack.packageId });
        specialPacks.RemoveAll(known => !sold.Exists(pack => pack.packageId == known.packageId));
    }
}

public sealed class WSSpecialPack
{
    public string packageId = "";
    public bool isSubscribed;
    public DateTime expireTime;
    public string? backgroundUrl;

    /// <summary>In seconds.</summary>
    public float timeLeft { set => expireTime = DateTimeHelper.Instance.GetTimeNow().AddSeconds(value); }

    public WeeklyPackInfo? info => GameInformation.instance.cashShopInfo.weeklyPacks.Find(pack => pack.packageId == packageId);

    /// <summary>In seconds.</summary>
    public int duration => info?.duration ?? 0;

    public int durationInDays => duration / 86400;
}
