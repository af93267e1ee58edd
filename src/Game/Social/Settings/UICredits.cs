namespace Halvane.Game;

/// <summary>Who made the game.</summary>
public static class UICredits
{
    public static readonly Template Template = new("Popups/Credits", () =>
        Popup(Texts.Get("Setting/Credits"), Narrow,
            Column(28,
                Image("ui/pictures/halvane").Size(560, 260).As(out var name),
                Text(Texts.Get("Setting/CreditsText"), Styles.Body.Centred().Wrapped()))).SceneObject);
}
