namespace Halvane.Game;

public sealed partial class InventoryPetController
{
    const float SheetHeight = 994, BarHeight = 182;

    public static readonly Template Template = new("Pets/Inventory", () =>
        Pane(
            Backdrop("ui/scenes/dawn"),
            Make(new Puppet { zoom = 0.66f }).Size(440, 420).Centre().Bottom(SheetHeight + 256).As(out var ship),
            InventoryPetBaseUI.Base().Left(10).Bottom(SheetHeight + 196).As(out var left),
            InventoryPetBaseUI.Base().Right(10).Bottom(SheetHeight + 196).As(out var right),
            Shortcut("pet", Texts.Get("Pets/Collection")).Right(40).Top(140).As(out var library).Enters(200, 0, 0.05f),
            Pane(
                Tabs(Texts.Get("Pets/Pets"), Texts.Get("Pets/Shards")).Across(40, 40).Bottom(SheetHeight).As(out var tabs),
                Area(Palette.Panel).Across().Bottom(0).Height(SheetHeight).Holds(
                    new TouchArea(),
                    ScrollerPetListController.Grid().Across(20, 12).Down(0, BarHeight).As(out var pets),
                    ScrollerShardListController.Grid().Across(20, 12).Down(0, BarHeight).Hidden().As(out var shards),
                    Empty("pets/Pet_14", Texts.Get("Pets/NoneYet"), Texts.Get("Pets/NoneYetText"), WayToShop(Primary(Texts.Get("Pets/ToEggs"), GoToShop)))
                        .Across(40, 40).Top(260).Hidden().As(out var noPets),
                    Empty("pets/Pet_14", Texts.Get("Pets/NoShards"), Texts.Get("Pets/NoShardsText"), WayToShop(Primary(Texts.Get("Pets/ToEggs"), GoToShop)))
                        .Across(40, 40).Top(40).Hidden().As(out var noShards)),
                Pane(
                    Area(Palette.Scrim).Fill().Holds(new TouchArea()),
                    Panel(28,
                        Text(Texts.Get("Pets/ChooseSide"), Styles.Body.Centred().Wrapped()),
                        Row(Quiet(Texts.Get("UI/Cancel")).Size(360, 120).As(out var cancel)).Packed(Side.Middle)).Padded(40, 40, 40, 52).Across(140, 140).Top(140))
                    .Across().Bottom(0).Height(SheetHeight + 110).Hidden().As(out var cover)).Fill().Enters(0, -120),
            Pill(Palette.Night.Fade(0.85f), 84, Icon("info", 52), Text(Texts.Get("Pets/ChoosePet"), Styles.Body with { Color = Color.White })).Padded(20, 0, 28, 0)
                .Centre().Bottom(SheetHeight + 112).Hidden().As(out var prompt)).Fill()
        .With(new InventoryPetController
        {
            ship = ship, leftBase = left, rightBase = right, tabs = tabs, pets = pets, shards = shards, noPets = noPets, noShards = noShards,
            library = library, cover = cover.SceneObject, cancel = cancel, prompt = prompt,
        }));
}
