namespace Halvane.Game;

public sealed partial class WebserviceHelper
{
    readonly WebserviceImageLoader imageLoader = new();

    /// <summary>Gives a picture from the net, by the name to show it by; null when it can't be had.</summary>
    public ServerRequest? GetImage(string? url, Action<string?> onFinished) => GetImage(url, null, onFinished);

    /// <param name="target">Whoever will show it, who may change his mind.</param>
    public ServerRequest? GetImage(string? url, object? target, Action<string?> onFinished) => imageLoader.LoadImage(url, target, onFinished);

    /// <summary>A row that is used again waits for another picture.</summary>
    public void DeleteImageOnFinishedAction(string? url, object? target) => imageLoader.DeleteCallBack(url, target);

    public void ClearImageCache() => imageLoader.Clear();
}
