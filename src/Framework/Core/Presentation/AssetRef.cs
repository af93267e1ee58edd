namespace Halvane.Framework;

/// <summary>Names the template of a screen: itself, or the address it is found by.</summary>
public readonly record struct AssetRef(Template? Direct, string? Address = null)
{
    public AssetRef(string? address) : this(null, address) { }

    public static implicit operator AssetRef(Template template) => new(template);

    public bool IsSet => Direct is not null || !string.IsNullOrEmpty(Address);

    /// <summary>Tells what it names from all others.</summary>
    public string Key => Direct is not null ? $"direct:{Direct.Path}" : Address ?? "";

    public override string ToString() => Direct?.Path ?? Address ?? "(none)";
}
