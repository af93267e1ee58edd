namespace Halvane.Game;

/// <summary>What the leagues bring.</summary>
public sealed class LeagueInfo
{
    public SeasonV2PrizeInfos seasonV2PrizeInfos { get; init; } = new();

    public LeagueSeasonPrizesInfo seasonPrizeInfo { get; init; } = new();

    public LeagueDailyPrizeInfos dailyPrizeInfo { get; init; } = new();
}

/// <summary>What a league brings when the season ends.</summary>
public abstract class LeaguePrize
{
    public string nameTerm { get; init; } = "";
    public string iconPath { get; init; } = "";
    public List<WSRewardData> rewards { get; set; } = [];

    /// <summary>The same for a player who has come as far as this one.</summary>
    public List<WSRewardData> Brings => [.. rewards.Select(GoldWorth.Grown)];

    public string myName => Texts.Get(nameTerm);
}

/// <summary>The leagues that trophies reach.</summary>
public sealed class LeagueSeasonPrizesInfo
{
    /// <summary>As the server calls this season.</summary>
    [JsonMapperIgnore] public string seasonName = "";

    /// <summary>From the lowest league up.</summary>
    public List<LeagueSeasonPrizeItem> prizes { get; init; } = [];

    public LeagueSeasonPrizeItem? Reached(int trophies) => prizes.FindLast(league => league.minTrophy <= trophies);

    /// <summary>Takes over what the server knows of this season.</summary>
    public void Complete(WSLeagueSeasonPrizeResponse answer)
    {
        if ((answer.names?.Find(static name => name.hl == Texts.Language) ?? answer.names?.Find(static name => name.hl == "en-US")) is { } season) seasonName = season.content;
        foreach (var league in prizes)
            if (answer.prizeBoard?.Find(prize => prize.id == league.id) is { } prize) (league.minTrophy, league.rewards) = (prize.minTrophy, prize.rewards ?? []);
    }
}

public sealed class LeagueSeasonPrizeItem : LeaguePrize
{
    public League id { get; init; }

    /// <summary>The trophies that reach it.</summary>
    public int minTrophy { get; set; }
}

/// <summary>What the places of a day bring, by league.</summary>
public sealed class LeagueDailyPrizeInfos
{
    public List<LeagueDailyInfo> leagues { get; init; } = [];

    public LeagueDailyPrizeitem? PrizeOf(League? league, int rank) => leagues.Find(own => own.currentLeague == league)?.PrizeOf(rank);
}

public sealed class LeagueDailyInfo
{
    public League currentLeague { get; init; }
    public List<LeagueDailyPrizeitem> prizes { get; init; } = [];

    public LeagueDailyPrizeitem? PrizeOf(int rank) => prizes.Find(place => rank <= place.rank);
}

public sealed class LeagueDailyPrizeitem
{
    /// <summary>The last place that gets it; the first is the one after the row before.</summary>
    public int rank { get; init; }
    public List<StackableItemData> rewards { get; init; } = [];

    /// <inheritdoc cref="LeaguePrize.Brings"/>
    public List<WSRewardData> Brings => [.. rewards.Select(static reward => new WSRewardData(reward.infoId, GoldWorth.Grown(reward.infoId, reward.quantity)))];
}

public sealed partial class SeasonV2PrizeInfos
{
    /// <summary>From the lowest league up.</summary>
    public List<SeasonV2PrizeItem> prizes { get; init; } = [];
}

public sealed class SeasonV2PrizeItem : LeaguePrize
{
    public LeagueV2 id { get; init; }

    /// <summary>The score that reaches it.</summary>
    public int minScore { get; init; }
}

public sealed partial class GameInformation
{
    public LeagueInfo leagueInfo => Table<LeagueInfo>("leagues");
}
