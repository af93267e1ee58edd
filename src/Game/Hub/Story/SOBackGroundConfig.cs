namespace Halvane.Game;

/// <summary>A picture story: pictures that come one after the other and make one scene together.</summary>
public sealed class SOBackGroundConfig
{
    public SOBackGroundElementConfig[] BackGroundElements = [];

    /// <summary>What a wide window has beside the scene.</summary>
    public string Sides = "";
}

public enum ShowType { Left = 0, Right = 1, Zoom = 2 }

/// <summary>One picture of a picture story: how it comes, how long it is looked at and where it goes then.</summary>
public sealed class SOBackGroundElementConfig
{
    /// <summary>Which of the pictures lies over which.</summary>
    public int Order;

    /// <summary>Whether it waits for a tap; else it is looked at for so many seconds.</summary>
    public bool ClickToContinue;
    public float TimeOut = 1.5f;
    public string SpriteRef = "";

    public ShowType ShowType;
    public Ease Easing = Ease.OutBack;

    /// <summary>It turns about its middle for good, as a weather vane does: once in so many seconds.</summary>
    public float TurnSeconds;

    /// <summary>How far away it begins, in halves of the screen's width, and where it stops, seen from the middle.</summary>
    public float RatioPosition;
    public Vector2 ShowOffet;
    public float ShowDuration, ScaleInDuration, MoveDuration;

    /// <summary>One that takes no time to come is there from the start.</summary>
    public bool IsThere => ShowDuration == 0;

    /// <summary>Where it stays, in halves of the widest picture and of the screen's height.</summary>
    public Vector2 Position;

    /// <summary>Its height as a part of the screen's.</summary>
    public float SizeY;
    public AudioClipEnum AudioSFX;
}
