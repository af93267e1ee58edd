namespace Halvane.Game;

// What others can know of the way from scene to scene.
public sealed partial class SceneLoader
{
    sealed class Way
    {
        public string From = "SplashScreen", To = "";
        public Action<float>? Ended;
    }

    static Way Last => World.Current.Lasting<Way>();

    /// <summary>The scene that the last way has left.</summary>
    public static string PreviousScene => Last.From;

    /// <summary>The scene that it leads to, or has led to; empty before the first.</summary>
    public static string CurrentScene => Last.To;

    /// <summary>Tells how many seconds a way took.</summary>
    public static event Action<float>? LoadSceneEvent
    {
        add => Last.Ended += value;
        remove => Last.Ended -= value;
    }

    internal static void TellTime(float seconds) => Last.Ended?.Invoke(seconds);

    static void Leave(string from, string to) => (Last.From, Last.To) = (from, to);

    static void Arrive(float seconds)
    {
        TellTime(seconds);
        MessageBroker.Default.Publish(new MsgOnSceneLoaderFinish(CurrentScene));
    }
}
