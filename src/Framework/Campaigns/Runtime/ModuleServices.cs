/*
 * Puts a check and a count between one module and the game's services. A lookup through Get or
 * TryGet first compares the type with the definition's declared services, then asks the instance's
 * own OpenServices, and only then the game's resolver. A gameplay service leaves here wrapped, so
 * that GameplaysRunning on the instance is above zero while a battle runs. Settlement reads that
 * number to hold back the end of a campaign.
 */
using System.Diagnostics.CodeAnalysis;

namespace Halvane.Framework;

/// <summary>The game's services as one module sees them: what it uses without having said so is noted, and what it lets the player play is counted.</summary>
sealed class ModuleServices(IServiceResolver services, ModuleInstance instance, ILogService log) : IServiceResolver
{
    readonly HashSet<Type> declared = [.. instance.Definition?.RequiredServices ?? [], .. instance.Definition?.OptionalServices ?? []];
    CountedGameplay? counted;

    public T Get<T>() where T : class
    {
        Check(typeof(T));
        return Wrap(Open<T>() ?? services.Get<T>());
    }

    public bool TryGet<T>([NotNullWhen(true)] out T? service) where T : class
    {
        Check(typeof(T));
        service = Open<T>();
        if (service is null && !services.TryGet(out service)) return false;
        service = Wrap(service);
        return true;
    }

    public bool Contains(Type? serviceType) => services.Contains(serviceType);

    T? Open<T>() where T : class => instance.OpenServices?.GetValueOrDefault(typeof(T)) as T;

    void Check(Type type)
    {
        // The set lives on the instance, so a type is warned about once for each instance however
        // often it is resolved. The lookup goes on either way.
        if (!declared.Contains(type) && instance.undeclared.Add(type))
            log.Warning($"{instance.TypeId}:{instance.InstanceId}", $"resolves {type.Name}, which is not in its definition's RequiredServices or OptionalServices");
    }

    T Wrap<T>(T service) where T : class
    {
        if (typeof(T) != typeof(IGameplayService) || service is not IGameplayService gameplay) return service;
        // The wrapper is kept and handed out again while the service behind it is the same object;
        // another service gets a new wrapper, which counts on the same instance.
        if (counted?.Gameplay != gameplay) counted = new(gameplay, instance);
        return (T)(object)counted;
    }

    /// <summary>A campaign waits for a battle that is fought for it.</summary>
    sealed class CountedGameplay(IGameplayService gameplay, ModuleInstance instance) : IGameplayService
    {
        public IGameplayService Gameplay => gameplay;

        public async Task<GameplayResult> PlayAsync(GameplayRequest request, CancellationToken cancellation = default)
        {
            instance.GameplaysRunning++;
            try
            {
                return await gameplay.PlayAsync(request, cancellation);
            }
            finally
            {
                // Stands in a finally because a battle that fails or is cancelled must be counted
                // down too, or the campaign would go on waiting for it.
                instance.GameplaysRunning--;
            }
        }
    }
}
