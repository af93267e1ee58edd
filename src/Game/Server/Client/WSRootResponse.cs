using Newtonsoft.Json.Linq;

namespace Halvane.Game;

/// <summary>The envelope in which every reply of the server comes.</summary>
public sealed class WSRootResponse : WSBaseDataResponse
{
    /// <summary>1 for a success.</summary>
    public int status;

    public WSError? error;
    public JToken? data;

    public bool IsSuccess => status == 1;

    /// <summary>Reads what is inside as a record.</summary>
    public T Parse<T>() where T : WSBaseDataResponse, new() => data?.ToObject<T>() ?? new();
}
