using Halvane.Game.Battle;

namespace Halvane.Game;

// What the story adds to the fight: people who talk, maps with rules of their own, and stars.
public partial class StoryBattle
{
    static MapInfo.StyleMap Style => Selected?.styleMap ?? MapInfo.StyleMap.Normal;

    public override BackgroundManager.TypeBackground? Sky => null;

    public override bool HasWay => true;

    /// <summary>On the first maps one template is a wave; who has come further meets some in a row.</summary>
    public override int MostWavesAtOnce => Story.currentMap < ApplicationManager.StageUnlockMixedWave ? 1 : WaveLeaderController.MaxSubStageStoryMode;

    /// <summary>In the very first stage nobody falls for good.</summary>
    public override bool IsCaughtOnce => !GameSetting.IsTrial && Story.currentMapSelected > 0;

    /// <summary>The stars of maps beside the way bring something each.</summary>
    public override StageChallenges? Challenges => GameSetting.IsTrial || Selected is not { } map ? null
        : Story.currentSelectedMapIsExtra ? new(map.ListObjectives, Story.GetStarsOfCurrentMap() ?? [], [.. map.exRewards.Select(static rewards => rewards[0])], "ui/icons/star-extra")
        : new(map.ListObjectives, Story.GetStarsOfCurrentMap() ?? [], []);

    /// <summary>Only the first win of a stage on the way brings something.</summary>
    public override BattleGift? Gift => !GameSetting.IsTrial && Story.IsDoingFirstClearOfMap(Story.currentMapSelected) && Selected is { rewards: { Count: > 0 } prizes } ? new(Inside: prizes) : null;

    public override void AddToHud(GamePlayManager battle, SceneObject hud)
    {
        if (Style != MapInfo.StyleMap.TimeAttack) return;
        battle.CountdownTimer = hud.Add(UITimer.Template.Build()).Need<UITimer>();
        battle.hud?.uiWaveProgress.StandBelow(104);
    }

    public override async Routine Install(GamePlayManager battle)
    {
        var map = Selected ?? throw new InvalidOperationException("No map is selected.");
        await ((LimitedModeInfo)battle.currentGamePlayInfo).Init(map);
        if (Story.currentMapSelected >= 0) await battle.currentGamePlayInfo.TaskSetMapDifficulty(Story.currentMapSelected);
        battle.letsMrTobrekHelpToRevive = Story.currentStage == 0;
    }

    /// <summary>All waves are chosen now, since stars may ask for a share of the enemies.</summary>
    public override async Routine InstallWaves(GamePlayManager battle)
    {
        if (Style == MapInfo.StyleMap.TimeAttack) await battle.PoolTimeItems();
        if (!GameSetting.IsTrial) StoryReports.Watch(battle);
        var (waves, counts) = (battle.waveManager.StoryWavePreloader!, battle.collectionInfo);
        waves.CacheWaveLoaders(((LimitedModeInfo)battle.currentGamePlayInfo).myMapDetail?.listStagesInfo ?? [], isReset: false);
        (counts.TotalNumberOfOriginalMonsters, counts.TotalNumberOfBosses) = (await waves.TaskCountTotalMonstersFromCachedWaves(), waves.TotalBossesFromCachedWaves);
        battle.callbackManager.callbackMountIsBleeding += () =>
        {
            counts.mountLostHp = true;
            counts.TotalHealthLoss++;
        };
    }

    public override async Routine<List<WaveMonsterInfo>> DrawWaves(WaveManager waves, int stage) => waves.StoryWavePreloader!.GetCachedListMonsterWaves(waves.indexStage) ?? [];

    public override async Task Introduce()
    {
        // Who tries a ship there has perhaps not come so far, and is to hear it all when he does.
        if (GameSetting.IsTrial) return;
        Story.EnterLevel(Story.currentMapSelected, Story.currentSelectedMapIsExtra);
        DataManager.ExecuteSave();
        if (Style == MapInfo.StyleMap.RescueHostage) await Dialogue_Manager.ShowDialogueRescueHostageMode();
        if (Story.currentSelectedMapIsExtra) return;
        var map = Story.currentMapSelected;
        if (Dialogue_Manager.HasDialogueBeforeBooster(map)) await Dialogue_Manager.CheckAndShowDialogueBeforeBooster(map);
        // What the stage's page has left for the flight.
        if (Selected?.dialogueFirstTimePlayGeme is { } talk) await Dialogue_Manager.CheckAndShowDialogueFirstLook(map, talk);
        await Dialogue_Manager.CheckAndShowDialogueBeforeStage(map);
        if (Story.HasRewardChest) await Dialogue_Manager.CheckAndShowDialogueRoadGift();
    }

    public override void OnTakeOff(GamePlayManager battle)
    {
        if (Style == MapInfo.StyleMap.TimeAttack) battle.StartClock(Selected!.startingRemainTime);
    }

    public override Task TalkAboutBoss(Func<int, Task> dialogue) => GameSetting.IsTrial ? Task.CompletedTask : dialogue(Story.currentMapSelected);

    public override bool Meets(GamePlayManager battle, GameplayObjectiveConfig objective) => StoryObjectives.Meets(battle, objective);

    public override bool IsMissed(GamePlayManager battle, GameplayObjectiveConfig objective) => StoryObjectives.IsMissed(battle.collectionInfo, objective);

    public override void CountWin(GamePlayManager battle)
    {
        var counts = battle.collectionInfo;
        counts.Stars = new([.. battle.FinalStars()]);
        // An old map that is won again takes the player no farther.
        if (Story.IsDoingFirstClearOfMap(Story.currentMapSelected)) counts.levelPassed++;
        MessageBroker.Default.Publish(new MsgOrderedMissionUpdate(MissionInfomation.MissionValueType.PassStory, 1));
        CountForShip(battle);
    }

    static void CountForShip(GamePlayManager battle)
    {
        if (battle.playerManager.mainMountDetail is not { } ship) return;
        var won = Story.radevavodCompleteStageData ??= new();
        won.RadevavodCompleteStage(ship.mountType);
        AchievementHandler.Instance.ReportAchievementWinStage(Story.currentMapSelected);
        AchievementHandler.Instance.ReportFavoriteShip();
        Player.achievementData.SetValueToCompleteStageAchievement(Story.currentMapSelected);
        Player.achievementData.SetValueToAchievement(AchievementValueType.UseRadevavodToCompleteTotalStages, won.GetMaxStageRadevavodComplete());
    }
}
