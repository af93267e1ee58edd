using Halvane.Engine.Art;

namespace Halvane.Game;

/// <summary>
/// Brings pictures from the net, such as players' faces, each once in a run of the game. A picture is shown by its
/// address, as others are by their names.
/// </summary>
public sealed class WebserviceImageLoader
{
    readonly HashSet<string> imageStore = [];
    readonly List<WebserviceImageCallbackItem> callbacks = [];
    readonly Dictionary<string, ServerRequest> currentLoadingRequests = [];

    /// <param name="target">Whoever will show it.</param>
    sealed record WebserviceImageCallbackItem(object? target, string imageUrl, Action<string?> callback);

    /// <summary>Calls back at once with a picture that is there, else when it has come; with null when it can't be had.</summary>
    /// <returns>Null unless a download has begun.</returns>
    public ServerRequest? LoadImage(string? url, object? target, Action<string?> onFinished)
    {
        if (string.IsNullOrEmpty(url)) return null;
        if (imageStore.Contains(url))
        {
            onFinished(url);
            return null;
        }
        callbacks.Add(new(target, url, onFinished));
        if (currentLoadingRequests.ContainsKey(url)) return null;
        var request = currentLoadingRequests[url] = new();
        Download(url, request).Forget();
        return request;
    }

    /// <summary>Somebody no longer waits for a picture. Others may.</summary>
    public void DeleteCallBack(string? url, object? target) => callbacks.RemoveAll(item => target is not null && item.target == target && item.imageUrl == url);

    /// <summary>Forgets all, also who waits.</summary>
    public void Clear()
    {
        imageStore.Clear();
        callbacks.Clear();
        var requests = currentLoadingRequests.Values.ToArray();
        currentLoadingRequests.Clear();
        foreach (var request in requests) request.Abort();
    }

    async Task Download(string url, ServerRequest request)
    {
        var isThere = await Fetch(url, request.GivenUp);
        // All was forgotten meanwhile, and perhaps asked for again.
        if (currentLoadingRequests.GetValueOrDefault(url) != request) return;
        currentLoadingRequests.Remove(url);
        if (isThere) imageStore.Add(url);

        var waiting = callbacks.FindAll(item => item.imageUrl == url);
        callbacks.RemoveAll(item => item.imageUrl == url);
        foreach (var item in waiting)
            try
            {
                item.callback(isThere ? url : null);
            }
            catch (Exception fault)
            {
                ExceptionLogger.LogException(fault);
            }
    }

    static async Task<bool> Fetch(string url, CancellationToken cancel)
    {
        try
        {
            var reply = await Internet.Current.Send(new(url), cancel);
            // A thread of its own: a large picture takes as long as several frames.
            if (await Task.Factory.StartNew(() => PictureFile.Read(reply.Body), cancel, TaskCreationOptions.LongRunning, TaskScheduler.Default) is not { } pixels)
            {
                Log.Info($"Response is not valid: {url} is no picture");
                return false;
            }
            if (Screens.Current.AreSeen) Screens.Current.Studio.Gallery.Hang(url, pixels);
            return true;
        }
        catch (Exception fault) when (fault is NoReply or OperationCanceledException)
        {
            Log.Info($"No picture from {url}: {fault.Message}");
            return false;
        }
    }
}
