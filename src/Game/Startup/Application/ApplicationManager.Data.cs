namespace Halvane.Game;

// The player's data, from the first look at the files to the moment when all may use them.
public sealed partial class ApplicationManager
{
    /// <summary>Days and offers go by the network's time, so the data wait for it, but not longer than this.</summary>
    const float LongestWaitForTime = 10;

    void InitDataManager()
    {
        SceneLoader.Instance.RegisterEndLoadingChecking(DataManager.CheckCanHandleData);
        MessageBroker.Default.Subscribe<MsgSaveFailed>(this, static _ =>
        {
            if (!Now.WillWarn) Toasts.Say(Texts.Get("Error/CantSave"), "info");
        });
        TaskInitDataManager().Forget();
    }

    async Task TaskInitDataManager()
    {
        await Task.WhenAny(TaskSyncTime(), Patience());
        while (!await TaskReadData()) await TaskAskHowToGoOn();
        await Until(static () => DataManager.CanHandleData);
        OnDataReady();

        static async Task Patience() => await Seconds(LongestWaitForTime);
    }

    /// <summary>Says whether there are data now.</summary>
    static async Task<bool> TaskReadData()
    {
        try
        {
            await DataManager.TaskInit();
            return DataManager.IsInited;
        }
        catch (Exception fault)
        {
            BackendServices.LogCrashReport($"[DataInit] Exception: {fault.Message}", nameof(TaskInitDataManager));
            BackendServices.LogExceptionCrashReport(fault);
            return false;
        }
    }

    /// <summary>The save cannot be read: the player tries again or begins anew. What could not be read is kept.</summary>
    static async Task TaskAskHowToGoOn()
    {
        // Nobody can be asked behind the splash and its loading screen.
        await Until(static () => Scenes.Current.Active is not ("" or "Boot" or Constant.SCENENAME_SPLASH));
        await SceneLoader.Instance.TaskHideLoading();
        var beginsAnew = false;
        await PopupManager.Instance.TaskCreateNewPopupDialog(PopupDialogInfoBuilder
            .Error("PopupDialog_ErrorPopupGuestLogin", Texts.Get("Error/CantReadSaveFile"))
            .WithButtonLeft(Constant.kTryAgain, EButtonAssetType.Blue, null)
            .WithButtonRight(Texts.Get("UI/Reset Data"), EButtonAssetType.Red, () => beginsAnew = true)
            .WithButtonClose(false)
            .WithOutsideTouch(false)
            .Build(), needWaitTillClose: true);
        if (!beginsAnew) return;
        DataManager.ResetToDefault();
        ClearLoginInfo();
    }

    void OnDataReady()
    {
        MountModels.UpdateMountModelState();
        InitFacebookIfNeeded().Forget();
        VersionManager.CheckNewVersionAsync().Forget();
        FetchCompesationMails();
        MessageBroker.Default.Subscribe<MsgFirebase.FetchComplete>(this, _ => OnLateConfiguration());
        TaskFindMissing().Forget();
        DummyEventTracker.TellAll();
        MessageBroker.Default.Subscribe<MsgUpdateBalance>(this, DummyEventTracker.TellOfBalance);
        MessageBroker.Default.Subscribe<MsgOnMountSummon>(this, static _ => DummyEventTracker.TellOfShips());
        PurchaseManager.Instance.TaskCreateService().Forget();
    }

    /// <summary>Who began without a network hears now what he would have heard then; events begin when he is next on his way to the menu.</summary>
    void OnLateConfiguration()
    {
        if (!VersionManager.HaveFinishedChecking) VersionManager.CheckNewVersionAsync().Forget();
        MountModels.UpdateMountModelState();
        FetchCompesationMails();
        DataManager.NeedReInitEventData = true;
    }
}
