using System.Globalization;
using Newtonsoft.Json;

namespace Halvane.Game;

/// <summary>Knows whether there is a newer version of the game, and reminds the player of it a few times.</summary>
public sealed class ApplicationVersionManager
{
    const int COUNT_SHOW_CHECKBOX_DONTSHOW = 1, COUNT_HIDE_UPDATE_REMINDER = 3;
    const string CountSetting = "VERSION_REMINDER_COUNT", SilenceSetting = "VERSION_REMINDER_DONT_SHOW_STATUS", SeenSetting = "version_reminder_notification_show";

    VersionInfoData? _versionInfo;

    /// <summary>Whether it is known. Without a word from afar it never is.</summary>
    public bool HaveFinishedChecking { get; private set; }

    public static string CurrentVersion => VersionInfoData.fullVersionCode;

    public string LatestVersion => _versionInfo?.newestVersion ?? "unknown";

    public string MinRequiredVersion => _versionInfo?.minimumRequiredVersion ?? "unknown";

    public bool IsCurrentVersionBuggy => _versionInfo?.buggyVersions?.Contains(CurrentVersion) == true;

    /// <summary>Whoever plays: it is the program's version.</summary>
    public bool HaveNewUpdate { get; set; }

    /// <summary>Whether this version had better not be played any more.</summary>
    public bool HaveForceUpdate { get; private set; }

    /// <summary>Whether the player may be reminded.</summary>
    public bool CanShowReminder => HaveNewUpdate && StoredSettings.GetInt(SilenceSetting) != 1 && StoredSettings.GetInt(CountSetting) < COUNT_HIDE_UPDATE_REMINDER;

    /// <summary>Whether the reminder offers not to come again.</summary>
    public static bool CanShowCheckBoxDontShow => StoredSettings.GetInt(CountSetting) >= COUNT_SHOW_CHECKBOX_DONTSHOW;

    /// <summary>Whether the update button is still news.</summary>
    public static bool CanShowReminderNotification => StoredSettings.GetInt(SeenSetting) == 0;

    /// <summary>Compares this version with those that the remote configuration names.</summary>
    public async Task CheckNewVersionAsync()
    {
        await BackendServices.TaskWaitForRemoteConfig();
        try
        {
            _versionInfo = JsonConvert.DeserializeObject<VersionInfoData>(BackendServices.GetValueRemoteConfig(RemoteConfigKey.kVersion));
        }
        catch (JsonException fault)
        {
            BackendServices.LogExceptionCrashReport(fault);
        }
        if (!Number(CurrentVersion, out var current) || !Number(MinRequiredVersion, out var least) || !Number(LatestVersion, out var newest))
        {
            Log.Info("Nobody says whether there is a newer version of the game.");
            return;
        }
        HaveForceUpdate = current < least || IsCurrentVersionBuggy;
        HaveNewUpdate = current < newest;
        HaveFinishedChecking = true;
    }

    public static void UpdateReminderCount() => StoredSettings.SetInt(CountSetting, StoredSettings.GetInt(CountSetting) + 1);

    public static void ResetReminderCount() => StoredSettings.SetInt(CountSetting, 0);

    public static void SetDontShowStatus(bool status) => StoredSettings.SetInt(SilenceSetting, status ? 1 : 0);

    public static void UpdateReminderNotificationStatus(bool isReset) => StoredSettings.SetInt(SeenSetting, isReset ? 0 : 1);

    static bool Number(string text, out int number) => int.TryParse(text, NumberStyles.None, CultureInfo.InvariantCulture, out number);
}

public sealed partial class ApplicationManager
{
    public ApplicationVersionManager VersionManager { get; } = new();
}
