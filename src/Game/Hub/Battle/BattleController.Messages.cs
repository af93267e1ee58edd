namespace Halvane.Game;

// What the rest of the game asks of the hub.
public sealed partial class BattleController
{
    /// <summary>Begins to listen; done once, when the main menu starts.</summary>
    public void InitEventHandlers() { }
}
