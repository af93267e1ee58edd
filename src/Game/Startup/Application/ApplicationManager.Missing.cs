namespace Halvane.Game;

// What lies beyond the device and does not answer. The game goes on without it, and says so.
public sealed partial class ApplicationManager
{
    /// <summary>The keys of the texts that say what is missing now. Ask once the player's data are there.</summary>
    public static async Task<string[]> TaskFindMissing()
    {
        List<string> missing = [];
        if (IsInternetOff) missing.Add("Network");
        else
        {
            if (!BackendServices.isRemoteConfigLoaded) missing.Add("Config");
            if (!TrustedTime.Current.IsTrusted) missing.Add("Time");
            if (!await ServerAnswers()) missing.Add("Server");
        }
        if (missing.Count > 0) Log.Once($"The game runs without: {string.Join(", ", missing)}");
        return [.. missing.Select(static name => "LoginIntroRegister/Missing" + name)];
    }

    static Task<bool> ServerAnswers()
    {
        var answers = new TaskCompletionSource<bool>();
        WebserviceHelper.Instance.CheckVersionOnline(AppVersion, Device.System, (ok, _, _) => answers.TrySetResult(ok));
        return answers.Task;
    }
}
