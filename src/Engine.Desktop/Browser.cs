using System.Diagnostics;
using SDL;

namespace Halvane.Engine.Desktop;

/// <summary>Whatever the player reads pages or writes letters with.</summary>
public static class Browser
{
    /// <summary>Seconds after which an address has been opened: the program that did so may still run.</summary>
    const int Patience = 5;

    /// <summary>Opens an address there, and says whether it could.</summary>
    public static async Task<bool> Open(Uri address)
    {
        var opens = OperatingSystem.IsLinux() ? await OpenOnLinux(address) : (bool)SDL3.SDL_OpenURL(address.AbsoluteUri);
        if (!opens) Log.Warn($"Nothing opens {address.Scheme} addresses.");
        return opens;
    }

    /// <summary>Here SDL doesn't tell when no program was found.</summary>
    static async Task<bool> OpenOnLinux(Uri address)
    {
        // In a group of its own the browser outlives our terminal, and its own talk stays out of it.
        const string Script = "set -m; xdg-open \"$0\" </dev/null >/dev/null 2>&1 & wait $!";
        // What some launchers put before every program, browsers can't bear.
        using var shell = Process.Start(new ProcessStartInfo("/bin/sh", ["-c", Script, address.AbsoluteUri]) { Environment = { ["LD_PRELOAD"] = null } })!;
        try
        {
            using var patience = new CancellationTokenSource(TimeSpan.FromSeconds(Patience));
            await shell.WaitForExitAsync(patience.Token);
            return shell.ExitCode == 0;
        }
        catch (OperationCanceledException)
        {
            return true;
        }
    }
}
