using Halvane.Game.Debug.Tools;

namespace Halvane.Game.Debug.Cheats;

// What the game knows, and the screens don't say.
public static partial class DebugCheat
{
    /// <summary>As reports have them, to find somebody there.</summary>
    [ConsoleCommand("id", "In hết id")]
    static string PrintAllIds() =>
        $"Device {Anonymous.Id(Device.Id)}, account {(Player.playerData.socialId is { Length: > 0 } account ? Anonymous.Id(account) : "none")}, session {Player.playerData.sessionCount}";

    [ConsoleCommand("timeleft", "Calculate timeleft to midnight")]
    static string TimeLeftMidnight() => $"{DateTimeHelper.Instance.NextResetDaySanFranciscoTime - DateTimeHelper.Instance.GetTimeNowSanFrancisco():hh\\:mm\\:ss}";

    [ConsoleCommand("info", "Get device info")]
    static string GetDeviceInfo() => $"Halvane {ApplicationManager.AppVersion}, {Device.System}, {Device.Processor}, {Device.Megabytes} MB";

    [ConsoleCommand("all_mail", "DebugUserMails")]
    static string DebugUserMails() => List(Player.mailBoxData.listMails?.Select(static mail => $"{mail.kind} {mail.id}: {mail.name}, {TimeSpan.FromSeconds(mail.timeLeft).Days} days left"));

    [ConsoleCommand("list_iap", "DebugListIAPs")]
    static string DebugListIAPs() => List(Player.playerData.listPurchasedIAP?.Select(static bought => $"{bought.purchasedDate:yyyy-MM-dd} {bought.iapId} {bought.orderId}"));

    [ConsoleCommand("fb", "DebugFirebase")]
    static string DebugFirebase() => BackendServices.isBackendInitialized ? "The backend answers" : "There is no backend";

    /// <summary>Whether the player would be told of a version.</summary>
    [ConsoleCommand("reminder", "DebugShowReminder")]
    static string DebugShowReminder(int latest, int current)
    {
        var versions = ApplicationManager.Instance.VersionManager;
        versions.HaveNewUpdate = current < latest;
        return versions.CanShowReminder ? "It shows" : "It doesn't show";
    }

    [ConsoleCommand("check_rate", "CheckConditionRateApp")]
    static string CheckConditionRateApp() => RemindRatingData.IsPassedUnlockMap ? "Far enough to be asked for a rating" : "Not far enough to be asked for a rating";

    /// <summary>As the file has it, to be read.</summary>
    [ConsoleCommand("logsave", "Test_Save")]
    static string Test_Save()
    {
        Player.SaveForDebug(Player);
        return $"Written to {DataFolder.PathOf("debug-user-json.dat")}";
    }

    [ConsoleCommand("map", "Test_GetMapStage")]
    static string Test_GetMapStage(int index) => $"stageIndex: {StoryModeData.GetStageIndexByMapIndex(index)} | mapIndex: {StoryModeData.GetSubMapIndexByMapIndex(index)}";

    [ConsoleCommand("term", "What a key says in the present language")]
    static string Test_GetTerm(string key) => Texts.Has(key) ? Texts.Get(key) : "Nothing";

    static string List(IEnumerable<string>? lines) => lines?.ToArray() is { Length: > 0 } all ? string.Join('\n', all) : "None";
}
