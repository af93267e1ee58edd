namespace Halvane.Game;

public sealed partial class DataManager
{
    /// <summary>
    /// Begins a new game in place of the present one, and brings it up to date in the background. Nothing is left of the player
    /// before: neither in the features' storages nor among the device's notes.
    /// </summary>
    public static void ResetToDefault()
    {
        BeginNewGame();
        TaskValidateDataWithRemoteConfig().Forget();
    }

    static void BeginNewGame()
    {
        DeviceNotes.ForgetPlayer();
        if (IsInited) Instance._playerData?.TryCacheSegmentConfig();
        var now = DateTimeHelper.Instance.GetTimeNow();
        var game = Instance = new()
        {
            lastLogedInDate = now, lastBegunDay = now,
            positionOfButtonSkillInGame = PositionOfButtonSkillInGame.BottomRight,
            positionOfPowerIndicatorInGame = PositionOfPowerIndicatorInGame.Bottom,
            stepByStepTutorialStageV2 = StepByStepTutorialStageV2.GoToBattle1,
            needShowEndlessModeTutorial = true,
        };
        game.updateAnnouncementData.Version = UpdateAnnouncementData.OfNewGame;
        StoredSettings.SetInt("saveVersionCode", LATEST_VERSION_CODE);
        StepByStepTutorialController.ResetTutorialData();

        var ships = game.mountData;
        if (ships.GetMountDetail(IMountInfo.MountType.Pellit_00) is { } first)
        {
            first.ForcedSummon(true);
            ships.currentMountDetail = first;
            ships.originalMountType = first.mountType;
        }

        game.playerData.TryRestoreCachedSegmentConfig();
        game.playerData.firstLoginTime = now;
        game.playerData.lifeTimeInSeconds = 0;
        // Who begins anew because the save can't be read may still get all of it mended.
        if (Now.File.IsDamaged)
            foreach (var storage in BaseUserStorage.ListAllStorage) storage.File.KeepOld();
        StorageHelper.Instance.ClearData();
        MetaEventRuntimeManager.ResetMetaEvents();
        ExecuteSave();
    }
}
