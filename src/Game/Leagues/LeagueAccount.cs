namespace Halvane.Game;

/// <summary>
/// Lets the game's server know whose its guest is: what he has reached in the league, and the gift codes that he has used,
/// belong to the account from then on.
/// </summary>
public static class LeagueAccount
{
    /// <summary>The account that the server hasn't heard of yet.</summary>
    const string Setting = "LeagueAccountToTell";

    public static void Link(string account)
    {
        StoredSettings.SetString(Setting, account);
        Tell();
    }

    /// <summary>Tells it again, if the server didn't answer the last time.</summary>
    public static void Tell()
    {
        if (StoredSettings.GetString(Setting) is { Length: > 0 } account)
            WebserviceHelper.Instance.UpdateSocialIdOffline(Device.Id, account, (ok, _, _) =>
            {
                if (ok && StoredSettings.GetString(Setting) == account) StoredSettings.DeleteKey(Setting);
            });
    }
}
