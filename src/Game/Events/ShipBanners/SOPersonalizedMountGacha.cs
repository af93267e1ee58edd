namespace Halvane.Game;

/// <summary>What the ships are sorted by, of which the first is favoured.</summary>
public enum EMountSortingAttribute { Rarity, Selection, Level, Evolution, Skills, Identifier }

/// <summary>Which of the player's own ships can be favoured.</summary>
public sealed class SOPersonalizedMountGacha
{
    /// <summary>The chapter that the player must have reached.</summary>
    public int _stageUnlock { get; init; }

    public MountGradeRarity[] _rarityFilters { get; init; } = [];

    /// <summary>The most important first.</summary>
    public EMountSortingAttribute[] _sortingOrders { get; init; } = [];

    public bool IsUnlocked(StoryModeData story) => story.currentStage >= _stageUnlock;

    /// <summary>Those that can still grow, the best one first. Nobody is favoured twice in a row, or by two banners at once.</summary>
    public IReadOnlyList<IMountInfo.MountType> GetListQualifiedMounts(MountData hangar)
    {
        var guest = MetaEventMountBanner.Event.Current is { IsEventRunning: true } banner ? banner.FeatureMountType : IMountInfo.MountType.None;
        var ships = hangar.listMountDetail.Where(ship =>
            ship.hasSummoned && _rarityFilters.Contains(ship.MountGradeRarity) && ship.mountType != hangar.LastPersonalizedMount && ship.mountType != guest
            && ship.NeedsSoulStones);
        var sorted = _sortingOrders.Aggregate(ships.OrderBy(static _ => 0), static (before, attribute) => before.ThenByDescending(ship => ValueOf(ship, attribute)));
        return [.. sorted.Select(static ship => ship.mountType)];
    }

    static int ValueOf(MountDetail ship, EMountSortingAttribute attribute) => attribute switch
    {
        EMountSortingAttribute.Rarity => (int)ship.MountGradeRarity,
        EMountSortingAttribute.Selection => ship.IsMountSelected ? 1 : 0,
        EMountSortingAttribute.Level => ship.level,
        EMountSortingAttribute.Evolution => ship.LevelEvolution,
        EMountSortingAttribute.Skills => ship.TotalLevelAllSkills,
        _ => -ship.myInfo.OrderInList,
    };
}

public sealed partial class GameInformation
{
    public SOPersonalizedMountGacha PersonalizedMountGacha => Table<SOPersonalizedMountGacha>("personal-banner");
}
