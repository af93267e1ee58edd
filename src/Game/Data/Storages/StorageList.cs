using System.Reflection;

namespace Halvane.Game;

/// <summary>Marks a feature's storage, so that it is loaded and saved with all others, in this order.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class UserStorage(int order) : Attribute
{
    public int Order => order;
}

/// <summary>One of each storage.</summary>
sealed class StorageList : List<BaseUserStorage>
{
    static readonly Type[] Kinds =
    [
        .. from type in typeof(BaseUserStorage).Assembly.GetTypes()
           // Asking all types for the mark would take long.
           where type.IsSubclassOf(typeof(BaseUserStorage))
           let mark = type.GetCustomAttribute<UserStorage>()
           where mark is not null
           orderby mark.Order
           select type,
    ];

    public StorageList() => AddRange(from kind in Kinds select (BaseUserStorage)Activator.CreateInstance(kind)!);
}
