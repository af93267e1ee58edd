namespace Halvane.Game;

/// <summary>
/// The numbers and rules of the game, as the tables have them. Its plain values are the table <c>game</c>; larger
/// matters have tables of their own, read when they are first asked for. Features add theirs beside their records.
/// </summary>
public sealed partial class GameInformation
{
    readonly Dictionary<string, object> tables = [];

    public static GameInformation instance => World.Current.Lasting<Loaded>().Information;

    /// <summary>A table of its own, read once. Nothing may write to it: what is changed from afar is laid over it, see <see cref="Overlay{T}"/>.</summary>
    T Table<T>(string name) where T : class
    {
        if (!tables.TryGetValue(name, out var read)) tables.Add(name, read = Tables.Read<T>(name));
        return (T)read;
    }

    /// <summary>Lays another table in the place of one, for whoever tries rules rather than the game's own numbers.</summary>
    public void Put(string name, object table) => tables[name] = table;

    sealed class Loaded
    {
        public GameInformation Information { get; } = Tables.Read<GameInformation>("game");
    }
}
