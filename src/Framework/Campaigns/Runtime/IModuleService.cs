using System.Diagnostics.CodeAnalysis;

namespace Halvane.Framework;

/// <summary>The campaigns, as screens see them.</summary>
public interface IModuleService
{
    /// <summary>Something that screens show is no longer what it was.</summary>
    event Action? Changed;

    /// <summary>By their beginning.</summary>
    IReadOnlyList<CampaignRuntime> Campaigns { get; }

    IModuleClock Clock { get; }

    bool TryGetCampaign(string? campaignId, [NotNullWhen(true)] out CampaignRuntime? campaign);

    bool TryGetInstance(string? instanceId, [NotNullWhen(true)] out ModuleInstance? instance);

    /// <summary>Opens a campaign's hub or one of its modules; says whether it is open then.</summary>
    Task<bool> OpenAsync(string? targetId, string source, string? payload = null, CancellationToken cancellation = default);

    /// <summary>Opens a module that has some more services while it is open.</summary>
    Task<bool> OpenWithAsync(string instanceId, IReadOnlyDictionary<Type, object>? services, string source, string? payload = null, CancellationToken cancellation = default);

    void Close(string? instanceId);

    IReadOnlyList<ItemSource> FindItemSources(string? targetId, IReadOnlyList<string>? itemIds = null);

    string? FindDefaultItemIcon(string? itemId);

    /// <summary>The picture that its campaign gives to one of its own items.</summary>
    string? FindItemImage(string? itemId);

    /// <summary>What past campaigns have brought, the latest first.</summary>
    IReadOnlyList<CampaignResult> Results { get; }

    /// <summary>The player has seen it.</summary>
    bool DismissResult(string? campaignId);
}
