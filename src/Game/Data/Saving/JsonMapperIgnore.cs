namespace Halvane.Game;

/// <summary>Marks what a saved record works out or remembers for itself, and no save file has.</summary>
[AttributeUsage(AttributeTargets.Class | AttributeTargets.Field | AttributeTargets.Property)]
public sealed class JsonMapperIgnore : Attribute;
