/*
 * Marks fields and properties of module settings with bounds and needs that can be read by
 * reflection. The attributes carry a number or nothing at all and enforce nothing themselves: a
 * member keeps whatever was loaded into it until code such as EventPassConfig.Validate looks. Each
 * may stand once on a member.
 */
namespace Halvane.Framework;

// What those who write campaigns can read off a module's settings. Each module checks its settings itself.

[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class MinimumAttribute(double value) : Attribute
{
    public double Value => value;
}

[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class ExclusiveMinimumAttribute(double value) : Attribute
{
    public double Value => value;
}

[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class MaximumAttribute(double value) : Attribute
{
    public double Value => value;
}

[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class MinItemsAttribute(int count) : Attribute
{
    public int Count => count;
}

[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class RequiredFieldAttribute : Attribute;

[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class ItemIdAttribute : Attribute;
