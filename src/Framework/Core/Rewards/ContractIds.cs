using System.Diagnostics.CodeAnalysis;

namespace Halvane.Framework;

/// <summary>The ids that are made of two: <c>campaign/node</c> for a module, <c>campaign:item</c> for an item of one campaign only.</summary>
public static class ContractIds
{
    public const char InstanceSeparator = '/', ItemSeparator = ':';

    public static string InstanceId(string campaignId, string nodeId) => campaignId + InstanceSeparator + nodeId;

    public static string CampaignItemId(string campaignId, string itemId) => campaignId + ItemSeparator + itemId;

    public static bool TrySplitInstanceId(string? instanceId, [NotNullWhen(true)] out string? campaignId, [NotNullWhen(true)] out string? nodeId) =>
        TrySplit(instanceId, InstanceSeparator, out campaignId, out nodeId);

    public static bool TrySplitCampaignItemId(string? storedId, [NotNullWhen(true)] out string? campaignId, [NotNullWhen(true)] out string? itemId) =>
        TrySplit(storedId, ItemSeparator, out campaignId, out itemId);

    /// <summary>Whether a campaign or a node may be called so. No such id holds a separator.</summary>
    public static bool IsValidId(string? id) =>
        !string.IsNullOrEmpty(id) && id.All(static c => char.IsAsciiLetterLower(c) || char.IsAsciiDigit(c) || c is '_' or '-');

    /// <exception cref="FormatException">There is more than one separator.</exception>
    static bool TrySplit(string? id, char separator, [NotNullWhen(true)] out string? left, [NotNullWhen(true)] out string? right)
    {
        (left, right) = (null, null);
        if (id?.Split(separator, 2) is not [not "" and var before, not "" and var after]) return false;
        if (after.Contains(separator)) throw new FormatException($"'{id}' has more than one '{separator}'");
        (left, right) = (before, after);
        return true;
    }
}
