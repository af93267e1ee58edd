namespace Halvane.Game;

/// <summary>The service behind the game: values that can be changed from afar, reports of what players do and what goes wrong, files kept safe.</summary>
public static partial class BackendServices
{
    /// <summary>How long an answer from afar is waited for.</summary>
    const float PatientSeconds = 6;

    /// <summary>How long values from afar stay fresh.</summary>
    static readonly TimeSpan CacheExpiration = TimeSpan.FromHours(3);

    /// <summary>What belongs to this run of the program.</summary>
    sealed class Run
    {
        public IBackend? Backend;
        public bool IsInitialized, IsLoaded, HasEnded;
        public readonly Dictionary<string, string> Defaults = RemoteConfigDefaults.New();
    }

    static Run Now => World.Current.Lasting<Run>();

    /// <summary>Who stands behind the game; nobody where it runs alone.</summary>
    public static IBackend? Backend { get => Now.Backend; set => Now.Backend = value; }

    /// <summary>Whether the service can be called.</summary>
    public static bool isBackendInitialized => Now.IsInitialized;

    /// <summary>Whether the remote configuration is up to date. It may never be: wait with <see cref="TaskWaitForRemoteConfig"/>.</summary>
    public static bool isRemoteConfigLoaded => Now.IsLoaded;

    /// <summary>Reaches the service and brings the remote configuration up to date. Nobody needs to wait for it.</summary>
    public static async Task TaskInit()
    {
        if (Backend is not { } backend) return;
        try
        {
            if (!(Now.IsInitialized = await backend.Start())) return;
            var fetch = backend.Fetch(CacheExpiration);
            if (await Task.WhenAny(fetch, Patience()) != fetch) TakeLate(backend, fetch).Forget();
            else await fetch;
        }
        catch (Exception fault)
        {
            Log.Warn($"No remote configuration has come: {fault.Message}");
        }
        // What came the last time may still count.
        if (isBackendInitialized) await Take(backend);

        static async Task Patience() => await RealSeconds(PatientSeconds);
    }

    /// <summary>
    /// Ends once the remote configuration is up to date, or when it is plain that it won't be: then the values of the last
    /// time hold, or the code's own.
    /// </summary>
    public static async Task TaskWaitForRemoteConfig()
    {
        var run = Now;
        var deadline = World.Current.Clock.RealNow + PatientSeconds;
        await Until(() => run.Backend is null || run.HasEnded || World.Current.Clock.RealNow >= deadline);
    }

    static async Task TakeLate(IBackend backend, Task fetch)
    {
        await fetch;
        await Take(backend);
    }

    static async Task Take(IBackend backend)
    {
        try
        {
            await backend.Activate();
            Now.IsLoaded = true;
        }
        catch (Exception fault)
        {
            Log.Error($"The remote configuration cannot be used: {fault.Message}");
        }
        Now.HasEnded = true;
        MessageBroker.Default.Publish(new MsgFirebase.FetchComplete());
    }
}
