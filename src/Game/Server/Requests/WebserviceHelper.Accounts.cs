namespace Halvane.Game;

// Signing in, names and versions. The game settles these on the device; a server that does so can be asked too.
public sealed partial class WebserviceHelper
{
    /// <summary>Signs the player in on this device.</summary>
    public void Login(string kind, string loginToken, string deviceId, Answered<WSLoginResponse>? onFinished, string socialToken = "")
    {
        DataManager.Instance.loginCount++;
        onFinished?.Invoke(true, null, new()
        {
            isLeagueDisabled = true,
            timezoneOffset = (float)DeviceClock.Zone.GetUtcOffset(TrustedTime.Current.UtcNow).TotalHours,
        });
    }

    public ServerRequest LoginOnline(string kind, string loginToken, string deviceId, Answered<WSLoginResponse>? onFinished) =>
        SignIn(serviceBaseURL, kind, loginToken, deviceId, onFinished);

    // Addresses are noted by whoever passes them on, so that they never have a token.
    ServerRequest SignIn(string api, string kind, string loginToken, string deviceId, Answered<WSLoginResponse>? onFinished) =>
        PostWS($"{api}/user/login", Form(("kind", kind), ("loginToken", loginToken), ("deviceId", deviceId)), onFinished);

    public ServerRequest RefreshFBAccessToken(string fbAccessToken, Answered<WSBaseDataResponse>? onFinished) =>
        PostWS($"{serviceBaseURL}/user/facebook", Form(("facebookAccesstoken", fbAccessToken)), onFinished, enableRetry: true, handleDefaultError: true);

    public void CheckVersion(string gameVersion, string os, Answered<WSCheckVersionResponse>? onFinished) =>
        onFinished?.Invoke(true, null, new() { api = serviceBaseURL, chatSocket = chatSocketUrl });

    public void CheckVersionOnline(string gameVersion, string os, Answered<WSCheckVersionResponse>? onFinished) =>
        GetWS($"{serviceCheckVersionURL}/game/version{Query(("v", gameVersion), ("os", os))}", onFinished);

    public void ChooseName(string name, IMountInfo.MountType mountType, Answered<WSSelectNameResponse>? onFinished) =>
        onFinished?.Invoke(true, null, new() { accessToken = accessToken });

    /// <summary>Erases the player's whole game: first in the cloud, from where it would come back, and then on this device.</summary>
    public async Task DeleteAccount(Answered<WSBaseDataResponse>? onFinished)
    {
        if (!await ApplicationManager.DeleteFromFirebaseStorage())
        {
            onFinished?.Invoke(false, new(WSError.NoReply), null);
            return;
        }
        DataManager.ResetToDefault();
        AudioManager.InitData();
        onFinished?.Invoke(true, null, new());
    }

    /// <summary>Whether the store still has the game.</summary>
    public void CheckAppAvailableOnItunes(Action<bool>? onFinished) => onFinished?.Invoke(true);
}
