namespace Halvane.Game;

/// <summary>Readies the player's data and goes on to the menu.</summary>
public sealed class LoginScene : Component
{
    public static readonly Template Scene = new("Scenes/Login", () => Area("#2e8fea").Fill().With(new LoginScene()));

    protected override void OnStart() => Enter().Forget();

    static async Task Enter()
    {
        Unbuilt.Call("asks who is playing");
        await DataManager.TaskInit();
        SceneLoader.Instance.LoadLevel("MainMenu");
    }
}
