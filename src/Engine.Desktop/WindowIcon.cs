using System.Buffers.Binary;
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Halvane.Engine.Desktop;

/// <summary>Gives a window the pictures of an icon file, each of which is a PNG. Whoever shows it takes the size that he needs.</summary>
static unsafe class WindowIcon
{
    const int Header = 6, Entry = 16;

    /// <summary>Pixels of the icon on a screen of usual fineness, from which SDL goes to the others.</summary>
    const int Usual = 32;

    public static void Put(SDL_Window* window, ReadOnlySpan<byte> file)
    {
        var pictures = new SDL_Surface*[BinaryPrimitives.ReadInt16LittleEndian(file[4..])];
        SDL_Surface* usual = null;
        for (var i = 0; i < pictures.Length; i++)
        {
            var place = file[(Header + i * Entry + 8)..];
            var (length, start) = (BinaryPrimitives.ReadInt32LittleEndian(place), BinaryPrimitives.ReadInt32LittleEndian(place[4..]));
            fixed (byte* png = file.Slice(start, length)) pictures[i] = SDL_LoadPNG_IO(SDL_IOFromConstMem((nint)png, (nuint)length), true);
            if (pictures[i]->w == Usual) usual = pictures[i];
        }
        foreach (var picture in pictures)
            if (picture != usual) SDL_AddSurfaceAlternateImage(usual, picture);
        SDL_SetWindowIcon(window, usual);
        GiveAllToX(window, pictures);
        foreach (var picture in pictures) SDL_DestroySurface(picture);
    }

    /// <summary>There SDL passes on only one, which nobody recognises at half its size.</summary>
    static void GiveAllToX(SDL_Window* window, SDL_Surface*[] pictures)
    {
        var properties = SDL_GetWindowProperties(window);
        var display = SDL_GetPointerProperty(properties, SDL_PROP_WINDOW_X11_DISPLAY_POINTER, 0);
        if (display == 0) return;
        var numbers = new List<nint>();
        foreach (var picture in pictures)
        {
            numbers.AddRange(picture->w, picture->h);
            var colours = SDL_ConvertSurface(picture, SDL_PixelFormat.SDL_PIXELFORMAT_ARGB8888);
            for (var y = 0; y < colours->h; y++)
                foreach (var colour in new ReadOnlySpan<uint>((byte*)colours->pixels + y * colours->pitch, colours->w)) numbers.Add((nint)colour);
            SDL_DestroySurface(colours);
        }
        const int Cardinal = 6, Replace = 0;
        _ = ChangeProperty(display, (nint)SDL_GetNumberProperty(properties, SDL_PROP_WINDOW_X11_WINDOW_NUMBER, 0), Atom(display, "_NET_WM_ICON", 0), Cardinal, 32, Replace, [.. numbers], numbers.Count);
    }

    [DllImport("libX11.so.6", EntryPoint = "XInternAtom")]
    static extern nint Atom(nint display, [MarshalAs(UnmanagedType.LPUTF8Str)] string name, int onlyIfExists);

    [DllImport("libX11.so.6", EntryPoint = "XChangeProperty")]
    static extern int ChangeProperty(nint display, nint window, nint property, nint kind, int bits, int mode, nint[] data, int count);
}
