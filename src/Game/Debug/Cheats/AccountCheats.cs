using Halvane.Game.Debug.Tools;

namespace Halvane.Game.Debug.Cheats;

/// <summary>The player's ways to the world outside, without bothering anybody there.</summary>
static class AccountCheats
{
    [ConsoleCommand("signin", "Links an account that belongs to this device alone, without a service")]
    static void OnLoginEditor()
    {
        var id = $"editor-{Device.Id}";
        PopupManager.Instance.CreatePopupLogin(isPrompted: false);
        World.Current.Find<PopupLoginController>()?.Belong(LoginType.GooglePlay, new(id, id)).Forget();
    }

    [ConsoleCommand("publish", "Asks the player whether the game may write in his name, and tells the game server")]
    static void LogInForPublish() => Background.Start(async () =>
    {
        if (AccountServices.Current[LoginType.Facebook] is not { } network || await network.AskToPublish() is not { } token) Log.Info("It may not");
        else WebserviceHelper.Instance.RefreshFBAccessToken(token, static (ok, _, _) => Log.Info(ok ? "It may, and the game server knows" : "It may, but the game server doesn't know"));
    });

    [ConsoleCommand("letter", "Takes the open letter to the support as sent, though nobody gets it: the next must wait an hour")]
    static string TryFakeSubmit()
    {
        if (World.Current.Find<PopupMailSupportPanel>() is not { } letter) return "There is no open letter";
        PopupMailSupportPanel.LastSent = DateTimeHelper.Instance.GetTimeNow();
        letter.OnAnswer(hasArrived: true);
        return "";
    }
}
