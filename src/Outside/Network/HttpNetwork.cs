using System.Globalization;
using System.Net.Http.Headers;
using Halvane.Game;

namespace Halvane.Outside;

/// <summary>The real network. Nothing is kept between requests: neither replies nor connections nor cookies.</summary>
public sealed class HttpNetwork : INetwork, IDisposable
{
    // Made with the first request: it takes a while, and the game is about to start.
    readonly Lazy<HttpClient> client = new(static () => new(new SocketsHttpHandler
    {
        ConnectTimeout = TimeSpan.FromSeconds(30),
        PooledConnectionIdleTimeout = TimeSpan.Zero,
        UseCookies = false,
    })
    {
        // Whoever asks knows how long he waits.
        Timeout = Timeout.InfiniteTimeSpan,
        DefaultRequestHeaders = { CacheControl = new CacheControlHeaderValue { NoCache = true } },
    });

    public bool IsReachable => System.Net.NetworkInformation.NetworkInterface.GetIsNetworkAvailable();

    public async Task<NetworkReply> Send(NetworkRequest request, CancellationToken cancel)
    {
        using var message = new HttpRequestMessage(request.Form is null ? HttpMethod.Get : HttpMethod.Post, request.Url);
        if (request.Form is not null) message.Content = new FormUrlEncodedContent(request.Form);
        foreach (var (name, value) in request.Headers) message.Headers.TryAddWithoutValidation(name, value);
        try
        {
            using var reply = await client.Value.SendAsync(message, HttpCompletionOption.ResponseHeadersRead, cancel).ConfigureAwait(false);
            var body = await Body(reply, request.Largest, cancel).ConfigureAwait(false);
            return new((int)reply.StatusCode, body ?? []) { IsTooLarge = body is null, ETag = reply.Headers.ETag?.ToString(), Date = reply.Headers.Date?.ToString("r", CultureInfo.InvariantCulture) };
        }
        catch (HttpRequestException fault)
        {
            throw new NoReply(fault.Message);
        }
        catch (OperationCanceledException) when (!cancel.IsCancellationRequested)
        {
            throw new NoReply("Connection time out");
        }
    }

    public void Dispose()
    {
        if (client.IsValueCreated) client.Value.Dispose();
    }

    /// <summary>Null for more than that.</summary>
    static async Task<byte[]?> Body(HttpResponseMessage reply, int largest, CancellationToken cancel)
    {
        try
        {
            await reply.Content.LoadIntoBufferAsync(largest, cancel).ConfigureAwait(false);
            return await reply.Content.ReadAsByteArrayAsync(cancel).ConfigureAwait(false);
        }
        catch (HttpRequestException fault) when (fault.HttpRequestError == HttpRequestError.ConfigurationLimitExceeded)
        {
            return null;
        }
    }
}
