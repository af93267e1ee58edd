using Halvane.Engine.Screens;
using Halvane.Game.Debug;
using Halvane.Tests.Data;
using Halvane.Tests.Startup;

namespace Halvane.Tests.Tutorial;

/// <summary>A new player's way from the first start past the second chapter, for somebody who stops again and again.</summary>
public sealed class FirstDaysTests : IDisposable
{
    /// <summary>Of what he sees and hears, every so manieth is the last before the game ends.</summary>
    const int MomentsAtOnce = 6;

    readonly PlayerFolder player = new();
    readonly HashSet<string> moments = [];

    public void Dispose() => player.Dispose();

    [Fact]
    [Trait("Kind", "Long")]
    public void Whoever_is_interrupted_has_and_hears_the_same_in_the_end()
    {
        for (var starts = 0; !Plays(starts); starts++) Assert.True(starts < 40, "The story doesn't get on.");
        using var host = player.Start();
        var data = DataManager.Instance;
        Assert.Equal((6, 100, 100), (data.playerData.level, data.playerData.exp, data.playerData.diamond));
        Assert.Equal([IPetInfo.PetType.Pet_14], data.petData.listPetDetail.Select(static pet => pet.petType));
        Assert.Same(data.petData.listPetDetail[0], data.petData.currentPetOnLeftDetail);
        // Isolde stays.
        Assert.True(data.mountData.HasSummoned(IMountInfo.MountType.Pellit_02));
        Assert.All(["AFTER_STAGE_0", "AFTER_STAGE_9", "CHAPTER_0", "CHAPTER_1", "CHAPTER_2", "BEFORE_STAGE_5"], static talk => Assert.Equal(1, StoredSettings.GetInt("NEED_TO_SHOW_" + talk)));
    }

    /// <returns>Whether he has come to the end; if not, the window was closed, or the process killed.</returns>
    bool Plays(int starts)
    {
        using var game = new StartedGame(player, game => game.Host.DeviceClock.Sleep(TimeSpan.FromMinutes(10 * starts)));
        Autopilot.Begin();
        var (nextTap, restsSince, isOver) = (0d, 0d, false);
        Assert.True(game.Host.RunUntil(() =>
        {
            var now = World.Current.Clock.RealNow;
            if (Moment() is { } moment && moments.Add(moment) && (moments.Count % MomentsAtOnce == 0 || BringsSomething)) return true;
            if (now >= nextTap)
            {
                nextTap = now + 1;
                GoOn();
            }
            if (!HasArrived) restsSince = now;
            return isOver = now - restsSince > 6;
        }, atMost: 600), $"It stands still at {Moment()}.");
        if (isOver || starts % 2 == 0) game.Quit();
        return isOver;
    }

    /// <summary>After 2-5 Isolde joins.</summary>
    static bool BringsSomething => DataManager.Instance.storyModeData.currentMap == 10 && Dialogue_Manager.IsShowing;

    static bool HasArrived => DataManager.IsInited && DataManager.Instance.storyModeData.currentMap == 10 && !Dialogue_Manager.IsShowing
        && World.Current.Find<UIStoryMode_Controller>() is { IsActive: true } && HomePanelController.Instance is { battleController.IsTellingNews: false };

    /// <summary>What there is to see or hear, but for the ways that each start leads through.</summary>
    static string? Moment()
    {
        if (!DataManager.IsInited || Scenes.Current.Active is not ("GamePlay_Tutorial" or "MainMenu" or "GamePlay")) return null;
        var what = World.Current.Find<Dialogue_Controller>() is { IsActive: true } talk ? talk._textMessage.text
            : World.Current.Find<ForcedTutorialController>() is { IsActive: true } mask ? "Points: " + mask.words.text
            : World.Current.Find<ChapterTitleAnimation>() is { IsActive: true } ? "Title"
            : World.Current.Find<GameOverManager>() is { IsActive: true } ? "Results"
            : $"{GameplayTutorialManager.InstanceTutorial?.tutorialController?.currentStep}";
        return $"{Scenes.Current.Active}, {DataManager.Instance.storyModeData.currentMap} won: {what}";
    }

    /// <summary>Battles are won at once, and the next one is begun where nobody leads there.</summary>
    static void GoOn()
    {
        if (Scenes.Current.Active == "GamePlay" && GamePlayManager.FindInstance() is { IsStarted: true, IsEnding: false } battle) battle.CheatWinStar(3);
        if (Scenes.Current.Active != "MainMenu" || StepByStepTutorialController.IsPlaying || HasArrived) return;
        // News leave the way free; this player hears them to their end before he flies on.
        var isAtEnd = DataManager.Instance.storyModeData.currentMap == 10 && World.Current.Find<UIStoryMode_Controller>() is { IsActive: true };
        ScreenPart?[] ways = isAtEnd ? [World.Current.Find<ShipMoment>(), World.Current.Find<FeatureUnlockNotice>()?.tapToContinue] : [World.Current.Find<UIPanelMapWarningRecommend>()?.go, World.Current.Find<UIPanelMapButtons>()?._btnStart, World.Current.Find<UIStoryMode_Controller>()?.go, HomePanelController.Instance?.btnPlay];
        if (Array.Find(ways, static way => way is { IsActive: true }) is not { } next) return;
        var place = TestScreens.CentreOf(next);
        // When the season opens, that is where the player is led.
        if (place.X < 0) MainMenuScreenController.instance!.GoToScreen(ScreenID.Home);
        else new Finger().Tap(Camera.Main.FromCanvas(place));
    }
}
