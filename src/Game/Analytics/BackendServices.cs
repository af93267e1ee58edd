namespace Halvane.Game;

/// <summary>The service behind the game: values that can be changed from afar, reports of what players do and what goes wrong, files kept safe.</summary>
public static partial class BackendServices
{
    /// <summary>How long an answer from afar is waited for.</summary>
    const float PatientSeconds = 6;

    /// <summary>How soon a service is asked again that could not be used.</summary>
    const float SecondsToNextTry = 60;

    /// <summary>How long values from afar stay fresh.</summary>
    static readonly TimeSpan CacheExpiration = TimeSpan.FromHours(3);

    /// <summary>What belongs to this run of the program.</summary>
    sealed class Run
    {
        public IBackend? Backend;
        public bool IsInitialized, IsLoaded, HasEnded;
        public readonly RemoteConfigDefaults Defaults = new();
        public Queue<Report> Unsent = [];
        public readonly HashSet<string> Uncaught = [];

        /// <summary>What the service knows of the player.</summary>
        public readonly Dictionary<string, string> Properties = [];
    }

    static Run Now => World.Current.Lasting<Run>();

    /// <summary>Who stands behind the game; nobody where it runs alone.</summary>
    public static IBackend? Backend => Now.Backend;

    /// <summary>Whether the service can be called.</summary>
    public static bool isBackendInitialized => Now.IsInitialized;

    /// <summary>Whether the remote configuration is up to date. It may never be: wait with <see cref="TaskWaitForRemoteConfig"/>.</summary>
    public static bool isRemoteConfigLoaded => Now.IsLoaded;

    /// <summary>Reaches a service and brings the remote configuration up to date. Nobody needs to wait for it.</summary>
    public static async Task TaskInit(IBackend backend)
    {
        Now.Backend = backend;
        World.Current.Faulted += ReportUncaught;
        TakeUnsent();
        await TaskReach(backend);
        while (!isBackendInitialized)
        {
            await RealSeconds(SecondsToNextTry);
            await TaskReach(backend);
        }
    }

    static async Task TaskReach(IBackend backend)
    {
        try
        {
            Now.IsInitialized = await backend.Start();
            SendWhatWaited();
            if (isBackendInitialized) await TakeRemoteConfig(backend);
            else Log.Once("The service behind the game cannot be used now.");
        }
        catch (Exception fault)
        {
            Log.Error($"The remote configuration is not up to date: {fault.Message}");
        }
        var isFirstTry = !Now.HasEnded;
        Now.HasEnded = true;
        if (isBackendInitialized || isFirstTry) MessageBroker.Default.Publish(new MsgFirebase.FetchComplete());
    }

    /// <summary>
    /// Ends once the remote configuration is up to date, or when it is plain that it won't be: then the values of the last
    /// time hold, or the code's own.
    /// </summary>
    public static async Task TaskWaitForRemoteConfig()
    {
        var run = Now;
        // A little longer than for the answer itself, so that it is known by then whether one came.
        var deadline = World.Current.Clock.RealNow + PatientSeconds + 0.5f;
        await Until(() => run.Backend is null || run.HasEnded || World.Current.Clock.RealNow >= deadline);
    }

    static async Task TakeRemoteConfig(IBackend backend)
    {
        var fetch = backend.Fetch(CacheExpiration);
        if (await Task.WhenAny(fetch, Patience()) != fetch) TakeLate(backend, fetch).Forget();
        else if (fetch.Exception is { InnerException: var fault }) Log.Warn($"No remote configuration has come: {fault!.Message}");
        // Without an answer, what came the last time counts.
        await backend.Activate();
        Now.IsLoaded = true;

        static async Task Patience() => await RealSeconds(PatientSeconds);
    }

    static async Task TakeLate(IBackend backend, Task fetch)
    {
        await fetch;
        await backend.Activate();
        MessageBroker.Default.Publish(new MsgFirebase.FetchComplete());
    }
}
