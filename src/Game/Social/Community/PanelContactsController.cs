namespace Halvane.Game;

/// <summary>The ways to reach the makers.</summary>
public sealed class PanelContactsController : IPopupController
{
    public static readonly Template Template = new("Popups/Contacts", () =>
        Popup(Texts.Get("Setting/Contact"), Narrow, ContactLinks.View())
        .As(out var popup)
        .With(new PanelContactsController { popup = popup }));

    public static PanelContactsController Show(Action? onClose = null) =>
        PopupManager.Instance.Open<PanelContactsController>(Template, popup => popup.onClose = onClose);
}

/// <summary>A button for each of them, on whichever screen.</summary>
public static class ContactLinks
{
    public static Stack View() => Column(20,
        Secondary(Texts.Get("LoginIntroRegister/Support"), static () => PopupManager.Instance.CreatePopupMailSupport()).Icon("info").Height(124),
        Secondary(Texts.Get("Setting/Email"), WriteMail).Icon("mail").Height(124),
        Secondary(Texts.Get("Setting/FanPage"), static () => Platform.Current.OpenPage(GameInformation.instance.FanPageUrl)).Icon("event").Height(124),
        Secondary(Texts.Get("Setting/Group"), static () => Platform.Current.OpenPage(GameInformation.instance.GroupUrl)).Icon("friends").Height(124));

    // Who answers needs to know whose game it is.
    static void WriteMail() => Platform.Current.WriteMail(GameInformation.instance.SupportMail, "Velmoor Support",
        $"Player Id: {DataManager.Instance.playerData.UserId}\nVersion: {ApplicationManager.AppVersion}");
}
