namespace Halvane.Game;

/// <summary>How the player signs in. The device remembers it as <c>LoginType</c>.</summary>
public enum LoginType { Guest = 0, Facebook = 1, GooglePlay = 2, GameCenter = 3 }

public static class LoginTypes
{
    /// <summary>That of the last sign-in.</summary>
    public static LoginType Stored
    {
        get => (LoginType)StoredSettings.GetInt(Constant.kLoginType);
        set => StoredSettings.SetInt(Constant.kLoginType, (int)value);
    }

    /// <summary>What the server calls it.</summary>
    public static string Kind(this LoginType type) => type switch
    {
        LoginType.Guest => "guest",
        LoginType.Facebook => "fb",
        LoginType.GooglePlay => "googleplay",
        _ => "gamecenter",
    };
}

public static class GuestManager
{
    [OfDevice] const string Setting = "AccessTokenPlayAsGuest";

    const string Nobody = "guest";

    /// <summary>By what the server knows a guest again.</summary>
    public static string accessToken { get => StoredSettings.GetString(Setting, Nobody); set => StoredSettings.SetString(Setting, value); }

    /// <summary>The next guest is another one.</summary>
    public static void Forget() => accessToken = Nobody;
}
