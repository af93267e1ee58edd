namespace Halvane.Game;

/// <summary>Tells the player that a feature has opened, and flies its picture to the button that leads there.</summary>
public sealed class NotificationFeatureUnlock : Component
{
    public enum FeatureType { Shop, BattlePass, AutoPatrol, TreasureHunt, Dungeon, GoldenTomb, NewbieTraining }

    /// <summary>The player knows now that it has opened.</summary>
    public readonly record struct MsgFeatureUnlock(FeatureType Type);

    /// <summary>The feature that it is about.</summary>
    public FeatureType Type { get; set; }

    /// <summary>Shows it if it is due; goes on at once if not. Ends when the player has seen it.</summary>
    /// <param name="target">Where the feature is found from now on.</param>
    public async Task TaskCheckAndShow(FeatureType type, SceneObject? target, Action? onDone = null)
    {
        Type = type;
        try
        {
            if (!CheckCondition()) return;
            Prepare();
            var (icon, name) = LookOf(type);
            var notice = Screens.Current.On(Layer.Popup).Add(FeatureUnlockNotice.Template.Build()).Need<FeatureUnlockNotice>();
            await notice.Show(icon, Texts.Get(name), Texts.Get($"FeatureUnlock/{type}"), target);
            // Whoever leaves the menu meanwhile is told again.
            if (!IsDestroyed) HandleUnlock(type);
        }
        finally
        {
            onDone?.Invoke();
        }
    }

    /// <summary>Whether the feature is open and the player doesn't know yet. Those of the story map are watched there.</summary>
    public bool CheckCondition() => Type switch
    {
        FeatureType.Shop or FeatureType.AutoPatrol or FeatureType.TreasureHunt => NotificationFeatureUnlockChecker.IsNews(Type),
        FeatureType.BattlePass => false,
        _ => true,
    };

    /// <summary>Notes that the player knows.</summary>
    public void HandleUnlock(FeatureType type)
    {
        Type = type;
        if (type == FeatureType.NewbieTraining) return;
        StoredSettings.SetInt(NotificationFeatureUnlockChecker.KeyOf(type), 1);
        MessageBroker.Default.Publish(new MsgFeatureUnlock(type));
    }

    /// <summary>What the feature needs before the player goes there.</summary>
    void Prepare()
    {
        if (Type == FeatureType.AutoPatrol) EventManager.OnShipPatrolUnlocked();
        if (Type == FeatureType.TreasureHunt) DataManager.Instance.TreasureHuntV2Data.RefreshData();
        if (Type is FeatureType.Shop or FeatureType.AutoPatrol or FeatureType.TreasureHunt)
            FeatureAnalyticManager.CheckLogFirstShow(Type switch { FeatureType.Shop => ScreenID.Shop, FeatureType.AutoPatrol => ScreenID.ShipPatrol, _ => ScreenID.TreasureHunt });
    }

    static (string Icon, string Name) LookOf(FeatureType type) => type switch
    {
        FeatureType.Shop => ("shop", "UI/GoToShop"),
        FeatureType.BattlePass => ("pass", "Menu/Season"),
        FeatureType.AutoPatrol => ("patrol", "ShipPatrol/ShipPatrol"),
        FeatureType.TreasureHunt => ("chest", "UI/TreasureHunt"),
        FeatureType.Dungeon => ("battle", "ShipDungeonV2/Dungeon"),
        FeatureType.GoldenTomb => ("gold", "Dungeons/GoldenTomb_Title"),
        _ => ("events/flight-school/emblem", "Events/NewbieTraining_Title"),
    };
}
