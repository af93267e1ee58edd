using System.Reflection;

namespace Halvane.Tools;

/// <summary>One table of the game: its path under <c>content/tables</c> without an ending, and what it holds.</summary>
public sealed record Table(string Name, object Content)
{
    /// <summary>The tables of everything in this tool that is an <see cref="ITables"/>.</summary>
    public static IEnumerable<Table> All() =>
        from type in Assembly.GetExecutingAssembly().GetTypes()
        where type.IsClass && type.IsAssignableTo(typeof(ITables))
        orderby type.Name
        from table in ((ITables)Activator.CreateInstance(type)!).Make()
        select table;
}

/// <summary>Makes tables of the numbers in <see cref="Balance"/>. Nothing lists it: to write one is enough.</summary>
public interface ITables
{
    IEnumerable<Table> Make();
}
