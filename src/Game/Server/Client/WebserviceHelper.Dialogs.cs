namespace Halvane.Game;

// What the player is asked when the server can't be reached, or wants a new sign-in.
public sealed partial class WebserviceHelper
{
    /// <summary>Whether to go on with a reply. False after the player was told that he must sign in again.</summary>
    public bool CheckValidForGeneralError(WSRootResponse reply)
    {
        if (reply.error is not { code: 1001 or 1101 or 8001 or 8002 or 9000 or WSError.BadReply } error) return true;
        LoadingCanvas.Hide();
        PopupManager.Instance.CreateNewPopupDialogAsync(PopupDialogInfoBuilder
            .Error("PopupDialog_ErrorOnValidationCheck", error.message)
            .WithButtonLeft(Texts.Get("UI/Ok"), EButtonAssetType.Blue, ApplicationManager.Instance.BackToSceneLogin)
            .WithButtonClose(false)
            // There is no other way on.
            .WithOutsideTouch(false)
            .Build());
        return false;
    }

    void AskWhetherToRetry<T>(Question<T> question, ServerRequest request) where T : WSBaseDataResponse, new()
    {
        var isPost = question.Form is not null;
        if (isPost) LoadingCanvas.Hide();
        var again = false;
        PopupManager.Instance.CreateNewPopupDialogAsync(new PopupDialogInfoBuilder()
            .WithPressBackKeyId($"PopupDialog_ErrorEmptyResponse{(isPost ? "Post" : "Get")}WebService")
            .WithTitle(Texts.Get("UI/Warning"), ETitlePanelAssetType.Blue)
            .WithMessage(new WSError(WSError.NoReply).message)
            .WithButtonLeft(Texts.Get("UI/Again"), EButtonAssetType.Blue, () => again = true)
            .WithButtonRight(Texts.Get("UI/Cancel"), EButtonAssetType.DarkBlue, null)
            .WithButtonClose(true, Decide)
            .Build());

        // Also when the dialog was closed without a button: somebody waits for the answer.
        void Decide()
        {
            if (request.GivenUp.IsCancellationRequested) return;
            if (!again)
            {
                Tell(question, new() { error = new(WSError.NoReply) }, null);
                return;
            }
            if (isPost) LoadingCanvas.Show();
            Answer(question with { HandleDefaultError = true }, request).Forget();
        }
    }
}
