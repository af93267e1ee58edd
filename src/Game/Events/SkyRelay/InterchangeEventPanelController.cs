namespace Halvane.Game;

/// <summary>Who waits to take over in a relay. A tap on a ship lets it wait, another one sends it home.</summary>
public sealed class InterchangeEventPanelController : IPopupController
{
    const float CellSide = 156, Gap = 14, HeightOfList = 580;

    public static readonly Template Template = new("Events/SkyRelay", static () =>
        Popup(Texts.Get("Dungeons/InterChange"), Wide,
            Column(20,
                Section(Texts.Get("Relay/First")),
                Row(Gap).Height(CellSide).As(out var first),
                Section(Texts.Get("Relay/Waiting")),
                Row(Gap).Height(CellSide).As(out var waiting),
                Section(Texts.Get("Relay/Others")),
                Scroll(Grid(SkyRelayBattle.MostReserves, Gap).As(out var others)).Height(HeightOfList),
                Primary(Texts.Get("Relay/Ready")).Height(130).As(out var ready))).As(out var popup)
        .With(new InterchangeEventPanelController { popup = popup, first = first, waiting = waiting, others = others, ready = ready }));

    public required Stack first, waiting;
    public required Grid others;
    public required TextButton ready;

    readonly List<MountDetail> chosen = [];

    /// <param name="onReady">The choice stands.</param>
    public static void Show(DungeonEvent_01_Data relay, Action onReady) => PopupManager.Instance.Open<InterchangeEventPanelController>(Template, panel =>
    {
        foreach (var type in relay.listMountInterChange)
            if (SkyRelayBattle.Others.Find(ship => ship.mountType == type) is { } ship) panel.chosen.Add(ship);
        var player = DataManager.Instance;
        panel.first.Holds(Cell(player.mountData.currentMountDetail));
        foreach (var pet in new[] { player.petData.currentPetOnLeftDetail, player.petData.currentPetOnRightDetail })
            if (pet is not null) panel.first.Holds(ShipCell(pet.Picture, pet.Frame, $"{pet.myInfo.element}", pet.level, CellSide));
        panel.Refresh();
        panel.ready.Tapped = () =>
        {
            relay.listMountInterChange = panel.chosen.ConvertAll(static ship => ship.mountType);
            MetaEventHubStorage.ExecuteSave();
            panel.Close();
            onReady();
        };
    });

    void Refresh()
    {
        Fill(waiting, [.. chosen.Select(ship => Cell(ship, () => chosen.Remove(ship))), .. Enumerable.Range(chosen.Count, SkyRelayBattle.MostReserves - chosen.Count).Select(static _ => EmptyCell(CellSide))]);
        Fill(others, [.. SkyRelayBattle.Others.Except(chosen).Select(ship => Cell(ship, () =>
        {
            if (chosen.Count < SkyRelayBattle.MostReserves) chosen.Add(ship);
        }))]);
    }

    static void Fill(Component place, Button[] cells)
    {
        foreach (var old in place.SceneObject.Children.ToArray()) old.Destroy();
        foreach (var cell in cells) place.Holds(cell);
    }

    Button Cell(MountDetail ship, Action tapped)
    {
        var cell = Cell(ship);
        cell.Tapped = () =>
        {
            tapped();
            Refresh();
        };
        return cell;
    }

    static ShipCell Cell(MountDetail ship) => ShipCell(ship.Picture, ship.Frame, $"{ship.element}", ship.level, CellSide);
}
