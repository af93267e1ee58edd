using Halvane.Game.Battle;
using static Halvane.Game.Battle.GameSetting;

namespace Halvane.Game;

/// <summary>The floors of the tomb, of which a player may fly a few each day.</summary>
public sealed class GoldenTombBattle : ICustomGameplayMode
{
    static GoldenTombStorage Tomb => StorageHelper.Instance.GetStorage<GoldenTombStorage>()!;

    /// <summary>The floor that is selected, counted from 0.</summary>
    public int Floor { get => Tomb.SelectedFloorIndex; init => Tomb.Select(value); }

    public override GamePlayMode Kind => GamePlayMode.GoldenTomb;

    public override GamePlayModeInfo ModeInfo => BattleModes.Of(Kind);

    public override int Price => Tomb.SelectedMapInfo?.staminaCost ?? 0;

    public override bool IsRefunded => true;

    public override MainMenuDefaultScene LeadsTo => MainMenuDefaultScene.GoldenTomb;

    public override BattleDefaultTab? Tab => BattleDefaultTab.GoldenTomb;

    public override BackgroundManager.TypeBackground? Sky => null;

    public override void Start(Answered<WSStartGameResponse> answered)
    {
        WebserviceHelper.Instance.StartGameGoldenTomb(Price);
        answered(true, null, new() { gameId = WebserviceHelper.GoldenTombGameId });
    }

    public override async Routine Install(GamePlayManager battle) =>
        await ((LimitedModeInfo)ModeInfo).Init(Tomb.SelectedMapInfo ?? throw new InvalidOperationException("No floor is selected."));

    public override async Routine EndGame(GamePlayManager battle, bool isWin)
    {
        await battle.Leave();
        if (WebserviceHelper.Instance.PostScoreGoldenTomb(isWin, battle.collectionInfo) is { } answer) battle.CountForMissions();
        else answer = new();
        UtilitiesForGamePlayManager.HandleAfterSubmitScoreOnDungeonTowerOfTrials(battle, answer);
    }
}
