namespace Halvane.Engine;

/// <summary>
/// Keeps its object with all below it together: nothing else comes between its parts, whose own layers and orders
/// count only among themselves.
/// </summary>
public sealed class SortingGroup : Renderer
{
    protected internal override void OnEnable() => SceneObject.Group = this;

    protected internal override void OnDisable() => SceneObject.Group = null;

    protected internal override void Draw(Stage stage)
    {
        using (stage.List.Group(Order)) ShowAll(SceneObject, stage);
    }

    /// <summary>The one that draws a renderer in its stead.</summary>
    internal static SortingGroup? Around(Renderer renderer)
    {
        for (var here = renderer is SortingGroup ? renderer.SceneObject.Parent : renderer.SceneObject; here is not null; here = here.Parent)
            if (here.Group is { } group) return group;
        return null;
    }

    void ShowAll(SceneObject thing, Stage stage)
    {
        if (thing.Group is { } inner && !ReferenceEquals(inner, this))
        {
            inner.Show(stage);
            return;
        }
        foreach (var component in thing.Components)
            if (component is Renderer renderer and not SortingGroup && renderer.Hears(Hooks.Draw)) renderer.Show(stage);
        foreach (var child in thing.Below)
            if (child.IsActive) ShowAll(child, stage);
    }
}
