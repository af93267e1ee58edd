namespace Halvane.Game;

/// <summary>
/// The way to a screen, by the name under which links, missions and notices ask for it. It stands in a static field beside its
/// feature; nothing else lists it. Live events have theirs in their own rows.
/// </summary>
/// <param name="scene">Where the menu opens again after the next battle; without it, where it did before.</param>
public sealed class MenuWay(ScreenID screen, MainMenuDefaultScene? scene = null)
{
    /// <summary>What whoever asks may say besides.</summary>
    /// <param name="ForceSetTab">In the shop, the day's offers come into view first.</param>
    /// <param name="Callback">Called when a ship's screen is reached.</param>
    /// <param name="Params">For ships: where the player comes from, and the ship; see <see cref="MainMenuScreenController.GoToMountDetail"/>. For money: the kind that is wanted.</param>
    public readonly record struct Wish(bool ForceSetTab = false, Action? Callback = null, IReadOnlyList<object>? Params = null);

    static readonly Lazy<Dictionary<ScreenID, MenuWay>> Known = new(static () => StaticFields.Of<MenuWay>().ToDictionary(static way => way.Screen));

    public ScreenID Screen => screen;

    public MainMenuDefaultScene? Scene => scene;

    /// <summary>What the player has to do before he may go there; null if he may.</summary>
    public Func<string?> closed = static () => null;

    public required Func<MainMenuScreenController, Wish, Routine> go;

    public static MenuWay? To(ScreenID screen) => Known.Value.GetValueOrDefault(screen);

    /// <summary>What keeps a screen closed, for whoever offers the way there; null if nothing does.</summary>
    public static string? WhyClosed(ScreenID screen) => To(screen)?.closed();

    /// <summary>As long as a tab is closed, so is all that stands on it.</summary>
    public static Func<string?> ClosedWith(UIName tab) => () => UIMainMenuBottomBarController.IsOpen(tab) ? null : UIMainMenuBottomBarController.WhyClosed(tab);
}
