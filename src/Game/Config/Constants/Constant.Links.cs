namespace Halvane.Game;

// Places outside the game.
public static partial class Constant
{
    public const string kAppStoreLink = "https://halvane.example/store";
    public const string androidRatingURL = "market://details?id=" + packageId;
    public const string LINK_RATE_APP = androidRatingURL;
    public const string LINK_MORE_GAME = "https://halvane.example/games";

    // Folders of the cloud's file store.
    public const string kLinkPerformanceReport = "FPSReport/";
    public const string kLinkBugReport = "BugReport/";
    public const string kLinkUserReport = "BugReport/User/";
    public const string kLinkSprite = "Sprites/";
}
