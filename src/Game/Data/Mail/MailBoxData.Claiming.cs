using static Halvane.Game.MailDetail.MailType;

namespace Halvane.Game;

// Handing rewards over. A mail goes only once its reward has arrived.
public sealed partial class MailBoxData
{
    /// <summary>Whether anything can be taken without the player having to choose or to look. A new pet alone is worth a look.</summary>
    public bool canClaimAll => Mails.Exists(mail => IsForAll(mail) && mail.reward!.pet?.petType
        is null or IPetInfo.PetType.None or IPetInfo.PetType.PetFoodExp or IPetInfo.PetType.PetFoodSkill);

    /// <summary>How many letters have something for the player that he could take now.</summary>
    public int CountGifts() => Mails.Count(static mail => !mail.CheckIsExpireNow() && (mail.MultipleRewards is { Count: > 0 } || mail.reward is { } reward && Rewards.HaveRoom([reward]) && Rewards.HasRoomInBag(reward)));

    /// <summary>Whether anything comes without the player's opening a letter: what <see cref="canClaimAll"/> knows, and what is in parcels.</summary>
    public bool CanEmpty => canClaimAll || Mails.Exists(HasSomethingForAll);

    /// <summary>Whether anything in a parcel can be taken now. What would only become another letter stays in it until the player opens it.</summary>
    static bool HasSomethingForAll(MailDetail mail) =>
        mail is { MultipleRewards: { Count: > 0 } rewards, kind: not (Message or ContentUpdate) } && !mail.CheckIsExpireNow()
        && rewards.Exists(static reward => reward.item is not { } item || !Rewards.IsMailed(item));

    /// <summary>Claims a mail with one reward. One that the player can still choose is only told, and its mail stays.</summary>
    public void ClaimMail(MailDetail mail, Action<ClaimMailResult>? onResult)
    {
        var result = Claim(mail);
        onResult?.Invoke(result);
    }

    /// <summary>
    /// Claims a mail with several rewards. What has no room, must be chosen or is the store's to give comes back as a mail of its own;
    /// what can't be given stays in this one.
    /// </summary>
    /// <param name="isForAll">The player hasn't opened it: what would come back as a mail of its own stays where it is.</param>
    /// <returns>The others, at the end what has come in place of tokens, however many there were; null if the mail is no longer here.</returns>
    public List<WSRewardData>? ClaimMailWithMultipleRewards(MailDetail mail, bool isForAll = false)
    {
        if (!Mails.Contains(mail)) return null;
        var (received, left, instead) = (new List<WSRewardData>(), new List<WSRewardData>(), (WSRewardData?)null);
        foreach (var reward in mail.MultipleRewards!)
        {
            if (UtilitiesForWebserviceOffline.InsteadOf(reward) is { } one)
            {
                instead = one;
                continue;
            }
            var waits = reward.item is { } item && Rewards.IsMailed(item);
            if (waits && isForAll)
            {
                left.Add(reward);
                continue;
            }
            var given = Rewards.Give(waits ? [reward] : UtilitiesForWebserviceOffline.GetRewardFromMailDetail(reward), "a mail", mail.name);
            if (given.Count == 0) left.Add(reward);
            else if (!waits) received.AddRange(given);
        }
        received.AddRange(Rewards.Give([instead], "a mail"));
        mail.MultipleRewards = left;
        if (left.Count > 0) return received;
        TakeOut(mail);
        return received;
    }

    public void ClaimAllMails(Action<ClaimAllMailsResult>? onResult)
    {
        var result = Mails.Count == 0 ? new(ClaimAllMailsResult.Status.Unknown)
            : !canClaimAll ? new(ClaimAllMailsResult.Status.CanNotClaimAll)
            : new ClaimAllMailsResult(ClaimAllMailsResult.Status.Successful, ClaimAll());
        onResult?.Invoke(result);
    }

    /// <summary>Takes everything that comes without the player's opening a letter.</summary>
    public List<WSRewardData> Empty()
    {
        List<WSRewardData> rewards = [];
        // Asked one by one: each may take the last place in the nest.
        foreach (var parcel in Mails.ToArray().Where(HasSomethingForAll)) rewards.AddRange(ClaimMailWithMultipleRewards(parcel, isForAll: true)!);
        ClaimAllMails(result => rewards.AddRange(result.rewards ?? []));
        return InventoryHelper.GroupAndFilterReward(rewards);
    }

    /// <summary>Looks for new mails on the server, which has none of its own.</summary>
    public void LoadFromServer(Action<GetMailBoxResult>? onResult) => onResult?.Invoke(new(GetMailBoxResult.Status.Successful));

    /// <summary>Takes all mails away that bring something of the thread of fate, and gives their rewards.</summary>
    public static List<WSRewardData> ExtractThreadOfFateResources()
    {
        var mails = DataManager.Instance.mailBoxData.Mails;
        var found = mails.FindAll(mail => mail.ApplyRewardCheck(reward =>
            reward is { type: WSRewardData.RewardType.item, item: { } item } && ItemInfo.IsEventThreadOfFateResource(item.infoId)));
        foreach (var mail in found) DataManager.Instance.mailBoxData.TakeOut(mail);
        return [.. found.SelectMany(mail => mail.reward is { } single ? [single] : mail.MultipleRewards!)];
    }

    /// <summary>All of it has been given, or its time is over. A letter from the makers must not come again.</summary>
    void TakeOut(MailDetail mail)
    {
        Mails.Remove(mail);
        if (mail.kind is ServerCompensation or WeekendThanks)
            (DataManager.Instance.CompensationData.ListClaimedMails ??= []).Add(new() { Id = mail.id, ClaimedAt = DateTimeHelper.Instance.GetTimeNow() });
    }

    ClaimMailResult Claim(MailDetail mail)
    {
        if (!Mails.Contains(mail)) return new(ClaimMailResult.Status.Unknown);
        if (mail.kind == Message)
        {
            Mails.Remove(mail);
            return new(ClaimMailResult.Status.Successful);
        }
        if (mail.reward is { item: { } item } choice && ItemInfo.IsItemSelectable(item.infoId)) return new(ClaimMailResult.Status.Unknown, choice);
        // What was bought is restored by the store; as a mere item it would be lost.
        if (mail.reward is { item: { } package } bought && ItemInfo.ProductOf(package) is not null) return new(ClaimMailResult.Status.IAPPackage, bought);
        var received = Receive(mail);
        DataManager.ExecuteSave();
        return received is [var reward, ..] ? new(ClaimMailResult.Status.Successful, reward) { received = received } : new(ClaimMailResult.Status.ErrorFromServer);
    }

    List<WSRewardData> ClaimAll()
    {
        // Asked one by one: each may take the last place in a bag.
        var rewards = Mails.ToArray().Where(IsForAll).SelectMany(Receive).ToList();
        DataManager.ExecuteSave();
        return InventoryHelper.GroupAndFilterReward(rewards);
    }

    List<WSRewardData> Receive(MailDetail mail)
    {
        if (mail.reward is not { } reward) return [];
        var received = Rewards.Give(UtilitiesForWebserviceOffline.GetRewardFromMailDetail(reward), "a mail", letter: mail.name);
        if (received.Count > 0) Mails.Remove(mail);
        return received;
    }

    static bool IsForAll(MailDetail mail) =>
        mail is { reward: { } reward, MultipleRewards: null or { Count: 0 }, kind: not (Message or ContentUpdate or RewardWithCustomMessage) }
        && !mail.CheckIsExpireNow() && Rewards.HasRoomInBag(reward)
        && reward.type switch
        {
            WSRewardData.RewardType.item => ItemInfo.IsCanClaimAllItem(reward.item!.infoId),
            WSRewardData.RewardType.pet => true,
            WSRewardData.RewardType.equipment => reward.equipment is not null,
            _ => false,
        };
}

public sealed record GetMailBoxResult(GetMailBoxResult.Status status, WSError? error = null)
{
    public enum Status { Unknown = 0, Successful = 1, ErrorFromServer = 2 }
}

public sealed record ClaimMailResult(ClaimMailResult.Status status, WSRewardData? reward = null, WSError? error = null)
{
    public enum Status { Unknown = 0, Successful = 1, FullPetSot = 2, FullEquipmentSlot = 3, IAPPackage = 4, ErrorFromServer = 5 }

    /// <summary>All that the player has got; <see cref="reward"/> is the first of it.</summary>
    public List<WSRewardData> received { get; init; } = [];
}

public sealed record ClaimAllMailsResult(ClaimAllMailsResult.Status status, List<WSRewardData>? rewards = null, WSError? error = null)
{
    public enum Status { Unknown = 0, Successful = 1, CanNotClaimAll = 2, ErrorFromServer = 3 }
}
