namespace Halvane.Game;

/// <summary>
/// What a value of the remote configuration makes of the tables. It is worked out anew whenever that value changes, from the
/// tables as they are, so nothing that came from afar is ever written into them. A value that cannot be read changes nothing.
/// </summary>
/// <param name="key">One of <see cref="RemoteConfigKey"/>.</param>
/// <param name="read">From the remote text, which is never empty, to the result.</param>
/// <param name="otherwise">The result without a remote text.</param>
public sealed class Overlay<T>(string key, Func<string, T> read, Func<T> otherwise)
{
    string text = "";
    (bool IsThere, T Value) remote;

    public T Value
    {
        get
        {
            var now = BackendServices.GetValueRemoteConfig(key);
            if (now != text) (text, remote) = (now, now == "" ? default : Read(now));
            return remote.IsThere ? remote.Value : otherwise();
        }
    }

    (bool, T) Read(string remote)
    {
        try
        {
            return (true, read(remote));
        }
        catch (Exception e)
        {
            BackendServices.LogExceptionCrashReport(e);
            return default;
        }
    }
}
