namespace Halvane.Game;

/// <summary>Explains the patrol's level: the ships whose stars raise it, and what the next one brings.</summary>
public sealed class PanelShipPatrolHelper : IPopupController
{
    const int Columns = 6;

    public required Label _textPatrolLevel, _textPatrolDescription;
    public required Bar _levelSlider;
    public required Grid ships;
    public required Stack comparison;

    public static readonly Template Template = new("Popups/PatrolHelp", () =>
        Popup("", Wide, Column(22,
            Bar(0, 1).Height(50).As(out var bar),
            Text("", Styles.Body.Wrapped().Centred()).As(out var description),
            Scroll(Grid(Columns, 8).As(out var ships)).Height(312),
            Row(20).Aligned(Side.Fill).As(out var comparison)))
        .As(out var popup)
        .With(new PanelShipPatrolHelper
        {
            popup = popup, _textPatrolLevel = popup.title!, _textPatrolDescription = description, _levelSlider = bar, ships = ships, comparison = comparison,
        }));

    public static void Open(int level) => PopupManager.Instance.Open<PanelShipPatrolHelper>(Template, popup => popup.SetData(level));

    void SetData(int level)
    {
        var rules = ShipPatrolController.Rules;
        var (next, stars) = (Math.Min(level + 1, rules.ListLevel.Count - 1), DataManager.Instance.mountData.TotalShipStar);
        var goal = rules.LevelAt(next).numberOfStar;
        _textPatrolLevel.text = $"{Texts.Get("ShipPatrol/PatrolLevel")} {level + 1}";
        _levelSlider.Show(stars, goal);
        _textPatrolDescription.text = level < next ? Texts.Get("ShipPatrol/GetStarToNextLevel", goal - stars, next + 1) : Texts.Get("ShipPatrol/ReachFinalLevel");
        foreach (var ship in Ships()) ships.Holds(ShipIconCell.Make().InitData(ship));
        comparison.Holds(PanelShipPatrolLevelDescription.GatherSpeed(level, next).Wide(), PanelShipPatrolLevelDescription.StorageLimit(level, next).Wide());
    }

    /// <summary>The player's own first, those with the most stars before.</summary>
    static IEnumerable<CloneDataMountInfo> Ships() =>
        from ship in DataManager.Instance.mountData.listMountDetail
        where !ship.IsHiddenByApeparSegments
        orderby ship.hasSummoned descending, ship.LevelEvolution descending
        select new CloneDataMountInfo(ship.hasSummoned, ship.Picture, ship.LevelEvolution, ship.element);
}
