namespace Halvane.Framework;

/// <summary>The one object of the framework's own, which stays from scene to scene.</summary>
public static class EngineHost
{
    sealed class Place
    {
        public SceneObject? Host;
    }

    public static SceneObject Get()
    {
        var place = World.Current.Lasting<Place>();
        return place.Host.OrNull() ?? (place.Host = World.Current.Add(new SceneObject("Quellmark.Core") { OutlivesScenes = true }));
    }
}
