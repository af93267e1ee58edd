namespace Halvane.Game;

/// <summary>Brings up what covers the screens.</summary>
public sealed class PopupManager : MonoSingletonGlobalScoped<PopupManager>
{
    PopupNewDialogController? _cachedPopupNewDialog;

    /// <summary>Shows a dialog once those asked for before it have closed.</summary>
    public void CreateNewPopupDialogAsync(PopupDialogInfo info) => TaskCreateNewPopupDialog(info).Forget();

    public async Task TaskCreateNewPopupDialog(PopupDialogInfo info, bool needWaitTillClose = false)
    {
        if (PopupNewDialogController.IsNotShowPopupAgain(info.DoNotShowId)) return;
        await Until(() => _cachedPopupNewDialog.OrNull() is not { IsShowing: true });
        var dialog = _cachedPopupNewDialog = _cachedPopupNewDialog.OrNull() ?? Popups.Open(Dialogs.Dialog).Get<PopupNewDialogController>()!;
        dialog.Show(info);
        if (needWaitTillClose) await Until(() => dialog == null || !dialog.IsShowing);
    }
}
