/*
 * Plays through the login screen: signing in by button, touch or message, failing and trying
 * again, being sent back, leaving, changing the language and being offered an update. Start saves
 * a named player in the test's folder and then starts a game that counts him as logged in; a test
 * for a new player builds StartedGame directly. The tests tap by calling a button's Tapped
 * delegate and run the host until a scene or dialog comes. Platform delegates such as Leave and
 * Browse are replaced, so that leaving or opening an address is merely noted.
 */
using Halvane.Engine.Input;
using Halvane.Engine.Screens;
using Halvane.Tests.Data;

namespace Halvane.Tests.Startup;

/// <summary>What players can do on the login screen.</summary>
public sealed class LoginTests : IDisposable
{
    readonly PlayerFolder player = new();

    public void Dispose() => player.Dispose();

    /// <summary>A player who was here before and only has to tap.</summary>
    StartedGame Start(Action<DataManager>? before = null)
    {
        // What the callback changes here goes into the save, so the game started below finds it as
        // the state of an earlier visit.
        player.Play(data =>
        {
            data.playerData.name = "Ada";
            before?.Invoke(data);
        });
        return new(player, static _ =>
        {
            StoredSettings.SetInt(Constant.kFirstSesssion, 1);
            StoredSettings.SetInt(Constant.kLogedIn, 1);
        });
    }

    [Theory]
    [InlineData(StepByStepTutorialStageV2.PlayStage1_2, false, "GamePlay")]
    [InlineData(StepByStepTutorialStageV2.PlayStage1_2, true, "MainMenu")]
    [InlineData(StepByStepTutorialStageV2.EquipPet3, false, "MainMenu")]
    public void Whom_the_tutorial_left_in_a_battle_goes_back_to_it(StepByStepTutorialStageV2 stage, bool hasChangedLanguage, string scene)
    {
        using var game = Start(data => data.stepByStepTutorialStageV2 = stage);
        Assert.True(game.ComesToLogin());
        // Set when the login screen already stands, just ahead of the tap that reads it. With the
        // flag, PlayStage1_2 leads to the menu instead of the battle, and afterwards the flag must
        // be down again.
        UISetting_Controller.JustChangeLanguage = hasChangedLanguage;
        game.Login.play.Tapped!();
        Assert.True(game.ComesTo(scene));
        Assert.False(UISetting_Controller.JustChangeLanguage);
        game.Quit();
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_day_counts_whichever_button_the_player_comes_in_by(bool isGuest)
    {
        // The last day played is yesterday by the game's own clock, so signing in today has to
        // turn 4 into 5.
        using var game = Start(static data => (data.playerData.TotalPlayingDays, data.playerData.LastPlayingDate) = (4, DateTimeHelper.Instance.GetTimeNow().AddDays(-1)));
        Assert.True(game.ComesToLogin());
        (isGuest ? game.Login.guest : game.Login.facebook).Tapped!();
        Assert.True(game.ComesTo("MainMenu"));
        Assert.Equal(5ul, StartedGame.Player.TotalPlayingDays);
    }

    [Fact]
    public void Who_taps_while_the_game_starts_comes_to_the_menu_by_that_and_is_asked_again_if_it_fails()
    {
        using var game = Start();
        // The touch begins before the first frame is run and is not lifted. The wait below stops
        // at the menu or at a shown login screen, whichever is first, so finding MainMenu proves
        // that the login screen did not come up on the way.
        Screens.Current.Touches.Hear(1, TouchPhase.Began, new(540, 900));
        Assert.True(game.Host.RunUntil(() => StartedGame.Scene == "MainMenu" || game.Login is { IsShown: true }));
        Assert.Equal("MainMenu", StartedGame.Scene);
        Assert.True(game.ComesTo("MainMenu"));
        game.Quit();

        using var again = Start();
        Screens.Current.Touches.Hear(1, TouchPhase.Began, new(540, 900));
        again.Host.RunUntil(static () => DataManager.CanHandleData);
        // A missing mount list makes the sign-in fail. It can be taken away only after the data
        // has been loaded, hence the wait above.
        DataManager.Instance.mountData.listMountDetail = null!;
        Assert.True(again.IsAsked());
        again.Dialog!._buttonLeft.Tapped!();
        Assert.True(again.ComesToLogin());
        again.Quit();
    }

    [Fact]
    public void A_link_taps_for_the_player_as_soon_as_the_screen_is_there()
    {
        using var game = Start();
        // Waits for the scene alone and not for ComesToLogin, so that the message is sent at the
        // earliest moment.
        game.Host.RunUntil(static () => StartedGame.Scene == "Login");
        MessageBroker.Default.Publish(new MsgHandleTapToPlayAuto());
        Assert.True(game.ComesTo("MainMenu"));
        game.Quit();
    }

    [Fact]
    public void A_sign_in_that_fails_can_be_repeated_by_a_new_player_too()
    {
        using var game = new StartedGame(player);
        game.Host.RunUntil(static () => DataManager.CanHandleData);
        // Kept so that the second attempt can succeed: with the list back in place, the guest
        // button leads a new player to the tutorial.
        var ships = DataManager.Instance.mountData.listMountDetail;
        DataManager.Instance.mountData.listMountDetail = null!;
        Assert.True(game.IsAsked());
        Assert.Contains($"{WSError.BadReply}", game.Dialog!._textMessage.text);
        game.Dialog._buttonLeft.Tapped!();
        Assert.True(game.ComesToLogin());

        DataManager.Instance.mountData.listMountDetail = ships;
        game.Login.guest.Tapped!();
        Assert.True(game.ComesTo("GamePlay_Tutorial"));
        game.Quit();
    }

    [Fact]
    public void Who_is_sent_back_signs_in_again()
    {
        using var game = Start();
        Assert.True(game.ComesToLogin());
        // The second round begins from whatever the first return to the login left behind, which
        // would show a sign-in that works just once.
        for (var i = 0; i < 2; i++)
        {
            game.Login.play.Tapped!();
            Assert.True(game.ComesTo("MainMenu"));
            // Put up on purpose, so that going back has a loading screen to take down; the last
            // check wants neither it nor a running load.
            LoadingCanvas.Show();
            ApplicationManager.Instance.BackToSceneLogin();
            Assert.True(game.ComesToLogin());
            Assert.Equal((false, false), (LoadingCanvas.IsShowing, SceneLoader.Instance.IsLoading));
        }
        game.Quit();
    }

    [Fact]
    public void The_back_key_asks_before_it_ends_the_game()
    {
        var hasLeft = false;
        using var game = Start();
        Platform.Current.Leave = () => hasLeft = true;
        Assert.True(game.ComesToLogin());
        Screens.Current.Back.Press();
        Assert.True(game.IsAsked());
        // In this dialog right means stay and left means leave. The second that is run next gives
        // a delayed exit time to show itself.
        game.Dialog!._buttonRight.Tapped!();
        game.Host.Run(1);
        Assert.False(hasLeft);
        Screens.Current.Back.Press();
        Assert.True(game.IsAsked());
        game.Dialog!._buttonLeft.Tapped!();
        Assert.True(hasLeft);
        game.Quit();
    }

    [Fact]
    public void Who_leaves_while_nothing_can_be_saved_is_asked_and_may_try_again()
    {
        var hasLeft = false;
        using var game = Start();
        Platform.Current.Leave = () => hasLeft = true;
        Assert.True(game.ComesToLogin());
        // A changed value gives the save something to lose, and the text "gold":77 can be looked
        // for in the file later.
        StartedGame.Player.gold = 77;
        using (PlayerFolder.Refuse(player.Save))
        {
            Assert.False(ApplicationManager.MayLeave());
            // A second click on the cross was no answer.
            Assert.False(ApplicationManager.MayLeave());
            Assert.True(game.IsAsked());
            // Right tries to save again here. While the folder refuses, that brings the question
            // back; once the using block has ended, the same button saves and leaves.
            game.Dialog!._buttonRight.Tapped!();
            Assert.True(game.IsAsked());
            Assert.False(hasLeft);
        }
        game.Dialog!._buttonRight.Tapped!();
        Assert.True(hasLeft);
        Assert.Contains("\"gold\":77", player.Read());
        game.Quit();
    }

    [Fact]
    public void An_address_that_nothing_opens_is_shown_and_can_be_copied()
    {
        using var game = Start();
        // False tells the game that nothing opened the address, so it has to show it in a dialog
        // whose right button copies it.
        Platform.Current.Browse = static _ => Task.FromResult(false);
        Assert.True(game.ComesToLogin());
        Platform.Current.WriteMail("help@halvane.example", "Help", "Me");
        Assert.True(game.IsAsked());
        Assert.Contains("help@halvane.example", game.Dialog!._textMessage.text);
        game.Dialog._buttonRight.Tapped!();
        Assert.Equal("help@halvane.example", Screens.Current.Clipboard.Text);
        game.Quit();
    }

    [Fact]
    public void Another_language_is_spoken_at_once_and_from_then_on()
    {
        using (var game = Start())
        {
            Assert.True(game.ComesToLogin());
            game.Login.language.Tapped!();
            var list = game.Host.World.Find<UILanguageController>()!;
            list.toggleGroup.Choose(GameInformation.instance.flagInfo.flags.FindIndex(flag => flag.languageCode == "de"));
            list.submit.Tapped!();
            Assert.Equal(("Deutsch", "Losfliegen"), (game.Login.language.text, game.Login.play.text));
            game.Quit();
        }
        // A new host on the same folder, without the login screen, shows that the choice was
        // stored and is read by GameLanguage.Begin.
        using var host = player.Start();
        GameLanguage.Begin();
        Assert.Equal("de", Texts.Language);
        host.World.Quit();
    }

    /// <summary>
    /// The running build counts as 40024: 40025 is newer and 40024 is not. An update becomes a must
    /// when the least version is higher, as 40030 is, or when the build itself is listed as broken,
    /// even with nothing newer on offer. A newest version that is no whole number, or a config of
    /// the wrong shape, offers nothing.
    /// </summary>
    [Theory]
    [InlineData("40025", "40000", "", true, false)]
    [InlineData("40024", "40000", "", false, false)]
    [InlineData("40025", "40030", "", true, true)]
    [InlineData("40024", "40000", "40024", false, true)]
    [InlineData("4.0.25", "40000", "", false, false)]
    [InlineData(null, "40000", "", false, false)]
    [Trait("Kind", "Long")]
    public void A_newer_version_is_offered(string? newest, string least, string broken, bool isNew, bool mustBe)
    {
        var page = "";
        using var game = Start();
        Directory.CreateDirectory(player["outside"]);
        // The space between the last two braces is needed: in a raw string with two dollar signs,
        // a pair of closing braces is not accepted as text.
        File.WriteAllText(player["outside/remote-config.json"], newest is null ? """{"version_android":"rubbish"}"""
            : $$"""{"version_android":{"newestVersion":"{{newest}}","minimumRequiredVersion":"{{least}}","buggyVersions":["{{broken}}"] } }""");
        Platform.Current.Browse = address => Task.FromResult((page = address.Host) != "");
        Assert.True(game.ComesToLogin());
        game.Host.Run(1);
        Assert.Equal((isNew, isNew, mustBe), (game.Login.update.IsActive, game.Login.updateBadge.IsActive, ApplicationManager.Instance.VersionManager.HaveForceUpdate));
        if (isNew)
        {
            game.Login.update.Tapped!();
            Assert.Equal(("store.halvane.example", false), (page, game.Login.updateBadge.IsActive));
        }
        game.Quit();
    }
}
