namespace Halvane.Framework;

/// <summary>Keeps one service for each contract. One of the game's own always wins over a default, whichever comes first.</summary>
public interface IServiceRegistry : IServiceResolver
{
    /// <summary>Offers a service for a contract that the game has none of its own for.</summary>
    void RegisterDefault<T>(T service) where T : class;

    /// <summary>Puts a service in the place of whatever fulfilled the contract before.</summary>
    void Register<T>(T service) where T : class;

    void Unregister<T>() where T : class;

    bool IsDefault<T>() where T : class;

    bool IsRegistered<T>() where T : class;

    /// <summary>All contracts in the order in which each was first registered.</summary>
    IReadOnlyList<(Type Type, bool IsDefault)> Registrations { get; }
}
