using Halvane.Game.Battle;
using Halvane.Game.Debug.Workshop;

namespace Halvane.Game.Debug;

/// <summary>Begins with one scene, screen, thing or battle, for those who work on it.</summary>
public static class QuickStart
{
    /// <summary>What a battle adds to the counters beside the frame graph.</summary>
    public static void CountBullets() =>
        World.Current.Gauges.Add("bullets", static () => World.Current.Contacts.CountOn(Layers.PlayerBullet) + World.Current.Contacts.CountOn(Layers.EnemyBullet) + (VirtualBulletManager.Instance?.BulletCount ?? 0));

    /// <summary>Opens a scene by its name, or whatever has a template: by its path, or by the last part of it.</summary>
    public static bool Show(string name)
    {
        var found = Template.FindOrNull("Scenes/" + name) ?? Template.FindOrNull(name)
            ?? Template.All.Where(template => template.Path.EndsWith("/" + name)).OrderBy(template => template.Path.Length).FirstOrDefault();
        if (found?.Path.StartsWith("Waves/") == true) WaveYard.Begin(found);
        else if (found is not null) Scenes.Current.Load(found);
        return found is not null;
    }

    /// <summary>Starts a battle without the menus before it.</summary>
    public static void Fight(string mode, int map) => Background.Start(async () =>
    {
        await DataManager.TaskInit();
        if (mode == "story") QuickBattle.Story(map);
        else if (mode == "tutorial") SceneLoader.Instance.LoadLevel(Constant.SCENENAME_GamePlay_Tutorial);
        else Unbuilt.Call($"starts a {mode} battle on map {map}");
    });
}
