namespace Halvane.Game;

/// <summary>
/// The game's one way to its server. Much of what a server would decide is settled on the device; both kinds of
/// operation answer in the same way, so that who asks need not know.
/// </summary>
public sealed partial class WebserviceHelper
{
    public const string PRODUCTION_SERVER = "https://game.halvane.example/";
    public const string LOCAL_SERVER = "http://localhost:8080/";
    public const string GoldenTombGameId = "GoldenTomb";

    [OfDevice] internal const string ProductionSetting = "ServerIsProduction", AddressSetting = "ServerLocalURL";

    /// <summary>Which server this run of the game speaks to.</summary>
    sealed class Choice
    {
        public bool IsProduction = true;
        public string BaseUrl = PRODUCTION_SERVER;
    }

    /// <summary>Sent with every request where it is set, as are the next two.</summary>
    public string server { get; set; } = "";

    /// <summary>Identifies the player who is signed in.</summary>
    public string accessToken = "";

    public string qm = "";

    /// <summary>Where players talk. The access token is appended to it.</summary>
    public string chatSocketUrl = "wss://chat.halvane.example/socket.io/?EIO=4&transport=websocket";

    public WebserviceHelper()
    {
        IsProduction = StoredSettings.GetInt(ProductionSetting, 1) == 1;
        if (!IsProduction) baseURL = StoredSettings.GetString(AddressSetting, LOCAL_SERVER);
        serviceBaseURL = serviceCheckVersionURL = baseURL + "api";
    }

    public static WebserviceHelper Instance => World.Current.Lasting<WebserviceHelper>();

    public static bool IsProduction
    {
        get => World.Current.Lasting<Choice>().IsProduction;
        set => (World.Current.Lasting<Choice>().IsProduction, baseURL) = (value, value ? PRODUCTION_SERVER : LOCAL_SERVER);
    }

    /// <summary>The server's address. What it is changed to holds from the next start on.</summary>
    public static string baseURL
    {
        get => World.Current.Lasting<Choice>().BaseUrl;
        set => World.Current.Lasting<Choice>().BaseUrl = value;
    }

    public string serviceCheckVersionURL { get; }

    public string serviceBaseURL { get; }
}
