namespace Halvane.Game;

/// <summary>
/// Lets the game's server know whose its guest on this device is: what he has reached in the league, and the gift codes that he
/// has used, belong to the account that he links. If his game ends without one, the next guest begins with nothing.
/// </summary>
public static class LeagueAccount
{
    /// <summary>What the server hasn't heard of yet: an account, or an empty text for none.</summary>
    const string Setting = "LeagueAccountToTell";

    public static void Link(string account)
    {
        // Maybe the guest before this one has gone, and nobody has told yet.
        Tell();
        StoredSettings.SetString(Setting, account);
        Tell();
    }

    /// <summary>The server hears of it as soon as the next player is at home, before he can fly in the league.</summary>
    public static void ForgetGuest() => StoredSettings.SetString(Setting, "");

    /// <summary>Tells it again, if the server didn't answer the last time.</summary>
    public static void Tell()
    {
        if (!StoredSettings.HasKey(Setting)) return;
        var account = StoredSettings.GetString(Setting);
        WebserviceHelper.Instance.UpdateSocialIdOffline(Device.Id, account, (ok, _, _) =>
        {
            if (ok && StoredSettings.GetString(Setting) == account) StoredSettings.DeleteKey(Setting);
        });
    }
}
