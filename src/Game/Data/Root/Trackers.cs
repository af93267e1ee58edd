namespace Halvane.Game;

/// <summary>A way to join the players' community that the player has taken.</summary>
public sealed class CommunityProgress
{
    public ENUM_COMMUNITY type;
    public DateTime DateComplete;

    public CommunityProgress() { }

    public CommunityProgress(ENUM_COMMUNITY communityType, DateTime dateTime) => (type, DateComplete) = (communityType, dateTime);
}

public enum ENUM_COMMUNITY { NONE, GROUP, FANPAGE, STUDIO }

/// <summary>How many adverts were watched for an item of the shop.</summary>
public sealed class ShopItemTracker
{
    public string UID = "";
    public int NumAdsWatched;
}

/// <summary>The thank-you letters whose gifts were taken, each of which is given once.</summary>
public sealed class ThankYouLetterHistory
{
    public List<ThankYouLetterTracker>? ListClaimedMails;

    public void InitData() => ListClaimedMails = [];
}

public sealed class ThankYouLetterTracker
{
    public DateTime ClaimedAt;
    public string Id = "";
}
