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

    /// <summary>
    /// A pack was bought: by the player's own calendar, the next is there once its days are over. How long a subscription lasts
    /// is the store's to say.
    /// </summary>
    public void FinishBoughtSpecialPack(string productId)
    {
        if (Find(productId) is not { IsSubscription: false } pack) return;
        var now = DateTimeHelper.Instance.GetTimeNowLocal();
        pack.timeLeft = (int)(now.Date.AddDays(pack.durationInDays) - now).TotalSeconds;
    }

    /// <summary>The store says whether a subscription goes on, and until when it is paid.</summary>
    public void NoteSubscription(SubscriptionStands stands)
    {
        if (Find(stands.ProductId) is not { } pack) return;
        var paidUntil = stands.PaidUntil is { } end ? DateTimeHelper.Instance.GetServerDateTime(end.ToUnixTimeSeconds()) : pack.expireTime;
        if ((pack.isSubscribed, pack.expireTime) == (stands.IsRenewed, paidUntil)) return;
        (pack.isSubscribed, pack.expireTime) = (stands.IsRenewed, paidUntil);
        DataManager.ExecuteSave();
    }

    WSSpecialPack? Find(string productId) => specialPacks?.Find(known => known.packageId == productId);
}

public sealed class WSSpecialPack
{
    public string packageId = "";
    public bool isSubscribed;
    public DateTime expireTime;
    public string? backgroundUrl;

    public bool IsSubscription => info is { IsSubscription: true };

    /// <summary>
    /// Until there is the next; none for one that can be bought now. A clock that ran ahead keeps nobody waiting, but until when a subscription is paid the
    /// store says.
    /// </summary>
    public TimeSpan Wait => expireTime - DateTimeHelper.Instance.GetTimeNow() is var wait && wait > TimeSpan.Zero && (IsSubscription || wait.TotalSeconds <= duration) ? wait : TimeSpan.Zero;

    /// <summary>In seconds.</summary>
    public float timeLeft { set => expireTime = DateTimeHelper.Instance.GetTimeNow().AddSeconds(value); }

    public WeeklyPackInfo? info => GameInformation.instance.cashShopInfo.weeklyPacks.Find(pack => pack.packageId == packageId);

    /// <summary>In seconds.</summary>
    public int duration => info?.duration ?? 0;

    public int durationInDays => duration / 86400;
}
