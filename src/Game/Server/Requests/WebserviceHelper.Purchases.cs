namespace Halvane.Game;

public sealed partial class WebserviceHelper
{
    /// <summary>Asks what a gift code brings. The server gives it until it is told that the player has it.</summary>
    public ServerRequest SubmitGiftCode(string code, Answered<WSSubmitGiftCodeResponse>? onFinished) => PostWS($"{serviceBaseURL}/giftcode", GiftCode(code), onFinished);

    public ServerRequest TellOfGift(string code, Answered<WSBaseDataResponse>? onFinished) => PostWS($"{serviceBaseURL}/giftcode/received", GiftCode(code), onFinished);

    static List<KeyValuePair<string, string>> GiftCode(string code)
    {
        var socialId = DataManager.Instance.playerData.socialId;
        return Form(("device", Device.Id), ("socialId", Unless(string.IsNullOrEmpty(socialId), socialId)), ("code", code));
    }

    /// <summary>Has a receipt checked, and tells what the server wants to know of who has paid.</summary>
    public void PostPurchase(InAppPurchaseTransaction purchase, string receipt, string signature, string revenue, string currency, Answered<WSBaseDataResponse>? onFinished)
    {
        var (data, now) = (DataManager.Instance, DateTimeHelper.Instance.GetTimeNow());
        var player = data.playerData;
        var installed = InstallTimestampHelper.GetInstallTimestamp() is > 0 and var known ? DateTimeOffset.FromUnixTimeMilliseconds(known).UtcDateTime : player.firstLoginTime;
        PostWS($"{baseURL}purchase/androidv2", Form(
            ("device", player.UserId),
            ("receipt", receipt),
            ("signature", signature),
            ("environment", "production"),
            ("revenue", revenue),
            ("currency_code", currency),
            ("game_name", Constant.ProductName),
            ("app_version", ApplicationManager.AppVersion),
            ("install_day", $"{installed:yyyyMMdd}"),
            ("event_date", $"{now:yyyyMMdd}"),
            ("retention_day", Math.Max((now - installed).Days, 0)),
            ("day_active", player.TotalPlayingDays),
            ("player_level", player.level),
            ("stage_current", data.storyModeData.currentMap),
            ("vazaruda_info_current", data.mountData.GetAllMountInfoAsString()),
            ("session_number", player.sessionCount),
            ("iap_count", player.listPurchasedIAP.Count),
            ("trigger_type", purchase.IsPrompted ? "popup" : "click"),
            ("placement", purchase.ScreenLabel),
            ("pack_name", purchase.ProductId)), onFinished);
    }
}
