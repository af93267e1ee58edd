namespace Halvane.Game;

/// <summary>The cover that lies over the screens while something is under way. Hidden once, it is gone, however often it was shown.</summary>
public sealed class LoadingCanvas
{
    Loading.Scope? cover;

    static LoadingCanvas Current => World.Current.Lasting<LoadingCanvas>();

    public static bool IsShowing => Current.cover is not null;

    public static void Show() => Current.cover ??= Loading.Show();

    public static void Hide()
    {
        Current.cover?.Dispose();
        Current.cover = null;
    }
}
