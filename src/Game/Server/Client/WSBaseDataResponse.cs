namespace Halvane.Game;

/// <summary>What every answer carries, be it the server's or the device's own.</summary>
public class WSBaseDataResponse
{
    /// <summary>Whether it was kept from an earlier request.</summary>
    public bool isLoadedFromCache;

    public bool hasNewVersion;

    /// <summary>Reads what came as texts within the text. Another thread may do it, so it must not ask who plays.</summary>
    internal virtual void Unpack() { }
}

/// <summary>Hears once what became of an operation.</summary>
/// <param name="error">Why it failed; a server may send one with a success too.</param>
/// <param name="data">Null where the player gave up or the answer could not be read.</param>
public delegate void Answered<in T>(bool ok, WSError? error, T? data) where T : WSBaseDataResponse;
