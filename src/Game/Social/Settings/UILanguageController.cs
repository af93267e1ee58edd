namespace Halvane.Game;

/// <summary>The list of languages. It only tells which one was chosen.</summary>
public sealed class UILanguageController : Component
{
    public required Popup popup;
    public required ToggleGroup toggleGroup;
    public required TextButton submit;

    static Flag[] Flags => [.. GameInformation.instance.flagInfo.flags.Where(static flag => flag.enabled && GameLanguage.IsOffered(flag.languageCode))];

    public static readonly Template Template = new("Popups/Languages", () =>
        Popup(Texts.Get("Setting/Language"), Narrow,
            Column(12, [.. Flags.Select(static flag => (Part)Row(flag))]).With(new ToggleGroup()).As(out var languages),
            Space(36),
            Primary(Constant.kOk).Letters(48).Height(136).As(out var submit))
        .As(out var popup)
        .With(new UILanguageController { popup = popup, toggleGroup = languages, submit = submit }));

    /// <param name="onSubmitNewLanguage">Hears the code of another language, if the player chooses one.</param>
    public static Popup Show(Action<string> onSubmitNewLanguage)
    {
        var list = Popups.Open(Template).Get<UILanguageController>()!;
        var (flags, now) = (Flags, Texts.Language);
        list.toggleGroup.Choose(Math.Max(0, Array.FindIndex(flags, flag => flag.languageCode == now)), tells: false);
        list.submit.Tapped = () =>
        {
            var chosen = flags[list.toggleGroup.chosen].languageCode;
            if (chosen != now) onSubmitNewLanguage(chosen);
            list.popup.Close();
        };
        return list.popup;
    }

    static Toggle Row(Flag flag)
    {
        var tick = Tick(60).Right(24).Middle(-3);
        return Make(new Toggle { whenOn = tick.SceneObject }, [new Picture { sprite = "ui/parts/row" }, Text(flag.languageName, Styles.Heading).Left(36).Down(0, 8), tick]).Height(112);
    }
}
