using static Halvane.Game.Battle.GameSetting;

namespace Halvane.Game;

/// <summary>
/// Where the player chooses what to fight: it leads to the story's map, the league, the Golden Tomb and the Dungeon, and
/// holds the details of their stages. The story's map lies beneath the others and is there again when they close.
/// </summary>
public sealed partial class BattleController : Component
{
    public const string CALLBACK_ID = "BattleController_OnCloseClick";

    public static readonly Template Template = new("Hub/Battle", () =>
        Pane(
            Backdrop("ui/scenes/dawn").Hidden().As(out var ground),
            Pane().Fill().As(out var story),
            Pane().Fill().As(out var modes),
            Pane().Fill().As(out var details),
            Make(new WorldMapSky()).Fill().Hidden().As(out var leftSky)).Fill()
        .With(new BattleController { leftSky = leftSky, ground = ground.SceneObject, _tabContentContainerRatio920 = story.Rect, tabContentContainer = modes.Rect, _rectMapDetailHolder = details.Rect }));

    /// <summary>Whoever is led past the map sees the other modes come and go before it.</summary>
    public required SceneObject ground;

    /// <summary>The map's, while home's comes in sight behind it.</summary>
    public required WorldMapSky leftSky;
    public required RectTransform tabContentContainer, _tabContentContainerRatio920, _rectMapDetailHolder;

    /// <summary>Leads to the ships, or to where the player can make room for more.</summary>
    public Action? onUpgradeClicked, onPlayGameWhenFullPet, onPlayGameWhenFullEquipment;

    /// <summary>Called when it has closed.</summary>
    public Action? onBack;

    readonly Dictionary<Tab, IBattlePanelChild> _dictBattlePanelChild = [];
    UIPanelGameplayModeMapDetails_NewUI? _cachedPanelMapDetails;

    static DataManager Player => DataManager.Instance;

    public UIStoryMode_Controller? StoryModeController { get; private set; }

    public UIGoldenTombController? GoldenTomb { get; private set; }

    public UIShipDungeonV2_Controller? Dungeon { get; private set; }

    public bool IsStoryModeVisible => IsVisible(Tab.Adventure);

    public bool IsDungeonModeVisible => IsVisible(Tab.Dungeon);

    public bool IsTowerOfTrialVisible => IsVisible(Tab.Trial);

    /// <summary>What the player sees in the hub: a stage, a mode or the map. None while it is closed.</summary>
    public HomePanelController.UpgradeScreenTrackBackData? Seen =>
        IsVisible(Tab.Arcade) ? new((int)GamePlayMode.Endless)
        : _cachedPanelMapDetails is { IsActive: true } details ? details.Seen
        : IsTowerOfTrialVisible ? new((int)GamePlayMode.GoldenTomb)
        : IsDungeonModeVisible ? Dungeon!.Seen
        : IsStoryModeVisible ? new((int)GamePlayMode.StoryMode)
        : null;

    public void ClearCallbacks() => onUpgradeClicked = onPlayGameWhenFullPet = onPlayGameWhenFullEquipment = onBack = null;

    /// <summary>Makes the details of stages; done once, when the main menu starts.</summary>
    public void CreatePanelMapDetails()
    {
        if (_cachedPanelMapDetails is not null) return;
        _cachedPanelMapDetails = _rectMapDetailHolder.SceneObject.Add(UIPanelGameplayModeMapDetails_NewUI.Template.Build()).Need<UIPanelGameplayModeMapDetails_NewUI>();
        _cachedPanelMapDetails.InitEventHandlers();
    }

    /// <summary>The screen for a request, made when it is first needed; null while the player has no way in.</summary>
    public IBattlePanelChild? GetChildPanel(IBattleModeRequest modeReq)
    {
        if (_dictBattlePanelChild.TryGetValue(modeReq.ModeTab, out var known)) return known;
        switch (modeReq.ModeTab)
        {
            case Tab.Adventure:
                return _dictBattlePanelChild[Tab.Adventure] = StoryModeController = CreateStoryMode();
            case Tab.Arcade when Player.HasUnlockedLeagueMode:
                return _dictBattlePanelChild[Tab.Arcade] = CreateLeague();
            case Tab.Trial when GameInformation.instance.HasUnlockedGoldenTomb:
                return _dictBattlePanelChild[Tab.Trial] = GoldenTomb = Create<UIGoldenTombController>(UIGoldenTombController.Template);
            case Tab.Dungeon when GameInformation.instance.HasUnlockedShipDungeon:
                return _dictBattlePanelChild[Tab.Dungeon] = Dungeon = CreateDungeon();
            case Tab.Dungeon:
                MessageBroker.Default.Publish(new MsgRequestBattleButtonClickEvent(Tab.Dungeon, IsLocked: true));
                break;
        }
        return null;
    }

    UIStoryMode_Controller CreateStoryMode()
    {
        var story = _tabContentContainerRatio920.SceneObject.Add(UIStoryMode_Controller.Template.Build()).Need<UIStoryMode_Controller>();
        story.OnPlayGameWhenFullPetAsObservable().Subscribe(_ => onPlayGameWhenFullPet?.Invoke());
        story.OnPlayGameWhenFullEquipmentAsObservable().Subscribe(_ => onPlayGameWhenFullEquipment?.Invoke());
        story.SceneObject.Deactivate();
        story.CreatePoolAsync();
        StoredSettings.SetInt("HAD_CHECK_NEW_EXTENDED_MAP_STAGES", 1);
        return story;
    }

    UIShipDungeonV2_Controller CreateDungeon()
    {
        var dungeon = Create<UIShipDungeonV2_Controller>(UIShipDungeonV2_Controller.Template);
        dungeon.OnPlayGameWhenFullPetAsObservable().Subscribe(_ => onPlayGameWhenFullPet?.Invoke());
        dungeon.OnPlayGameWhenFullEquipmentAsObservable().Subscribe(_ => onPlayGameWhenFullEquipment?.Invoke());
        return dungeon;
    }

    LeagueLeaderboardV2Controller CreateLeague()
    {
        var league = Create<LeagueLeaderboardV2Controller>(LeagueLeaderboardV2Controller.Template);
        league.onUpgradeClicked = () => onUpgradeClicked?.Invoke();
        league.onPlayGameWhenFullPet = () => onPlayGameWhenFullPet?.Invoke();
        league.onPlayGameWhenFullEquipment = () => onPlayGameWhenFullEquipment?.Invoke();
        return league;
    }

    T Create<T>(Template template) where T : Component
    {
        // Switched off before it is there: nobody has visited it yet.
        var panel = template.Build();
        panel.Deactivate();
        return tabContentContainer.SceneObject.Add(panel).Need<T>();
    }

    bool IsVisible(Tab tab) => _dictBattlePanelChild.TryGetValue(tab, out var panel) && panel.IsActive;
}
