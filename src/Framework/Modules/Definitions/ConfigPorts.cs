using System.Reflection;
using Newtonsoft.Json.Linq;
using Newtonsoft.Json.Serialization;

namespace Halvane.Framework;

/// <summary>A place in a module's settings that means something to the rest of the campaign.</summary>
/// <param name="Path">Where it stands: names joined by '.', with "[*]" behind those that hold many.</param>
/// <param name="DefaultIcon">The picture of an item that stands there and has none.</param>
public readonly record struct ConfigPort(string Port, string Path, PortRole Role, string? DefaultIcon);

/// <summary>Finds what modules take and give without knowing them: by the marks on their settings.</summary>
public static partial class ConfigPorts
{
    /// <summary>Settings in settings are followed no deeper.</summary>
    public const int MaxDepth = 12;

    static readonly Dictionary<Type, (IReadOnlyList<ConfigPort> Inputs, IReadOnlyList<ConfigPort> Outputs)> Cache = [];

    public static IReadOnlyList<ConfigPort> Inputs(Type configType) => Find(configType).Inputs;

    public static IReadOnlyList<ConfigPort> Outputs(Type configType) => Find(configType).Outputs;

    /// <summary>Fills in the name of the field that a port stands in.</summary>
    public static string PortName(string port, string path) => port.Replace("{key}", path.Split('.', '[')[0]);

    static (IReadOnlyList<ConfigPort> Inputs, IReadOnlyList<ConfigPort> Outputs) Find(Type configType)
    {
        ArgumentNullException.ThrowIfNull(configType);
        lock (Cache)
        {
            if (Cache.TryGetValue(configType, out var known)) return known;
            var (inputs, outputs) = (new List<ConfigPort>(), new List<ConfigPort>());
            Walk(configType, "", inputs, outputs, []);
            return Cache[configType] = (inputs, outputs);
        }
    }

    static void Walk(Type type, string path, List<ConfigPort> inputs, List<ConfigPort> outputs, Stack<Type> within)
    {
        type = Nullable.GetUnderlyingType(type) ?? type;
        if (within.Count >= MaxDepth || within.Contains(type) || type.IsPrimitive || type.IsEnum || type == typeof(string) || type == typeof(object) || type.IsAssignableTo(typeof(JToken))) return;
        if (Inside(type) is { } many)
        {
            Walk(many, path + Many, inputs, outputs, within);
            return;
        }
        // A line of a cost or a reward is what is looked for.
        if (type == typeof(ItemAmount) || QuellmarkJson.Serializer.ContractResolver.ResolveContract(type) is not JsonObjectContract contract) return;
        within.Push(type);
        foreach (var property in contract.Properties.Where(static property => !property.Ignored && property.PropertyType is not null))
        {
            var where = path == "" ? property.PropertyName! : $"{path}.{property.PropertyName}";
            foreach (var mark in property.AttributeProvider?.GetAttributes(inherit: true) ?? [])
            {
                if (mark is InputPortAttribute input) inputs.Add(Port(input.Port, where, input.Role, input.DefaultIcon));
                if (mark is OutputPortAttribute output) outputs.Add(Port(output.Port, where, output.Role, output.DefaultIcon));
            }
            Walk(property.PropertyType!, where, inputs, outputs, within);
        }
        within.Pop();
    }

    static ConfigPort Port(string port, string path, PortRole role, string? icon) => new(PortName(port, path), path, role, string.IsNullOrWhiteSpace(icon) ? null : icon);

    /// <summary>What a list or a dictionary by names holds; null for what is neither.</summary>
    static Type? Inside(Type type)
    {
        var all = type.GetInterfaces().Prepend(type).Where(static one => one.IsGenericType).ToArray();
        return all.FirstOrDefault(static one => Is(one, typeof(IDictionary<,>), typeof(IReadOnlyDictionary<,>)) && one.GenericTypeArguments[0] == typeof(string))?.GenericTypeArguments[1]
            ?? type.GetElementType()
            ?? all.FirstOrDefault(static one => Is(one, typeof(IEnumerable<>)))?.GenericTypeArguments[0];

        static bool Is(Type one, params ReadOnlySpan<Type> kinds) => kinds.Contains(one.GetGenericTypeDefinition());
    }
}
