namespace Halvane.Game;

/// <summary>Lets a bright strip run across a picture, again and again, to draw the eye to it.</summary>
public static class HighlighterManager
{
    public static void StartSetVisible(Graphic imageSource, bool isVisible)
    {
        if (isVisible) StartShow(imageSource);
        else StartHide(imageSource);
    }

    public static void StartShow(Graphic imageSource) { }

    public static void StartHide(Graphic imageSource) { }

    /// <summary>Hides all of them.</summary>
    public static void Clear() { }
}
