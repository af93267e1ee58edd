using System.Diagnostics.CodeAnalysis;

namespace Halvane.Framework;

/// <summary>The running game's services, for code that nobody hands a resolver to.</summary>
public static class ServiceLocator
{
    public static IServiceRegistry Registry => World.Current.Lasting<ServiceContainer>();

    public static T Get<T>() where T : class => Registry.Get<T>();

    /// <inheritdoc cref="ServiceResolverExtensions.Find"/>
    public static T? Find<T>() where T : class => Registry.Find<T>();

    public static bool TryGet<T>([NotNullWhen(true)] out T? service) where T : class => Registry.TryGet(out service);

    /// <summary>Forgets every service, defaults too.</summary>
    public static void Reset() => World.Current.Keep(new ServiceContainer());
}
