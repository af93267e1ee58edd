using Halvane.Framework;

namespace Halvane.Game.Debug.Sandbox;

/// <summary>A clock that can be sent ahead.</summary>
public sealed class DebugTimeService(ITimeService inner) : ITimeService
{
    readonly ITimeService inner = inner ?? throw new ArgumentNullException(nameof(inner));

    public TimeSpan Offset { get; set; }

    public DateTime UtcNow => inner.UtcNow + Offset;

    public bool IsTrusted => inner.IsTrusted && Offset == default;

    /// <summary>Goes there, but never back.</summary>
    public void TravelTo(DateTime utc)
    {
        if (utc - UtcNow is var ahead && ahead > default(TimeSpan)) Offset += ahead;
    }
}

/// <summary>Puts rewards into the sandbox's purse, and shows them as in the game.</summary>
public sealed class SandboxRewards(IInventoryService inventory) : IRewardService
{
    readonly DefaultRewardService purse = new(inventory);

    public Func<IReadOnlyList<ItemAmount>, CancellationToken, Task>? ShowRewards { get; set; }

    public RewardReceipt Grant(IReadOnlyList<ItemAmount>? rewards, string source) => purse.Grant(rewards, source);

    public Task PresentAsync(RewardReceipt receipt, CancellationToken cancellation = default) =>
        receipt.Items.Count > 0 && ShowRewards is { } show ? show(receipt.Items, cancellation) : Task.CompletedTask;
}

/// <summary>The last so many entries, newest first.</summary>
public sealed class RecentEntries<T>(int capacity)
{
    readonly LinkedList<T> entries = [];

    public IReadOnlyCollection<T> All => entries;

    public void Add(T entry)
    {
        entries.AddFirst(entry);
        if (entries.Count > Math.Max(1, capacity)) entries.RemoveLast();
    }

    public void Clear() => entries.Clear();

    /// <summary>What cannot be written says why.</summary>
    internal static string Written(object? value)
    {
        try
        {
            return value is null ? "{}" : QuellmarkJson.Serialize(value);
        }
        catch (Exception fault)
        {
            return $"({fault.Message})";
        }
    }
}

/// <summary>Remembers what is reported, and passes it on.</summary>
public sealed class RecordingAnalyticsService(IAnalyticsService? inner, int capacity, Func<DateTime> now) : IAnalyticsService
{
    readonly RecentEntries<Entry> entries = new(capacity);

    public readonly record struct Entry(DateTime Time, string Name, string Parameters);

    public IReadOnlyCollection<Entry> Entries => entries.All;

    public void Clear() => entries.Clear();

    public void Track(string eventName, IReadOnlyDictionary<string, object?>? parameters = null)
    {
        entries.Add(new(now(), eventName, RecentEntries<Entry>.Written(parameters)));
        inner?.Track(eventName, parameters);
    }
}

/// <summary>Remembers what goes over the bus, as long as it lives.</summary>
public sealed class EventLog : IDisposable
{
    readonly EventBus bus;
    readonly Action<Type, IEvent>? previous;
    readonly Func<DateTime> now;
    readonly RecentEntries<Entry> entries;
    readonly Action<Type, IEvent> monitor;

    public EventLog(EventBus bus, int capacity, Func<DateTime> now)
    {
        (this.bus, this.now, entries) = (bus ?? throw new ArgumentNullException(nameof(bus)), now, new(capacity));
        previous = bus.Monitor;
        bus.Monitor = monitor = Hear;
    }

    public readonly record struct Entry(DateTime Time, string Type, string Payload, int Subscribers);

    public IReadOnlyCollection<Entry> Entries => entries.All;

    /// <summary>Only types whose name has this in it are remembered.</summary>
    public string Filter { get; set; } = "";

    public void Clear() => entries.Clear();

    /// <summary>Whoever has begun to listen since goes on.</summary>
    public void Dispose()
    {
        if (bus.Monitor == monitor) bus.Monitor = previous;
    }

    void Hear(Type type, IEvent heard)
    {
        previous?.Invoke(type, heard);
        if (type.Name.Contains(Filter, StringComparison.OrdinalIgnoreCase)) entries.Add(new(now(), type.Name, RecentEntries<Entry>.Written(heard), bus.GetSubscriberCount(type)));
    }
}
