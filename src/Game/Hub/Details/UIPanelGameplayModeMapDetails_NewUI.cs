using static Halvane.Game.Battle.GameSetting;

namespace Halvane.Game;

/// <summary>
/// What a stage is about, before the player flies out: who waits there, who flies, what its stars ask for or its first win
/// brings. The story, the Golden Tomb and the Dungeon share it.
/// </summary>
public sealed partial class UIPanelGameplayModeMapDetails_NewUI : Component
{
    public const string PRESS_BACK_KEY_CALLBACK_ID = "UIPanelGameplayModeMapDetails_NewUI_OnCloseClick";

    public static readonly Template Template = new("Hub/StageDetails", () =>
        Popup("", Wide,
            Pane(
                StageScenery.View().As(out var scenery),
                UIPanelMapMonsterInfoDetails.View().As(out var monsters),
                StageAdvice.View().As(out var advice),
                UIStoryModeSelectedStageInformation.View().As(out var perks)).Height(322),
            Space(24),
            UIPanelMapTeamInfoDetails.View().As(out var team),
            Space(30),
            Column(30,
                UIPanelMapChallengeDetails.View().As(out var challenges),
                UIPanelMapRewardDetails.View().As(out var rewards)),
            Space(40),
            Area(Palette.Line).Height(4),
            Space(32),
            UIPanelMapButtons.View().As(out var buttons),
            Space(30))
        .Holds(
            UIPanelMapPopupTrialMountDetails.View().As(out var trial),
            UIPanelMapPopupRescueModeDetails.View().As(out var rescue),
            UIPanelMapWarningRecommend.View().As(out var warning))
        .Hidden().As(out var popup)
        .With(new UIPanelGameplayModeMapDetails_NewUI
        {
            popup = popup, scenery = scenery, advice = advice, perks = perks,
            _panelMonsterInfoDetails = monsters, _panelTeamInfoDetails = team, _panelChallengeDetails = challenges,
            _panelRewardDetails = rewards, _panelMapButtons = buttons,
            _popupTrialDetails = trial, _popupRescueDetails = rescue, _panelWarning = warning,
        }));

    /// <summary>Stands for this panel in the messages about screens that open and close.</summary>
    static readonly EventUIToggleVisibility Sign = new(canToggle: false);

    public required Popup popup;
    public required StageScenery scenery;
    public required StageAdvice advice;
    public required UIStoryModeSelectedStageInformation perks;
    public required UIPanelMapMonsterInfoDetails _panelMonsterInfoDetails;
    public required UIPanelMapTeamInfoDetails _panelTeamInfoDetails;
    public required UIPanelMapChallengeDetails _panelChallengeDetails;
    public required UIPanelMapRewardDetails _panelRewardDetails;
    public required UIPanelMapButtons _panelMapButtons;
    public required UIPanelMapPopupTrialMountDetails _popupTrialDetails;
    public required UIPanelMapPopupRescueModeDetails _popupRescueDetails;
    public required UIPanelMapWarningRecommend _panelWarning;

    /// <summary>Begins to listen; done once, when the main menu starts.</summary>
    public void InitEventHandlers()
    {
        _panelRewardDetails.GenerateRewards(5);
        _panelMonsterInfoDetails.GenerateAvatars(6);
        MessageBroker.Default.Subscribe<MsgRequestOpenPanelMapDetails>(this, Open);
        MessageBroker.Default.Subscribe<MsgRequestClosePanelMapDetails>(this, message => CloseFor(message).Forget());
        AsyncMessageBroker.Default.Subscribe<MsgRequestClosePanelMapDetails>(this, CloseFor);
        AsyncMessageBroker.Default.Subscribe<MsgWaitPanelMapDetailsActive>(this, _ => WaitUntilActive());
        popup.isKept = true;
        popup.close!.Tapped = popup.scrim.Get<TapArea>()!.Tapped = OnCloseClick;
        advice.button.Tapped = () => PopupManager.Instance.CreatePopupStageInfoAsync(_currentMapInfo, _currentStageElementInfo);
        _panelMapButtons._panelWarning = _panelWarning;
    }

    protected override void OnDestroy() => _cancelTokenSource?.Cancel();

    void Open(MsgRequestOpenPanelMapDetails message)
    {
        _panelChallengeDetails.Light(message.LitTask);
        switch (message.PlayMode)
        {
            case GamePlayMode.StoryMode: ShowStoryMode(message.IndexStage, message.IndexSubMap, message.IsExtraMap); break;
            case GamePlayMode.GoldenTomb when message.InputMapInfo is { } floor: ShowGoldenTombMode(message.IndexStage, floor); break;
            case GamePlayMode.TourDeSky or GamePlayMode.ShipDungeon: ShowDungeonMode(message.IndexStage, message.IndexSubMap, message.InputMapInfo); break;
        }
    }

    Task CloseFor(MsgRequestClosePanelMapDetails message) => message.PlayMode == _currentMode ? TaskHide() : Task.CompletedTask;

    async Task WaitUntilActive()
    {
        const float patience = 4;
        var end = World.Current.Clock.RealNow + patience;
        await Until(() => this == null || IsActive || World.Current.Clock.RealNow >= end);
    }
}
