namespace Halvane.Game;

/// <summary>
/// Lets the game's server know whose its guest on this device is: what he has reached in the league, and the gift codes that he
/// has used, belong to the account that he links. If his game ends without one, the next guest begins with nothing.
/// </summary>
public static class LeagueAccount
{
    /// <summary>What the server hasn't heard of yet, in its order, a line each: an account, or an empty line for a guest who has gone without one.</summary>
    [OfDevice] const string Setting = "LeagueAccountToTell";

    sealed class Run
    {
        public Task<bool> Telling = Task.FromResult(true);
    }

    static Run Now => World.Current.Lasting<Run>();

    public static void Link(string account)
    {
        Note(account);
        Tell().Forget();
    }

    /// <summary>The server hears of it before anything of the next guest.</summary>
    public static void ForgetGuest()
    {
        // Where it still has to hear of the last one, this one has left nothing there.
        if (!StoredSettings.HasKey(Setting) || StoredSettings.GetString(Setting).Split('\n')[^1] != "") Note("");
    }

    /// <summary>Tells all of it, and says whether the server knows it now. Until then nothing may be said of who plays: it would be taken for the last guest's.</summary>
    public static Task<bool> Tell()
    {
        if (Now.Telling.IsCompleted) Now.Telling = TellAll();
        return Now.Telling;
    }

    static async Task<bool> TellAll()
    {
        while (StoredSettings.HasKey(Setting))
        {
            var account = StoredSettings.GetString(Setting).Split('\n')[0];
            var answer = new TaskCompletionSource<bool>();
            WebserviceHelper.Instance.UpdateSocialIdOffline(Device.Id, account, (ok, _, _) => answer.TrySetResult(ok));
            if (!await answer.Task) return false;
            // More may have come meanwhile.
            if (StoredSettings.GetString(Setting)[account.Length..] is ['\n', .. var rest]) StoredSettings.SetString(Setting, rest);
            else StoredSettings.DeleteKey(Setting);
        }
        return true;
    }

    static void Note(string account) => StoredSettings.SetString(Setting, StoredSettings.HasKey(Setting) ? $"{StoredSettings.GetString(Setting)}\n{account}" : account);
}
