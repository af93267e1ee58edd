namespace Halvane.Game;

/// <summary>The player's weekend: on how many days he came by, and how many of their presents he has.</summary>
public sealed class HappyHourWeekendData
{
    /// <summary>The presents take turns: every other weekend that the player comes by has the others.</summary>
    public int RewardPackIndex;

    /// <summary>When he came by for the first time this weekend, on the clock of the game's days; 0 for never.</summary>
    public long PreviousFridayTimeInTicks;

    public short CheckInCount, ReceiveRewardCount;

    public bool CanReceiveReward => ReceiveRewardCount < CheckInCount;

    public HappyHourWeekendDataInfo Pack => GameInformation.instance.TeaWeekends[RewardPackIndex];
}

/// <summary>What a weekend brings.</summary>
public sealed class HappyHourWeekendDataInfo
{
    /// <summary>One present for each day.</summary>
    public List<WSRewardSerializeData> WeekendRewardInfos { get; init; } = [];

    /// <summary>For whoever comes by on all of them.</summary>
    public List<WSRewardSerializeData> SpecialReward { get; init; } = [];

    /// <summary>Takes the place of spools while there is no Thread of Fate for them.</summary>
    public WSRewardSerializeData ExchangeReward { get; init; } = new();

    public static bool IsNeedToExchangeTokenToDiamond => !MetaEvent_ThreadOfFateData.Event.IsOpen;

    /// <summary>A present as it is worth something to the player now.</summary>
    public WSRewardData ExchangeTokenRewardIfToken(WSRewardSerializeData present) =>
        GoldWorth.Grown((!ItemInfo.IsToken(present.ItemID) ? present
        : IsNeedToExchangeTokenToDiamond ? ExchangeReward
        : WSRewardSerializeData.CreateItemReward(ItemInfo.ItemID.ThreadOfFate_Token, present.Quantity)).ToWSRewardData()!);
}

public sealed partial class GameInformation
{
    public List<HappyHourWeekendDataInfo> TeaWeekends => Table<List<HappyHourWeekendDataInfo>>("tea-weekend");
}
