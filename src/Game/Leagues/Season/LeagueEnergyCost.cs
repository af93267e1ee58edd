using Newtonsoft.Json;

namespace Halvane.Game;

/// <summary>What a battle of the league costs, in stamina, by the player's best score of the week.</summary>
public sealed class LeagueEnergyCost
{
    const int CostWithoutRow = 3;

    readonly Overlay<List<LeagueEnergyCostRown>?> _remoteConfig = new(RemoteConfigKey.kLeagueEnergyCost,
        JsonConvert.DeserializeObject<List<LeagueEnergyCostRown>>, static () => null);

    public List<LeagueEnergyCostRown> defaultConfig { get; init; } = [];

    public int GetFuelCost(int score) => (RowFor(_remoteConfig.Value, score) ?? RowFor(defaultConfig, score))?.fuelCost ?? CostWithoutRow;

    static LeagueEnergyCostRown? RowFor(List<LeagueEnergyCostRown>? rows, int score) => rows?.FindLast(row => row.score <= score);
}

/// <param name="rankName">For those who write the table.</param>
/// <param name="score">The score from which it counts.</param>
public sealed record LeagueEnergyCostRown(string rankName, int score, int fuelCost);

public sealed partial class GameInformation
{
    public LeagueEnergyCost leagueEnergyCost => Table<LeagueEnergyCost>("league-energy");
}
