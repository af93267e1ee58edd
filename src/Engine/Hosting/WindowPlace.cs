using System.Globalization;

namespace Halvane.Engine;

/// <summary>Where the player has put the window, and whether it has grown beyond that. It is kept with the device's settings.</summary>
public readonly record struct WindowPlace(int X, int Y, int Width, int Height, WindowFill Fill = WindowFill.Nothing)
{
    public const string Setting = "WINDOW";

    /// <summary>How it was left; null where it has never been open.</summary>
    public static WindowPlace? Stored
    {
        get
        {
            var numbers = new int[5];
            var said = StoredSettings.GetString(Setting).Split(' ');
            if (said.Length != numbers.Length) return null;
            for (var i = 0; i < said.Length; i++)
                if (!int.TryParse(said[i], CultureInfo.InvariantCulture, out numbers[i])) return null;
            return numbers is [var x, var y, > 0 and var width, > 0 and var height, var fill] ? new(x, y, width, height, (WindowFill)fill) : null;
        }
    }

    public void Store()
    {
        if (Stored != this) StoredSettings.SetString(Setting, $"{X} {Y} {Width} {Height} {(int)Fill}");
    }
}

/// <summary>What a window fills: only its own place, all that the desktop leaves free, or the whole screen.</summary>
public enum WindowFill { Nothing, Desktop, Screen }
