namespace Halvane.Framework;

/// <summary>Brings the templates of screens.</summary>
public interface IAssetService
{
    /// <summary>Nothing if there is no such template.</summary>
    Task<Template?> LoadAsync(AssetRef asset, CancellationToken cancellation = default);

    /// <summary>The caller needs it no longer.</summary>
    void Release(AssetRef asset);
}
