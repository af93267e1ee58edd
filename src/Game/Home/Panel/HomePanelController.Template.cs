namespace Halvane.Game;

// Where everything stands.
public sealed partial class HomePanelController
{
    public static readonly Template Template = new("Home/Panel", () =>
        Pane(
            Pane(
                Backdrop("ui/scenes/home",
                    UiHomeDecorCloud.Layer(),
                    ThemeExtension.Layer(),
                    Make(new Puppet { zoom = 1.16f }).Size(760, 680).Centre().Top(390).As(out var ship).With(new Button()).As(out var shipButton),
                    Row(0).Packed(Side.Middle).Size(900, 84).Centre().Top(1134).As(out var namePlate),
                    ButtonRecommendationView.HomeView().Centre().Top(1030).As(out var recommendation)),
                Profile(out var picture, out var level, out var name, out var vip, out var experience).Enters(0, 160),
                Column(EntryGap,
                    Shortcut("event", Texts.Get("Home/Events")).Holds(Padlock(56).Free().Centre().Middle().Hidden().As(out var eventLock)).As(out var events).With(new CanvasGroup()).As(out var eventLook),
                    ButtonDroneEggsController.Of(Texts.Get("UI/Egg Nest")).As(out var nest),
                    // Never in the first row: its bubble needs the room beside it, where live events stand up there.
                    MothlyCardButton.Of(Shortcut("ticket", Texts.Get("Home/PremiumCard")).Holds(Image("ui/parts/glow").Tinted(Palette.Trim).Across(-10, -10).Top(-10).Height(141).As(out var glow))).As(out var card),
                    Shortcut("wheel", Texts.Get("Home/Wheel")).As(out var wheel),
                    Shortcut("book", Texts.Get("StoryBook/Title")).As(out var book))
                .Left(32).Top(214).Enters(-200, 0, 0.05f),
                Column(EntryGap,
                    Shortcut("gift", Texts.Get("Home/DailyReward")).As(out var daily),
                    Shortcut("mail", Texts.Get("Home/Mail")).As(out var mails),
                    Shortcut("league", Texts.Get("Home/Achievements")).As(out var achievements),
                    Shortcut("settings", Texts.Get("GamePlay/Pause_Settings")).As(out var settings),
                    Shortcut("friends", Texts.Get("Home/Account")).As(out var account),
                    Shortcut("info", Texts.Get("Home/Perks")).As(out var perks))
                .Right(32).Top(214).Enters(200, 0, 0.05f),
                EventRow(out var live, Shortcut("gift", Texts.Get("Home/StarterPack"), out var starterTime).As(out var starter), Shortcut("icons/items/IAP_PACKAGE_VAZARUDA_SHARD_PACK", Texts.Get("Home/SoulStones"), out var soulStoneTime).As(out var soulStones)).Centre().Top(214 - EventMargin).Enters(0, 160, 0.05f),
                AnnouncementListController.Strip().Across().Bottom(627),
                Make(new Button(), [new Picture { sprite = "ui/parts/shortcut", shape = Picture.Shape.Stretched }, Icon("chat", 84).Centre().Middle(-4)]).As(out var chat)
                    .Size(112).Left(14).Bottom(468).Enters(-200, 0, 0.1f),
                ChapterCard(out var chapter).Centre().Bottom(446).Enters(0, -620, 0.05f),
                Row(40,
                    SquareButton("ship", Texts.Get("Home/Ships")).As(out var ships),
                    Primary(Texts.Get("Home/Adventure")).Letters(62).Icon("battle").Note("").Height(166).Wide().As(out var play),
                    SquareButton("pet", Texts.Get("Home/Pets")).As(out var pets)).Aligned(Side.Start)
                .Across(64, 64).Bottom(248).Enters(0, -460, 0.1f)).Fill().As(out var content)).Fill()
        .With(new CanvasGroup()).As(out var group)
        .With(new HomePanelController
        {
            MainCanvasGroup = group, content = content.SceneObject,
            ship = ship, namePlate = namePlate, _buttonRecommendation = recommendation, _imgAvatar = picture, _txtLevel = level, _txtName = name, _vipLevelText = vip, _sliderExp = experience,
            chapter = chapter, btnPlay = play, btnMount = ships, btnShip = shipButton, btnPets = pets,
            btnEvent = events, lockEvent = eventLock, lookEvent = eventLook, btnStarterPack = starter, timerStarterPack = starterTime, btnMountShardPack = soulStones, timerMountShardPack = soulStoneTime, liveEvents = live,
            btnMonthlyCard = card, glowMonthlyCard = glow, btnNest = nest, btnLuckyWheel = wheel, btnStoryBook = book,
            btnDailyLogin = daily, btnMails = mails, btnSetting = settings, btnOpenLoginOption = account, _perkPreviewerButton = perks,
            btnAchievement = achievements, btnChat = chat,
        }));

    /// <summary>Room for a shortcut's name and time.</summary>
    const float EntryGap = 84;
}
