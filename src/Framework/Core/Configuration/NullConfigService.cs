namespace Halvane.Framework;

/// <summary>There are no campaigns, and there never will be.</summary>
public sealed class NullConfigService : IConfigService
{
    public ConfigSnapshot Current => ConfigSnapshot.Empty;

    public event Action? Changed { add { } remove { } }

    public Task RefreshAsync(CancellationToken cancellation = default) => Task.CompletedTask;
}
