namespace Halvane.Game;

// Places outside the game.
public static partial class Constant
{
    public const string kAppStoreLink = "https://halvane.example/store";
    public const string androidRatingURL = "market://details?id=" + packageId;
    public const string LINK_RATE_APP = androidRatingURL;
    public const string LINK_MORE_GAME = "https://halvane.example/games";
    public const string LINK_FANPAGE = "https://halvane.example/news";

    public const string LINK_EMAIL = "mailto:help@halvane.example";

    /// <summary>What a mail to the support says already: its subject, who writes, and from which build.</summary>
    public const string PARAM_LINK_EMAIL_WITH_USER_INFO = "?subject={0}&body=Player Id: {1}%0AVersion: {2}";

    // Folders of the cloud's file store.
    public const string kLinkPerformanceReport = "FPSReport/";
    public const string kLinkBugReport = "BugReport/";
    public const string kLinkUserReport = "BugReport/User/";
    public const string kLinkSprite = "Sprites/";
}
