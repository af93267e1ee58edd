namespace Halvane.Game;

// What the program must know of battles, should it be closed during one.
public sealed partial class ApplicationManager
{
    public bool HasStart { get; set; }

    public bool HasEnd { get; set; }
}
