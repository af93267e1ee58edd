using Newtonsoft.Json;
using Element = Halvane.Game.Battle.ICharacterController.Element;

namespace Halvane.Game;

/// <summary>What is special about each season of the league: an element whose enemies are tougher, and ships and pets that hit harder.</summary>
public sealed partial class LeagueSeasonMetaData
{
    // Each way to choose has a list of its own: what a season is must not depend on which of them was asked first.
    readonly Overlay<List<LeagueSeasonMetaBoostDamagePool>?> plannedBoosts = Remote<List<LeagueSeasonMetaBoostDamagePool>>(RemoteConfigKey.kLeagueSeasonMetaBoostSequence);
    readonly Overlay<List<LeagueSeasonMetaBoostDamagePool>?> drawnBoosts = Remote<List<LeagueSeasonMetaBoostDamagePool>>(RemoteConfigKey.kLeagueSeasonMetaBoost);
    readonly Overlay<LeagueSeasonMetaDataConstant?> dataConstantFromRemote = Remote<LeagueSeasonMetaDataConstant>(RemoteConfigKey.kLeagueSeasonMetaConstant);
    readonly Overlay<LeagueSeasonMetaEvent?> leagueSeasonMetaEventFromRemote = Remote<LeagueSeasonMetaEvent>(RemoteConfigKey.kLeagueSeasonMetaEvent);

    public LeagueSeasonMetaDataConstant dataConstant { get; init; } = new();

    /// <summary>Its last one counts where nothing else is known.</summary>
    public List<LeagueSeasonMetaBoostDamagePool> boostDataDefault { get; init; } = [];

    sealed class Trial
    {
        public int Season = -1;
    }

    /// <summary>The season that is tried out, as if so many had passed; -1 for that of the calendar.</summary>
    public static int testSeasonIndex { get => World.Current.Lasting<Trial>().Season; set => World.Current.Lasting<Trial>().Season = value; }

    // Waves are also tried where no player's data are loaded.
    static LeaderboardDataV2 League => DataManager.IsInited ? DataManager.Instance.leaderboardDataV2 : new();

    LeagueSeasonMetaEvent? RunningEvent => leagueSeasonMetaEventFromRemote.Value is { boost: not null, IsActive: true } special ? special : null;

    public LeagueSeasonMetaBoostDamage GetBoostData() => ThisSeason().Boost;

    public Element GetCurrentElementBoost() => ThisSeason().Element;

    public LeagueSeasonMetaDataConstant GetConstant() =>
        RunningEvent is { } special ? new() { boostEnemyHpPercent = special.boostEnemyHpPercent } : dataConstantFromRemote.Value ?? dataConstant;

    /// <summary>How many of a team hit harder this season.</summary>
    public int GetTotalCountTeamMatchedBoostData(MountDetail ship, PetDetail? left, PetDetail? right)
    {
        var boosts = GetBoostData();
        return boosts.GetCountMatchedBoostedShip(ship.mountType) + Pet(left) + Pet(right);

        int Pet(PetDetail? pet) => pet is null ? 0 : boosts.GetCountMachedBoostedDrones(pet.petType);
    }

    (LeagueSeasonMetaBoostDamage Boost, Element Element) ThisSeason()
    {
        if (RunningEvent is { } special) return (special.boost!, special.element);
        var rules = GetConstant();
        if (testSeasonIndex is >= 0 and var tried) return rules.isUseSequencePool ? Planned(tried) : Drawn(rules, tried);
        return rules.isUseSequencePool && League.SeasonOfThisWeek is >= 0 and var passed
            ? Planned(passed)
            : Drawn(rules, League.GetSeasonPassedFromStart());
    }

    /// <summary>One entry of the plan a week, and again from the first.</summary>
    (LeagueSeasonMetaBoostDamage, Element) Planned(int season) =>
        plannedBoosts.Value is { Count: > 0 } plan && plan[season % plan.Count] is var entry ? (Choose(entry, season), entry.element) : (Choose(null, season), Element.fire);

    /// <summary>The elements take turns; what the season boosts is drawn, the same for all players.</summary>
    (LeagueSeasonMetaBoostDamage, Element) Drawn(LeagueSeasonMetaDataConstant rules, int season)
    {
        var element = rules.randomPoolElementsOrder is { Count: > 0 } order ? order[season % order.Count] : Element.fire;
        return (Choose(drawnBoosts.Value?.Find(pool => pool.element == element), season), element);
    }

    LeagueSeasonMetaBoostDamage Choose(LeagueSeasonMetaBoostDamagePool? from, int season) => from?.pools switch
    {
        { Count: 1 } only => only[0],
        { Count: > 1 } several => several[CustomBiggerNumberAlgorithm(season) % several.Count],
        _ => boostDataDefault[^1].pools[^1],
    };

    static Overlay<T?> Remote<T>(string key) where T : class => new(key, JsonConvert.DeserializeObject<T>, static () => null);
}

public sealed partial class GameInformation
{
    public LeagueSeasonMetaData leagueSeasonMetaData => Table<LeagueSeasonMetaData>("league-seasons");
}
