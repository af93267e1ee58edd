/*
 * Supplies campaigns as snapshots, either handed in directly or chosen from several sources.
 * StaticConfigService replaces Current and then raises Changed. CompositeConfigService listens to
 * its sources, selects again whenever one of them changes, and raises its own Changed only if a
 * different snapshot comes out.
 */
using System.Globalization;

namespace Halvane.Framework;

/// <summary>Campaigns that somebody hands over: those that the game ships with, or those that are being tried out.</summary>
public sealed class StaticConfigService(ConfigOrigin origin, bool endsMissingCampaigns = false) : IConfigService
{
    int sets;

    public ConfigOrigin Origin => origin;
    public bool EndsMissingCampaigns => endsMissingCampaigns;
    public ConfigSnapshot Current { get; private set; } = ConfigSnapshot.Empty;

    public event Action? Changed;

    public void Set(params IEnumerable<string>? campaigns)
    {
        // The counter makes the last argument differ with each call, ending in :1, then :2, even
        // for the same campaigns. Null gives a snapshot without campaigns that still carries this
        // origin.
        Current = new(origin, [.. campaigns ?? []], endsMissingCampaigns, string.Create(CultureInfo.InvariantCulture, $"{origin}:{++sets}"));
        Changed?.Invoke();
    }

    public void Clear()
    {
        Current = ConfigSnapshot.Empty;
        Changed?.Invoke();
    }

    public Task RefreshAsync(CancellationToken cancellation = default) => Task.CompletedTask;
}

/// <summary>Several sources of campaigns as one: the first that has any counts.</summary>
public sealed class CompositeConfigService : IConfigService, IDisposable
{
    const string Tag = nameof(CompositeConfigService);

    readonly IConfigService[] sources;
    readonly ILogService? log;

    public CompositeConfigService(IEnumerable<IConfigService?>? sources, ILogService? log = null)
    {
        (this.sources, this.log) = ([.. sources?.OfType<IConfigService>() ?? []], log);
        foreach (var source in this.sources) source.Changed += OnSourceChanged;
        Current = Select();
    }

    public ConfigSnapshot Current { get; private set; }

    public event Action? Changed;

    public async Task RefreshAsync(CancellationToken cancellation = default)
    {
        foreach (var source in sources)
        {
            // Sources refresh one after another; one that fails is logged and the next still gets
            // its turn, but a cancellation ends the loop and reaches the caller.
            try
            {
                await source.RefreshAsync(cancellation);
            }
            catch (Exception fault) when (fault is not OperationCanceledException)
            {
                log?.Exception(Tag, fault);
            }
        }
    }

    public void Dispose()
    {
        // Ends only the listening; the sources themselves are not disposed of.
        foreach (var source in sources) source.Changed -= OnSourceChanged;
    }

    void OnSourceChanged()
    {
        // Compared by reference, so a change in a later source raises nothing while an earlier one
        // still supplies the same snapshot.
        if (Select() is var selected && ReferenceEquals(selected, Current)) return;
        Current = selected;
        Changed?.Invoke();
    }

    ConfigSnapshot Select()
    {
        foreach (var source in sources)
        {
            try
            {
                // The origin decides, not the number of campaigns: a source with an origin but an
                // empty list still wins over those after it.
                if (source.Current is { Origin: not ConfigOrigin.None } known) return known;
            }
            catch (Exception fault)
            {
                log?.Exception(Tag, fault);
            }
        }
        return ConfigSnapshot.Empty;
    }
}
