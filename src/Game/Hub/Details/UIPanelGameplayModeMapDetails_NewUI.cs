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
                Image("ui/scenes/rapids").Fill().As(out var scenery),
                UIPanelMapMonsterInfoDetails.View().As(out var monsters)).Height(296),
            Space(24),
            UIPanelMapTeamInfoDetails.View().As(out var team),
            Space(28),
            UIPanelMapChallengeDetails.View().As(out var challenges),
            UIPanelMapRewardDetails.View().As(out var rewards),
            Space(36),
            Area(Palette.Line).Height(4),
            Space(30),
            UIPanelMapButtons.View().As(out var buttons),
            Space(24))
        .Hidden().As(out var popup)
        .With(new UIPanelGameplayModeMapDetails_NewUI
        {
            popup = popup, scenery = scenery, _panelMonsterInfoDetails = monsters, _panelTeamInfoDetails = team, _panelChallengeDetails = challenges,
            _panelRewardDetails = rewards, _panelMapButtons = buttons,
        }));

    public required Popup popup;
    public required Picture scenery;
    public required UIPanelMapMonsterInfoDetails _panelMonsterInfoDetails;
    public required UIPanelMapTeamInfoDetails _panelTeamInfoDetails;
    public required UIPanelMapChallengeDetails _panelChallengeDetails;
    public required UIPanelMapRewardDetails _panelRewardDetails;
    public required UIPanelMapButtons _panelMapButtons;

    public bool IsTrial => _panelTeamInfoDetails.IsTrial;

    /// <summary>Begins to listen; done once, when the main menu starts.</summary>
    public void InitEventHandlers() { }

    public void ShowStoryMode(int stage, int mapInStage, bool isExtraStage) { }

    public void ShowGoldenTombMode(int mapInStage, MapInfo goldenTombMapInfo) { }

    public void ShowDungeonMode(int stage, int mapInStage, MapInfo? dungeonMapInfo) { }

    public Task TaskHide() => Task.CompletedTask;

    public void OnCloseClick() => TaskHide().Forget();
}
