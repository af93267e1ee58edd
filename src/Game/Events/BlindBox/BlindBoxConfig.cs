using Newtonsoft.Json;
using static Halvane.Game.WSRewardSerializeDataEventBlindBox;

namespace Halvane.Game;

/// <summary>All numbers of the blind box: <c>content/tables/blind-box.json</c>. Maps are the rooms that the player walks through.</summary>
public sealed record BlindBoxConfig
{
    public BlindBoxSeason[] seasons { get; init; } = [];

    /// <summary>The story's map from which on the player takes part.</summary>
    public int StageUnlockEvent { get; init; } = 26;

    /// <summary>In tickets: to begin, and to go on after the first bomb. Each further one costs as much more.</summary>
    public int entryTicketPrice { get; init; }

    public int reviveTicketPrice { get; init; }

    /// <summary>How many rounds each room has.</summary>
    public int[] mapRoundConfigs { get; init; } = [];

    /// <summary>What waits behind the last room, by how far the player has come in the story.</summary>
    public FinalRewardEachStage[] finalRewardEachStage { get; init; } = [];

    /// <summary>What may be in the boxes, by the same.</summary>
    public BlindBoxPoolsRewardEachStage[] blindBoxPoolsRewardEachStage { get; init; } = [];

    /// <summary>What the event's shop has, in its order.</summary>
    public ShopTicketItemInfo[] shopTicketItem { get; init; } = [];

    static int Stage => DataManager.Instance.storyModeData.currentMap;

    /// <summary>The pools for this player, one for each room.</summary>
    public BlindBoxPoolsRewardEachStage Pools => blindBoxPoolsRewardEachStage.Last(static pools => pools.requirementStage <= Stage);

    /// <summary>In diamonds, on average.</summary>
    public float WorthOfFirstRoom => Pools.blindBoxPoolsRewardEntries[0] is var room
        ? mapRoundConfigs[0] * room.Sum(static entry => entry.weight * entry.Amount * Worth.Of(entry.item)) / room.Sum(static entry => entry.weight) : 0;

    public WSRewardSerializeData FinalReward => finalRewardEachStage.Last(static final => final.requirementStage <= Stage).reward;

    /// <summary>How many videos bring tickets on one day.</summary>
    public int GetLimitDailyWatchAds => Array.Find(shopTicketItem, static pack => pack.IsForVideos)?.limitPack ?? 0;
}

/// <summary>When the event is there, and how it looks then: its own pictures lie in a folder named after the theme.</summary>
/// <param name="curtain">The colour of its cloth.</param>
/// <param name="weeks">Moons and their weeks, both counted from 1.</param>
public sealed record BlindBoxSeason(SeasonTheme theme, string curtain, int[][] weeks)
{
    public static BlindBoxSeason Current => Array.Find(All, static season => season.theme == MetaEvent_BlindBoxData.Event.Current?.seasonTheme) ?? All[0];

    static BlindBoxSeason[] All => GameInformation.instance.BlindBox.seasons;
}

public sealed record FinalRewardEachStage(int requirementStage, WSRewardSerializeData reward);

public sealed record BlindBoxPoolsRewardEachStage(int requirementStage, BlindBoxRewardInfo[][] blindBoxPoolsRewardEntries);

/// <summary>One of the things that may be in a room's boxes.</summary>
public sealed class BlindBoxRewardInfo
{
    public BlindBoxEventType eventType;
    public ItemInfo.ItemID item = ItemInfo.ItemID.none;

    /// <summary>Instead of an item: soul stones of any ship of a rank.</summary>
    public BlindBoxHelper.PoolKey pool;

    public int quantity, weight;

    /// <summary>So much of it this player gets.</summary>
    [JsonIgnore] public int Amount => GoldWorth.Grown(item, quantity);

    /// <summary>How often it can still be opened in this room.</summary>
    public int limit;

    public BlindBoxRewardInfo Clone() => (BlindBoxRewardInfo)MemberwiseClone();
}

public sealed partial class GameInformation
{
    public BlindBoxConfig BlindBox => Table<BlindBoxConfig>("blind-box");
}
