namespace Halvane.Game;

/// <summary>Brings the game up and looks after it while it runs.</summary>
public sealed partial class ApplicationManager : MonoSingletonGlobalScoped<ApplicationManager>
{
    /// <summary>What this version of the game is called.</summary>
    public static string AppVersion { get; } = typeof(ApplicationManager).Assembly.GetName().Version!.ToString(3);

    public void BackToSceneLogin() => Unbuilt.Call("goes back to the login");
}
