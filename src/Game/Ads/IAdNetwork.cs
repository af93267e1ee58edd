namespace Halvane.Game;

/// <summary>Whoever has videos for the player to watch.</summary>
public interface IAdNetwork
{
    bool IsReady { get; }

    /// <summary>Whether the player has one before him, as far as the network tells.</summary>
    bool IsShowing => false;

    /// <summary>Where its adverts come from.</summary>
    AdSource Source => new("", "");

    /// <summary>Hears that the player sees an advert, and what that earns in dollars, where the network tells.</summary>
    Action<double>? Seen { set { } }

    /// <summary>Hears that the player has followed an advert, where the network tells.</summary>
    Action? Followed { set { } }

    /// <summary>Fetches an advert. The answer, whether there is one, may come much later or never.</summary>
    /// <param name="unit">The place of ours that it is for, and with it the price; see <see cref="AdUnits"/>.</param>
    void Load(AdFormat format, string unit, Action<bool> answered) => answered(format != AdFormat.Banner);

    /// <summary>Lays the banner that was fetched last where the game has made room for it, in the place of any other.</summary>
    /// <param name="seen">Called when the player sees it, with what that earns in dollars.</param>
    /// <param name="followed">Called when the player follows it.</param>
    void ShowBanner(SceneObject ground, Action<double> seen, Action followed) { }

    void HideBanner() { }

    /// <summary>Shows an advert that it has fetched.</summary>
    /// <param name="unit">The place that it was fetched for.</param>
    /// <param name="placement">What the player watches it for.</param>
    /// <param name="ended">Called once, when the player has the game before him again.</param>
    void Show(AdFormat format, string unit, string placement, Action<AdEnd> ended);
}

/// <summary>How an advert went: only one that was watched earns something. Of one that is lost nobody has told the end.</summary>
public enum AdEnd { Watched, Skipped, NotReady, Lost }
