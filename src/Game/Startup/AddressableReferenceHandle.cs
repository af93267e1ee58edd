namespace Halvane.Game;

/// <summary>
/// A template that tables name and that is large enough to be readied before it is seen. Whoever asks while it is being
/// readied waits for the same.
/// </summary>
public sealed class AddressableReferenceHandle(string path)
{
    Task<Template>? load;

    public bool HasReference => path != "";

    /// <summary>Ends when it can be shown without delay; without a reference there is none.</summary>
    public async Task<Template?> TaskLoadAsset() => HasReference ? await (load ??= Load()) : null;

    /// <summary>Nobody needs it any more; the next who does has it readied anew.</summary>
    public void Release() => load = null;

    async Task<Template> Load()
    {
        var template = Template.Find(path);
        await AddressableReferenceSpriteHandle.Draw(template.Pictures);
        return template;
    }
}

/// <summary>The same for a single picture, by its name under <c>content/art</c>.</summary>
public sealed class AddressableReferenceSpriteHandle(string name)
{
    /// <summary>Where pictures are drawn, they are soon; where nobody looks, nobody should wait for them.</summary>
    const float LongestWait = 3;

    Task? load;

    public string ReferenceRuntimeKey => name;

    public async Task<string?> TaskLoadAsset()
    {
        if (name == "") return null;
        await (load ??= Draw([name]));
        return name;
    }

    public void Release() => load = null;

    internal static async Task Draw(IEnumerable<string> names)
    {
        if (!Screens.Current.AreSeen) return;
        var (pictures, patience) = (Screens.Current.Studio.Gallery.Fetch(names), World.Current.Clock.RealNow + LongestWait);
        await Until(() => pictures.IsDone || World.Current.Clock.RealNow > patience);
    }
}
