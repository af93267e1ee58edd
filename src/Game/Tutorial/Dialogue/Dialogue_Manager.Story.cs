using Halvane.Game.Battle;

namespace Halvane.Game;

// The moments of the story at which somebody may have something to say, each once.
public sealed partial class Dialogue_Manager
{
    const string BeforeStage = "NEED_TO_SHOW_BEFORE_STAGE_", BeforeBooster = "NEED_TO_SHOW_BEFORE_BOOSTER_STAGE_",
        BeforeBossIntro = "NEED_TO_SHOW_BEFORE_BOSS_INTRO_STAGE_", AfterBossDeath = "NEED_TO_SHOW_AFTER_BOSS_DEATH_STAGE_",
        AfterStage = "NEED_TO_SHOW_AFTER_STAGE_", InWave = "NEED_TO_SHOW_IN_WAVE_STAGE_", Chapter = "NEED_TO_SHOW_CHAPTER_", RoadGift = "NEED_TO_SHOW_ROAD_GIFT", FirstFall = "NEED_TO_SHOW_FIRST_FALL", Purse = "NEED_TO_SHOW_PURSE";

    /// <summary>Who has come so far has opened chests beside the road.</summary>
    const int MapsBeforeRoadGift = 5;

    static DialogueManagerConfig Config => GameInformation.instance.dialogues.DialogueManagerConfig;

    public static Task CheckAndShowDialogueBeforeStage(int stage, bool stopTime = false) =>
        Find(Config._dialoguesBeforeStage, stage) is { } list && StoredSettings.GetInt(BeforeStage + stage) != 1 ? Once(list, BeforeStage + stage, 1, stopTime) : Task.CompletedTask;

    /// <summary>Whether somebody speaks before the battle of a map begins, or has done so.</summary>
    public static bool HasDialogueBeforeBooster(int stage) => Find(Config._dialoguesBeforeBoosterSelect, stage) is not null;

    public static Task CheckAndShowDialogueBeforeBooster(int stage, bool stopTime = false) =>
        ShowNew(Config._dialoguesBeforeBoosterSelect, stage, BeforeBooster, stopTime);

    public static Task CheckAndShowDialogueBeforeBossIntro(int stage, bool stopTime = true) =>
        DataManager.Instance.storyModeData.currentSelectedMapIsExtra ? Task.CompletedTask : ShowNew(Config._dialoguesBeforeBossIntro, stage, BeforeBossIntro, stopTime);

    public static Task CheckAndShowDialogueAfterBossDeath(int stage, bool stopTime = true) =>
        ShowNew(Config._dialoguesAfterBossDeath, stage, AfterBossDeath, stopTime);

    /// <summary>Somebody has come into a stage who is worth a word.</summary>
    public static Task CheckAndShowDialogueInWave(int stage, bool stopTime = true) => ShowNew(Config._dialoguesInWave, stage, InWave, stopTime);

    /// <summary>Whether a won stage has made a talk due, and nobody speaks yet.</summary>
    public static bool IsTalkDueAfterStage => !IsShowing && Array.Exists(Config._dialoguesAfterStage, static list => IsDue(AfterStage + list.Stage));

    /// <summary>
    /// Shows the first talk that a won stage has made due, and after the story's last words what there is still to do. The result
    /// of a battle says what is due.
    /// </summary>
    /// <param name="leavesPicture">The last one stays until the map is there.</param>
    public static async Task CheckAndShowTalkAfterStage(bool stopTime = false, bool leavesPicture = false)
    {
        if (Config._dialoguesAfterStage.FirstOrDefault(static list => IsDue(AfterStage + list.Stage)) is not { } talk) return;
        var (key, isToldNow) = (AfterStage + talk.Stage, false);
        await Once(talk, () => !IsDue(key), () =>
        {
            StoredSettings.SetInt(key, 1);
            isToldNow = true;
        }, stopTime, leavesPicture);
        if (!isToldNow) return;
        await ShipMoment.WelcomeDue();
        if (talk.Stage == StoryModeData.LastMap) await StoryEndPanel.Show();
    }

    /// <summary>The talks of the story's ends that the player has heard.</summary>
    public static IEnumerable<DataDialogueList> Endings => Config._dialoguesAfterStage.Where(static talk =>
        talk is { BackGrounds.Count: > 0, Stage: > 0 } && talk.Stage < DataManager.Instance.storyModeData.currentMap && !IsDue(AfterStage + talk.Stage));

    /// <summary>The same, and then the title of a chapter that has begun.</summary>
    public static async Task CheckAndShowDialogueAfterStage(bool stopTime = false)
    {
        await CheckAndShowTalkAfterStage(stopTime);
        if (Array.Exists(Config._chapterAfterStage, IsCardDue)) await Instance.TakeTurn(ShowChapterCard);
    }

    static async Task ShowChapterCard()
    {
        if (Array.Find(Config._chapterAfterStage, IsCardDue) is not { } chapter) return;
        var card = Screens.Current.On(Layer.Popup).Add(ChapterTitleAnimation.Template.Build()).Need<ChapterTitleAnimation>();
        card.SetData(chapter);
        // Whoever taps on would read it over another screen.
        using (var hurry = new Hurry()) await card.TaskStartAnimation(hurry);
        StoredSettings.SetInt(Chapter + chapter.ShowAfterStage, 1);
        DataManager.ExecuteSave();
        card.OrNull()?.SceneObject.Destroy();
    }

    /// <summary>A stage is won: what the story has to say after it and at the start of its chapter is due now, unless it was said before.</summary>
    public static void PrepareAfterStage(StoryModeData story)
    {
        foreach (var key in new[] { AfterStage + (story.currentMap - 1), Chapter + story.currentStage })
            if (!StoredSettings.HasKey(key)) StoredSettings.SetInt(key, 0);
        // Nobody comforts a winner; the next fall brings it.
        StoredSettings.DeleteKey(FirstFall);
    }

    /// <summary>A fall of the player's own, which he has not given up to: the first of them is worth a word.</summary>
    public static void PrepareAfterFall()
    {
        if (!DataManager.Instance.didShowDialogueFirstTimeFailedInStoryMode) StoredSettings.SetInt(FirstFall, 0);
    }

    public static Task CheckAndShowDialogueAfterFall() => !IsDue(FirstFall) ? Task.CompletedTask : Once(
        GameInformation.instance.dialogues.MapStoryModeInfo.dialogueFirstTimeFailed,
        static () => DataManager.Instance.didShowDialogueFirstTimeFailedInStoryMode,
        static () =>
        {
            DataManager.Instance.didShowDialogueFirstTimeFailedInStoryMode = true;
            StoredSettings.DeleteKey(FirstFall);
        });

    /// <summary>The newest map is looked at for the first time.</summary>
    public static Task CheckAndShowDialogueFirstLook(int map, string talk) => Once(
        Array.Find(GameInformation.instance.dialogues.MapStoryModeInfo.dialoguesFirstTimePlayGame, one => one.id == talk)!,
        () => DataManager.Instance.currentDialogStoryMode > map,
        () => DataManager.Instance.currentDialogStoryMode = map + 1);

    public static Task ShowDialogueLeague(bool stopTime = false) => TaskShowDialogueList(Config._dialogueLeague, stopTime);

    /// <summary>The first chest beside the road can be opened.</summary>
    public static Task CheckAndShowDialogueRoadGift() => StoredSettings.HasKey(RoadGift) ? Task.CompletedTask : Once(Config._dialogueRoadGift, RoadGift, 1);

    public static Task ShowDialogueRoadGift(bool stopTime = false) => TaskShowDialogueList(Config._dialogueRoadGift, stopTime);

    /// <summary>Whether the player has no purse yet.</summary>
    public static bool IsPurseDue => !StoredSettings.HasKey(Purse);

    /// <summary>The shop is looked at for the first time, and the player gets his purse.</summary>
    public static Task CheckAndShowDialoguePurse() => Once(Config._dialoguePurse, Purse, 1);

    /// <summary>Pets are to be freed for the first time.</summary>
    public static Task ShowDialogueRescueHostageMode() => Once(
        Config._dialogueRescueHostageMode,
        static () => DataManager.Instance.didShowRescueHostageTutorial,
        static () => DataManager.Instance.didShowRescueHostageTutorial = true);

    public static Task ShowDialogueTutorialIntro(bool stopTime = false) => ShowDialogueTutorialWave(0, stopTime);

    public static Task ShowDialogueTutorialWave(int wave, bool stopTime = false) =>
        wave >= 0 && wave < Config._dialoguesTutorial.Length ? TaskShowDialogueList(Config._dialoguesTutorial[wave], stopTime) : Task.CompletedTask;

    public static Task ShowDialogueTutorialSummonPet(bool stopTime = false) => ShowDialogueTutorialWave(6, stopTime);

    public static Task ShowDialogueTutorialHeartStone(bool stopTime = false) => ShowDialogueTutorialWave(8, stopTime);

    public static Task ShowDialogueTutorialRevive(bool stopTime = false) => ShowDialogueTutorialWave(7, stopTime);

    /// <summary>The same where it happens once a flight.</summary>
    public static Task ShowDialogueOnlyRevive(bool stopTime = false) => ShowDialogueTutorialWave(9, stopTime);

    /// <summary>
    /// Marks as told what belongs to maps that the player has passed: after an update, or when a saved game has come from elsewhere. What the last stage has
    /// made due stays so.
    /// </summary>
    public static void TaskRestore() => TaskRestore(DataManager.Instance.storyModeData.currentMap);

    /// <summary>The same for whoever plays without the story.</summary>
    public static void TaskRestore(int reached)
    {
        if (reached >= MapsBeforeRoadGift) StoredSettings.SetInt(RoadGift, 1);
        if (reached > GameInformation.instance.StageUnlockShop) StoredSettings.SetInt(Purse, 1);
        foreach (var chapter in Config._chapterAfterStage)
            if (reached > 0 && !IsDue(Chapter + chapter.ShowAfterStage) && GameInformation.instance.mapStoryModeInfo.GetMapIndex(chapter.ShowAfterStage, 0) <= reached)
                StoredSettings.SetInt(Chapter + chapter.ShowAfterStage, 1);
        foreach (var (lists, key) in new[]
        {
            (Config._dialoguesBeforeStage, BeforeStage), (Config._dialoguesBeforeBoosterSelect, BeforeBooster),
            (Config._dialoguesBeforeBossIntro, BeforeBossIntro), (Config._dialoguesAfterBossDeath, AfterBossDeath),
            (Config._dialoguesAfterStage, AfterStage), (Config._dialoguesInWave, InWave),
        })
            foreach (var list in lists)
                if (list.Stage < reached && !(key == AfterStage && IsDue(key + list.Stage))) StoredSettings.SetInt(key + list.Stage, 1);
    }

    /// <summary>A chapter that still takes stars has its card when it opens.</summary>
    static bool IsCardDue(SOChapterConfig chapter) => IsDue(Chapter + chapter.ShowAfterStage) && chapter.ShowAfterStage <= DataManager.Instance.storyModeData.OpenChapter;

    static bool IsDue(string key) => StoredSettings.GetInt(key, 1) != 1;

    static DataDialogueList? Find(DataDialogueList[] lists, int stage) => Array.Find(lists, list => list.Stage == stage);

    static Task ShowNew(DataDialogueList[] lists, int stage, string key, bool stopTime) =>
        Find(lists, stage) is { } list && !StoredSettings.HasKey(key + stage) ? Once(list, key + stage, 0, stopTime) : Task.CompletedTask;

    static Task Once(DataDialogueList list, string key, int mark, bool stopTime = false) =>
        Once(list, () => StoredSettings.HasKey(key) && StoredSettings.GetInt(key) == mark, () => StoredSettings.SetInt(key, mark), stopTime);

    /// <summary>Tells it until it has been told to its end, however often the player leaves before.</summary>
    static Task Once(DataDialogueList list, Func<bool> isTold, Action note, bool stopTime = false, bool leavesPicture = false)
    {
        if (list.isInPassing)
        {
            // It waits until somebody flies.
            if (!isTold()) GamePlayManager.FindInstance()?.hud?.speechBubble.Tell(list, NoteEnd);
            return Task.CompletedTask;
        }
        // Whoever asked twice has heard it by now.
        return Instance.TakeTurn(() => isTold() ? Task.CompletedTask : Instance.Play(list, stopTime, noteEnd: NoteEnd, leavesPicture: leavesPicture));

        void NoteEnd()
        {
            note();
            DataManager.ExecuteSave();
        }
    }
}
