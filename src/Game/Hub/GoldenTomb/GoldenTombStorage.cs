namespace Halvane.Game;

/// <summary>How far the player has come in the Golden Tomb.</summary>
public sealed class GoldenTombStorage : BaseUserStorage
{
    /// <summary>The floor that is flown.</summary>
    public MapInfo? SelectedMapInfo;

    public override string FileName => "OLD_GoldenTombStorageData";

    public override string FileName3 => "GoldenTombStorageData";

    public override object? SerializedObject => null;

    /// <summary>Counts a win.</summary>
    public void HandleAfterSubmitScoreGoldenTomb() => Unbuilt.Call("counts a win in the Golden Tomb");

    protected override void ResetToDefaultValue() { }

    protected override void OnLoadDataJson(string json) { }
}
