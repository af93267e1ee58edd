/*
 * Starts the game through links and checks the segment or the screen that the player ends up with.
 * Follow first writes a save for a returning player, then starts a game on the same folder with
 * the link set on the platform or handed over by Referrer. The tests then wait for scenes and
 * controllers to appear, and some send a second link while the game runs. One test opens the save
 * again after quitting, to see what was kept.
 */
using Halvane.Tests.Data;

namespace Halvane.Tests.Startup;

/// <summary>Links that open the game. Anybody can write one.</summary>
public sealed class LinkTests : IDisposable
{
    readonly PlayerFolder player = new();

    public void Dispose() => player.Dispose();

    /// <summary>A player who was here before follows a link.</summary>
    /// <param name="deferred">One that he had followed before there was a game to open.</param>
    StartedGame Follow(string link, string? deferred = null, StepByStepTutorialStageV2 stage = StepByStepTutorialStageV2.None)
    {
        // This first run leaves a named player and his tutorial stage in the folder, which the
        // game returned below then loads.
        player.Play(data =>
        {
            data.playerData.name = "Ada";
            data.stepByStepTutorialStageV2 = stage;
        });
        return new(player, _ =>
        {
            StoredSettings.SetInt(Constant.kFirstSesssion, 1);
            StoredSettings.SetInt(Constant.kLogedIn, 1);
            Platform.Current.Link = link;
            // Nobody awaits this start, so the deferred link comes in on its own, apart from the
            // direct link set above.
            if (deferred is not null) AdjustInitializer.TaskInit(new Referrer(deferred)).Forget();
        });
    }

    sealed class Referrer(string link) : IAttributionService
    {
        public void TrackRevenue(AdRevenue revenue) { }

        public Task<bool> Start(Action<MmpAttributionData> onAttributionChanged, Action<string> onDeferredDeepLink)
        {
            // The link is handed over inside Start, before the returned task exists, which is the
            // earliest a deferred link can come.
            onDeferredDeepLink(link);
            return Task.FromResult(true);
        }

        public void Track(string token, IReadOnlyDictionary<string, string> parameters) { }
    }

    [Fact]
    public void The_link_that_brought_the_player_counts_though_it_is_known_before_the_game_stands()
    {
        using var game = Follow("", "halvane://play?segment_hp=Hybrid&segment_storydifficulty=Casual&segment_ad=Ads");
        Assert.True(game.ComesToLogin());
        game.Login.play.Tapped!();
        Assert.True(game.ComesTo("MainMenu"));
        Assert.Equal(ESegmentMountHp.Hybrid, DataManager.Instance.playerData.GetCurrentSegmentConfig()._mountHpSegment);
        game.Quit();
    }

    /// <summary>
    /// The expected text runs difficulty, hp, ads, unlike the links. In the first row hp=casual is
    /// therefore the second word, and ad=3 gives Iap. Names are matched in either letter case. A
    /// segment missing from the link, as in the third row, leaves Base in each place, and stray
    /// pieces such as "=" do no harm.
    /// </summary>
    [Theory]
    [InlineData("halvane://play?segment_hp=casual&segment_storydifficulty=HARDCORE&segment_ad=3", "Hardcore, Casual, Iap")]
    [InlineData("halvane://play?segment_hp=9&segment_storydifficulty=1&segment_ad=1", "Base, Base, Base")]
    [InlineData("halvane://play?segment_hp=1&segment_ad=1&=&redirect_screen=everywhere&nonsense", "Base, Base, Base")]
    public void A_link_may_say_what_kind_of_player_follows_it(string link, string expected)
    {
        using (var game = Follow(link))
        {
            Assert.True(game.ComesToLogin());
            game.Login.play.Tapped!();
            Assert.True(game.ComesTo("MainMenu"));
            game.Host.Run(0.1f);
            // A second link with other values comes once the menu stands; the check below still
            // expects what the first one gave.
            World.Current.Find<DeepLinkManager>()!.OnDirectDeepLinkActivated("segment_hp=2&segment_storydifficulty=2&segment_ad=2");
            game.Quit();
        }
        player.Play(data =>
        {
            var kind = data.playerData.GetCurrentSegmentConfig();
            Assert.Equal((true, expected), (data.playerData.IsSegmentAssigned, $"{kind._mapDifficultySegment}, {kind._mountHpSegment}, {kind._adRulesetSegment}"));
        });
    }

    [Fact]
    public void A_link_leads_to_its_screen_without_a_tap_and_so_does_the_next_one()
    {
        using var game = Follow("halvane://play?redirect_screen=storymode");
        Assert.True(game.ComesTo("MainMenu"));
        Assert.True(game.Host.RunUntil(static () => World.Current.Find<UIStoryMode_Controller>() is { IsActive: true }, atMost: 5));
        Platform.Current.Follow("halvane://play?redirect_screen=settings");
        Assert.True(game.Host.RunUntil(static () => World.Current.Find<UISetting_Controller>() is { IsActive: true }, atMost: 5));
        game.Quit();
    }

    [Fact]
    public void A_link_waits_for_what_must_not_be_left()
    {
        using var game = Follow("halvane://play?redirect_screen=storymode");
        Assert.True(game.ComesTo("MainMenu"));
        Assert.True(game.Host.RunUntil(static () => World.Current.Find<UIStoryMode_Controller>() is { IsActive: true }, atMost: 5));
        // Story mode is already open, so the first link is spent and just the settings link can be
        // waiting. While needsChoice is true it must hold back; once that is cleared, the settings
        // open and the drone box is gone.
        var nest = PopupManager.Instance.Open<UIPanelDroneBox>(UIPanelDroneBox.Template, static nest => nest.popup.needsChoice = true);
        Platform.Current.Follow("halvane://play?redirect_screen=settings");
        game.Host.Run(3);
        Assert.Null(World.Current.Find<UISetting_Controller>());
        nest.popup.needsChoice = false;
        Assert.True(game.Host.RunUntil(static () => World.Current.Find<UISetting_Controller>() is { IsActive: true }, atMost: 5));
        Assert.Null(World.Current.Find<UIPanelDroneBox>());
        game.Quit();
    }

    [Fact]
    public void Nobody_is_led_away_from_the_first_lessons()
    {
        // The same link opens the settings in other tests; here the tutorial stage alone makes the
        // difference, so three seconds in the menu must bring nothing.
        using var game = Follow("halvane://play?redirect_screen=settings", stage: StepByStepTutorialStageV2.FeedPellit2);
        Assert.True(game.ComesTo("MainMenu"));
        game.Host.Run(3);
        Assert.Null(World.Current.Find<UISetting_Controller>());
        game.Quit();
    }
}
