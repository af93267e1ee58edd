namespace Halvane.Game;

/// <summary>The packs of soul stones for the ship of these days.</summary>
public sealed class MountShardPackPurchaseRewardHandler : IPurchaseRewardHandler
{
    public IEnumerable<ProductPackage> Products => GameInformation.instance.mountShardPackInfo.Packages.Select(static pack => pack.Product);

    public List<WSRewardSerializeData>? TryGenerateSerializedRewards(InAppPurchaseTransaction transaction) =>
        PackOf(transaction) is { } pack && MountShardPackService.Mount is { } ship ? [.. pack.RewardsFor(ship).Select(static reward => reward.ToSerializedData())] : null;

    public bool VerifyBeforeClaim(InAppPurchaseTransaction transaction)
    {
        if (PackOf(transaction) is not { } pack) return false;
        MountShardPackService.CountAsBought(pack);
        return true;
    }

    public void OnRewarded() => HomePanelController.Instance?.CheckAndShowMountShardPackButton();

    static VazarudaPackInfo? PackOf(InAppPurchaseTransaction transaction) => GameInformation.instance.mountShardPackInfo.Packages.Find(pack => pack.PackageID == transaction.ProductId);
}
