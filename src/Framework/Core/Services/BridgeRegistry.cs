namespace Halvane.Framework;

/// <summary>Marks an adapter that is still to be written: the framework's own service goes on in its place.</summary>
[AttributeUsage(AttributeTargets.Class, Inherited = false)]
public sealed class BridgeStubAttribute : Attribute;

/// <summary>Puts the game's own services over the framework's, as far as they are finished.</summary>
public static class BridgeRegistry
{
    public static bool IsStub(Type? type) => type is not null && type.IsDefined(typeof(BridgeStubAttribute), inherit: false);

    /// <returns>Whether the adapter serves from now on.</returns>
    public static bool RegisterAdapter<T>(this IServiceRegistry registry, T? adapter, ILogService? log = null) where T : class
    {
        ArgumentNullException.ThrowIfNull(registry);
        if (adapter is null) return false;
        if (IsStub(adapter.GetType()))
        {
            log?.Warning("Bridge", $"{adapter.GetType().Name} is still a stub: {typeof(T).Name} stays on Core's default");
            return false;
        }
        registry.Register(adapter);
        return true;
    }
}
