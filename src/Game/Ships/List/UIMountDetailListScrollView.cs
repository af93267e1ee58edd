namespace Halvane.Game;

/// <summary>All ships side by side, the one that is flown first. A tap shows one in large.</summary>
public sealed class UIMountDetailListScrollView : ScreenPart
{
    const float Margin = 40, Gap = 14;

    public required ScrollView view;
    public required Stack row;

    public Action<MountDetail>? CallbackOnShowShip;

    readonly List<UIMountDetailShipListScrollviewRowItem_Controller> cells = [];

    public static UIMountDetailListScrollView List()
    {
        var row = Row(Gap).Padded(Margin, 0, Margin, 0).Left(0).Down();
        var view = Make(new ScrollView(isAcross: true) { content = row.Rect }, [new Window(), row]);
        return view.With(new UIMountDetailListScrollView { view = view, row = row });
    }

    /// <summary>In the order in which they are shown.</summary>
    public IEnumerable<MountDetail> Ships => cells.Select(static cell => cell.mountDetail);

    public void MakeCells()
    {
        while (cells.Count < MountData.GetMountSorted().Count)
        {
            var cell = UIMountDetailShipListScrollviewRowItem_Controller.Cell();
            cell.cell.Tapped = () => CallbackOnShowShip?.Invoke(cell.mountDetail);
            row.Holds(cell);
            cells.Add(cell);
        }
    }

    /// <summary>Puts them in order anew.</summary>
    public void StartShow(MountDetail chosen)
    {
        // What one can get soon is what one wants to see, as in the Dungeon.
        var ships = MountData.GetMountSorted()
            .OrderBy(static ship => ship.hasSummoned ? 0 : 2 - ship.Nearness)
            .ThenBy(static ship => ship.hasSummoned ? 0 : (int)ship.MountGradeRarity).ToList();
        var flown = DataManager.Instance.mountData.currentMountDetail;
        if (ships.Remove(flown)) ships.Insert(0, flown);
        MakeCells();
        for (var i = 0; i < ships.Count; i++) cells[i].mountDetail = ships[i];
        SelectMount(chosen, seconds: 0);
    }

    /// <summary>Marks one and brings it to the middle.</summary>
    public void SelectMount(MountDetail chosen, float seconds = 0.35f)
    {
        StartRefresh(chosen);
        if (cells.Find(cell => cell.mountDetail == chosen) is { } cell) view.ScrollToTopOfChild(cell.Rect, seconds, (Rect.Size.X - cell.Rect.Size.X) / 2);
    }

    public void StartRefresh(MountDetail chosen)
    {
        foreach (var cell in cells) cell.StartRefresh(cell.mountDetail == chosen);
    }

    /// <summary>The next ship to a side, round and round.</summary>
    public MountDetail Beside(MountDetail ship, int step)
    {
        var at = cells.FindIndex(cell => cell.mountDetail == ship);
        return cells[(at + step + cells.Count) % cells.Count].mountDetail;
    }
}
