namespace Halvane.Game;

public sealed partial class PlayerData
{
    /// <summary>When the player was here before this visit; the minimum date on the first one.</summary>
    [JsonMapperIgnore] public DateTime CachedLastPlayingDate { get; set; }
}
