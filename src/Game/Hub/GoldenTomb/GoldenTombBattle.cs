using Halvane.Game.Battle;

namespace Halvane.Game;

/// <summary>The floors of the tomb, of which a player may fly a few each day.</summary>
public sealed class GoldenTombBattle : ICustomGameplayMode
{
    /// <summary>The floor, counted from 0; the one that is selected if nothing is said.</summary>
    public int? Floor { get; init; }

    static GoldenTombStorage Tomb => StorageHelper.Instance.GetStorage<GoldenTombStorage>()!;

    public override GameSetting.GamePlayMode Kind => GameSetting.GamePlayMode.GoldenTomb;

    public override string ReportName => "golden_tomb";

    public override GamePlayModeInfo ModeInfo => BattleModes.Read<GoldenTombModeInfo>("golden-tomb");

    public override string Title => Tomb.SelectedFloorName;

    public override int Price => Tomb.SelectedMapInfo?.staminaCost ?? 0;

    public override bool IsRefunded => true;

    public override HomePanelController.UpgradeScreenTrackBackData WayBack => new((int)Kind) { IsOpenMapDetail = true, IndexMapDetail = Floor ?? Tomb.SelectedFloorIndex };

    public override ScreenID Screen => ScreenID.GoldenTomb;

    public override MainMenuDefaultScene LeadsTo => MainMenuDefaultScene.GoldenTomb;

    public override BattleDefaultTab? Tab => BattleDefaultTab.GoldenTomb;

    public override BackgroundManager.TypeBackground? Sky => null;

    public override bool HasWay => true;

    public override BattleGift? Gift => Tomb.SelectedMapInfo is { rewards: { Count: > 0 } prizes } ? new(Inside: prizes) : null;

    public override void Choose()
    {
        if (Floor is { } floor) Tomb.Select(floor);
    }

    public override void Start(Answered<WSStartGameResponse> answered)
    {
        WebserviceHelper.Instance.StartGameGoldenTomb(Price);
        answered(true, null, new() { gameId = WebserviceHelper.GoldenTombGameId });
    }

    public override async Routine Install(GamePlayManager battle) =>
        await ((LimitedModeInfo)battle.currentGamePlayInfo).Init(Tomb.SelectedMapInfo ?? throw new InvalidOperationException("No floor is selected."));

    public override void OnStage(WaveManager waves) => waves.SendElites();

    public override async Routine BookEnd(GamePlayManager battle, bool isWin)
    {
        if (WebserviceHelper.Instance.PostScoreGoldenTomb(isWin, battle.collectionInfo) is { } answer) battle.CountForMissions();
        else answer = new();
        UtilitiesForGamePlayManager.HandleAfterSubmitScoreOnDungeonTowerOfTrials(battle, answer);
    }

    public override Routine Return(MainMenuScreenController menu, Action? onShown) => menu.GoToGoldenTomb(afterGamePlay: true, onShown);
}
