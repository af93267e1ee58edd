namespace Halvane.Game;

// The league, which players of all devices share.
public sealed partial class WebserviceHelper
{
    public ServerRequest LoadLeagueLeaderboard(int level, string deviceId, string socialId, string appVersion, Answered<WSLeagueLeaderboardResponse>? onFinished) =>
        GetWS($"{serviceCheckVersionURL}/game{Query(("device", deviceId), ("socialId", Unless(socialId == "", socialId)), ("level", level), ("v", appVersion))}", onFinished);

    public ServerRequest LoadLeagueLeaderboardV2(int score, string deviceId, string socialId, string appVersion, Answered<WSLeagueLeaderboardV2Response>? onFinished) =>
        GetWS($"{serviceCheckVersionURL}/league{Query(("device", deviceId), ("socialId", Unless(socialId == "", socialId)), ("score", score), ("v", appVersion))}", onFinished);

    /// <summary>Asks whether a player is banned.</summary>
    public ServerRequest CheckBanUser(string deviceId, string socialId, Answered<WSCheckBanResponse>? onFinished) =>
        GetWS($"{serviceCheckVersionURL}/league/checkban{Query(("device", deviceId), ("socialId", Unless(socialId == "", socialId)), ("version", ApplicationManager.AppVersion))}", onFinished);

    /// <summary>Fetches what a league that has ended brings.</summary>
    /// <param name="version">The last reward that the player has had.</param>
    public ServerRequest LoadOfflineLeagueEndReward(int version, string deviceId, string socialId, Answered<WSLeagueRewardResponse>? onFinished) =>
        GetWS($"{serviceCheckVersionURL}/game/reward{Query(("device", deviceId), ("version", version), ("socialId", Unless(socialId == "", socialId)))}", onFinished);

    public ServerRequest LoadSeasonPrize(Answered<WSLeagueSeasonPrizeResponse>? onFinished) =>
        GetWS($"{serviceCheckVersionURL}/game/league", onFinished, handleDefaultError: true);

    /// <summary>Puts the player's best result on the league's board.</summary>
    public void PostScoreOffline(int level, WSLeaderBoardItem team, Answered<WSBaseDataResponse>? onFinished)
    {
        var socialId = DataManager.Instance.playerData.socialId;
        PostWS($"{serviceCheckVersionURL}/game", Form(
            ("device", Device.Id),
            ("score", team.score),
            ("team", JsonFieldOnlyMapper.ToJson(team)),
            ("level", level),
            ("checksum", ScoreChecksum(team.score, ScoreKey)),
            ("socialId", Unless(string.IsNullOrEmpty(socialId), socialId)),
            ("v", ApplicationManager.AppVersion)), onFinished);
    }

    /// <summary>Tells the league that a device belongs to a social account now.</summary>
    public void UpdateSocialIdOffline(string deviceId, string socialId, Answered<WSBaseDataResponse>? onFinished = null) =>
        PostWS($"{serviceCheckVersionURL}/game", Form(
            ("device", deviceId),
            ("score", -1),
            ("socialId", socialId),
            ("checksum", ScoreChecksum(-1, ScoreKey)),
            ("v", ApplicationManager.AppVersion)), onFinished);
}
