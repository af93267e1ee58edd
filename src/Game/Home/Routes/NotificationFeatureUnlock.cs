namespace Halvane.Game;

/// <summary>Tells the player that a feature has opened, and flies its picture to the button that leads there.</summary>
public sealed class NotificationFeatureUnlock : Component
{
    public enum FeatureType { Shop, BattlePass, AutoPatrol, TreasureHunt, Dungeon, GoldenTomb, NewbieTraining }

    /// <summary>The player knows now that it has opened.</summary>
    public readonly record struct MsgFeatureUnlock(FeatureType Type);

    /// <summary>The feature that it is about.</summary>
    public FeatureType Type { get; set; }

    /// <summary>Shows it if it is due; goes on at once if not.</summary>
    /// <param name="target">Where the feature is found from now on.</param>
    public Task TaskCheckAndShow(FeatureType type, SceneObject? target, Action? onDone = null)
    {
        Type = type;
        onDone?.Invoke();
        return Task.CompletedTask;
    }

    public bool CheckCondition() => false;

    /// <summary>Notes that the player knows.</summary>
    public void HandleUnlock(FeatureType type) => Type = type;
}
