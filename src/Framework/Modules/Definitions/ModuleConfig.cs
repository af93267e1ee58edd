namespace Halvane.Framework;

/// <summary>What one module of a campaign is told by the campaign's file. It says itself what is wrong with it.</summary>
public abstract class ModuleConfig
{
    /// <summary>Adds a text for each thing that is wrong; with any, the module doesn't start.</summary>
    public virtual void Validate(ICollection<string> errors) { }
}

/// <summary>What a place in a module's settings means to the rest of the campaign.</summary>
public enum PortRole { Cost, Reward, Trigger, Value }

/// <summary>Here stands what the module takes: items, or a number that somebody else counts.</summary>
/// <param name="port">Its name; "{key}" in it is the name of the field that it stands in.</param>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property, AllowMultiple = true)]
public sealed class InputPortAttribute(string port) : Attribute
{
    public string Port => port;
    public PortRole Role { get; init; } = PortRole.Cost;
    public string? DefaultIcon { get; init; }
}

/// <summary>Here stands what the module gives.</summary>
/// <inheritdoc cref="InputPortAttribute(string)"/>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property, AllowMultiple = true)]
public sealed class OutputPortAttribute(string port) : Attribute
{
    public string Port => port;
    public PortRole Role { get; init; } = PortRole.Reward;
    public string? DefaultIcon { get; init; }
}

/// <summary>How a kind of module may say that it has done its work; steps of a campaign's flow wait for it.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class ResultCodesAttribute(params string[] codes) : Attribute
{
    public IReadOnlyList<string> Codes => codes;
}

/// <summary>The numbers that a kind of module tells, for others to count.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class ValueOutputsAttribute(params string[] ids) : Attribute
{
    public IReadOnlyList<string> Ids => ids;
}
