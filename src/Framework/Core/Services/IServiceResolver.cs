using System.Diagnostics.CodeAnalysis;

namespace Halvane.Framework;

/// <summary>Finds the service that fulfils a contract now.</summary>
public interface IServiceResolver
{
    /// <summary>The service, which must be there.</summary>
    T Get<T>() where T : class;

    bool TryGet<T>([NotNullWhen(true)] out T? service) where T : class;

    bool Contains(Type? serviceType);
}

public static class ServiceResolverExtensions
{
    /// <summary>The service, or nothing where one can do without.</summary>
    public static T? Find<T>(this IServiceResolver services) where T : class => services.TryGet<T>(out var service) ? service : null;
}
