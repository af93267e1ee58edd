using Element = Halvane.Game.Battle.ICharacterController.Element;

namespace Halvane.Game;

/// <summary>The ships and pets that hit harder in a season of the league, each by a part of its damage.</summary>
public sealed class LeagueSeasonMetaBoostDamage
{
    public List<BoostDamageDrone> boostDrones { get; init; } = [];
    public List<BoostDamageById> boostShip { get; init; } = [];

    /// <summary>For those that have no number of their own.</summary>
    public float defaultBoostDroneDmg { get; init; }
    public float defaultBoosShipDmg { get; init; }

    /// <summary>Unless it is 0, all of them get this.</summary>
    public float boostAllSame { get; init; }

    public float GetBoostDmgShip(IMountInfo.MountType ship) =>
        boostShip.FindLast(boost => boost.shipId == ship) is { } found ? ReturnFinalBoost(found.boostDmg == 0 ? defaultBoosShipDmg : found.boostDmg) : 0;

    public float GetBoostDmgDrone(IPetInfo.PetType pet) =>
        boostDrones.FindLast(boost => boost.petType == pet) is { } found ? ReturnFinalBoost(found.boostDmg == 0 ? defaultBoostDroneDmg : found.boostDmg) : 0;

    public int GetCountMatchedBoostedShip(IMountInfo.MountType ship) => boostShip.Exists(boost => boost.shipId == ship) ? 1 : 0;

    public int GetCountMachedBoostedDrones(IPetInfo.PetType pet) => boostDrones.Exists(boost => boost.petType == pet) ? 1 : 0;

    float ReturnFinalBoost(float own) => boostAllSame != 0 ? boostAllSame : own;
}

public sealed record BoostDamageById(IMountInfo.MountType shipId, float boostDmg);

public sealed record BoostDamageDrone(IPetInfo.PetType petType, float boostDmg);

/// <summary>What a season of an element may boost.</summary>
public sealed class LeagueSeasonMetaBoostDamagePool
{
    public Element element { get; init; }
    public List<LeagueSeasonMetaBoostDamage> pools { get; init; } = [];
}
