namespace Halvane.Game;

/// <summary>Finds out whether the internet can be reached right now, by asking for a page that is always there.</summary>
public static class CheckInternet
{
    public static void IsOnline(Component host, Action<bool> onCompleteCheck) => onCompleteCheck(Internet.Current.IsReachable);

    public static void IsOnline(Action<bool> onCompleteCheck) => onCompleteCheck(Internet.Current.IsReachable);

    public static Task<bool> AsyncCheckOnline() => Task.FromResult(Internet.Current.IsReachable);
}
