using Halvane.Game.Battle;
using static Halvane.Game.Battle.EGameplayObjectiveType;

namespace Halvane.Game;

/// <summary>A stage of the Dungeon of one's ship: waves come by the clock, and the score counts.</summary>
public sealed class DungeonBattle : ICustomGameplayMode
{
    /// <summary>The stage, counted from 0; the one that is selected if nothing is said.</summary>
    public int? Stage { get; init; }

    static DataManager Player => DataManager.Instance;

    static ShipDungeonV2Storage Dungeon => ShipDungeonV2Storage.Instance;

    static DOShipDungeonV2StageDetail? Selected => ShipDungeonV2Data.CurrentStageDetail;

    /// <summary>The stage that is flown, with what it asks for.</summary>
    static DOShipDungeonV2StageDetail? Flown => GamePlayManager.Instance?.currentGamePlayInfo is LimitedModeInfo { myMapDetail: DOShipDungeonV2StageDetail stage } ? stage : null;

    public override GameSetting.GamePlayMode Kind => GameSetting.GamePlayMode.ShipDungeon;

    public override string ReportName => "dungeon";

    public override GamePlayModeInfo ModeInfo => BattleModes.Read<LimitedModeInfo>("dungeon");

    public override string Title => Dungeon.StageName;

    public override int Price => Selected?.StaminaCost ?? 0;

    public override bool IsRefunded => true;

    public override ScreenID Screen => ScreenID.ShipDungeonV2;

    public override HomePanelController.UpgradeScreenTrackBackData WayBack => new HomePanelController.UpgradeScreenTrackBackDungeonData(DungeonMapType.MapDetail) { IsOpenMapDetail = true };

    public override MainMenuDefaultScene LeadsTo => MainMenuDefaultScene.ShipDungeon;

    public override BattleDefaultTab? Tab => BattleDefaultTab.Dungeon;

    public override BackgroundManager.TypeBackground? Sky => BackgroundManager.TypeBackground.Dungeon;

    /// <summary>Each star tells what it brings together with those before it: that is what the player leaves with.</summary>
    public override StageChallenges? Challenges => Flown is { } stage
        ? new(stage.ListObjectives, stage.ListPassedChallenges,
            [.. GameInformation.instance.ShipDungeonV2Info.GetWsRewardData().Select((reward, star) => reward.WithItemQuantity(stage.GetRewardQuantityForChallenge(star)))],
            KeepsRewards: true) : null;

    public override bool IsWonAtEnd => Flown is { HavePassedOneChallenge: true };

    public override MountDetail? Ship => Player.mountData.GetMountDetail(Dungeon.CurrentMountType);

    public override void Choose()
    {
        if (Stage is { } stage) Dungeon.Data.CurrentDungeonStageIndex = Dungeon.Data.LastDungeonStageIndex = stage;
    }

    public override void Start(Answered<WSStartGameResponse> answered)
    {
        WebserviceHelper.PayForBattle(Price, Kind);
        if (Ship is { } ship) Player.mountData.SetCurrentMountDetail(ship);
        answered(true, null, new() { gameId = "Dungeon" });
    }

    public override void AddToHud(GamePlayManager battle, SceneObject hud) => (battle.CountdownTimer, battle.ProgressBarMilestone) =
        (hud.Add(UITimer.Template.Build()).Need<UITimer>(), hud.Add(UIProgressBarMilestone.Template.Build()).Need<UIProgressBarMilestone>());

    public override async Routine Install(GamePlayManager battle) =>
        ((LimitedModeInfo)battle.currentGamePlayInfo).Init(Selected ?? throw new InvalidOperationException("No stage of the Dungeon is selected."));

    public override Routine<List<WaveMonsterInfo>> DrawWaves(WaveManager waves, int stage) => waves.Draw(Dungeon.GetTodaysMonsters(waves.TypesOf(stage)));

    public override void OnTakeOff(GamePlayManager battle)
    {
        if (Flown is { } stage) battle.StartScoreRace(stage);
    }

    public override bool Meets(GamePlayManager battle, GameplayObjectiveConfig objective) =>
        objective.Type is ScorePoints or ScoreInTimeLimit && objective.CanPassChallenge(battle.collectionInfo.score);

    public override void CountWin(GamePlayManager battle) => MessageBroker.Default.Publish(new MsgOrderedMissionUpdate(MissionInfomation.MissionValueType.PassDungeon, 1));

    public override Routine ClearSky(GamePlayManager battle) => battle.StrikeAll();

    public override Routine ShowEnd(GamePlayManager battle, bool isWin) => isWin ? battle.ShowEndGameDungeon() : battle.ShowFailed();

    public override Routine BookEnd(GamePlayManager battle, bool isWin) => new ScoreSubmission<WSPostScoreShipDungeonV2Response>("Dungeon")
    {
        Post = answered => WebserviceHelper.Instance.PostScoreDungeonMode(
            Player.gameId!, GamePlayManager.SecondsPlayed, GamePlayManager.SecondsByClock, Player.storyModeData.currentMapSelected, battle.collectionInfo, isWin, answered),
        Done = answer =>
        {
            battle.CountForMissions();
            UtilitiesForGamePlayManager.HandleAfterSubmitScoreOnDungeonMode(battle, answer);
        },
    }.Run();

    public override Routine Return(MainMenuScreenController menu, Action? onShown) => menu.GoToShipDungeon(afterGameplay: true, onShown);
}
