namespace Halvane.Game;

/// <summary>Stands in a tab whose feature is still closed, and says what opens it.</summary>
public sealed class ComingTab : PanelController
{
    public required UIName tab;
    public required string soon;
    public required Label sentence;
    public required Picture padlock;

    /// <param name="soon">The text for a player who has done his part.</param>
    public static ComingTab Of(UIName tab, string title, string soon, string scenery, string pet) =>
        Pane(
            Backdrop(scenery),
            Panel(28,
                Space(20),
                Row(0, Image(pet).Size(320)).Packed(Side.Middle),
                Text("", Styles.Body.Wrapped().Centred()).As(out var sentence))
            .Holds(Ribbon(Texts.Get(title)).Free().Top(-54), Icon("lock", 110).Free().Right(60).Top(80).As(out var padlock))
            .Across(100, 100).Middle(-40)).Fill()
        .With(new ComingTab { tab = tab, soon = soon, sentence = sentence, padlock = padlock });

    public override void PanelWillAppear()
    {
        base.PanelWillAppear();
        CurrentPanel = this;
        var isOpen = UIMainMenuBottomBarController.IsOpen(tab);
        padlock.SceneObject.SetActive(!isOpen);
        sentence.text = isOpen ? Texts.Get(soon) : UIMainMenuBottomBarController.WhyClosed(tab);
    }
}
