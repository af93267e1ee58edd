using Newtonsoft.Json.Linq;

namespace Halvane.Game;

/// <summary>
/// What signing in answers. The device needs little of it, for the player's data lie there: of what is a JToken, nothing.
/// </summary>
public sealed class WSLoginResponse : WSBaseDataResponse
{
    public string qm = "";
    public bool isLeagueDisabled;
    public string accessToken = "", guestToken = "";

    /// <summary>Hours from UTC to where the player is.</summary>
    public float timezoneOffset;

    public string? serverTime;
    public StepByStepTutorialStageV2 stepByStepTutorialStage;
    public WSMountData? mountData;
    public WSPetData? petData;
    public JToken? playerData, missionData, achievementData, shopData, inventoryData, consumableItemData;
    public JToken? listEventData, gameInfo;
    public string? gameInfoStr;
    public WSLuckyWheelData? luckyWheelData;
    public List<int>? featuredMonsters;
    public WSStoryModeData? storyModeData;
    public JToken? videoAdData;
    public List<WSMail>? listMails;
    public List<IPetInfo.PetType>? mosslingdex;
    public bool isPayingUser;
}

public sealed class WSStoryModeData
{
    public int currentMap;
    public List<int>? stars, highScore;
}

public sealed class WSCheckVersionResponse : WSBaseDataResponse
{
    /// <summary>Where a newer version is.</summary>
    public string link { get; set; } = "";

    public bool forceUpdate { get; set; }

    public string api { get; set; } = "";

    public string chatSocket { get; set; } = "";

    public string server { get; set; } = "";

    public string qm = "";
    public int connectTimeOutConfig;
}

public sealed class WSSelectNameResponse : WSBaseDataResponse
{
    public string? accessToken;
}

public sealed class WSHomeScreenResponse : WSBaseDataResponse
{
    public int mailBoxCount, newMailCount, eventCount, unSeenEventCount;
    public string? date;
}

public sealed class WSAnnouncementResponse : WSBaseDataResponse
{
    public List<WSAnnouncement>? announcement;
}

public sealed class WSAnnouncement
{
    public string _id = "", message = "";

    /// <summary>How often it is shown; below 1 for always.</summary>
    public int repeat;
}
