namespace Halvane.Framework;

/// <summary>Somebody needs a service that nobody has registered.</summary>
public sealed class ServiceNotFoundException(Type serviceType)
    : Exception($"No {serviceType.Name} registered. Did GameInstaller run? Defaults are registered by FrameworkBootstrap.")
{
    public Type ServiceType => serviceType;
}
