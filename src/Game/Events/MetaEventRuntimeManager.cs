namespace Halvane.Game;

/// <summary>Where every feature finds its live event.</summary>
public static class MetaEventRuntimeManager
{
    sealed class Run : IDisposable
    {
        public MetaEventDataManager? Events;

        public void Dispose() => Events?.Dispose();
    }

    static Run Now => World.Current.Lasting<Run>();

    public static MetaEventDataManager EventDataManager => Now.Events ??= new();

    public static MetaEventHubStorage EventHubStorage => StorageHelper.Instance.GetStorage<MetaEventHubStorage>()!;

    /// <summary>Finds out which events are on.</summary>
    public static async Task TaskInit()
    {
        await EventDataManager.TaskInit();
        EventHubStorage.Save();
    }

    /// <summary>How the tokens of the event that is on drop in battles.</summary>
    public static List<EventItemDropConfig> GetAvailableEventDropConfig() => MetaEvent_ThreadOfFateData.Event.Current is { IsEventActive: true } season ? season.EventDropConfig : [];

    /// <summary>Tells the events that are on what the player has spent.</summary>
    public static void TellSpent(int diamonds)
    {
        foreach (var live in IMetaEvent.All)
            if (live.Data is { IsEventRunning: true } data) ExceptionLogger.Guard(() => data.OnDiamondsSpent(diamonds));
    }

    /// <summary>Another player is there: whom the events are for is to be asked anew.</summary>
    public static void ResetMetaEvents()
    {
        Now.Events?.ResetMetaEvents();
        Now.Events = null;
    }
}
