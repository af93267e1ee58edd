namespace Halvane.Framework;

/// <summary>Finds the program's own templates by their path. They are always there, so nothing is ever released.</summary>
public sealed class ResourcesAssetService : IAssetService
{
    public Task<Template?> LoadAsync(AssetRef asset, CancellationToken cancellation = default) => cancellation.IsCancellationRequested
        ? Task.FromCanceled<Template?>(cancellation)
        : Task.FromResult(asset.Direct ?? Template.All.FirstOrDefault(template => template.Path == asset.Address));

    public void Release(AssetRef asset) { }
}
