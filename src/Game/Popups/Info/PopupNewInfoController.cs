namespace Halvane.Game;

/// <summary>A few words, or some rewards, beside what they are about.</summary>
public sealed class PopupNewInfoController : IPopupController
{
    public required Label _textName, _textDescription, _textNote;
    public required Stack _rectItemHolder;
    public required TextButton go;

    public static readonly Template Template = new("Popups/Info", () =>
        Over(Panel(14,
            Text("", Styles.Section.Centred().Wrapped()).As(out var name),
            Text("", Styles.Body.Centred().Wrapped() with { Bold = false }).As(out var description),
            Text("", Styles.Body.Centred().Wrapped()).As(out var note),
            Row(0).Packed(Side.Middle).As(out var items),
            Primary(Constant.kGo).Hidden().As(out var go)).Width(760).Centre().Bottom(0)).As(out var popup)
        .With(new PopupNewInfoController { popup = popup, _textName = name, _textDescription = description, _textNote = note, _rectItemHolder = items, go = go }));

    /// <param name="note">How much the player has of it, for example.</param>
    public void InitContent(string popupName, string description, string? note, bool haveNotePrefix)
    {
        Write(_textName, popupName);
        Write(_textDescription, description);
        Write(_textNote, string.IsNullOrEmpty(note) ? "" : $"{(haveNotePrefix ? Texts.Get("UI/You have") + " " : "")}<color={Palette.Violet}>{note}</color>");
        _rectItemHolder.SceneObject.Deactivate();
    }

    /// <summary>Leads on to where the player can do something about it.</summary>
    public void InitCallback(Action leads)
    {
        go.SceneObject.Activate();
        go.Tapped = () =>
        {
            Close();
            leads();
        };
    }

    /// <param name="isChecked">Whether the player has them already.</param>
    public void InitContent(string popupName, IReadOnlyCollection<WSRewardData> items, bool isChecked)
    {
        InitContent(popupName, "", null, false);
        _rectItemHolder.SceneObject.Activate();
        _rectItemHolder.Holds(RewardGrid(items, side: 160, each: cell =>
        {
            cell.IsClickable = false;
            cell.Cell.isTaken = isChecked;
        }));
    }

    static void Write(Label label, string text)
    {
        label.text = text;
        label.SceneObject.SetActive(text != "");
    }
}
