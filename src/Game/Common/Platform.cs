namespace Halvane.Game;

/// <summary>What the game asks of the system around it. Where nobody looks on, nothing happens.</summary>
public sealed class Platform
{
    public static Platform Current => World.Current.Lasting<Platform>();

    /// <summary>Opens a page in the player's browser.</summary>
    public Action<Uri>? Browse { private get; set; }

    /// <summary>Ends the game as closing its window does.</summary>
    public Action? Leave { private get; set; }

    /// <summary>The link that has opened the game; empty where the player did so himself.</summary>
    public string Link { get; set; } = "";

    /// <summary>What the player has told the system to speak, the dearest first: "de-AT".</summary>
    public IReadOnlyList<string> Languages { get; set; } = [];

    /// <summary>The player opens another link while the game runs.</summary>
    public void Follow(string link)
    {
        Link = link;
        MessageBroker.Default.Publish(new MsgDirectDeepLink(link));
    }

    public void OpenPage(string address)
    {
        // An address may come from afar, and a browser is not the only thing that addresses open.
        if (Uri.TryCreate(address, UriKind.Absolute, out var page) && page.Scheme == Uri.UriSchemeHttps) Browse?.Invoke(page);
        else Log.Warn($"'{address}' is no page.");
    }

    /// <summary>Begins a letter in the player's own mail program.</summary>
    public void WriteMail(string to, string subject, string text) =>
        Browse?.Invoke(new($"mailto:{to}?subject={Uri.EscapeDataString(subject)}&body={Uri.EscapeDataString(text)}"));

    /// <summary>Keeps a text that the player wants to have elsewhere.</summary>
    public static void Copy(string text) => Screens.Current.Clipboard.Text = text;

    public void Quit() => Leave?.Invoke();
}
