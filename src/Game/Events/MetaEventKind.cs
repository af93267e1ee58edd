using static Halvane.Game.IEventData.Type;
using static Halvane.Game.RemoteConfigKey;

namespace Halvane.Game;

/// <summary>A live event that the remote configuration announces: where it does so, and where the player's progress is kept.</summary>
abstract class MetaEventKind(IEventData.Type type, string key, bool isGlobal)
{
    /// <summary>All of them, in the order in which they are set up. A new event is one line.</summary>
    public static readonly MetaEventKind[] All =
    [
        new MetaEventKind<MetaEvent_20_Data>(MetaEvent_20, kValueMetaEvent20PiggyBank, static hub => ref hub._metaEventPiggyBank),
    ];

    public IEventData.Type Type => type;

    public string Key => key;

    /// <summary>Whether it stands in the list of events.</summary>
    public bool IsGlobal => isGlobal;

    public abstract System.Type Record { get; }

    /// <summary>The run that the player takes part in.</summary>
    public abstract IEventData? Current { get; set; }

    public abstract IEventData New();
}

sealed class MetaEventKind<T>(IEventData.Type type, string key, MetaEventKind<T>.Place place, bool isGlobal = false) : MetaEventKind(type, key, isGlobal) where T : IEventData, new()
{
    public delegate ref T? Place(MetaEventHubData hub);

    public override System.Type Record => typeof(T);

    public override IEventData? Current
    {
        get => place(MetaEventRuntimeManager.EventHubStorage.Data);
        set => place(MetaEventRuntimeManager.EventHubStorage.Data) = (T?)value;
    }

    public override IEventData New() => new T();
}
