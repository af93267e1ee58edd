namespace Halvane.Game;

/// <summary>What the leagues bring.</summary>
public sealed class LeagueInfo
{
    public SeasonV2PrizeInfos seasonV2PrizeInfos { get; init; } = new();

    public LeagueDailyPrizeInfos dailyPrizeInfo { get; init; } = new();
}

/// <summary>What the places of a match bring, by league.</summary>
public sealed class LeagueDailyPrizeInfos
{
    public List<LeagueDailyInfo> leagues { get; init; } = [];
}

public sealed class LeagueDailyInfo
{
    public League currentLeague { get; init; }
    public List<LeagueDailyPrizeitem> prizes { get; init; } = [];
}

public sealed class LeagueDailyPrizeitem
{
    public int rank { get; init; }
    public List<StackableItemData> rewards { get; init; } = [];
}

public sealed partial class SeasonV2PrizeInfos
{
    /// <summary>From the lowest league up.</summary>
    public List<SeasonV2PrizeItem> prizes { get; init; } = [];
}

public sealed class SeasonV2PrizeItem
{
    public LeagueV2 id { get; init; }

    /// <summary>The score that reaches it.</summary>
    public int minScore { get; init; }

    public string nameTerm { get; init; } = "";
    public string iconPath { get; init; } = "";
    public List<WSRewardData> rewards { get; init; } = [];

    public string myName => Texts.Get(nameTerm);
}

public sealed partial class GameInformation
{
    public LeagueInfo leagueInfo => Table<LeagueInfo>("leagues");
}
