using static Halvane.Game.ItemInfo.ItemID;

namespace Halvane.Tests.Menus;

/// <summary>Pages of hunts, of the patrol and of equipment, at the edges of what a player can have there.</summary>
public sealed class TabStateTests
{
    static DataManager Player => DataManager.Instance;

    static MainMenuScreenController Menu => MainMenuScreenController.instance!;

    [Fact]
    public void Who_can_go_on_a_hunt_and_what_is_left_without_maps()
    {
        using var reader = new Reader(won: 20, Wealth.Plenty, "2027-03-11");
        var (hunts, pets) = (Player.TreasureHuntV2Data, Player.petData.listPetDetail);
        hunts.RefreshData();
        foreach (var (difficulty, stars) in ((int, int[])[])[(1, []), (1, [1, 2]), (1, [4, 3, 2]), (4, [2]), (5, [3, 3]), (7, [5])])
        {
            pets.RemoveAll(static pet => !pet.IsEquipped);
            pets.AddRange(stars.Select(static (stars, index) => new PetDetail(IPetInfo.PetType.Pet_00 + index, $"hunter {index}", levelEvolution: stars, isNew: false)));
            World.Current.Random = new(1);
            hunts.TreasureLandDatas[0] = new();
            hunts.TreasureLandDatas[0].Initialize(GameInformation.instance.treasureHuntV2LocationsData.Find(location => (int)location.Difficulty == difficulty - 1)!);
            Look($"Hunt {difficulty}, pets with {string.Join(", ", stars)} stars");
            reader.Press("Fill up");
        }

        hunts.TreasureLandDatas.Clear();
        MessageBroker.Default.Publish(new MsgRefreshTreasureHuntPanel());
        reader.See("No map is left", static () => Menu.GoToScreen(ScreenID.TreasureHunt));
        Approved.Same("Pets for a hunt", reader.Book);

        void Look(string when) => reader.See(when, () =>
            PopupManager.Instance.Open<TreasureHuntV2DetailController>(TreasureHuntV2DetailController.Template, popup => popup.Show(hunts.TreasureLandDatas[0])));
    }

    [Fact]
    public void The_patrol_with_nothing_with_just_enough_and_with_no_more_room()
    {
        using var reader = new Reader(won: 60, Wealth.Plenty, "2027-03-11");
        var patrol = ShipPatrolStorage.Instance.Data;
        Look("At first");
        var coins = patrol.GetItemWithID(gold)!;
        var hour = (int)GameInformation.instance.ShipPatrolData.LevelAt(patrol.CurrentActiveLevel).rewardDatas[0].speed;
        foreach (var (there, more) in ((int, int)[])[(0, 0), (hour - 1, 0), (hour, 0), (coins.maxQuantity - 1, 0), (coins.maxQuantity, 0), (coins.maxQuantity, 7)])
        {
            (coins.currentIntQuantity, coins.currentIntQuickClaimRemain, coins.currentFloatQuantity, patrol.WaitingTimeInTicks) = (there, more, 0, 0);
            Look($"{there} gold and {more} beyond");
        }
        reader.Press("Collect");
        Approved.Same("Room on patrol", reader.Book);

        void Look(string when) => reader.See(when, static () => Menu.GoToScreen(ScreenID.ShipPatrol));
    }

    [Fact]
    public void Equipment_from_one_piece_to_more_than_one_upgrade_takes()
    {
        using var reader = new Reader(won: 60, Wealth.Plenty, "2027-03-11");
        var things = Player.inventoryData;
        things.equipments.Clear();
        foreach (var count in (int[])[0, 1, EquipmentItemData.MostSacrifices, EquipmentItemData.MostSacrifices + 1])
        {
            while (things.totalEquipment < count) things.AddEquipment(UtilitiesForWebserviceOffline.CreateNewEquipmentDetail(Equipment_Weapon_00, Rarity.Common)!);
            Look($"{count} pieces");
            reader.Press("Outfits");
        }

        var piece = things.equipments[0];
        foreach (var (level, others) in ((int, int)[])[(2, 6), (17, 1), (17, 0), (18, 3)])
        {
            piece.level = level;
            things.equipments.RemoveRange(1, things.totalEquipment - 1);
            while (things.totalEquipment <= others) things.AddEquipment(UtilitiesForWebserviceOffline.CreateNewEquipmentDetail(Equipment_Weapon_00, Rarity.Common)!);
            Look($"Level {level} and {others} others");
            reader.Press($"+{level}");
            reader.Press("Upgrade");
            reader.Press("Fill up");
        }
        Approved.Same("Equipment and what feeds it", reader.Book);

        void Look(string when) => reader.See(when, static () => Menu.GoToScreen(ScreenID.PellitDetailEquipment));
    }
}
