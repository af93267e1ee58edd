namespace Halvane.Game;

// The moments of the story at which somebody may have something to say, each once.
public sealed partial class Dialogue_Manager
{
    const string BeforeStage = "NEED_TO_SHOW_BEFORE_STAGE_", BeforeBooster = "NEED_TO_SHOW_BEFORE_BOOSTER_STAGE_",
        BeforeBossIntro = "NEED_TO_SHOW_BEFORE_BOSS_INTRO_STAGE_", AfterBossDeath = "NEED_TO_SHOW_AFTER_BOSS_DEATH_STAGE_",
        AfterStage = "NEED_TO_SHOW_AFTER_STAGE_", InWave = "NEED_TO_SHOW_IN_WAVE_STAGE_", Chapter = "NEED_TO_SHOW_CHAPTER_", RoadGift = "NEED_TO_SHOW_ROAD_GIFT";

    /// <summary>Who has come so far has opened chests beside the road.</summary>
    const int MapsBeforeRoadGift = 5;

    static DialogueManagerConfig Config => GameInformation.instance.dialogues.DialogueManagerConfig;

    public static Task CheckAndShowDialogueBeforeStage(int stage, bool stopTime = false) =>
        Find(Config._dialoguesBeforeStage, stage) is { } list && StoredSettings.GetInt(BeforeStage + stage) != 1 ? Once(list, BeforeStage, 1, stopTime) : Task.CompletedTask;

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

    /// <summary>Whether a won stage has made a talk due that has not begun yet.</summary>
    public static bool IsTalkDueAfterStage => Array.Exists(Config._dialoguesAfterStage, static list => IsDue(AfterStage + list.Stage));

    /// <summary>
    /// Shows the first talk that a won stage has made due, and then the title of a chapter that has begun. The result of a
    /// battle says what is due.
    /// </summary>
    public static async Task CheckAndShowDialogueAfterStage(bool stopTime = false)
    {
        if (Config._dialoguesAfterStage.FirstOrDefault(static list => IsDue(AfterStage + list.Stage)) is { } talk) await Once(talk, AfterStage, 1, stopTime);
        if (Config._chapterAfterStage.FirstOrDefault(static chapter => IsDue(Chapter + chapter.ShowAfterStage)) is not { } chapter) return;
        StoredSettings.SetInt(Chapter + chapter.ShowAfterStage, 1);
        var card = Screens.Current.On(Layer.Popup).Add(ChapterTitleAnimation.Template.Build()).Need<ChapterTitleAnimation>();
        card.SetData(chapter);
        // Whoever taps on would read it over another screen.
        using (new DisposableScreenOverlayCanvas()) await card.TaskStartAnimation();
        card.OrNull()?.SceneObject.Destroy();
    }

    public static Task ShowDialogueLeague(bool stopTime = false) => TaskShowDialogueList(Config._dialogueLeague, stopTime);

    /// <summary>The first chest beside the road can be opened.</summary>
    public static Task CheckAndShowDialogueRoadGift()
    {
        if (StoredSettings.HasKey(RoadGift)) return Task.CompletedTask;
        StoredSettings.SetInt(RoadGift, 1);
        return ShowDialogueRoadGift();
    }

    public static Task ShowDialogueRoadGift(bool stopTime = false) => TaskShowDialogueList(Config._dialogueRoadGift, stopTime);

    public static Task ShowDialogueRescueHostageMode(bool stopTime = false) => TaskShowDialogueList(Config._dialogueRescueHostageMode, stopTime);

    public static Task ShowDialogueTutorialIntro(bool stopTime = false) => ShowDialogueTutorialWave(0, stopTime);

    public static Task ShowDialogueTutorialWave(int wave, bool stopTime = false) =>
        wave >= 0 && wave < Config._dialoguesTutorial.Length ? TaskShowDialogueList(Config._dialoguesTutorial[wave], stopTime) : Task.CompletedTask;

    public static Task ShowDialogueTutorialSummonPet(bool stopTime = false) => ShowDialogueTutorialWave(6, stopTime);

    public static Task ShowDialogueTutorialHeartStone(bool stopTime = false) => ShowDialogueTutorialWave(8, stopTime);

    public static Task ShowDialogueTutorialRevive(bool stopTime = false) => ShowDialogueTutorialWave(7, stopTime);

    /// <summary>
    /// Marks as told what belongs to maps that the player has passed: after an update, or when a saved game has come from elsewhere.
    /// </summary>
    public static void TaskRestore() => TaskRestore(DataManager.Instance.storyModeData.currentMap);

    /// <summary>The same for whoever plays without the story.</summary>
    public static void TaskRestore(int reached)
    {
        if (reached >= MapsBeforeRoadGift) StoredSettings.SetInt(RoadGift, 1);
        foreach (var (lists, key) in new[]
        {
            (Config._dialoguesBeforeStage, BeforeStage), (Config._dialoguesBeforeBoosterSelect, BeforeBooster),
            (Config._dialoguesBeforeBossIntro, BeforeBossIntro), (Config._dialoguesAfterBossDeath, AfterBossDeath),
            (Config._dialoguesAfterStage, AfterStage), (Config._dialoguesInWave, InWave),
        })
            foreach (var list in lists)
                if (list.Stage < reached) StoredSettings.SetInt(key + list.Stage, 1);
    }

    static bool IsDue(string key) => StoredSettings.GetInt(key, 1) != 1;

    static DataDialogueList? Find(DataDialogueList[] lists, int stage) => Array.Find(lists, list => list.Stage == stage);

    static Task ShowNew(DataDialogueList[] lists, int stage, string key, bool stopTime) =>
        Find(lists, stage) is { } list && !StoredSettings.HasKey(key + stage) ? Once(list, key, 0, stopTime) : Task.CompletedTask;

    static Task Once(DataDialogueList list, string key, int mark, bool stopTime)
    {
        StoredSettings.SetInt(key + list.Stage, mark);
        return TaskShowDialogueList(list, stopTime);
    }
}
