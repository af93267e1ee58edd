using System.Globalization;
using Element = Halvane.Game.Battle.ICharacterController.Element;

namespace Halvane.Game;

/// <summary>The rules of all seasons.</summary>
public sealed class LeagueSeasonMetaDataConstant
{
    /// <summary>In which order the elements have their seasons, where nobody has planned them.</summary>
    public List<Element> randomPoolElementsOrder { get; init; } = [];

    /// <summary>How much more health enemies of the season's element have, as a part of theirs.</summary>
    public float boostEnemyHpPercent { get; init; }

    public long sequenceStartDateTimeStamp { get; init; }

    /// <summary>The seasons follow a plan.</summary>
    public bool isUseSequencePool { get; init; }

    /// <summary>The stages are those of the season's element.</summary>
    public bool isMatchStageElementWithSeasonMeta { get; init; }
}

/// <summary>A few days with rules of their own.</summary>
public sealed class LeagueSeasonMetaEvent
{
    public Element element { get; init; }
    public float boostEnemyHpPercent { get; init; }
    public LeagueSeasonMetaBoostDamage? boost { get; init; }
    public string? startDay { get; init; }
    public string? endDay { get; init; }

    public bool IsActive =>
        DateTime.TryParse(startDay, CultureInfo.InvariantCulture, out var start) && DateTime.TryParse(endDay, CultureInfo.InvariantCulture, out var end)
        && DateTimeHelper.Instance.GetTimeNow() is var now && start < now && now < end;
}
