using Halvane.Game.Battle;
using Halvane.Game.Debug.Tools;

namespace Halvane.Game.Debug.Cheats;

/// <summary>How far the player has come, and what happens in the battle that is on.</summary>
static class BattleCheats
{
    static GamePlayManager? Battle => GamePlayManager.FindInstance();

    static IMountController? Ship => Battle?.playerManager.mountController.OrNull();

    static int CountOfMaps => GameInformation.instance.mapStoryModeInfo.listStageInfo!.Sum(static chapter => chapter.listMapInfo.Count);

    [ConsoleCommand("story", "The first so many maps are won, with one to three stars")]
    static void CheatStage(int maps, int stars)
    {
        var story = DataManager.Instance.storyModeData;
        story.currentMap = maps = Math.Clamp(maps, 0, CountOfMaps);
        story.lastCurrentStage = StoryModeData.GetStageIndexByMapIndex(Math.Max(0, maps - 1));
        for (var map = 0; map < story.ListMapData!.Count; map++) story.ListMapData[map].SetStar(map < maps && stars >= 1, map < maps && stars >= 2, map < maps && stars >= 3);
        DataManager.Instance.OnIncreaseMap(maps);
        DataManager.ExecuteSave();
        SceneLoader.Instance.LoadLevel(Constant.SCENENAME_MainMenu);
    }

    [ConsoleCommand("chapters", "The same with whole chapters")]
    static void ClearChapters(int chapters, int stars) => CheatStage(GameInformation.instance.mapStoryModeInfo.listStageInfo!.Take(chapters).Sum(static chapter => chapter.listMapInfo.Count), stars);

    [ConsoleCommand("reach", "The story stands before that map; all stars stay as they are")]
    static void CheatCurrentMap(int map)
    {
        DataManager.Instance.storyModeData.currentMap = Math.Clamp(map, 1, CountOfMaps) - 1;
        DataManager.Instance.OnIncreaseMap(DataManager.Instance.storyModeData.currentMap);
        SceneLoader.Instance.LoadLevel(Constant.SCENENAME_MainMenu);
    }

    [ConsoleCommand("nolessons", "Ends all lessons, as for a guest of level 4 who has won a chapter")]
    static void FinishAllTutorial()
    {
        DataManager.Instance.stepByStepTutorialStageV2 = StepByStepTutorialStageV2.None;
        var player = DataManager.Instance.playerData;
        if (player.name == "") player.name = $"GUEST{World.Current.Random.Next(100_000)}";
        if (player.level <= 1) (player.level, player.exp) = (4, 1);
        CheatStage(Math.Max(9, DataManager.Instance.storyModeData.currentMap), 3);
    }

    [ConsoleCommand("win", "Wins the battle with one to three stars")]
    static void WinBattle(int stars) => Battle?.CheatWinStar(stars);

    [ConsoleCommand("die", "The ship falls")]
    static void DieInBattle() => Ship?.SetUpDie();

    [ConsoleCommand("fell", "The boss falls")]
    static void FellBoss() => Battle?.enemyContainer.listEnemies.Find(static enemy => enemy.isBoss)?.SetUpDie();

    [ConsoleCommand("skill", "Fires the ship's skill")]
    static void SetUpUltimate() => Ship?.SetUpSkill();

    [ConsoleCommand("fire", "The guns stop, or fire again")]
    static void ToggleShot()
    {
        if (Ship is not { } ship) return;
        if (ship._mainGun is { IsShooting: true }) ship.StopShooting();
        else ship.Shoot();
    }

    [ConsoleCommand("ghost", "Nothing touches the ship, or all does again")]
    static void DisableCollider()
    {
        if (Ship?.myMainCollider is not { } body) return;
        body.Enabled = !body.Enabled;
        PopupManager.Instance.CreateToast($"Mount collision {(body.Enabled ? "enabled" : "disabled")}!");
    }

    [ConsoleCommand("petguns", "The pets' guns rise by a level, or fall")]
    static void ChangeSubGuns(bool up)
    {
        foreach (var pet in Ship?.OwnPets ?? [])
            if (up) pet.GetItemGunLevelUp();
            else pet.DecreaseGunLevel();
    }

    [ConsoleCommand("box", "The battle brings a box: VideoBox or Gachapon")]
    static void AddAdditionalItem(GamePlayAdditionalRewardData.EAdditionRewardType box) => Battle?.collectionInfo.SetAdditionalReward(box);

    [ConsoleCommand("nextship", "Turns to the next ship where one is shown in large, or back")]
    static void TurnToShip(bool isNext) => MessageBroker.Default.Publish(new MsgNavigationMount(IsLeft: !isNext));

    [ConsoleCommand("speed", "So many seconds pass in ten; 10 is as usual")]
    static void SetTimeScale(int tenths) => Time.Scale = Math.Max(0, tenths) / 10f;

    [ConsoleCommand("raidphase", "Leads the boss of a raid into his next phase")]
    static string NextPhase() => Lead(static raid => raid.DebugNextPhase());

    [ConsoleCommand("raidtier", "Lets the boss of a raid fight as in the next tier")]
    static string NextTier() => Lead(static raid => raid.DebugNextDifficulty());

    static string Lead(Action<BossRaidController> on)
    {
        if (BossRaidGameplay.Leader is not { } raid) return "There is no raid.";
        on(raid);
        return $"{raid.ChestCount} chests";
    }
}
