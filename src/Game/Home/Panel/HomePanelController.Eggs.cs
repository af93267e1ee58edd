namespace Halvane.Game;

// The nest.
public sealed partial class HomePanelController
{
    /// <summary>Shows the nest as it is now.</summary>
    public void SetEggsData() { }

    public void ButtonDroneBoxOnClicked() => OpenLater("opens the nest");
}
