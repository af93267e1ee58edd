namespace Halvane.Game;

/// <summary>One player has two games, one on this device and one in the cloud that the device has not seen. Only one can go on, and he says which.</summary>
static class TwoGames
{
    public enum Choice { None, Saved, This }

    /// <summary>Who has come so many seconds ago has hardly played yet.</summary>
    const float JustCome = 300;

    static DateTime LastPlayed =>
        World.Current.Clock.RealNow < JustCome && DateTimeHelper.Instance.LastVisit is var last && !last.IsMinDateTime() ? last : DateTimeHelper.Instance.GetTimeNow();

    /// <summary>Who keeps the game of this device lets it take the saved one's place: from then on the device knows that one, and may replace it.</summary>
    /// <param name="id">What the dialog is called in reports.</param>
    /// <param name="takeSaved">What the button says that decides for the saved game.</param>
    /// <param name="mayWait">Whether it can be closed without an answer.</param>
    public static async Task<Choice> Ask(string id, CloudSave saved, string takeSaved, bool mayWait)
    {
        while (true)
        {
            // One that can't be read can only be replaced.
            var choice = saved.Data is { } game ? await Choose(id, game, takeSaved, mayWait) : Choice.This;
            if (choice != Choice.This) return choice;
            if (await IsSure(saved.Data))
            {
                DataManager.Instance.KnowBackup(saved.Mark);
                DataManager.Instance.ForgetBackup();
                return Choice.This;
            }
            if (saved.Data is null) return Choice.None;
        }
    }

    /// <summary>Whether another device has only gone on with what this one has: then there is nothing to choose.</summary>
    public static bool HasGoneOn(CloudSave saved) =>
        saved.Data is { } game && DataManager.Instance is { HasNewsForBackup: false } here && !HasMore(here.playerData, game.playerData);

    public static async Task<Choice> Tell(string id, CloudSave saved)
    {
        var (choice, game) = (Choice.None, saved.Data!);
        await Show(id, Texts.Get("Setting/PlayedElsewhere", game.playerData.level, DateTimeHelper.Instance.ConvertFromServerToLocal(game.lastDateOnline)), new PopupDialogInfoBuilder()
            .WithButtonLeft(Texts.Get("Setting/Setting_Load"), EButtonAssetType.Blue, () => choice = Choice.Saved)
            .WithButtonClose(true));
        return choice;
    }

    static async Task<Choice> Choose(string id, DataManager saved, string takeSaved, bool mayWait)
    {
        var (choice, clock) = (Choice.None, DateTimeHelper.Instance);
        await Show(id, Texts.Get("Setting/FoundSavedDataDescription",
                saved.playerData.level, clock.ConvertFromServerToLocal(saved.lastDateOnline), DataManager.Instance.playerData.level, clock.ConvertFromServerToLocal(LastPlayed)) + AboutPurchases(saved.playerData),
            new PopupDialogInfoBuilder()
                .WithButtonLeft(takeSaved, EButtonAssetType.Blue, () => choice = Choice.Saved)
                .WithButtonRight(Texts.Get("UI/KeepThisGame"), EButtonAssetType.DarkBlue, () => choice = Choice.This)
                .WithButtonClose(mayWait));
        return choice;
    }

    /// <summary>Nobody should give away unawares what he has paid for.</summary>
    static string AboutPurchases(PlayerData saved)
    {
        var here = DataManager.Instance.playerData;
        var which = (HasMore(here, saved), HasMore(saved, here)) switch { (true, true) => "Each", (true, _) => "Here", (_, true) => "Saved", _ => null };
        return which is null ? "" : "\n\n" + Texts.Get($"Setting/Purchases{which}");
    }

    static bool HasMore(PlayerData one, PlayerData other) => one.listPurchaseReceipt?.Exists(receipt => !other.HasReceipt(receipt.transactionID)) == true;

    static async Task<bool> IsSure(DataManager? saved)
    {
        var isSure = false;
        await Show("PopupDialog_HandleNotRestore", saved is null ? Texts.Get("Setting/ReplaceDamagedData") : Texts.Get("Setting/WarningNotRestoreData", saved.playerData.level),
            new PopupDialogInfoBuilder()
                .WithButtonLeft(Constant.kYes, EButtonAssetType.Red, () => isSure = true)
                .WithButtonRight(Constant.kNo, EButtonAssetType.DarkBlue, null)
                .WithButtonClose(false));
        return isSure;
    }

    static Task Show(string id, string message, PopupDialogInfoBuilder answers) => PopupManager.Instance.TaskCreateNewPopupDialog(answers
        .WithPressBackKeyId(id)
        .WithTitle(Texts.Get("Setting/FoundSavedDataTitle"), ETitlePanelAssetType.Blue)
        .WithMessage(message)
        .WithOutsideTouch(false)
        .Build(), needWaitTillClose: true);
}
