using Halvane.Framework;

namespace Halvane.Game;

/// <summary>Fetches the campaigns' files over the network, like everything else that the game wants to know.</summary>
public sealed class EngineFeedHttp(int timeoutSeconds) : IFeedHttp
{
    readonly int timeoutSeconds = Math.Max(1, timeoutSeconds);

    public async Task<FeedResponse> GetAsync(string url, string? etag, CancellationToken cancellation = default)
    {
        var request = new NetworkRequest(url);
        if (!string.IsNullOrEmpty(etag)) request.Headers["If-None-Match"] = etag;
        try
        {
            var reply = await Internet.Current.Send(request, cancellation, timeoutSeconds);
            return reply.Status == 304 ? new(304, null, reply.ETag ?? etag) : new(reply.Status, reply.IsSuccess ? reply.Body : null, reply.ETag);
        }
        catch (NoReply failure)
        {
            cancellation.ThrowIfCancellationRequested();
            return new(0, null, null, failure.Message);
        }
    }
}
