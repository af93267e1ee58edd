using Halvane.Game.Battle;

namespace Halvane.Game;

public sealed partial class UIEquipmentInventoryController
{
    const float SheetHeight = 934, BarHeight = 182, PlaceSide = 168;

    public static readonly Template Template = new("Equipment/Inventory", () =>
    {
        var places = new UIEquipmentInventoryItem[Types.Length];
        var row = Row(28).Packed(Side.Middle);
        for (var i = 0; i < places.Length; i++) row.Holds(places[i] = UIEquipmentInventoryItem.Item(PlaceSide));
        return Pane(
            Backdrop("ui/scenes/dawn"),
            Shortcut("gold", Texts.Get("Equipment/ClearOut")).Right(40).Top(140).Hidden().As(out var clearOut).Enters(200, 0, 0.05f),
            Pane(
                InventoryPetDetailAuraUI.Aura(700).Centre().Bottom(SheetHeight + 240).As(out var aura),
                Pane().Size(0).Centre().Bottom(SheetHeight + 590).With(new Confetti { count = 24, seconds = 1.2f, spread = 180, speed = 1000 }).As(out var sparks),
                Make(new Puppet { zoom = 0.72f }).Size(480, 420).Centre().Bottom(SheetHeight + 380).As(out var ship),
                PictureButton("ui/parts/pager").Size(96).Mirrored().Left(28).Bottom(SheetHeight + 520).As(out var previous),
                PictureButton("ui/parts/pager").Size(96).Right(28).Bottom(SheetHeight + 520).As(out var next),
                Row(0, Pill(Palette.Night.Fade(0.82f), 76,
                    Text("", Styles.Heading with { Size = 38, Color = Color.White }).As(out var name),
                    Icon("battle", 50), Text("", Styles.Heading with { Size = 38, Color = Palette.Level }).As(out var power))
                        .Spaced(14).Padded(28, 0, 28, 0)).Packed(Side.Middle).Across().Bottom(SheetHeight + 300).Height(76),
                row.Across().Bottom(SheetHeight + 116).Height(PlaceSide),
                Tabs(Texts.Get("Equipment/All"), Texts.Get("Equipment/Weapons"), Texts.Get("Equipment/Outfits"), Texts.Get("Equipment/Charms"))
                    .Across(40, 40).Bottom(SheetHeight).As(out var tabs),
                Area(Palette.Panel).Across().Bottom(0).Height(SheetHeight).Holds(
                    new TouchArea(),
                    UIEquipmentRowScroller.Grid().Across(20, 12).Down(0, BarHeight).As(out var items),
                    Empty("pets/Pet_14", Texts.Get("Equipment/NoneYet"), Texts.Get("Equipment/NoneYetText"), UIMainMenuBottomBarController.Way(UIName.BottomBarShop, Primary(Texts.Get("Equipment/ToChests"), GoToShop).Size(260, 104)))
                        .Across(40, 40).Top(260).Hidden().As(out var nothing))).Fill().Enters(0, -120)).Fill()
        .With(new UIEquipmentInventoryController
        {
            aura = aura, sparks = sparks, ship = ship, previous = previous, next = next, shipName = name, power = power,
            places = places, tabs = tabs, _scrollerInventory = items, nothing = nothing, clearOut = clearOut,
        });
    });
}
