using Halvane.Engine.Art;
using Halvane.Game.Debug.Tools;

namespace Halvane.Game.Debug;

/// <summary>The face that the window and the published program have in lists of windows and files.</summary>
static class WindowIcon
{
    /// <summary>From here on there is room for fine lines.</summary>
    const int Large = 48;

    static readonly int[] Sizes = [16, 24, 32, 48, 64, 128, 256];

    [ConsoleCommand("icon", "Makes the window's icon anew of content/art/ui/pictures/window.svg")]
    static string Make()
    {
        var path = Content.Folder("icon.ico");
        var drawing = Content.Folder("art/ui/pictures/window.svg");
        var svg = new SvgFile(drawing, File.ReadAllText(drawing));
        var pictures = Array.ConvertAll(Sizes, size => PngFile.Encode(svg.Draw(size < Large ? "small" : "large", size / 256f).Pixels));
        using var file = new BinaryWriter(File.Create(path));
        file.Write([0, 0, 1, 0, (byte)Sizes.Length, 0]);
        var place = 6 + 16 * Sizes.Length;
        for (var i = 0; i < Sizes.Length; i++)
        {
            // 256 is written as 0.
            file.Write([(byte)Sizes[i], (byte)Sizes[i], 0, 0, 1, 0, 32, 0]);
            file.Write(pictures[i].Length);
            file.Write(place);
            place += pictures[i].Length;
        }
        foreach (var picture in pictures) file.Write(picture);
        return $"{path} is new";
    }
}
