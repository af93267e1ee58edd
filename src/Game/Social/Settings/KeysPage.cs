namespace Halvane.Game;

/// <summary>Tells what each key does, and each button of a gamepad.</summary>
public static class KeysPage
{
    const float KeyWidth = 316, PadWidth = 284;

    static readonly string[] Deeds = ["Fly", "Slowly", "Skill", "Touch", "Pause", "Choose", "Back", "Leaf"];

    public static readonly Template Template = new("Popups/Keys", static () =>
        Popup(Texts.Get("Setting/Keys"), Wide,
            Row(14, Push(), Note(Texts.Get("Setting/Keys_Keyboard")).Width(KeyWidth), Note(Texts.Get("Setting/Keys_Pad")).Width(PadWidth)).Padded(24, 0, 14, 0),
            Column(10, [.. Deeds.Select(static deed => (Part)Line(deed))]),
            Space(14),
            Text(Texts.Get("Keys/Touch_Why"), Styles.Note.Wrapped())).SceneObject);

    static Stack Line(string deed) =>
        Row(14, new Picture { sprite = "ui/parts/row" }, Text(Texts.Get($"Keys/{deed}"), Styles.Small.Wrapped()).Wide(), Said($"Keys/{deed}_Key", KeyWidth), Said($"Keys/{deed}_Pad", PadWidth))
            .Padded(24, 0, 14, 7).Height(92);

    static Label Said(string key, float width) => Text(Texts.Get(key), Styles.Small.Wrapped() with { Color = Palette.Violet }).Width(width);
}
