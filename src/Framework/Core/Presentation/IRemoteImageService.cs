namespace Halvane.Framework;

/// <summary>Pictures from the web, such as players' faces.</summary>
public interface IRemoteImageService
{
    /// <summary>A picture that somebody asked for has come.</summary>
    event Action? ImageReady;

    /// <summary>The name to show it by, or nothing as long as it isn't there.</summary>
    string? Get(string? url);

    void Prefetch(IEnumerable<string> urls);
}

/// <summary>There is no web.</summary>
public sealed class NullRemoteImageService : IRemoteImageService
{
    public event Action? ImageReady { add { } remove { } }

    public string? Get(string? url) => null;

    public void Prefetch(IEnumerable<string> urls) { }
}
