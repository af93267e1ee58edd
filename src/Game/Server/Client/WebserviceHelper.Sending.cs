namespace Halvane.Game;

public sealed partial class WebserviceHelper
{
    /// <summary>Asks the server for something.</summary>
    /// <param name="enableRetry">Asks the player whether to try again when there is no reply.</param>
    /// <param name="handleDefaultError">Sends the player back to the login after an error that only a new sign-in can mend.</param>
    /// <param name="accessToken">Goes out instead of the player's own.</param>
    public ServerRequest GetWS<T>(string uri, Answered<T>? onFinished, bool enableRetry = false, bool handleDefaultError = false, string? accessToken = null)
        where T : WSBaseDataResponse, new() => NobodyAnswers(onFinished);

    /// <summary>Tells the server something, as the fields of a form.</summary>
    public ServerRequest PostWS<T>(string uri, List<KeyValuePair<string, string>>? fields, Answered<T>? onFinished, bool enableRetry = false, bool handleDefaultError = false, string? accessToken = null)
        where T : WSBaseDataResponse, new() => NobodyAnswers(onFinished);

    static ServerRequest NobodyAnswers<T>(Answered<T>? onFinished) where T : WSBaseDataResponse, new()
    {
        Unbuilt.Call("asks the game server");
        onFinished?.Invoke(false, new(9001), new());
        return new();
    }
}
