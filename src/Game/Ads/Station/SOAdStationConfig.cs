using static Halvane.Game.SpecialOfferPackCollection;

namespace Halvane.Game;

/// <summary>What can be had for a film at the Picture House.</summary>
public enum EAdStationItemType
{
    None = 0, RewardVideoBox = 1, FreeDailySpecialOffer = 10, FreeWeeklySpecialOffer = 11,
    RadevavoDupply = 20, RarePetSupply, RareEquipmentSupply, CommonPetSupply, CommonEquipmentSupply, Mount04Shard = 40,
}

public enum EAdStationItemRefreshType { None, Daily, Weekly }

/// <summary>How often something can be had there.</summary>
/// <param name="RefreshType">When it can be had as often again.</param>
/// <param name="CooldownInSeconds">Between two times.</param>
public sealed record AdStationItemConfig(
    EAdStationItemType Type = EAdStationItemType.None, EAdStationItemRefreshType RefreshType = EAdStationItemRefreshType.None,
    int CooldownInSeconds = 0, AdStationItemLimitData? LimitData = null)
{
    /// <summary>0 for as often as one likes.</summary>
    public int CustomLimit => LimitData?.CustomLimit ?? 1;

    public int? OptionalLimitData => LimitData is { OptionalCustomLimit: >= 0 and var other } ? other : null;
}

/// <param name="OptionalCustomLimit">Once the player has the ship that it is for; -1 for no other.</param>
public sealed record AdStationItemLimitData(int CustomLimit = 0, int OptionalCustomLimit = -1);

/// <summary>The table <c>ad-station</c>.</summary>
public sealed class SOAdStationConfig
{
    /// <summary>The story's map from which on it is open, for players without rules of their own.</summary>
    public int ConfigUnlockStage { get; init; }

    public List<AdStationItemConfig> Items { get; init; } = [];

    /// <summary>The free packs of a day and of a week, of which chance takes one.</summary>
    public Dictionary<SpecialOfferPackType, SpecialOfferPackInfo> Packs { get; init; } = [];
}

/// <summary>Who finds the Picture House open, and what there. Rules that don't say what have that of the table.</summary>
public sealed record AdStationRuleset : BaseAdRuleset, IAdRuleset<AdStationRuleset>
{
    public static AdStationRuleset BaseRuleset { get; } = new();

    public List<AdStationItemConfig>? Items { get; init; }

    public AdStationRuleset Over(AdStationRuleset local) => this;
}

public sealed partial class GameInformation
{
    public SOAdStationConfig AdStationConfig => Table<SOAdStationConfig>("ad-station");
}
