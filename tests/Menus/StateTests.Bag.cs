namespace Halvane.Tests.Menus;

// The bag, from nothing to no room.
public sealed partial class StateTests
{
    [Fact]
    public void The_bag_with_some_things_with_none_and_full()
    {
        var (bag, ship) = (Player.inventoryData, Player.mountData.currentMountDetail);
        reader.See("Some", Open);
        foreach (var kind in (string[])["Weapons", "Outfits", "Charms"]) reader.Press(kind);
        var all = bag.equipments.ToArray();
        ship.EquipEquipment(all[0]);
        reader.See("One is worn", Open);
        bag.equipments.RemoveAll(item => item != all[0]);
        reader.See("Nothing else is there", Open);
        while (bag.totalEquipment < bag.totalEquipmentSlot) bag.equipments.Add(new() { id = $"plain {bag.totalEquipment}", infoId = all[0].infoId, rarity = Rarity.Common, level = 0, primaryStat = all[0].primaryStat, substats = [] });
        reader.See("It is full", Open);
        reader.Press("Clear out");
        reader.Press("[Sell]");
        Approved.Same("Bag", reader.Book);

        static void Open() => MainMenuScreenController.instance!.GoToScreen(ScreenID.PellitDetailEquipment);
    }
}
