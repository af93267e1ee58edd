namespace Halvane.Game;

// The one dialog. Whoever asks while it stands waits for its turn.
public sealed partial class PopupManager
{
    readonly Queue<TaskCompletionSource> _dialogTurns = [];
    PopupNewDialogController? _cachedPopupNewDialog;
    bool isDialogTaken;

    /// <summary>Shows a dialog once those asked for before it have closed.</summary>
    public void CreateNewPopupDialogAsync(PopupDialogInfo info) => TaskCreateNewPopupDialog(info).Forget();

    /// <summary>Ends when the dialog stands, or when it has closed; also when it could not be shown.</summary>
    public async Task TaskCreateNewPopupDialog(PopupDialogInfo info, bool needWaitTillClose = false)
    {
        if (PopupNewDialogController.IsNotShowPopupAgain(info.DoNotShowId))
        {
            info.CallbackOnNotShown?.Invoke();
            return;
        }
        // Taken from this very moment: a request in the same frame must find it so.
        if (isDialogTaken)
        {
            var turn = new TaskCompletionSource();
            _dialogTurns.Enqueue(turn);
            await turn.Task;
        }
        isDialogTaken = true;
        PopupNewDialogController dialog;
        try
        {
            dialog = _cachedPopupNewDialog = _cachedPopupNewDialog.OrNull() ?? Popups.Open(Dialogs.Dialog).Get<PopupNewDialogController>()!;
            dialog.Show(info);
            BackendServices.LogCrashReport(info.PressBackKey ?? info.Title ?? "");
        }
        catch
        {
            // Those who wait must not wait for one that never stood there.
            GiveTurn();
            throw;
        }
        Uncover();
        var closing = PassOn(dialog, info);
        if (needWaitTillClose) await closing;
    }

    /// <summary>Asks over all that is open, another dialog too, what can't wait for its turn.</summary>
    public static PopupNewDialogController AskAtOnce(PopupDialogInfo info)
    {
        var dialog = Popups.Open(Dialogs.Dialog).Get<PopupNewDialogController>()!;
        dialog.popup.isKept = false;
        dialog.Show(info);
        return dialog;
    }

    async Task PassOn(PopupNewDialogController dialog, PopupDialogInfo info)
    {
        await Until(() => dialog == null || !dialog.IsShowing);
        // One that went with its scene was closed too, and somebody may wait for the answer.
        var wasCutOff = dialog.Shown == info;
        GiveTurn();
        if (wasCutOff) info.CallbackClose?.Invoke();
    }

    void GiveTurn()
    {
        isDialogTaken = _dialogTurns.TryDequeue(out var next);
        next?.SetResult();
    }

    void ForgetDialogs()
    {
        _cachedPopupNewDialog.OrNull()?.SceneObject.Destroy();
        _cachedPopupNewDialog = null;
    }
}
