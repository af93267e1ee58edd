namespace Halvane.Game;

/// <summary>
/// The live events that the remote configuration announces. Of each kind the player has at most one: the first that runs for
/// him. It stays in the event hub until it is over.
/// </summary>
public sealed partial class MetaEventDataManager : IDisposable
{
    IDisposable? newDay;
    bool isDisposed;

    /// <summary>Those that were on when the events were last set up.</summary>
    public List<IEventData> ListMetaEventData { get; private set; } = [];

    public IEventData? GetMetaEvent(IEventData.Type type) => Find(type)?.Current;

    public T? GetMetaEvent<T>() where T : IEventData => (T?)KindOf<T>().Current;

    /// <summary>One of those that were on at the beginning, if it still is.</summary>
    public IEventData? GetAvailableMetaEventWithType(IEventData.Type type) =>
        type != IEventData.Type.Unknown && ListMetaEventData.Find(data => data.myType == type) is { IsEventRunning: true } data ? data : null;

    public void SaveMetaEvent(IEventData.Type type, IEventData? record)
    {
        if (Find(type) is not { } kind) return;
        kind.Current = record;
        MetaEventHubStorage.ExecuteSave();
    }

    public void SaveMetaEvent<T>(T? record) where T : IEventData => SaveMetaEvent(KindOf<T>().Type, record);

    public void ResetMetaEvents()
    {
        foreach (var kind in MetaEventKind.All) kind.Current?.ResetSegmentStatus();
        Dispose();
    }

    public void Dispose()
    {
        isDisposed = true;
        newDay?.Dispose();
    }

    static MetaEventKind? Find(IEventData.Type type) => Array.Find(MetaEventKind.All, kind => kind.Type == type);

    static MetaEventKind KindOf<T>() =>
        Array.Find(MetaEventKind.All, static kind => kind.Record == typeof(T)) ?? throw new InvalidOperationException($"Cannot find matching IEventData.Type for {typeof(T)}");
}
