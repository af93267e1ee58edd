using Halvane.Engine.Input;
using Halvane.Engine.Screens;
using Halvane.Game.Debug;
using TutorialStep = Halvane.Game.Battle.GamePlayTutorialController.TutorialStep;

namespace Halvane.Tests.Tutorial;

/// <summary>The first battle of somebody who has never played.</summary>
public sealed class FirstBattleTests : IDisposable
{
    readonly HeadlessHost host = new(seed: 1);

    public FirstBattleTests()
    {
        DataManager.ResetToDefault();
        host.RunUntil(static () => DataManager.CanHandleData);
        SceneLoader.Instance.LoadLevel("GamePlay_Tutorial");
        Assert.True(host.RunUntil(static () => Fight is { IsStarted: true }, atMost: 10), "The battle does not begin.");
    }

    static GameplayTutorialManager Fight => GameplayTutorialManager.InstanceTutorial!;

    static PopupFirstName? Question => World.Current.Find<PopupFirstName>();

    public void Dispose()
    {
        DataManager.SaveAtOnce();
        host.Dispose();
    }

    [Theory]
    [Trait("Kind", "Long")]
    [InlineData(0)]
    [InlineData(1e9f)]
    public void It_can_be_played_to_its_end(float blows)
    {
        Autopilot.Begin();
        Assert.True(host.RunUntil(() =>
        {
            // Nothing is so strong that it could end her number early.
            if (blows > 0 && World.Current.Find<Boss07Tutorial_Controller>() is { state: IEnemyController.State.attack } hopla) hopla.TakeDamage(null, blows);
            return Scenes.Current.Active == "MainMenu";
        }, atMost: 400), $"It stands still at {Fight?.tutorialController?.currentStep}.");
        Assert.NotEqual("", DataManager.Instance.playerData.name);
        Assert.Equal((1f, 5, true), (Time.Scale, DataManager.Instance.playerData.shieldItem, BootLoader.FinishedGameplayTutorial));
    }

    [Fact]
    public void Who_gives_it_up_has_passed_it_and_is_asked_for_a_name()
    {
        Fight.SetUpEndGame(false);
        Fight.SetUpEndGame(true);
        Assert.True(host.RunUntil(static () => Question is not null, atMost: 12));
        foreach (var none in new[] { " ", GameInformation.instance.wordFilterInfo.listWordBaned.First() })
        {
            Question!.entry.text = none;
            Question.take.Tapped!();
            host.Run(0.5f);
            Assert.True(Question is { IsActive: true }, $"'{none}' is taken for a name.");
            Assert.Equal(Texts.Get(none == " " ? "LoginIntroRegister/Input your name" : "LoginIntroRegister/InvalidName"), Toasts.Said);
        }
        Question!.entry.text = "  <b>Ada ";
        Question.take.Tapped!();
        Assert.True(host.RunUntil(static () => World.Current.Find<CutsceneController>() is not null, atMost: 10));
        // Who goes on pressing Enter has seen nothing yet that he could skip.
        for (var presses = 0; presses < 10; presses++)
        {
            foreach (var isDown in (bool[])[true, false])
            {
                Screens.Current.Hear(new() { Keys = { new(Key.Enter, isDown, false) } });
                host.Run(0.1f);
            }
        }
        Assert.False(host.RunUntil(static () => Scenes.Current.Active == "MainMenu", atMost: 7), "The film was skipped.");
        Assert.True(host.RunUntil(static () => Scenes.Current.Active == "MainMenu", atMost: 18), "The film has no end.");
        Assert.Equal("bAda", DataManager.Instance.playerData.name);
        Assert.Equal(0, StoredSettings.GetInt("NEED_TO_SHOW_AFTER_STAGE_0", -1));
    }

    /// <summary>The boss's own steps begin with her coming, and the strength that was gathered until then is there again.</summary>
    [Theory]
    [InlineData(TutorialStep.Dialogue_2, TutorialStep.Dialogue_2, 2, 0)]
    [InlineData(TutorialStep.CreateWaveDropTeamLevelUp2, TutorialStep.CreateWaveDropTeamLevelUp2, 3, 0)]
    [InlineData(TutorialStep.Dialogue_4, TutorialStep.CreateWaveBoss, 5, 2)]
    public void Who_closes_the_game_finds_it_where_it_was(TutorialStep left, TutorialStep found, int gunLevel, int pets)
    {
        var lesson = Fight.tutorialController!;
        foreach (var step in lesson.listTutorialStep.TakeWhile(step => step != left).Append(left)) lesson.Remember(step);
        SceneLoader.Instance.LoadLevel("GamePlay_Tutorial");
        Assert.True(host.RunUntil(() => Fight?.tutorialController is { } anew && anew != lesson, atMost: 10));
        Autopilot.Begin();
        Assert.True(host.RunUntil(() => Fight.tutorialController!.currentStep == found, atMost: 30), $"It is at {Fight.tutorialController!.currentStep}.");
        Assert.True(host.RunUntil(() => Fight.currentState == GamePlayManager.State.play && Fight.playerManager.mountController!._mainGun.currentLevel + 1 == gunLevel, atMost: 30));
        host.Run(0.5f);
        Assert.Equal((false, true, 0), (Fight.hud!.collectObject._scoreBox.IsActive, Fight.hud.collectObject.uiIconGun.IsActive, Fight.hud.rageMeter.MainCanvasGroup.alpha));
        Assert.Equal(pets, Fight.playerManager.ListPet.Count(static pet => pet is PetWithGunController { currentState: PetWithGunController.State.fly }));
    }

    [Fact]
    public void Who_closes_the_game_before_the_egg_is_caught_finds_another_and_catches_it()
    {
        var lesson = Fight.tutorialController!;
        foreach (var step in lesson.listTutorialStep.TakeWhile(static step => step != TutorialStep.Dialogue_6)) lesson.Remember(step);
        SceneLoader.Instance.LoadLevel("GamePlay_Tutorial");
        Assert.True(host.RunUntil(() => Fight?.tutorialController is { } anew && anew != lesson, atMost: 10));
        Autopilot.Begin();
        Assert.True(host.RunUntil(static () => Fight.tutorialController!.currentStep == TutorialStep.Dialogue_6, atMost: 60), $"It is at {Fight.tutorialController!.currentStep}.");
        Assert.Equal(1, Fight.collectionInfo.numberOfEgg);
    }

    [Fact]
    public void It_can_be_halted_from_the_first_word_on()
    {
        Assert.True(host.RunUntil(static () => Dialogue_Manager.IsShowing, atMost: 10));
        host.Run(0.2f);
        World.Current.Find<DialogueManagerNode>()!.pause.Tapped!();
        var words = World.Current.Find<Dialogue_Controller>()!._textMessage;
        var said = words.text;
        host.Run(10);
        Assert.Equal(said, words.text);
        Assert.Equal((TutorialStep.Dialogue_1, 0f, true), (Fight.tutorialController!.currentStep, Time.Scale, Fight.hud!.panelPause.IsActive));
        // There it flies on, and doesn't reach the talk behind.
        PressSpace();
        host.Run(0.5f);
        Assert.Equal((said, false), (words.text, Fight.hud.panelPause.IsActive));
        host.Run(0.5f);
        // Nobody has to hold the ship before it can be steered.
        Assert.Equal((1f, false), (Time.Scale, Fight.playerManager.mountController!.canTouch));
        PressSpace();
        host.Run(0.5f);
        PressSpace();
        host.Run(0.5f);
        Assert.NotEqual(said, words.text);

        // Who goes now isn't spoken to any more.
        Fight.OpenPauseScreen();
        Fight.hud.panelPause.OnButtonQuitClicked();
        Assert.True(host.RunUntil(static () => Question is not null, atMost: 12));
        Assert.False(Dialogue_Manager.IsShowing);
    }

    void PressSpace()
    {
        var input = new InputFrame();
        input.Keys.Add(new(Key.Space, true, false));
        Screens.Current.Hear(input);
        host.Frame();
        input.Clear();
        input.Keys.Add(new(Key.Space, false, false));
        Screens.Current.Hear(input);
    }

    [Fact]
    public void A_name_that_nobody_hears_can_be_said_again()
    {
        var attempts = 0;
        Fight.chooseName = (name, _, answered) => answered!(++attempts > 1, attempts > 1 ? null : new(), new());
        Fight.SetUpEndGame(true);
        Assert.True(host.RunUntil(static () => Question is not null, atMost: 12));
        Question!.take.Tapped!();
        Assert.True(host.RunUntil(static () => World.Current.Find<PopupNewDialogController>() is { IsShowing: true }, atMost: 2));
        Assert.Equal("", DataManager.Instance.playerData.name);
        World.Current.Find<PopupNewDialogController>()!._buttonRight.Tapped!();
        Assert.True(host.RunUntil(static () => World.Current.Find<CutsceneController>() is not null, atMost: 10));
        World.Current.Find<CutsceneController>()!.skip.Tapped!();
        Assert.True(host.RunUntil(static () => Scenes.Current.Active == "MainMenu", atMost: 5));
        Assert.StartsWith("Guest", DataManager.Instance.playerData.name);
    }

    [Fact]
    public void The_chest_is_there_when_it_is_spoken_of()
    {
        Autopilot.Begin();
        Assert.True(host.RunUntil(static () => Dialogue_Manager.IsShowing && Fight.tutorialController!.currentStep == TutorialStep.CreateWaveDropTeamLevelUp1, atMost: 40));
        Assert.Contains(Fight.enemyContainer.listEnemies, static enemy => enemy is MagicChestController { IsActive: true } && enemy.IsOnScreenGameplay());
    }

    [Fact]
    public void The_skill_button_can_be_pressed_once()
    {
        var (button, presses) = (Fight.tutorialController!.TutorialButtonSkillController, 0);
        button.InstallButtonTutorial(() => presses++);
        button.OnBtnSkillClicked();
        Assert.Equal(0, presses);
        button.ToggleInteractable(true);
        button.OnBtnSkillClicked();
        button.OnBtnSkillClicked();
        Assert.Equal(1, presses);
    }

    [Fact]
    public void An_egg_waits_until_it_is_spoken_of()
    {
        var (ship, lesson) = (Fight.playerManager.mountController!, Fight.tutorialController!);
        Assert.True(host.RunUntil(static () => Fight.tutorialController!.currentStep == GamePlayTutorialController.TutorialStep.Dialogue_1));
        ship.SetUpFly();
        Fight.itemManager.CreateItem(ItemEggController.Egg, ship.Transform.Position, ship.Transform.Position, itemLv: 1);
        host.Run(2);
        Assert.Equal(0, Fight.collectionInfo.numberOfEgg);
        lesson.canCollectEgg = true;
        host.Run(1);
        Assert.Equal(1, Fight.collectionInfo.numberOfEgg);
    }
}
