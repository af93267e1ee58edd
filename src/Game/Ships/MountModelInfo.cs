namespace Halvane.Game;

/// <summary>What a ship looks like from some number of stars on.</summary>
public sealed class MountModelInfo
{
    /// <summary>The path of the template that flies.</summary>
    public string template { get; init; } = "";

    /// <summary>The picture that screens show.</summary>
    public string Sprite { get; set; } = "";
}
