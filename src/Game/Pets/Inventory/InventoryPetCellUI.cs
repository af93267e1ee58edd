namespace Halvane.Game;

/// <summary>One of the player's pets in a square, or an empty place.</summary>
public sealed class InventoryPetCellUI : ScreenPart
{
    public required ShipCell cell;
    public required Picture empty, locked, equipped;
    public required StarsHelper stars;
    public required Badge badge;
    public required SceneObject chosen, away;

    /// <summary>The one that it shows.</summary>
    public PetDetail? pet { get; private set; }

    public static InventoryPetCellUI Cell(float side = CellRows.Side)
    {
        var cell = ShipCell("pets/Pet_00", Grade.R, "fire", 1, side).Fill().Badge(out var badge);
        cell.Holds(
            Stars(side / 6.2f).Centre().Bottom(54).As(out var stars),
            Pane(
                Make(new Picture { sprite = "ui/parts/veil", color = Palette.Night.Fade(0.45f) }).Fill(),
                Icon("patrol", side * 0.46f).Centre().Middle(-8)).Fill().As(out var away),
            Icon("lock", side / 4).Left(4).Bottom(52).As(out var locked),
            Disc(side / 3.6f, Palette.Violet).Right(-6).Bottom(46).Holds(Icon("ship", side / 4.6f).Centre().Middle()).As(out var equipped),
            Pane(Image("ui/parts/chosen").Fill(-15), Tick(48).Right(-16).Top(-16)).Fill().As(out var chosen));
        return Pane(Image("ui/parts/inset").Fill().As(out var empty), cell).Size(side).With(new InventoryPetCellUI
        {
            cell = cell, empty = empty, stars = stars, locked = locked, equipped = equipped, badge = badge, chosen = chosen.SceneObject, away = away.SceneObject,
        });
    }

    public void Init(PetDetail? shown, bool isEquipped = false, bool isChosen = false, Action<PetDetail>? tapped = null)
    {
        pet = shown;
        empty.SceneObject.SetActive(shown is null);
        cell.SceneObject.SetActive(shown is not null);
        if (shown is null) return;
        Show(cell, shown.myInfo, shown.levelEvolution, shown.level);
        stars.Show(shown.levelEvolution);
        locked.SceneObject.SetActive(shown.isLocked);
        equipped.SceneObject.SetActive(isEquipped);
        away.SetActive(shown.IsAway);
        chosen.SetActive(isChosen);
        badge.New(shown.isNew);
        cell.Tapped = tapped is null ? null : () =>
        {
            shown.isNew = false;
            badge.Hide();
            tapped(shown);
        };
    }

    /// <summary>Food has no element.</summary>
    static void Show(ShipCell cell, IPetInfo info, int stars, int level)
    {
        var hasElement = info.element != default;
        cell.Show(info.GetModelInfoAtEvolution(stars)?.Avatar ?? "ui/icons/pet", info.Frame, hasElement ? $"{info.element}" : "fire", level);
        cell.element.SceneObject.SetActive(hasElement);
    }
}
