namespace Halvane.Game;

/// <summary>Light that fills the screen, and clears on something that wasn't there before.</summary>
public static class Glare
{
    const float RiseSeconds = 0.12f, ClearSeconds = 0.35f;

    /// <summary>In a calm picture it is dusk instead, which hides as much.</summary>
    public static Color Light => Screens.Current.movesLittle ? Palette.Night : Color.White;

    /// <param name="all">What appears in it.</param>
    /// <param name="white">The light, over everything.</param>
    /// <param name="isLit">The screen is full of light already.</param>
    public static Tween Open(CanvasGroup all, Picture white, bool isLit = false)
    {
        var rise = isLit ? 0 : RiseSeconds;
        white.color = Light;
        if (!isLit)
        {
            all.alpha = 0;
            all.FadeTo(1, rise).InRealTime();
        }
        return white.TintTo(Light.Fade(0), ClearSeconds).Delay(rise).InRealTime();
    }
}
