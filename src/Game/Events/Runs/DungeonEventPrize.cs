namespace Halvane.Game;

public enum EventPrize { None = -1, Prize1 = 0, Prize2, Prize3 }

/// <summary>What a place on an event's board brings when the event is over. Bounds of 0 are none.</summary>
public sealed class DungeonEventPrize
{
    public EventPrize prize { get; init; }

    public List<SerializableRewardData> rewards { get; init; } = [];

    public int absoluteRank { get; init; }

    public float percentageRank { get; init; }

    public int minimumScore { get; init; }

    /// <summary>Who gets it, in words.</summary>
    public string Condition =>
        absoluteRank == 1 ? Texts.Get("EventBoard/FirstPlace")
        : absoluteRank > 1 ? Texts.Get("EventBoard/TopPlaces", absoluteRank)
        : percentageRank > 0 ? Texts.Get("EventBoard/TopPercent", percentageRank)
        : Texts.Get("EventBoard/WhoHasFlown");

    /// <summary>The best one for the player's place; null where nothing was reached.</summary>
    public static DungeonEventPrize? Of(List<WSLeaderBoardItem> board) =>
        board.Find(static row => row.isMe) is { } me ? GameInformation.instance.eventPrizes.Find(prize => prize.IsFor(me, me.rank * 100f / board.Count)) : null;

    bool IsFor(WSLeaderBoardItem me, float percent) =>
        me.score >= minimumScore && (absoluteRank < 1 || absoluteRank >= me.rank) && (percentageRank <= 0 || percentageRank >= percent);
}

public sealed partial class GameInformation
{
    /// <summary>From the best one down; the first that fits counts.</summary>
    public List<DungeonEventPrize> eventPrizes => Table<List<DungeonEventPrize>>("event-prizes");
}
