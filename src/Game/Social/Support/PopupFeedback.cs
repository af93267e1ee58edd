namespace Halvane.Game;

/// <summary>Asks players who like the game less what could be better.</summary>
public sealed class PopupFeedback : LetterToMakers
{
    public static readonly Template Template = new("Popups/Feedback", () =>
        Form(Texts.Get("Support/Feedback"), out var issues, out var email, out var submit).As(out var popup)
        .With(new PopupFeedback { popup = popup, inputIssues = issues, inputEmail = email, btnSubmit = submit }));

    protected override void Send(string issues, string email, Action<bool> answered) =>
        WebserviceHelper.Instance.PostMailSupport(issues, email, isFeedbackRating: true, "", (ok, _, _) => answered(ok));
}

public sealed partial class PopupManager
{
    public void CreatePopupFeedback(Action? onClose = null, Action? onSubmit = null)
    {
        if (!popupsActive.Exists(static popup => popup is PopupFeedback { IsDestroyed: false, IsShowing: true }))
            Open<PopupFeedback>(PopupFeedback.Template, popup => (popup.onClose, popup.OnSubmit) = (onClose, onSubmit));
    }
}
