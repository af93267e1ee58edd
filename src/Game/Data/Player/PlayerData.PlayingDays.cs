namespace Halvane.Game;

public sealed partial class PlayerData
{
    /// <summary>When the player was here before this visit; the minimum date on the first one.</summary>
    [JsonMapperIgnore] public DateTime CachedLastPlayingDate { get; set; }

    /// <summary>Counts the game days on which the player has come.</summary>
    public void UpdatePlayingDays()
    {
        CachedLastPlayingDate = LastPlayingDate;
        if (!DateTimeHelper.Instance.IsNewDaySanFranciscoTime(LastPlayingDate)) return;
        LastPlayingDate = DateTimeHelper.Instance.GetTimeNow();
        TotalPlayingDays = TotalPlayingDays.AddOneClampToMax();
        MissionHandler.SendMessage(new MissionLoginMessage((int)TotalPlayingDays));
    }
}

/// <summary>The player has come on another day.</summary>
/// <param name="LoginCount">On so many in all.</param>
public readonly record struct MissionLoginMessage(int LoginCount) : IMissionMessage;
