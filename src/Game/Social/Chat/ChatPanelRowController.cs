using Halvane.Engine.Text;

namespace Halvane.Game;

/// <summary>What somebody has written in the chat, letter for letter.</summary>
public sealed class ChatPanelRowController : ScreenPart
{
    const float TextWidth = 820, NameHeight = 38, Border = 14, LineHeight = 42;

    static readonly TextStyle Message = Styles.Body.Wrapped().Plain() with { Bold = false, Size = 32, VerticalAlign = VerticalAlign.Top };

    public required Picture ground;
    public required Label txtName, txtMessage;

    public static ChatPanelRowController View() =>
        Pane(
            new Picture { sprite = "ui/parts/row" }.As(out var ground),
            Text("", Styles.Small.Plain() with { Color = Color.White }).Across(26, 26).Top(Border).Height(NameHeight).As(out var name),
            Text("", Message).Left(26).Width(TextWidth).Down(Border + NameHeight, Border).As(out var message))
        .With(new ChatPanelRowController { ground = ground, txtName = name, txtMessage = message });

    public static float HeightOf(string message) => NameHeight + LineHeight * LinesOf(message) + 2 * Border;

    /// <summary>Where nobody looks on, each text is a line.</summary>
    public static int LinesOf(string text) =>
        Screens.Current.AreSeen ? Math.Max(1, Screens.Current.Studio.Typesetter.Layout(text, Message, new(TextWidth, 0)).Lines.Count) : 1;

    public void SetData(ChatMessageData said, bool isMine)
    {
        (txtName.text, txtMessage.text) = (said.userName, said.message);
        txtName.color = isMine ? Palette.Gain : Palette.Violet;
        ground.color = isMine ? "#ffe9a6" : Color.White;
    }
}
