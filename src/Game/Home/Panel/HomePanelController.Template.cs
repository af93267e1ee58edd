namespace Halvane.Game;

// Where everything stands.
public sealed partial class HomePanelController
{
    /// <summary>Room for an entry's name and time.</summary>
    const float EntryGap = 86;

    const float EntryTop = 214, Edge = 32;

    public static readonly Template Template = new("Home/Panel", () =>
        Pane(
            Pane(
                Backdrop("ui/scenes/home", HomeScenery.Layer(), UiHomeDecorCloud.Layer(), ThemeExtension.Layer(), HomeIsland.View().As(out var island)),
                HomePortrait.View().Left(Edge).Top(Edge).Enters(0, 160).As(out var portrait),
                Column(EntryGap,
                    Pane(Shortcut("event", Texts.Get("Home/Events"), out var eventTime).As(out var events)).Size(132).As(out var placeOfEvents),
                    ButtonDroneEggsController.Of(Texts.Get("UI/Egg Nest")).As(out var eggs))
                .Left(Edge).Top(EntryTop).Enters(-200, 0, 0.05f),
                Column(EntryGap,
                    Shortcut("gift", Texts.Get("Home/DailyReward")).As(out var daily),
                    Shortcut("mail", Texts.Get("Home/Mail")).As(out var mails),
                    Shortcut("more", Texts.Get("Home/More")).As(out var more))
                .Right(Edge).Top(EntryTop).Enters(200, 0, 0.05f),
                AnnouncementListController.Strip().Across().Bottom(627),
                StoryCard.View().Centre().Bottom(472).Enters(0, -620, 0.05f).As(out var chapter),
                Row(40,
                    SquareButton("ship", Texts.Get("Home/Ships")).As(out var ships),
                    Primary(Texts.Get("Home/Adventure")).Letters(62).Icon("battle").Note("").Height(166).Wide().As(out var play),
                    SquareButton("pet", Texts.Get("Home/Pets")).As(out var pets))
                .Across(64, 64).Bottom(262).Enters(0, -460, 0.1f)).Fill().As(out var content)).Fill()
        .With(new CanvasGroup()).As(out var group)
        .With(new HomeLeague()).As(out var league)
        .With(new HomeBattles()).As(out var battles)
        .With(new HomeUpgrades()).As(out var upgrades)
        .With(new HomePanelController
        {
            MainCanvasGroup = group, content = content.SceneObject, portrait = portrait, island = island, nest = eggs.With(new HomeNest()), league = league, battles = battles, upgrades = upgrades, chapter = chapter, btnPlay = play,
            btnEvent = events, eventTime = eventTime, placeOfEvents = placeOfEvents, btnNest = eggs, btnDailyLogin = daily, btnMails = mails, btnMore = more, btnMount = ships, btnPets = pets,
        }));
}
