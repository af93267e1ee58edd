namespace Halvane.Game;

/// <summary>A mail as the server sends it.</summary>
public sealed class WSMail
{
    public string id = "", name = "";
    public MailDetail.MailType kind;
    public string? avatar;
    public WSRewardData? reward;
    public bool hasSeen;
    public int timeLeft;
    public string? friendName, eventName, message;
}

public sealed class WSMailBoxResponse : WSBaseDataResponse
{
    public List<WSMail>? mails;
}

public sealed class WSClaimRewardMailBoxResponse : WSBaseDataResponse
{
    public int gold, diamond;
    public WSRewardData? reward;
}

public sealed class WSClaimAllRewardsMailBoxResponse : WSBaseDataResponse
{
    public int gold, diamond;
    public List<WSRewardData>? rewards;
    public List<WSMail>? mails;
}

public sealed class WSClaimMissionRewardResponse : WSBaseDataResponse
{
    public List<StackableItemData>? levelUpRewards;
}

public sealed class WSRefreshOnNewDayResponse : WSBaseDataResponse
{
    /// <summary>For the missions, which are still to be built.</summary>
    public Newtonsoft.Json.Linq.JToken? dailyMissions;
}
