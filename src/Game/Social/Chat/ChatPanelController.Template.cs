namespace Halvane.Game;

public sealed partial class ChatPanelController
{
    const float PageHeight = 1130, EntryHeight = 150;

    public static readonly Template Template = new("Popups/Chat", static () =>
        Popup("", Wide,
            Tabs(Texts.Get("Chat/Title"), Texts.Get("Setting/Contact")).As(out var tabs),
            Pane(
                Column(20,
                    Pane(
                        new Picture { sprite = "ui/parts/inset" },
                        List().Fill(12).As(out var list),
                        Text(Texts.Get("Chat/Connecting"), Styles.Note.Centred()).Fill().As(out var waiting)).High(),
                    Row(16,
                        Letter("", EntryHeight).Wide().As(out var input),
                        PictureButton("ui/parts/pager").Size(104).As(out var send)).With(new CanvasGroup()).As(out var writing),
                    Quiet(Texts.Get("Chat/Rooms")).Icon("swap").Height(96).As(out var rooms)).Padded(0, 20, 0, 0).Fill().As(out var chat),
                ContactLinks.View().Padded(0, 40, 0, 0).Across().Top(0).As(out var contacts)).Height(PageHeight))
        .As(out var popup)
        .With(new SocketIO { address = static () => $"{WebserviceHelper.Instance.chatSocketUrl}&hl={Texts.Language}&accessToken={Uri.EscapeDataString(WebserviceHelper.Instance.accessToken)}" }).As(out var socket)
        .With(new ChatPanelController
        {
            popup = popup, tabs = tabs, contents = [chat, contacts], list = list, txtWaiting = waiting, writing = writing, inputMessage = input, btnSend = send,
            btnChangeRoom = rooms, socket = socket,
        }));
}
