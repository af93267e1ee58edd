using Newtonsoft.Json;
using Newtonsoft.Json.Serialization;

namespace Halvane.Game;

/// <summary>
/// Lets texts name the game's own types only, and lists of them. A doctored save could make the program create anything else.
/// </summary>
sealed class GameTypes : DefaultSerializationBinder
{
    public override Type BindToType(string? assemblyName, string typeName)
    {
        var type = base.BindToType(assemblyName, typeName);
        return IsOurs(type) ? type : throw new JsonSerializationException($"{typeName} is no type of the game's.");
    }

    static bool IsOurs(Type type) =>
        type.IsArray ? IsOurs(type.GetElementType()!)
        : type.IsGenericType && (type.GetGenericTypeDefinition() == typeof(List<>) || type.GetGenericTypeDefinition() == typeof(Dictionary<,>)) ? type.GetGenericArguments().All(IsOurs)
        : type.IsPrimitive || type == typeof(string) || type == typeof(object) || type.Assembly.GetName().Name!.StartsWith("Halvane.", StringComparison.Ordinal);
}
