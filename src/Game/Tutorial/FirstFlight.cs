using Halvane.Game.Debug;

namespace Halvane.Game;

/// <summary>Where new players learn to fly. Until somebody teaches them, the story's first battle does.</summary>
public sealed class FirstFlight : Component
{
    public static readonly Template Scene = new("Scenes/GamePlay_Tutorial", static () => new SceneObject { new FirstFlight() });

    protected override void OnStart() => StartRoutine(static async () =>
    {
        Unbuilt.Call("teaches new players to fly");
        await Until(static () => DataManager.CanHandleData);
        if (DataManager.Instance.storyModeData.currentMap == 0) QuickBattle.Story(1);
        else SceneLoader.Instance.LoadLevel(Constant.SCENENAME_MainMenu);
    });
}
