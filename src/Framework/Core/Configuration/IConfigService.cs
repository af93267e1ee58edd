namespace Halvane.Framework;

/// <summary>Knows which campaigns there are.</summary>
public interface IConfigService
{
    ConfigSnapshot Current { get; }

    event Action? Changed;

    /// <summary>Asks the source whether there is something new.</summary>
    Task RefreshAsync(CancellationToken cancellation = default);
}
