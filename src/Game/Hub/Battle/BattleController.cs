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
            Pane().Fill().As(out var story),
            Pane().Fill().As(out var modes),
            Pane().Fill().As(out var details)).Fill()
        .With(new BattleController { _tabContentContainerRatio920 = story.Rect, tabContentContainer = modes.Rect, _rectMapDetailHolder = details.Rect }));

    public required RectTransform tabContentContainer, _tabContentContainerRatio920, _rectMapDetailHolder;

    /// <summary>Where the hub leads to when it has closed for one of these reasons.</summary>
    public Action? onUpgradeClicked, onPlayGameWhenFullPet, onPlayGameWhenFullEquipment, onBack;

    readonly Dictionary<Tab, IBattlePanelChild> _dictBattlePanelChild = [];

    public UIStoryMode_Controller? StoryModeController { get; private set; }

    public bool IsStoryModeVisible => IsVisible(Tab.Adventure);

    public bool IsDungeonModeVisible => IsVisible(Tab.Dungeon);

    public bool IsTowerOfTrialVisible => IsVisible(Tab.Trial);

    public void ClearCallbacks() => onUpgradeClicked = onPlayGameWhenFullPet = onPlayGameWhenFullEquipment = onBack = null;

    /// <summary>Makes the details of stages; done once, when the main menu starts.</summary>
    public void CreatePanelMapDetails() { }

    /// <summary>Opens the hub on a mode, or where the player fought last; ends when its screen is to be seen.</summary>
    public Task TaskShow(IBattleModeRequest? battleMode = null) => Task.CompletedTask;

    /// <summary>Hides all its screens.</summary>
    public Task TaskHide(Action? onFinished = null) => Task.CompletedTask;

    /// <summary>The back key.</summary>
    public Task TaskOnCloseClick() => Task.CompletedTask;

    public void OnCloseClick() => TaskHide().Forget();

    bool IsVisible(Tab tab) => _dictBattlePanelChild.TryGetValue(tab, out var panel) && panel.IsActive;
}
