namespace Halvane.Framework;

// What was paid for with money is handed over, whatever has become of the campaign since.
public sealed partial class ModuleRuntime
{
    /// <summary>The pack that sells a product now, for a payment that nobody wrote down.</summary>
    public bool TryFindPaidPack(string? productId, out PackRef pack)
    {
        pack = default;
        if (string.IsNullOrEmpty(productId)) return false;
        foreach (var campaign in orderedCampaigns.Where(static one => one.IsPlayable))
            foreach (var instance in campaign.Instances.Where(static one => one.State is ModuleState.Active or ModuleState.Completed))
                if ((instance.Module as IPackSeller)?.Packs.FirstOrDefault(one => one?.Iap?.ProductId == productId) is { } sold)
                {
                    pack = new(campaign.CampaignId, instance.NodeId, sold.Id);
                    return true;
                }
        return false;
    }

    public bool TryGetPackRewards(PackRef pack, out List<ItemAmount> rewards)
    {
        var sold = FindSeller(pack)?.Packs.Find(pack.PackId);
        rewards = sold is null ? [] : campaigns[pack.CampaignId].ToStorage(sold.Rewards);
        return sold is not null;
    }

    /// <summary>What becomes of an item when its campaign has gone; null for the game's own, which stay what they are.</summary>
    public ItemExpiry? FindExpiry(string? itemId) =>
        ContractIds.TrySplitCampaignItemId(itemId, out var campaignId, out var own) && TryGetCampaign(campaignId, out var campaign) ? campaign.Config.FindItem(own)?.OnExpire : null;

    /// <summary>Not active means that no module can hand it over: then the shop does so itself.</summary>
    public TransactionResult GrantPaidPack(PackRef pack)
    {
        if (TryGetCampaign(pack.CampaignId, out var campaign) && campaign.IsSwitchedOff && campaign.FindInstance(pack.NodeId) is null) return GrantPaidWhileSwitchedOff(campaign, pack);
        return FindSeller(pack)?.GrantPaid(pack.PackId) ?? new(TransactionOutcome.NotActive, null);
    }

    IPackSeller? FindSeller(PackRef pack) => TryGetCampaign(pack.CampaignId, out var campaign) ? campaign.FindInstance(pack.NodeId)?.Module as IPackSeller : null;

    /// <summary>Brings the seller back for as long as it takes.</summary>
    TransactionResult GrantPaidWhileSwitchedOff(CampaignRuntime campaign, PackRef pack)
    {
        if (campaign.IsUnsupported || campaign.Config.Nodes.Find(node => node.Enabled && node.NodeId == pack.NodeId) is not { } node) return new(TransactionOutcome.NotActive, null);
        var building = CreateInstanceAsync(campaign, node, isSynced: false);
        var instance = campaign.FindInstance(node.NodeId);
        try
        {
            if (!building.IsCompletedSuccessfully)
            {
                log.Error(Tag, $"{node.NodeId} can't be built to grant the paid pack {pack.PackId}: {building.Exception?.InnerException}");
                return new(TransactionOutcome.Failed, null);
            }
            if (instance is not { State: ModuleState.Uninitialized, Module: IPackSeller seller }) return new(TransactionOutcome.NotActive, null);
            // Then it can only give.
            SetState(instance, ModuleState.Ended);
            log.Info(Tag, $"{instance.InstanceId}: built to grant the paid pack {pack.PackId} while its campaign is paused");
            return seller.GrantPaid(pack.PackId);
        }
        finally
        {
            if (instance is not null) DisposeInstance(instance);
        }
    }
}
