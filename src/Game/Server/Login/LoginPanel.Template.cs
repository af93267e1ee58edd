namespace Halvane.Game;

public sealed partial class LoginPanel
{
    const float NameTop = 150;

    static readonly Color Sunlight = "#fff8e099";

    public static readonly Template Scene = new("Scenes/Login", () =>
        Pane(
            Name().Centre().Top(NameTop).As(out var glow),
            TitleArt.Build(out var title),
            Name().Centre().Top(NameTop).As(out var flash),
            Make(new TapArea()).Fill().As(out var anywhere),

            Pane(
                Pane(Primary("").Letters(62).Icon("wing").Size(640, 166).Centre().Top(60).As(out var play)).Fill().As(out var tapToPlay),
                Column(28,
                    Primary("").Letters(54).Icon("wing").Height(152).As(out var guest),
                    Row(24,
                        Secondary("").Icon("friends").Height(120).Wide().As(out var facebook),
                        Secondary("").Icon("games").Height(120).Wide().As(out var googlePlay),
                        Secondary("").Icon("games").Height(120).Wide().As(out var gameCenter)),
                    Link("info", out var moreInfoName).As(out var moreInfo)).Fill().As(out var signIn))
            .Size(840, 380).Centre().Bottom(130).Hidden().As(out var buttons),

            Make(new CanvasGroup(), [
                Corner("language", out var languageName).Right(32).Top(36).As(out var language),
                Corner("up", out var updateName).Left(32).Top(36).Badge(out var updateBadge).Hidden().As(out var update),
                Row(60, Link("chat", out var supportName).As(out var support), Link("lock", out var privacyName).As(out var privacy)).Centre().Bottom(28),
                Text("", Styles.OnSky(26).Centred().Wrapped()).Across(80, 80).Bottom(520).As(out var missing),
            ]).Fill().Hidden().As(out var corners),
            Area(Sunlight).Fill().As(out var overlay))
        .Fill()
        .With(new LoginPanel
        {
            imageTitle = title, imageTitleGlow = glow, imageTitleFlash = flash, imageOverlay = overlay,
            panelButtons = buttons, panelCorners = corners, tapToPlay = tapToPlay, loginButtonMask = signIn, anywhere = anywhere,
            play = play, guest = guest, facebook = facebook, googlePlay = googlePlay, gameCenter = gameCenter,
            language = language, update = update, support = support, privacy = privacy, moreInfo = moreInfo,
            languageName = languageName, updateName = updateName, supportName = supportName, privacyName = privacyName, moreInfoName = moreInfoName,
            missing = missing, updateBadge = updateBadge,
        }).As(out var panel)
        .With(new LoginManager { loginPanel = panel }).As(out var manager)
        .With(new LoginController { _loginManager = manager, _loginPanel = panel }));

    static Picture Name() => Image("ui/pictures/halvane-light");

    static Button Corner(string icon, out Label name) =>
        Pill(Palette.Glass, 76, Icon(icon, 60), Text("", Styles.Chip).As(out name)).Spaced(12).Padded(10, 0, 28, 0).With(new Button());

    static Button Link(string icon, out Label name) =>
        Row(10, Icon(icon, 44), Text("", Styles.OnSky(30)).As(out name)).Packed(Side.Middle).Height(88).With(new Button());
}
