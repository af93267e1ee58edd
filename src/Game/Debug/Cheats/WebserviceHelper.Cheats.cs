using Halvane.Game.Debug.Tools;

namespace Halvane.Game;

public sealed partial class WebserviceHelper
{
    /// <summary>Signs a guest in at a developer's own server, which answers the game from then on.</summary>
    [ConsoleCommand("login", "Signs a guest in at a server on this machine")]
    public static void CheatLoginOnline() => Instance.SignIn($"{LOCAL_SERVER}api", "guest", GuestManager.accessToken, Device.Id, static (ok, _, answer) =>
    {
        if (ok && answer is not null) (Instance.qm, Instance.accessToken) = (answer.qm ?? "", answer.accessToken ?? "");
        Log.Info(ok ? "Signed in" : "There is no server, or it doesn't want us");
    });
}
