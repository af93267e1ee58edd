using Halvane.Engine.Input;
using Halvane.Engine.Screens;
using Halvane.Game.Battle;

namespace Halvane.Tests.Tutorial;

public sealed class TalkTests : PlayerScreens
{
    static readonly Vector2 Anywhere = new(500, 1500);

    static Dialogue_Controller Box => World.Current.Find<Dialogue_Controller>()!;

    static DataDialogueList Talk(params string[] lines) => new() { listDialogue = [.. lines.Select(static line => new Dialogue { name = "Holly", message = line, notShowSprite = true })] };

    [Fact]
    public void Who_speaks_while_somebody_speaks_has_the_next_turn()
    {
        var first = Dialogue_Manager.TaskShowDialogueList(Talk("One.", "Two."));
        var second = Dialogue_Manager.TaskShowDialogueList(Talk("Three."));
        List<string> heard = [];
        for (var line = 0; line < 3; line++)
        {
            screens.Run(0.5f);
            heard.Add(Box._textMessage.text);
            Assert.Equal((line > 1, false), (first.IsCompleted, second.IsCompleted));
            screens.Tap(Anywhere);
            screens.Frame(4);
        }
        Assert.Equal(["One.", "Two.", "Three."], heard);
        Assert.Equal((true, true, false), (first.IsCompleted, second.IsCompleted, Dialogue_Manager.IsShowing));
    }

    [Fact]
    public void A_press_hurries_the_letters_and_the_next_one_goes_on()
    {
        DataManager.Instance.playerData.name = "Ada";
        var talk = Dialogue_Manager.TaskShowDialogueList(Talk(new string('a', 100), "Good morning, [player]."));
        screens.Run(1);
        Assert.InRange(Box._textMessage.shown, 20, 40);
        screens.Tap(Anywhere);
        screens.Run(0.3f);
        Assert.Equal(int.MaxValue, Box._textMessage.shown);
        screens.Tap(Anywhere);
        screens.Run(0.1f);
        Assert.Equal("Good morning, Ada.", Box._textMessage.text);
        screens.Run(9);
        Assert.True(talk.IsCompleted);
    }

    [Fact]
    public void Who_changes_the_language_reads_on_in_the_new_one()
    {
        Dialogue_Manager.TaskShowDialogueList(Talk("Till/NotNow"), stopTime: true).Forget();
        screens.Run(1);
        var before = Box._textMessage.text;
        GameLanguage.Choose("de");
        Assert.NotEqual(before, Box._textMessage.text);
        Assert.Equal(Texts.Get("Till/NotNow"), Box._textMessage.text);
    }

    [Fact]
    public void A_halted_battle_waits_for_the_player_and_goes_on_as_fast_as_before()
    {
        Time.Scale = 0.8f;
        var talk = Dialogue_Manager.TaskShowDialogueList(Talk("Stop."), stopTime: true);
        screens.Run(20);
        Assert.Equal((0f, false), (Time.Scale, talk.IsCompleted));
        // It was still easing back from a pause.
        Time.Scale = 0.9f;
        Assert.Equal(0, Time.Scale);
        screens.Tap(Anywhere);
        screens.Frame(3);
        Assert.Equal((0.9f, true), (Time.Scale, talk.IsCompleted));
    }

    /// <summary>Who steers has no finger to press with.</summary>
    [Fact]
    public void A_halted_battle_says_that_it_waits_but_not_for_whoever_still_holds_the_ship()
    {
        Screens.Current.On(Layer.Screen).Add(Ui.Make(new TouchArea()).Fill().SceneObject);
        screens.Frame(1);
        Screens.Current.Touches.Hear(1, TouchPhase.Began, Anywhere);
        var talk = Dialogue_Manager.TaskShowDialogueList(Talk("Stop."), stopTime: true);
        screens.Run(1);
        Assert.Equal((true, false), (Box.invitation.IsActive, talk.IsCompleted));
        screens.Run(8);
        Assert.True(talk.IsCompleted);
        Screens.Current.Touches.Hear(1, TouchPhase.Ended, Anywhere);

        Dialogue_Manager.TaskShowDialogueList(Talk("Fly on.")).Forget();
        screens.Run(1);
        Assert.False(Box.invitation.IsActive);
    }

    [Fact]
    public void A_talk_that_fails_leaves_nobody_in_the_dark()
    {
        var broken = Talk("Hello.");
        broken.listDialogue.Add(null!);
        var failing = Dialogue_Manager.TaskShowDialogueList(broken, stopTime: true, timeout: 0);
        var next = Dialogue_Manager.TaskShowDialogueList(Talk("Still here."));
        screens.Run(0.5f);
        screens.Tap(Anywhere);
        screens.Frame(4);
        Assert.True(failing.IsFaulted);
        Assert.Equal((1f, true), (Time.Scale, Dialogue_Manager.IsShowing));
        screens.Run(9);
        Assert.True(next.IsCompletedSuccessfully);
    }

    [Fact]
    public void The_story_tells_everything_once()
    {
        var story = DataManager.Instance.storyModeData;
        Assert.True(Tells(() => Dialogue_Manager.CheckAndShowDialogueBeforeStage(5)));
        Assert.False(Tells(() => Dialogue_Manager.CheckAndShowDialogueBeforeStage(5)));
        Assert.False(Tells(() => Dialogue_Manager.CheckAndShowDialogueBeforeStage(2)));
        Assert.True(Tells(() => Dialogue_Manager.CheckAndShowDialogueBeforeBossIntro(4)));
        Assert.False(Tells(() => Dialogue_Manager.CheckAndShowDialogueBeforeBossIntro(4)));
        story.currentSelectedMapIsExtra = true;
        Assert.False(Tells(() => Dialogue_Manager.CheckAndShowDialogueBeforeBossIntro(9)));

        // What comes after a stage waits until it is won.
        Assert.False(Tells(() => Dialogue_Manager.CheckAndShowDialogueAfterStage()));
        StoredSettings.SetInt("NEED_TO_SHOW_AFTER_STAGE_29", 0);
        StoredSettings.SetInt("NEED_TO_SHOW_CHAPTER_1", 0);
        Assert.True(Tells(() => Dialogue_Manager.CheckAndShowDialogueAfterStage()));
        Assert.False(Tells(() => Dialogue_Manager.CheckAndShowDialogueAfterStage()));
        // A chapter that still takes stars has its card when it opens.
        Assert.Equal(0, StoredSettings.GetInt("NEED_TO_SHOW_CHAPTER_1"));
        story.lastCurrentStage = 1;

        // A game that comes from elsewhere, or from an older version, has heard of what lies behind it, but not of what the last stage has made due.
        story.currentMap = 9;
        StoredSettings.SetInt("NEED_TO_SHOW_AFTER_STAGE_0", 0);
        Dialogue_Manager.TaskRestore();
        Assert.True(Tells(() => Dialogue_Manager.CheckAndShowDialogueAfterStage()));
        Assert.False(Tells(() => Dialogue_Manager.CheckAndShowDialogueAfterBossDeath(4)));
        Assert.True(Tells(() => Dialogue_Manager.CheckAndShowDialogueAfterBossDeath(9)));
        story.currentSelectedMapIsExtra = false;
        Dialogue_Manager.PrepareAfterStage(story);
        Assert.Equal(1, StoredSettings.GetInt("NEED_TO_SHOW_CHAPTER_1"));

        // The first fall is worth a word, later ones aren't.
        Assert.False(Tells(Dialogue_Manager.CheckAndShowDialogueAfterFall));
        for (var fall = 0; fall < 2; fall++)
        {
            Dialogue_Manager.PrepareAfterFall();
            // Nobody comforts a winner.
            if (fall == 0)
            {
                Dialogue_Manager.PrepareAfterStage(story);
                Assert.False(Tells(Dialogue_Manager.CheckAndShowDialogueAfterFall));
                Dialogue_Manager.PrepareAfterFall();
            }
            Assert.Equal(fall == 0, Tells(Dialogue_Manager.CheckAndShowDialogueAfterFall));
        }
    }

    [Theory]
    [InlineData(4, true, true)]
    [InlineData(5, false, false)]
    public void Whose_game_comes_from_elsewhere_is_still_told_of_the_chest_and_the_purse_that_lie_ahead(int reached, bool isChestAhead, bool isPurseAhead)
    {
        Dialogue_Manager.TaskRestore(reached);
        Assert.Equal((isChestAhead, isPurseAhead), (!StoredSettings.HasKey("NEED_TO_SHOW_ROAD_GIFT"), Dialogue_Manager.IsPurseDue));
    }

    bool Tells(Func<Task> ask)
    {
        var talk = ask();
        screens.Frame(2);
        var tells = Dialogue_Manager.IsShowing;
        for (var taps = 0; !talk.IsCompleted && taps < 60; taps++)
        {
            screens.Run(0.2f);
            screens.Tap(Anywhere);
        }
        Assert.True(talk.IsCompletedSuccessfully);
        return tells;
    }

    [Fact]
    public void What_a_talk_brings_is_given_with_its_end_and_not_twice()
    {
        const string AfterHootwick = "NEED_TO_SHOW_AFTER_STAGE_9";
        Array.Find(GameInformation.instance.dialogues.DialogueManagerConfig._dialoguesAfterStage, static talk => talk.Stage == 9)!.rewards =
            [new(ItemInfo.ItemID.SoulStone_Pellit_02, 5)];
        StoredSettings.SetInt(AfterHootwick, 0);
        var (talk, again) = (Dialogue_Manager.CheckAndShowDialogueAfterStage(), Dialogue_Manager.CheckAndShowDialogueAfterStage());
        var told = new List<(int IsTold, int Stones)>();
        for (var taps = 0; !again.IsCompleted && taps < 60; taps++)
        {
            screens.Run(0.2f);
            screens.Tap(Anywhere);
            told.Add((StoredSettings.GetInt(AfterHootwick), DataManager.Instance.mountData.GetMountDetail(IMountInfo.MountType.Pellit_02)!.soulStone));
        }
        Assert.True(talk.IsCompletedSuccessfully && again.IsCompletedSuccessfully);
        // Whoever closes the game has both, or neither.
        Assert.Equal([(0, 0), (1, 5)], told.Distinct());
    }

    [Fact]
    public void A_ship_that_the_story_brings_joins_there_and_then()
    {
        DataManager.Instance.storyModeData.currentMap = 10;
        StoredSettings.SetInt("NEED_TO_SHOW_AFTER_STAGE_9", 0);
        var talk = Dialogue_Manager.CheckAndShowTalkAfterStage();
        var moments = new HashSet<ShipMoment>();
        for (var taps = 0; !talk.IsCompleted && taps < 60; taps++)
        {
            screens.Run(0.2f);
            if (World.Current.Find<ShipMoment>() is { } moment) moments.Add(moment);
            screens.Tap(Anywhere);
        }
        Assert.True(talk.IsCompletedSuccessfully && DataManager.Instance.mountData.GetMountDetail(IMountInfo.MountType.Pellit_02)!.hasSummoned);
        Assert.Single(moments);
    }

    [Fact]
    public void Only_lines_that_were_heard_can_be_skipped()
    {
        var talk = Talk("One.", "Two.", "Three.", "Four.");
        talk.id = "Test/Skip";
        var telling = Dialogue_Manager.TaskShowDialogueList(talk, toIndex: 2);
        screens.Run(0.5f);
        var skip = World.Current.Find<DialogueManagerNode>()!.skip;
        Assert.False(skip.IsActive);
        screens.Run(30);
        Assert.True(telling.IsCompleted);

        telling = Dialogue_Manager.TaskShowDialogueList(talk);
        screens.Run(0.1f);
        screens.Tap(skip);
        screens.Run(0.5f);
        Assert.Equal(("Four.", false), (Box._textMessage.text, skip.IsActive));
        screens.Run(9);
        Assert.True(telling.IsCompleted);
    }

    [Fact]
    public void A_press_completes_a_picture_story()
    {
        SOBackGroundElementConfig Picture(string name, int order) =>
            new() { SpriteRef = name, Order = order, SizeY = 0.2f, ShowDuration = 0.5f, MoveDuration = 0.5f, Position = new(0, order * 0.2f) };

        var talk = Talk("The end.");
        talk.BackGrounds.Add(new() { Config = new() { BackGroundElements = [Picture("people/holly", 2), Picture("people/tobrek", 0), Picture("people/yumi", 1)] } });
        var telling = Dialogue_Manager.TaskShowDialogueList(talk);
        screens.Run(1);
        Assert.False(Box.IsActive);
        screens.Tap(Anywhere);
        screens.Run(0.2f);
        Assert.True(Box.IsActive);
        var scene = World.Current.Find<BackGroundAnimation>()!._backGroundContainer.SceneObject;
        Assert.Equal(["people/tobrek", "people/yumi", "people/holly"], scene.Children.Select(static child => child.Get<Picture>()!.sprite));
        Assert.Equal([0, 192, 384], scene.Children.Select(static child => (int)MathF.Round(((RectTransform)child.Transform).Shift.Y)));
        screens.Run(9);
        Assert.True(telling.IsCompleted);
        Assert.Empty(scene.Children);
    }

    [Fact]
    public void Every_line_fits_into_the_box()
    {
        var all = GameInformation.instance.dialogues.DialogueManagerConfig;
        var box = screens.Show(Dialogue_Controller.Template.Build().Need<Dialogue_Controller>());
        var bubble = screens.Show(SpeechBubble.Template.Build().Need<SpeechBubble>());
        box.SceneObject.Activate();
        foreach (var language in Texts.Languages)
        {
            Texts.Speak(language);
            foreach (var talk in new[] { all._dialoguesTutorial, all._dialoguesBeforeStage, all._dialoguesBeforeBoosterSelect, all._dialoguesBeforeBossIntro, all._dialoguesAfterBossDeath, all._dialoguesAfterStage, all._dialoguesInWave, GameInformation.instance.dialogues.MapStoryModeInfo.dialoguesFirstTimePlayGame, [all._dialogueRoadGift, all._dialogueRescueHostageMode] }.SelectMany(static talks => talks))
                foreach (var line in talk.listDialogue)
                {
                    (box._textName.text, box._textMessage.text, bubble.words.text) = (line.GetName(), line.GetMessage(), line.GetMessage());
                    screens.Screens.Settle();
                    Assert.True(talk.isInPassing ? bubble.words.Fits : box._textName.Fits && box._textMessage.Fits, $"{language}: '{line.GetName()}: {line.GetMessage()}' does not fit.");
                }
        }
    }

    [Fact]
    public void Nobody_is_talked_to_all_through_his_flight()
    {
        const float Longest = 34;
        var all = GameInformation.instance.dialogues.DialogueManagerConfig;
        foreach (var language in Texts.Languages)
        {
            Texts.Speak(language);
            foreach (var stage in all._dialoguesBeforeStage.Concat(all._dialoguesBeforeBoosterSelect).Where(static talk => talk.isInPassing).GroupBy(static talk => talk.Stage))
                Assert.True(stage.SelectMany(static talk => talk.listDialogue).Sum(static line => SpeechBubble.SecondsOf(line.GetMessage())) < Longest, $"{language}: {string.Join(", ", stage.Select(static talk => talk.id))}");
        }
    }

    [Fact]
    public void Everybody_who_speaks_has_a_face_and_words()
    {
        var dialogues = GameInformation.instance.dialogues;
        var all = dialogues.DialogueManagerConfig;
        DataDialogueList[] talks =
        [
            .. all._dialoguesTutorial, .. all._dialoguesBeforeStage, .. all._dialoguesBeforeBoosterSelect, .. all._dialoguesBeforeBossIntro,
            .. all._dialoguesAfterBossDeath, .. all._dialoguesAfterStage, all._dialogueLeague, all._dialogueRoadGift, all._dialogueRescueHostageMode,
            dialogues.TutorialStepFeedPellit._dialogueFeedPellit, dialogues.TutorialStepEquipPet._dialogueIntroEquipPet,
            dialogues.MapStoryModeInfo.dialogueFirstTimeFailed, .. dialogues.MapStoryModeInfo.dialoguesFirstTimePlayGame, .. dialogues.DuringBossFights.Select(static fight => fight.dialogue),
        ];
        foreach (var line in talks.SelectMany(static talk => talk.listDialogue))
        {
            Assert.True(Texts.Has(line.name) && Texts.Has(line.message), $"{line.name} has no words for {line.message}.");
            if (line.notShowSprite) continue;
            var look = dialogues.LookOf(line._assetReferenceAvatar!).Split("#+");
            var drawing = File.ReadAllText(Content.Folder($"art/{look[0]}.svg"));
            if (look is [_, var face]) Assert.All(face.Split('+'), part => Assert.Contains($"id=\"{part}\"", drawing));
        }
        foreach (var picture in talks.SelectMany(static talk => talk.BackGrounds).SelectMany(static story => story.Config.BackGroundElements))
            Assert.True(File.Exists(Content.Folder($"art/{picture.SpriteRef}.svg")), $"There is no picture {picture.SpriteRef}.");
    }
}
