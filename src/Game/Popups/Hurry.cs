namespace Halvane.Game;

/// <summary>Takes all touches and the back key while something plays, as long as it lives; whoever taps meanwhile wants to see the end of it.</summary>
public sealed class Hurry : IDisposable
{
    readonly DisposableScreenOverlayCanvas cover = new();
    readonly TapArea area = Make(new TapArea()).Fill();

    public Hurry()
    {
        area.Tapped = Ask;
        Screens.Current.On(Layer.Popup).Add(area.SceneObject);
        Screens.Current.Back.Ask(area, Ask);
    }

    public bool IsAsked { get; private set; }

    public void Dispose()
    {
        Screens.Current.Back.Release(area);
        area.OrNull()?.SceneObject.Destroy();
        cover.Dispose();
    }

    /// <summary>Ends at once when it is asked for.</summary>
    public async Routine Rest(float seconds)
    {
        var end = World.Current.Clock.RealNow + seconds;
        await Until(() => IsAsked || World.Current.Clock.RealNow >= end);
    }

    void Ask() => IsAsked = true;
}
