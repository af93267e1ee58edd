using System.ComponentModel;
using System.Globalization;
using System.Reflection;

namespace Halvane.Game.Debug.Tools;

/// <summary>An object's components with all that can be set in them.</summary>
static class Inspector
{
    public static IEnumerable<Part> Show(SceneObject one)
    {
        yield return Row(14, Section(one.Name).Wide(), Switch(one.IsSwitchedOn, one.SetActive));
        foreach (var property in (string[])[nameof(Transform.LocalPosition), nameof(Transform.LocalScale)]) yield return Value(one.Transform, typeof(Transform).GetProperty(property)!);
        var components = new List<Engine.Component>();
        one.GetAll(components, inactiveToo: true);
        foreach (var component in components.Where(component => component.SceneObject == one))
        {
            yield return Row(14, Section(component.GetType().Name).Wide(), Switch(component.Enabled, on => component.Enabled = on));
            foreach (var field in component.GetType().GetFields(BindingFlags.Instance | BindingFlags.Public)) yield return Value(component, field);
        }
    }

    static Part Value(object owner, MemberInfo member)
    {
        var (type, get, set) = member is FieldInfo field ? (field.FieldType, field.GetValue(owner), field.IsInitOnly ? null : new Action<object?>(value => field.SetValue(owner, value)))
            : member is PropertyInfo property ? (property.PropertyType, property.GetValue(owner), value => property.SetValue(owner, value)) : throw new ArgumentException(member.Name);
        if (set is not null && get is bool isOn) return Row(14, Body(member.Name).Wide(), Switch(isOn, on => set(on)));
        if (set is null || !(type.IsPrimitive || type.IsEnum || type == typeof(string) || type == typeof(Vector2) || type == typeof(Vector3)))
            return Row(14, Note(member.Name).Wide(), Note($"{get}").Width(440));

        var entry = Entry("").Width(440);
        (entry.longest, entry.text) = (60, Write(get));
        entry.Entered = typed =>
        {
            if (Read(typed, type) is { } read) set(get = read);
            entry.text = Write(get);
        };
        return Row(14, Body(member.Name).Wide(), entry);
    }

    static string Write(object? value) => value switch
    {
        Vector2 v => string.Create(CultureInfo.InvariantCulture, $"{v.X} {v.Y}"),
        Vector3 v => string.Create(CultureInfo.InvariantCulture, $"{v.X} {v.Y} {v.Z}"),
        _ => Convert.ToString(value, CultureInfo.InvariantCulture) ?? "",
    };

    /// <summary>Null for what is nothing of the kind.</summary>
    static object? Read(string typed, Type type)
    {
        if (type == typeof(Vector2) || type == typeof(Vector3))
        {
            var parts = typed.Split(' ', StringSplitOptions.RemoveEmptyEntries);
            if (parts.Length != (type == typeof(Vector2) ? 2 : 3) || !Array.TrueForAll(parts, static part => float.TryParse(part, CultureInfo.InvariantCulture, out _))) return null;
            var numbers = Array.ConvertAll(parts, static part => float.Parse(part, CultureInfo.InvariantCulture));
            return numbers.Length == 2 ? new Vector2(numbers) : new Vector3(numbers);
        }
        var converter = TypeDescriptor.GetConverter(type);
        return converter.IsValid(typed) ? converter.ConvertFromInvariantString(typed) : null;
    }
}
