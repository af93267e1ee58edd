using System.Text;

namespace Halvane.Game.Debug.Tools;

/// <summary>What went wrong, with what the player's records say of it.</summary>
public sealed class BugDetail
{
    public string title = "", userID = "", stackTrace = "";
    public SeasonPassData? seasonPassData;
    public MissionData? missionData;
}

public enum BugType { None, BattlePass, Battle, Advertising }

static class DeveloperReports
{
    [ConsoleCommand("bug", "Sends a title and the player's records to the makers")]
    static void PostBug(BugType type, string title)
    {
        var player = DataManager.Instance;
        Send($"BugReport/{type}/{Anonymous.Id(player.playerData.UserId)}_{title}_{DeviceClock.LocalNow:dd-MM-yyyy}",
            new BugDetail
            {
                title = title, userID = player.playerData.UserId, stackTrace = Environment.StackTrace,
                seasonPassData = player.playerData.seasonPassData, missionData = player.missionData,
            });
    }

    [ConsoleCommand("supportsave", "Sends the player's files, as a complaint does")]
    static void UploadSaveFileSupport()
    {
        var player = DataManager.Instance.playerData;
        BackendServices.UploadSaveFileSupport(
            BackendServices.SupportName($"{player.UserId}_{player.SupportSaveDataVersion}"),
            static () => Log.Info("Upload succeed"), static () => Log.Error("Upload failed"));
    }

    [ConsoleCommand("testupload", "Sends them into a folder of their own, beside all complaints")]
    static void Test_UploadSaveFileSupport() => Background.Start(async () =>
    {
        var folder = $"{Guid.NewGuid()}";
        await Task.WhenAll(BackendServices.SaveFiles.Select(file => Upload(folder, file.Path, file.Name)));
    });

    static async Task Upload(string folder, string path, string name)
    {
        try
        {
            await BackendServices.UploadSaveFile(folder, path, name);
            Log.Info($"Upload succeed to: {BackendServices.SupportFolder}/{folder}/{name}");
        }
        catch (Exception fault)
        {
            Log.Error("Upload failed");
            BackendServices.LogCrashReport($"Firebase upload support save data user failed. {fault.Message}");
        }
    }

    /// <summary>Nobody could ask a guest what he has seen: only those with an account are heard.</summary>
    public static void Send(string path, object report) => Background.Start(async () =>
    {
        if (DataManager.Instance.playerData.socialId == "")
        {
            Log.Warn("Only a player with an account can send it; 'signin' links one.");
            return;
        }
        if (!BackendServices.isBackendInitialized)
        {
            Log.Warn("There is no cloud to send it to.");
            return;
        }
        await BackendServices.Backend!.Files.Upload(path, Encoding.UTF8.GetBytes(JsonFieldOnlyMapper.ToJson(report)));
        Log.Info($"Sent: {path}");
    });
}
