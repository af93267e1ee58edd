namespace Halvane.Framework;

/// <summary>Fetches the files of a feed.</summary>
public interface IFeedHttp
{
    /// <param name="etag">What the last answer said of its content: the same content need not come again.</param>
    Task<FeedResponse> GetAsync(string url, string? etag, CancellationToken cancellation = default);
}

/// <param name="Status">0 where nobody answered.</param>
public sealed record FeedResponse(int Status, byte[]? Body, string? ETag, string? Error = null)
{
    public bool IsNotModified => Status == 304;
    public bool IsOk => Status is >= 200 and <= 299 && Body is not null;

    public string Describe() => (Status == 0 ? "no response" : $"HTTP {Status}") + (Error is null ? "" : $": {Error}");
}

/// <summary>Takes the feed from a folder of this machine, where one can write it while the game runs.</summary>
public sealed class FileFeedHttp : IFeedHttp
{
    const string Scheme = "file://";

    public Task<FeedResponse> GetAsync(string url, string? etag, CancellationToken cancellation = default)
    {
        if (cancellation.IsCancellationRequested) return Task.FromCanceled<FeedResponse>(cancellation);
        var path = url.StartsWith(Scheme, StringComparison.OrdinalIgnoreCase) ? url[Scheme.Length..] : url;
        return Task.FromResult(Read(path, etag));
    }

    static FeedResponse Read(string path, string? etag)
    {
        try
        {
            if (!File.Exists(path)) return new(404, null, null);
            var bytes = File.ReadAllBytes(path);
            var tag = $"\"{FeedHash.Sha256(bytes)[..16]}\"";
            return tag == etag ? new(304, null, tag) : new(200, bytes, tag);
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            return new(0, null, null, failure.Message);
        }
    }
}
