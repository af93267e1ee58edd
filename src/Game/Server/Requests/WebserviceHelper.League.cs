namespace Halvane.Game;

// The league, which players of all devices share.
public sealed partial class WebserviceHelper
{
    public ServerRequest LoadLeagueLeaderboard(int level, string deviceId, string socialId, string appVersion, Answered<WSLeagueLeaderboardResponse>? onFinished) =>
        GetWS(serviceCheckVersionURL, onFinished);

    public ServerRequest LoadLeagueLeaderboardV2(int score, string deviceId, string socialId, string appVersion, Answered<WSLeagueLeaderboardV2Response>? onFinished) =>
        GetWS(serviceCheckVersionURL, onFinished);

    /// <summary>Asks whether a player is banned.</summary>
    public ServerRequest CheckBanUser(string deviceId, string socialId, Answered<WSCheckBanResponse>? onFinished) =>
        GetWS(serviceCheckVersionURL, onFinished);

    /// <summary>Fetches what a league that has ended brings.</summary>
    /// <param name="version">The last reward that the player has had.</param>
    public ServerRequest LoadOfflineLeagueEndReward(int version, string deviceId, string socialId, Answered<WSLeagueRewardResponse>? onFinished) =>
        GetWS(serviceCheckVersionURL, onFinished);

    public ServerRequest LoadSeasonPrize(Answered<WSLeagueSeasonPrizeResponse>? onFinished) =>
        GetWS(serviceCheckVersionURL, onFinished, handleDefaultError: true);

    /// <summary>Puts the player's best result on the league's board.</summary>
    public void PostScoreOffline(int level, WSLeaderBoardItem team, Answered<WSBaseDataResponse>? onFinished) =>
        PostWS(serviceCheckVersionURL, [], onFinished);

    /// <summary>Tells the league that a device belongs to a social account now.</summary>
    public void UpdateSocialIdOffline(string deviceId, string socialId, Answered<WSBaseDataResponse>? onFinished = null) =>
        PostWS(serviceCheckVersionURL, [], onFinished);
}
