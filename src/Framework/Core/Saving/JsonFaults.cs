/*
 * Converts a parsed JSON tree to a given type and collects a message for each value that fails.
 * Read hooks the serializer's error event; WantedAt looks up the failed member's type in its
 * owner's contract, and Shape puts that type into words.
 */
using Newtonsoft.Json.Linq;
using Newtonsoft.Json.Serialization;

namespace Halvane.Framework;

/// <summary>Reads what somebody has written by hand, and says all that is wrong with it at once.</summary>
static class JsonFaults
{
    /// <param name="errors">Gets a text for each value that can't be read: where it stands, and what should be there.</param>
    public static object? Read(JToken told, Type type, ICollection<string> errors)
    {
        // Made anew for each call, because the handler below is tied to this caller's list and
        // must not stay on a shared serializer.
        var reading = JsonSerializer.Create(QuellmarkJson.Settings);
        reading.Error += (_, fault) =>
        {
            var context = fault.ErrorContext;
            errors.Add($"{(context.Path == "" ? "config" : context.Path)}: {WantedAt(context) ?? context.Error.Message.Split(" Path '")[0]}");
            // Without this the exception would go up and end the reading at the first fault.
            context.Handled = true;
        };
        return told.ToObject(type, reading);
    }

    /// <summary>
    /// Null, and so the library's own message, when the fault has no named member, as with a list
    /// entry known by its index.
    /// </summary>
    static string? WantedAt(ErrorContext context) =>
        context is { OriginalObject: { } owner, Member: string name } && context.Path.EndsWith(name, StringComparison.Ordinal)
        && Contract(owner.GetType()) is JsonObjectContract all && all.Properties.GetClosestMatchProperty(name)?.PropertyType is { } type
            ? $"must be {Shape(type)}" : null;

    /// <summary>
    /// Enums, bools and texts have primitive contracts too, so they must be tested before the arm
    /// for whole numbers.
    /// </summary>
    static string Shape(Type type) => (Contract(type), Nullable.GetUnderlyingType(type) ?? type) switch
    {
        (JsonObjectContract all, _) => $"{{ {string.Join(", ", all.Properties.Where(static one => !one.Ignored).Select(static one => $"\"{one.PropertyName}\""))} }}",
        (JsonArrayContract, _) => "a list",
        (_, { IsEnum: true } names) => string.Join(" or ", Enum.GetNames(names)),
        (_, var plain) when plain == typeof(bool) => "true or false",
        (_, var plain) when plain == typeof(string) => "a text",
        (_, var plain) when plain == typeof(float) || plain == typeof(double) => "a number",
        (JsonPrimitiveContract, _) => "a whole number",
        _ => "an object",
    };

    static JsonContract Contract(Type type) => QuellmarkJson.Serializer.ContractResolver.ResolveContract(type);
}
