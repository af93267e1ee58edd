/*
 * Stores one entry for each contract type: the service and whether it came as a default. Both ways
 * to register end in Set, but RegisterDefault first makes sure that it would not displace a
 * service put there by Register. Lookups go by the exact type argument, so a service registered
 * under an interface is not found under its class.
 */
using System.Diagnostics.CodeAnalysis;

namespace Halvane.Framework;

/// <summary>The registry. It never disposes of a service: whoever resolved one may go on using it.</summary>
public sealed class ServiceContainer : IServiceRegistry
{
    readonly OrderedDictionary<Type, (object Service, bool IsDefault)> entries = [];

    /// <summary>
    /// Copied on each call, so a caller may register or unregister while walking the list.
    /// </summary>
    public IReadOnlyList<(Type Type, bool IsDefault)> Registrations => [.. entries.Select(entry => (entry.Key, entry.Value.IsDefault))];

    public void RegisterDefault<T>(T service) where T : class
    {
        if (!IsRegistered<T>() || IsDefault<T>()) Set(service, isDefault: true);
    }

    public void Register<T>(T service) where T : class => Set(service, isDefault: false);

    /// <summary>
    /// A contract registered again after this goes to the end of the order.
    /// </summary>
    public void Unregister<T>() where T : class => entries.Remove(typeof(T));

    public bool IsDefault<T>() where T : class => entries.TryGetValue(typeof(T), out var entry) && entry.IsDefault;

    public bool IsRegistered<T>() where T : class => Contains(typeof(T));

    public bool Contains(Type? serviceType) => serviceType is not null && entries.ContainsKey(serviceType);

    public T Get<T>() where T : class => TryGet<T>(out var service) ? service : throw new ServiceNotFoundException(typeof(T));

    public bool TryGet<T>([NotNullWhen(true)] out T? service) where T : class
    {
        // The cast holds because Set files only a T under typeof(T).
        service = entries.TryGetValue(typeof(T), out var entry) ? (T)entry.Service : null;
        return service is not null;
    }

    void Set<T>(T service, bool isDefault) where T : class
    {
        ArgumentNullException.ThrowIfNull(service);
        // One that replaces another keeps its place in the order.
        entries[typeof(T)] = (service, isDefault);
    }
}
