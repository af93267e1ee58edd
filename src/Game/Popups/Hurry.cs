namespace Halvane.Game;

/// <summary>Takes all touches and the back key while something plays, as long as it lives; whoever taps meanwhile wants to see the end of it, and of what plays beside it.</summary>
public sealed class Hurry : IDisposable
{
    sealed class Playing
    {
        public readonly List<Hurry> All = [];
    }

    readonly DisposableScreenOverlayCanvas cover = new();
    readonly TapArea area = Make(new TapArea()).Fill();
    readonly List<Hurry> all = World.Current.Only<Playing>().All;

    public Hurry()
    {
        all.Add(this);
        area.Tapped = Ask;
        Screens.Current.On(Layer.Popup).Add(area.SceneObject);
        Screens.Current.Back.Ask(area, Ask);
    }

    public bool IsAsked { get; private set; }

    public void Dispose()
    {
        all.Remove(this);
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

    /// <summary>Waits for a motion, which is at its end as soon as that is asked for.</summary>
    public async Routine See(Tween motion) => await Until(() =>
    {
        if (IsAsked) motion.Complete();
        return !motion.IsRunning;
    });

    void Ask()
    {
        foreach (var one in all) one.IsAsked = true;
    }
}
