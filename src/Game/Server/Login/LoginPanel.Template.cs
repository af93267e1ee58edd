namespace Halvane.Game;

public sealed partial class LoginPanel
{
    const float NameTop = 150;

    static readonly Color Sunlight = "#fff8e099";

    public static readonly Template Scene = new("Scenes/Login", () =>
        Pane(
            TitleArt.Build(out var title),
            Light().As(out var glow),
            Light().As(out var flash),
            Make(new TapArea()).Fill().As(out var anywhere),

            Pane(
                Pane(Primary("").Letters(62).Icon("wing").Size(640, 166).Centre().Top(40).As(out var play)).Fill().As(out var tapToPlay),
                Column(28,
                    Primary("").Letters(54).Icon("wing").Height(152).As(out var guest),
                    Row(24, Account("friends", out var facebook), Account("games", out var googlePlay), Account("games", out var gameCenter))).Fill().As(out var signIn))
            .Size(840, 300).Centre().Bottom(170).Hidden().As(out var buttons),

            Make(new CanvasGroup(), [
                Row(16, LinkButton.OnPill("up").Badge(out var updateBadge).Hidden().As(out var update), LinkButton.OnPill("language").As(out var language)).Right(32).Top(36),
                Row(12, new Picture { sprite = "ui/parts/pill", color = Palette.Glass }, Icon("info", 48), Text("", Styles.Small with { Size = 26, Color = Color.White }).As(out var missing))
                    .Padded(14, 14, 28, 14).Left(32).Top(36).Hidden().As(out var missingNote),
                Row(36, LinkButton.OnSky("info").As(out var moreInfo), LinkButton.OnSky("settings").As(out var settings), LinkButton.OnSky("chat").As(out var support), LinkButton.OnSky("lock").As(out var privacy)).Centre().Bottom(36),
            ]).Fill().Hidden().As(out var corners),
            Area(Sunlight).Fill().As(out var overlay))
        .Fill()
        .With(new LoginPanel
        {
            imageTitle = title, imageTitleGlow = glow, imageTitleFlash = flash, imageOverlay = overlay,
            panelButtons = buttons, panelCorners = corners, tapToPlay = tapToPlay, loginButtonMask = signIn, anywhere = anywhere,
            play = play, guest = guest, facebook = facebook, googlePlay = googlePlay, gameCenter = gameCenter,
            language = language, update = update, updateBadge = updateBadge, moreInfo = moreInfo, settings = settings, support = support, privacy = privacy,
            missing = missing, missingNote = missingNote,
        }).As(out var panel)
        .With(new LoginManager { loginPanel = panel }).As(out var manager)
        .With(new LoginController { _loginManager = manager, _loginPanel = panel }));

    /// <summary>The game's name in plain light, to lie over the name.</summary>
    static Picture Light() => Image("ui/pictures/halvane-light").Centre().Top(NameTop);

    static TextButton Account(string icon, out TextButton button) => Secondary("").Icon(icon).Height(120).Wide().As(out button);
}
