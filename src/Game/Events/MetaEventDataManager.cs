namespace Halvane.Game;

/// <summary>
/// The live events that the remote configuration announces. Of each kind the player has at most one: the first that runs for
/// him. It stays in the event hub until it is over.
/// </summary>
public sealed partial class MetaEventDataManager : IDisposable
{
    bool isDisposed;

    /// <summary>Those that were on when the events were last set up.</summary>
    public List<IEventData> ListMetaEventData { get; private set; } = [];

    /// <summary>Battles that begin in the next days, for the list of events.</summary>
    public List<DungeonEventData> Coming { get; } = [];

    public IEventData? GetMetaEvent(IEventData.Type type) => Find(type)?.Data;

    public T? GetMetaEvent<T>() where T : IEventData => (T?)KindOf<T>().Data;

    /// <summary>One of those that were on at the beginning, if it still is.</summary>
    public IEventData? GetAvailableMetaEventWithType(IEventData.Type type) =>
        type != IEventData.Type.Unknown && ListMetaEventData.Find(data => data.myType == type) is { IsEventRunning: true } data ? data : null;

    public void SaveMetaEvent(IEventData.Type type, IEventData? record)
    {
        if (Find(type) is not { } kind) return;
        kind.Data = record;
        MetaEventHubStorage.ExecuteSave();
    }

    public void SaveMetaEvent<T>(T? record) where T : IEventData => SaveMetaEvent(KindOf<T>().Type, record);

    public void ResetMetaEvents()
    {
        foreach (var kind in IMetaEvent.All) kind.Data?.ResetSegmentStatus();
        Dispose();
    }

    public void Dispose()
    {
        isDisposed = true;
        following.Stop();
    }

    static IMetaEvent? Find(IEventData.Type type) => IMetaEvent.All.FirstOrDefault(kind => kind.Type == type);

    static IMetaEvent KindOf<T>() =>
        IMetaEvent.All.FirstOrDefault(static kind => kind.Record == typeof(T)) ?? throw new InvalidOperationException($"Cannot find matching IEventData.Type for {typeof(T)}");
}
