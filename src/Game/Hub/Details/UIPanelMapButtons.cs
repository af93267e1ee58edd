using static Halvane.Game.Battle.GameSetting;

namespace Halvane.Game;

/// <summary>Flies out to a stage, once there are wings enough and the player knows how hard it is.</summary>
public sealed class UIPanelMapButtons : ScreenPart
{
    public required TextButton _btnStart, _btnDungeonInstantReward;

    public int CurrentStaminaCost { get; set; }

    public int CurrentDiamondToSkipDungeon { get; set; }

    public int CurrentMapIndex { get; set; }

    public GamePlayMode CurrentGameplayMode { get; set; }

    public MapInfo CurrentMapInfo { get; set; } = new();

    public StageElementInfo CurrentStageElementInfo { get; set; }

    public static UIPanelMapButtons View() =>
        Row(24,
            Secondary(Texts.Get("ShipDungeonV2/ClaimTitle")).Letters(34).Size(340, 140).Hidden().As(out var claim),
            Primary(Texts.Get("StageDetails/FlyOut")).Price(Price.Wings(1)).Letters(54).Height(140).Wide().As(out var start))
        .With(new UIPanelMapButtons { _btnStart = start, _btnDungeonInstantReward = claim });

    public void Init(int mapIndex, MapInfo mapInfo, StageElementInfo stageElementInfo, GamePlayMode playMode)
    {
        (CurrentMapIndex, CurrentMapInfo, CurrentStageElementInfo, CurrentGameplayMode) = (mapIndex, mapInfo, stageElementInfo, playMode);
        _btnStart.Price(Price.Wings(CurrentStaminaCost = mapInfo.staminaCost));
    }

    public void OnButtonStartClick() => TriggerStartGame();

    public void TriggerStartGame() => MessageBroker.Default.Publish(new MsgRequestStartGameplayFromMapDetails(CurrentGameplayMode));

    public void TriggerUpgradeMount() => MessageBroker.Default.Publish(new MsgRequestClickMountInPanelMapDetails(CurrentGameplayMode, CurrentMapIndex, null));

    protected override void OnCreate() => _btnStart.Tapped = OnButtonStartClick;
}
