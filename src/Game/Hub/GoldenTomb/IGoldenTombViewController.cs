namespace Halvane.Game;

/// <summary>A part of the Golden Tomb's screen that comes and goes with it.</summary>
public interface IGoldenTombViewController
{
    /// <summary>Gets ready while nobody sees it.</summary>
    void PreShow();

    Task TaskShow();

    Task TaskHide();
}
