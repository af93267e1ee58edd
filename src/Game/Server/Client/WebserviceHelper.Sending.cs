using System.Globalization;
using System.Text;
using Newtonsoft.Json;

namespace Halvane.Game;

// How questions reach the server, and its replies those who asked.
public sealed partial class WebserviceHelper
{
    /// <summary>Bytes. What has more is read on another thread.</summary>
    const int LongReply = 4096;

    /// <summary>One question, so that it can be asked again.</summary>
    /// <param name="Form">Null when something is only asked for.</param>
    sealed record Question<T>(
        string Url, IReadOnlyList<KeyValuePair<string, string>>? Form, Answered<T>? OnFinished, bool EnableRetry, bool HandleDefaultError, string? AccessToken)
        where T : WSBaseDataResponse, new();

    /// <summary>Asks the server for something.</summary>
    /// <param name="enableRetry">Asks the player whether to try again when there is no reply.</param>
    /// <param name="handleDefaultError">Sends the player back to the login after an error that only a new sign-in can mend. Nobody is answered then.</param>
    /// <param name="accessToken">Goes out instead of the player's own.</param>
    public ServerRequest GetWS<T>(string uri, Answered<T>? onFinished, bool enableRetry = false, bool handleDefaultError = false, string? accessToken = null)
        where T : WSBaseDataResponse, new() => Ask(new Question<T>(uri, null, onFinished, enableRetry, handleDefaultError, accessToken));

    /// <summary>Tells the server something, as the fields of a form.</summary>
    public ServerRequest PostWS<T>(
        string uri, IReadOnlyList<KeyValuePair<string, string>>? fields, Answered<T>? onFinished,
        bool enableRetry = false, bool handleDefaultError = false, string? accessToken = null)
        where T : WSBaseDataResponse, new() => Ask(new Question<T>(uri, fields ?? [], onFinished, enableRetry, handleDefaultError, accessToken));

    ServerRequest Ask<T>(Question<T> question) where T : WSBaseDataResponse, new()
    {
        var request = new ServerRequest();
        Answer(question, request).Forget();
        return request;
    }

    async Task Answer<T>(Question<T> question, ServerRequest request) where T : WSBaseDataResponse, new()
    {
        WSRootResponse envelope;
        T? data;
        try
        {
            var reply = await Internet.Current.Send(Written(question), request.GivenUp);
            if (request.GivenUp.IsCancellationRequested) return;
            // A board with all its pilots takes longer to read than a frame may last.
            (envelope, data) = reply.Body.Length > LongReply ? await Background.Aside(() => Read(question, reply)) : Read(question, reply);
            if (request.GivenUp.IsCancellationRequested) return;
        }
        catch (Exception) when (request.GivenUp.IsCancellationRequested)
        {
            return;
        }
        catch (NoReply silence)
        {
            Log.Warn(Redacted($"No reply from {question.Url}: {silence.Message}"));
            if (question.EnableRetry)
            {
                AskWhetherToRetry(question, request);
                return;
            }
            (envelope, data) = (new() { error = new(WSError.NoReply) }, new());
        }

        // It is heard of in any case: whoever asked may be holding something open.
        if (data is null) Tell(question, envelope, null);
        if (envelope.error is { code: 8002 or 501 }) LogError(question.Url, "Invalid request");
        if (question.HandleDefaultError && !CheckValidForGeneralError(envelope) || data is null) return;
        Tell(question, envelope, data);
    }

    NetworkRequest Written<T>(Question<T> question) where T : WSBaseDataResponse, new()
    {
        var token = question.AccessToken ?? (accessToken == "" ? null : accessToken);
        var (url, form) = (question.Url, question.Form);
        if (form is null) url += $"{(url.Contains('?') ? '&' : '?')}t={DateTimeHelper.Instance.GetTimeNow().Ticks.ToString(CultureInfo.InvariantCulture)}";
        else if (token is not null) form = [.. form, new("accessToken", token)];

        var request = new NetworkRequest(url, form) { Headers = { ["hl"] = Texts.Language } };
        if (token is not null) request.Headers["accessToken"] = token;
        if (server != "") request.Headers["server"] = server;
        if (qm != "") request.Headers["qm"] = qm;
        return request;
    }

    /// <summary>What has come, and what is in it: nothing if it is something else than was asked for.</summary>
    static (WSRootResponse Envelope, T? Data) Read<T>(Question<T> question, NetworkReply reply) where T : WSBaseDataResponse, new()
    {
        var envelope = Open(question, reply);
        try
        {
            var data = envelope.Parse<T>();
            data.isLoadedFromCache = envelope.isLoadedFromCache;
            data.Unpack();
            return (envelope, data);
        }
        catch (Exception fault)
        {
            LogError(question.Url, $"The reply holds something else than was asked for: {fault.Message}", $"{envelope.data}");
            (envelope.status, envelope.error) = (0, new(WSError.BadReply));
            return (envelope, null);
        }
    }

    static WSRootResponse Open<T>(Question<T> question, NetworkReply reply) where T : WSBaseDataResponse, new()
    {
        var text = Encoding.UTF8.GetString(reply.Body);
        Log.Info(Redacted($"RESPONSE: {text}"));
        // The server leaves out what goes without saying, in a way that no record would understand.
        if (question.Form is null)
            text = text.Replace("\"quantity\":null", "\"quantity\":1").Replace("\"infoId\":\"300\"", "\"infoId\":300").Replace("\"infoId\":null", "\"infoId\":0");
        try
        {
            var envelope = WSRootResponse.Open(text);
            envelope.isLoadedFromCache = reply.IsFromCache;
            return envelope;
        }
        catch (Exception fault)
        {
            LogError(question.Url, $"The reply cannot be read: {fault.Message}", text);
            return new() { error = new(WSError.BadReply) };
        }
    }

    static void Tell<T>(Question<T> question, WSRootResponse envelope, T? data) where T : WSBaseDataResponse, new()
    {
        try
        {
            question.OnFinished?.Invoke(envelope.IsSuccess, envelope.error, data);
        }
        catch (Exception fault)
        {
            ExceptionLogger.LogException(fault);
        }
    }
}
