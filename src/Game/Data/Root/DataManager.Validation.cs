namespace Halvane.Game;

// What is done each time other data has become the player's: it is brought up to date with the program and its configuration.
public sealed partial class DataManager
{
    /// <summary>
    /// Brings the player's data and the features' storages up to date. A record that fails is reported and keeps nobody
    /// from playing.
    /// </summary>
    public static Task TaskValidateDataWithRemoteConfig() => Now.Validation = Validate(Now.Validation);

    static async Task Validate(Task before)
    {
        HadFinishedValidatingData = false;
        // It ends early where other data has taken the place of its own.
        await before;
        HadFinishedValidatingData = false;
        if (Instance is not { } data) return;
        await BackendServices.TaskWaitForRemoteConfig();
        if (Instance != data) return;

        using var lastLogin = new DateTimeHelper.DisposableCachedLastDateLogin();
        await data.TaskInitEventData();
        if (Instance != data) return;
        foreach (var step in data.ValidationSteps)
        {
            ExceptionLogger.Guard(step);
            await Rested;
            if (Instance != data) return;
        }
        HadFinishedValidatingData = true;
    }

    /// <summary>Later ones ask earlier ones.</summary>
    Action[] ValidationSteps =>
    [
        DateTimeHelper.Instance.SetupTimers,
        ValidateNewVersionCode,
        AudioManager.InitData,
        () => playerData.ValidateData(),
        ApplicationManager.NotePresence,
        () => mountData.SyncRemoteData(),
        () => mountData.ValidateData(),
        () => mountData.SyncCachedData(),
        () => petData.ValidateData(),
        () => mosslingdexData.InitAppearSegments(),
        () => mosslingdexData.CheckForNewPet(),
        () => storyModeData.ValidateData(),
        () => ValidatePreSeasonPassData(),
        () => missionData.ValidateData(),
        () => achievementData.ValidateData(),
        () => shopData.ValidateData(),
        () => DailyShopManager.Instance.ValidateData(),
        () => videoAdData.ValidateData(),
        () => TreasureHuntV2Data.ValidateData(),
        () => LuckyWheelData.ValidateData(),
        () => inventoryData.ValidateData(),
        () => storyModeData.CheckWhenLogin(),
        () => inventoryData.eggStoreData.CheckAndFixDateTimeBug(),
        () => inventoryData.eggStoreData.ValidateData(),
        () => CheckAndFixDateTimeBug(),
        () => mailBoxData.ValidateData(),
        () => updateAnnouncementData.DelayFetchAndUpdateData().Forget(),
        () => totalBattleEnter = totalBattleEnter == 0 ? storyModeData.currentMap : totalBattleEnter,
        () => StorageHelper.Instance.ValidateData(),
        BeginDayOfLogin,
    ];

    /// <summary>
    /// Whose save comes from an older version knows already what is open to him and what was said on his way, but not yet what
    /// there is to say about updates.
    /// </summary>
    void ValidateNewVersionCode()
    {
        var version = int.Parse(VersionInfoData.fullVersionCode);
        var isOlder = SaveBundleVersionCode < version;
        // Until then the blind box was open to all who had won two chapters; they keep it.
        if (_blindBoxData is not null && SaveBundleVersionCode < 30400 && storyModeData.currentMap > 9) _blindBoxData.IsUnlockByOldCondition = true;
        if (SaveBundleVersionCode < 21500) storyModeData.MaxCountStage = StoryModeData.MaxCountStageBefore215;
        SaveBundleVersionCode = version;
        if (!isOlder) return;
        ApplicationVersionManager.ResetReminderCount();
        ApplicationVersionManager.SetDontShowStatus(false);
        ApplicationVersionManager.UpdateReminderNotificationStatus(isReset: true);
        NotificationFeatureUnlockChecker.NoteWhatIsOpen();
        Dialogue_Manager.TaskRestore();
    }

    /// <summary>A clock that was ahead when the data was saved must not keep it from being saved to the cloud.</summary>
    void CheckAndFixDateTimeBug()
    {
        var now = DateTimeHelper.Instance.GetTimeNow();
        if (lastSaveTime > now) lastSaveTime = now;
    }
}
