namespace Halvane.Game;

/// <summary>Marks what a saved record works out or remembers for itself, and no save file has.</summary>
[AttributeUsage(AttributeTargets.Class | AttributeTargets.Field | AttributeTargets.Property)]
public sealed class JsonMapperIgnore : Attribute;

/// <summary>Marks a record that a save has as a text within its text.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class SavedAsText : Attribute
{
    /// <summary>There are several kinds of it: <see cref="DataManager.JsonSetting"/> writes it and finds its kind again.</summary>
    public bool HasKinds { get; init; }
}
