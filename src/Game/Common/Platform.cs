namespace Halvane.Game;

/// <summary>What the game asks of the system around it. Where nobody looks on, nothing happens.</summary>
public sealed class Platform
{
    public static Platform Current => World.Current.Lasting<Platform>();

    /// <summary>Opens an address in the player's browser or mail program, and says whether it has.</summary>
    public Func<Uri, Task<bool>>? Browse { private get; set; }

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
        if (Uri.TryCreate(address, UriKind.Absolute, out var page) && page.Scheme == Uri.UriSchemeHttps) Open(page, address).Forget();
        else Log.Warn($"'{address}' is no page.");
    }

    /// <summary>Begins a letter in the player's own mail program.</summary>
    public void WriteMail(string to, string subject, string text) =>
        Open(new($"mailto:{to}?subject={Uri.EscapeDataString(subject)}&body={Uri.EscapeDataString(text)}"), to).Forget();

    /// <summary>Keeps a text that the player wants to have elsewhere.</summary>
    public static void Copy(string text) => Screens.Current.Clipboard.Text = text;

    public void Quit() => Leave?.Invoke();

    /// <param name="name">What the player can type or paste elsewhere, if nothing opens here.</param>
    async Task Open(Uri address, string name)
    {
        if (Browse is null || await Browse(address)) return;
        PopupManager.Instance.CreateNewPopupDialogAsync(PopupDialogInfoBuilder
            .Warning("PopupDialog_CantOpen", Texts.Get("Error/CantOpen", name))
            .WithButtonRight(Texts.Get("UI/Copy"), EButtonAssetType.Yellow, () =>
            {
                Copy(name);
                Toasts.Say(Texts.Get("UI/Copied"), "check");
            })
            .WithButtonClose(true)
            .WithOutsideTouch(true)
            .Build());
    }
}
