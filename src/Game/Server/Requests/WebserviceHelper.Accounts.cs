namespace Halvane.Game;

// Signing in, names and versions.
public sealed partial class WebserviceHelper
{
    /// <summary>Signs the player in on this device.</summary>
    public void Login(string kind, string loginToken, string deviceId, Answered<WSLoginResponse>? onFinished, string socialToken = "") =>
        onFinished?.Invoke(true, null, new());

    public ServerRequest LoginOnline(string kind, string loginToken, string deviceId, Answered<WSLoginResponse>? onFinished) =>
        PostWS(serviceBaseURL, [], onFinished);

    public void CheckVersion(string gameVersion, string os, Answered<WSCheckVersionResponse>? onFinished) => onFinished?.Invoke(true, null, new());

    public void CheckVersionOnline(string gameVersion, string os, Answered<WSCheckVersionResponse>? onFinished) => GetWS(serviceCheckVersionURL, onFinished);

    public ServerRequest RefreshFBAccessToken(string fbAccessToken, Answered<WSBaseDataResponse>? onFinished) => PostWS(serviceBaseURL, [], onFinished);

    public void ChooseName(string name, IMountInfo.MountType mountType, Answered<WSSelectNameResponse>? onFinished) =>
        onFinished?.Invoke(true, null, new() { accessToken = accessToken });

    /// <summary>Says what is left of the player's diamonds after a change of name.</summary>
    public void ChangeName(string name, Answered<WSChangeNameResponse>? onFinished) => onFinished?.Invoke(true, null, new());

    /// <summary>Whether the store still has the game.</summary>
    public void CheckAppAvailableOnItunes(Action<bool>? onFinished) => onFinished?.Invoke(true);
}
