namespace Halvane.Game;

// New levels and what leads to them.
public partial class MainMenuScreenController
{
    /// <summary>What the next level-up shows and gives. It waits in the player's data, so that nothing is lost or given twice.</summary>
    public static List<StackableItemData>? levelUpRewards { get => DataManager.Instance.tmpLevelUpRewards; set => DataManager.Instance.tmpLevelUpRewards = value; }

    /// <summary>The one that is open.</summary>
    public LevelUpPanelController? LevelUpPanel;

    /// <summary>Tells the player about features that have opened.</summary>
    public NotificationFeatureUnlock FeatureUnlockUI => field ??= SceneObject.Add(new NotificationFeatureUnlock());

    /// <summary>Celebrates a new level, as soon as it is its turn.</summary>
    public void ShowLevelUp(int level, Action? onFinished = null) =>
        MessageBroker.Default.Publish(new MsgRequestShowUI(QueueShowUI.UIType.LevelUp, onDone =>
        {
            Sounds.Play("rewards/level-up");
            LevelUpPanel = Screens.Current.On(Layer.Popup).Add(LevelUpPanelController.Template.Build()).Need<LevelUpPanelController>();
            LevelUpPanel.onClosed = () =>
            {
                onFinished?.Invoke();
                homePanel.TaskShowNewStoryPiece(onDone).Forget();
            };
            var rewards = levelUpRewards;
            levelUpRewards = null;
            LevelUpPanel.Init(level, rewards);
            EventManager.OnPlayerLevelUp();
        }));

    /// <summary>Lets experience fly to the player's level from where it was earned.</summary>
    public void ShowEffectAndGainExp(int exp, Vector3 fromPosition) => homePanel.OrNull()?.ShowEffectAndGainExp(exp, fromPosition);

    /// <summary>The same with the points of the season pass: to its page, or to the tab that leads there.</summary>
    public void ShowEffectAndGainBattlePoint(int battlePoint, Vector3 fromPosition) =>
        (tabBarPanelController.IsInSeasonPassTab && SeasonPanel is { } open ? open._levelBarController : tabBarPanelController.bar.season).ShowEffectAndGainBattlePoint(battlePoint, fromPosition);
}
