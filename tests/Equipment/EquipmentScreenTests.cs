using Halvane.Engine.Input;
using Halvane.Engine.Screens;
using static Halvane.Game.ItemInfo.ItemID;

namespace Halvane.Tests;

/// <summary>What players do with their equipment, finger by finger.</summary>
public sealed class EquipmentScreenTests : PlayerScreens
{
    static InventoryData Things => DataManager.Instance.inventoryData;

    static MountDetail Ship => DataManager.Instance.mountData.currentMountDetail;

    static UIEquipmentInventoryController Room => UIUpgradeScreen.Instance!.EquipmentInventory;

    static UIEquipmentDetailController Detail => Open!.SceneObject.Need<UIEquipmentDetailController>();

    static EquipmentItemData Add(ItemInfo.ItemID kind, Rarity rarity = Rarity.Common, int level = 0)
    {
        var piece = UtilitiesForWebserviceOffline.CreateNewEquipmentDetail(kind, rarity)!;
        piece.level = level;
        Things.AddEquipment(piece);
        return piece;
    }

    void Enter()
    {
        (Purse.gold, Purse.diamond) = (10_000, 100);
        EnterMenu();
        MainMenuScreenController.instance!.GoToScreen(ScreenID.PellitDetailEquipment);
        screens.Run(1);
    }

    void Tap(EquipmentItemData piece)
    {
        var cells = new List<UIEquipmentInventoryItem>();
        (Open?.SceneObject ?? Room._scrollerInventory.SceneObject).GetAll(cells);
        Tap(cells.Last(cell => cell.IsActive && cell.equipment == piece));
    }

    [Fact]
    public void Equipment_is_put_on_and_taken_off_and_moves_from_ship_to_ship()
    {
        var (sword, better) = (Add(Equipment_Weapon_00), Add(Equipment_Weapon_12));
        var other = DataManager.Instance.mountData.listMountDetail.First(static ship => ship != Ship);
        other.level = Math.Max(1, other.level);
        other.EquipEquipment(better);
        Enter();
        var power = new ShipPowerCalculator { MainMountDetail = Ship }.CalculatorAllDamage();

        Tap(sword);
        Tap(Detail.equip);
        Assert.Equal(sword, Ship.weaponData);
        Assert.True(new ShipPowerCalculator { MainMountDetail = Ship }.CalculatorAllDamage() > power);

        Tap(better);
        Tap(Detail.equip);
        Assert.Equal((sword, better), (Ship.weaponData, other.weaponData));
        screens.Press(Key.Escape);
        screens.Run(0.6f);
        Assert.Equal((sword, better), (Ship.weaponData, other.weaponData));
        Tap(Detail.equip);
        Tap(Open!.SceneObject.Need<PopupNewDialogController>()._buttonLeft);
        Assert.Equal((better, null), (Ship.weaponData, other.weaponData));

        Tap(Room.places[0]);
        Tap(Detail.equip);
        Assert.Null(Ship.weaponData);
        Assert.Equal(2, Things.totalEquipment);
    }

    [Fact]
    public void A_piece_hangs_at_the_finger_that_rests_on_it_and_opens_by_the_ship()
    {
        var sword = Add(Equipment_Weapon_00);
        Enter();
        var cells = new List<UIEquipmentInventoryItem>();
        Room._scrollerInventory.SceneObject.GetAll(cells);
        var (from, to) = (TestScreens.CentreOf(cells.First(cell => cell.equipment == sword)), TestScreens.CentreOf(Room.ship));
        screens.Touch(TouchPhase.Began, from);
        screens.Run(0.6f);
        screens.Touch(TouchPhase.Moved, to);
        screens.Frame(2);
        var icon = Screens.Current.On(Layer.Overlay).Children.Select(static thing => thing.Get<Picture>()).Last(picture => picture?.sprite == sword.Picture)!;
        Assert.True(Vector2.Distance(to, TestScreens.CentreOf(icon)) < 1);
        screens.Touch(TouchPhase.Ended, to);
        screens.Run(0.5f);
        Assert.True(icon == null);
        Assert.True(Detail.equip.IsActive);
    }

    [Fact]
    public void Better_is_what_has_more_of_something_and_less_of_nothing()
    {
        var (worn, other) = (Add(Equipment_Weapon_00), Add(Equipment_Weapon_00));
        worn.level = 1;
        Assert.Equal(worn, Ship.FindBetterGear());
        (worn.level, other.level) = (0, 1);
        Assert.Equal(other, Ship.FindBetterGear());
        other.level = 0;
        Ship.EquipEquipment(worn);
        Assert.Null(Ship.FindBetterGear());
        other.level = 1;
        Assert.Equal(other, Ship.FindBetterGear());
        // What the ship wears was chosen for what it does.
        other.primaryStat = new() { id = EquipmentItemStatId.Immune };
        Assert.Null(Ship.FindBetterGear());
        other.primaryStat = worn.primaryStat;
        worn.rarity = Rarity.Rare;
        Assert.Null(Ship.FindBetterGear());
    }

    [Fact]
    public void Who_changes_ships_is_led_to_what_the_old_one_wears()
    {
        var (raised, plain, old) = (Add(Equipment_Weapon_00, level: 2), Add(Equipment_Weapon_00), Ship);
        old.EquipEquipment(raised);
        var next = DataManager.Instance.mountData.listMountDetail.First(ship => ship != old);
        (next.hasSummoned, next.level) = (true, 1);
        // Nobody undresses the ship that flies for one that doesn't.
        Assert.Equal(plain, next.FindBetterGear());
        DataManager.Instance.mountData.SetCurrentMount(next.mountType);
        Assert.Equal(raised, Marks.BetterGear);
        Enter();
        Tap(raised);
        Tap(Detail.equip);
        Tap(Open!.SceneObject.Need<PopupNewDialogController>()._buttonLeft);
        Assert.Equal((raised, null, null), (Ship.weaponData, old.weaponData, Marks.BetterGear));
    }

    [Fact]
    public void What_is_taken_off_needs_no_more_room_than_before()
    {
        var pieces = Enumerable.Range(0, Things.totalEquipmentSlot).Select(static _ => Add(Equipment_Weapon_00)).ToArray();
        Ship.EquipEquipment(pieces[0]);
        Enter();
        Tap(Room.places[0]);
        Tap(Detail.equip);
        Assert.Equal((null, null), (Ship.weaponData, Open));
    }

    [Fact]
    public void All_that_nobody_would_miss_is_sold_at_once()
    {
        var (worn, locked, rare, raised) = (Add(Equipment_Weapon_00), Add(Equipment_Weapon_00), Add(Equipment_Weapon_00, Rarity.Rare), Add(Equipment_Weapon_00, level: 3));
        // Better than what the ship wears.
        var (better, cape) = (Add(Equipment_Weapon_00, level: 1), Add(Equipment_Clothes_06));
        Ship.EquipEquipment(worn);
        locked.IsLocked = true;
        for (var i = 0; i < 6; i++) Add(Equipment_Weapon_00);
        Enter();
        Tap(Room.clearOut);
        Tap(Open!.SceneObject.Need<PopupNewDialogController>()._buttonLeft);
        Assert.Equal([worn, locked, rare, raised, cape], Things.equipments.Except([better]));
        Assert.False(Room.clearOut.IsActive);
    }

    [Fact]
    public void Who_has_no_room_left_for_a_flight_is_led_to_what_can_go()
    {
        while (Things.totalEquipmentSlotsEmpty > 0) Add(Equipment_Weapon_00);
        EnterMenu();
        MainMenuScreenController.instance!.MakeRoom(UIUpgradeScreen.EUpgradeScreenTab.Equipment);
        screens.Run(3);
        Tap(Open!.SceneObject.Need<PopupNewInfoController>().go);
        Tap(Open!.SceneObject.Need<PopupNewDialogController>()._buttonLeft);
        Assert.True(Things.totalEquipmentSlotsEmpty > 0);
    }

    [Fact]
    public void A_worn_piece_can_be_sold_but_no_locked_one()
    {
        var charm = Add(Equipment_Jewelry_03, Rarity.Rare);
        Ship.EquipEquipment(charm);
        Enter();
        Tap(charm);
        Tap(Detail.padlock);
        Tap(Detail.sell);
        Assert.True(charm.IsLocked);
        Tap(Detail.padlock);
        Tap(Detail.sell);
        var question = Open!.SceneObject.Need<PopupNewDialogController>();
        Assert.StartsWith(Texts.Get("Equipment/WornBy", Ship.myInfo.MountName), question._textMessage.text);
        Tap(question._buttonLeft);
        Assert.Empty(Things.equipments);
        Assert.Equal((13_000, null), (Purse.gold, Ship.jewelryData));
        Assert.Null(Open);
    }

    [Fact]
    public void Others_are_used_up_to_make_a_piece_stronger()
    {
        var (robe, worn, kept) = (Add(Equipment_Clothes_06), Add(Equipment_Weapon_00), Add(Equipment_Weapon_01));
        var (strong, weak) = (Add(Equipment_Jewelry_00, Rarity.Legendary_2, level: 6), Add(Equipment_Jewelry_01));
        Ship.EquipEquipment(worn);
        kept.IsLocked = true;
        Enter();
        Tap(robe);
        Tap(Detail.upgrade);
        var view = Detail._upgradeController;
        Assert.Equal(2, view._scrollerEquipmentPool.Count);
        Assert.False(view.upgrade.interactable);

        Tap(weak);
        Tap(strong);
        Tap(view.places[0]);
        Assert.Equal("100%", view.chance.text);
        // What is rare goes after a question only.
        Tap(view.upgrade);
        Assert.Equal(0, robe.level);
        Tap(Open!.SceneObject.Need<PopupNewDialogController>()._buttonRight, wait: 3);
        Assert.Equal((1, 9500, 95), (robe.level, Purse.gold, Purse.diamond));
        Assert.Equal([robe, worn, kept, weak], Things.equipments);
        Assert.NotNull(Open!.SceneObject.Get<PopupStatUpgradeResultController>());
        Assert.False(ScreenOverlayCanvasManager.Instance.IsVisible);

        screens.Press(Key.Escape);
        screens.Run(0.6f);
        screens.Press(Key.Escape);
        screens.Run(0.6f);
        Assert.True(Detail.details.IsActive);
        screens.Press(Key.Escape);
        screens.Run(0.6f);
        Assert.Null(Open);
    }

    [Fact]
    public void A_piece_is_fed_with_the_weakest_and_with_no_more_than_helps()
    {
        var robe = Add(Equipment_Clothes_06);
        var (rare, raised) = (Add(Equipment_Jewelry_00, Rarity.Rare), Add(Equipment_Weapon_00, level: 2));
        EquipmentItemData[] plain = [.. Enumerable.Range(0, 6).Select(static _ => Add(Equipment_Weapon_00))];
        Enter();
        Tap(robe);
        Tap(Detail.upgrade);
        var view = Detail._upgradeController;
        Assert.Equal([.. plain, raised, rare], view._scrollerEquipmentPool.Items);
        Tap(view.fill);
        Assert.Equal("100%", view.chance.text);
        Assert.Equal(plain[..5], view.places.Select(static place => place.equipment));
        Tap(view.places[4]);
        Tap(rare);
        Assert.Equal(rare, view.places[4].equipment);
        Tap(view.places[0]);
        Tap(plain[0]);
        Assert.Null(view.places[4].equipment);
        // The third level brings an extra, the first none.
        Assert.Equal("", view.hint.text);
        robe.level = 2;
        Tap(view.places[0]);
        Assert.Equal(Texts.Get("Equipment/BringsExtra"), view.hint.text);
    }

    [Fact]
    public void What_the_player_would_miss_is_never_used_up_unasked_however_little_the_rest_helps()
    {
        var robe = Add(Equipment_Clothes_06, level: 9);
        var (rare, plain) = (Add(Equipment_Jewelry_00, Rarity.Rare), Add(Equipment_Weapon_00));
        // The ship could wear this one.
        Add(Equipment_Weapon_00, level: 2);
        Enter();
        Tap(robe);
        Tap(Detail.upgrade);
        var view = Detail._upgradeController;
        Tap(view.fill);
        Assert.Equal([plain], view.places.Select(static place => place.equipment).OfType<EquipmentItemData>());
        Assert.False(view.fill.interactable);
        Tap(rare);
        Assert.Equal([plain, rare], view.places.Select(static place => place.equipment).OfType<EquipmentItemData>());
    }

    [Fact]
    public void Who_has_too_little_gold_is_asked_once_whether_he_wants_some()
    {
        var (robe, ring) = (Add(Equipment_Clothes_06), Add(Equipment_Jewelry_00));
        NotificationFeatureUnlockChecker.IsShopUnlocked = true;
        Enter();
        Purse.gold = 499;
        Tap(robe);
        Tap(Detail.upgrade);
        Tap(ring);
        Tap(Detail._upgradeController.upgrade);
        Tap(Open!.SceneObject.Need<PromptForResourceNewController>().ways.SceneObject.Children.First().Need<TextButton>());
        Assert.Null(Open?.SceneObject.Get<PromptForResourceNewController>());
        Assert.Equal((0, 2), (robe.level, Things.totalEquipment));

        // Wherever he is led, nothing of this room follows him.
        MainMenuScreenController.instance!.GoToScreen(ScreenID.Home);
        screens.Run(2);
        Assert.Null(Open);
    }

    [Fact]
    public void What_had_better_be_worn_lies_first_then_what_ships_wear_and_the_best_of_the_rest()
    {
        var (old, rare, high, ring, worn, cloak) = (Add(Equipment_Weapon_00), Add(Equipment_Weapon_00, Rarity.Rare), Add(Equipment_Clothes_00, level: 2), Add(Equipment_Jewelry_00), Add(Equipment_Jewelry_00), Add(Equipment_Clothes_01));
        var away = Add(Equipment_Weapon_03);
        Ship.EquipEquipment(worn);
        Ship.EquipEquipment(cloak);
        DataManager.Instance.mountData.listMountDetail.First(static ship => ship != Ship).EquipEquipment(away);
        Assert.Equal([rare, cloak, worn, away, high, ring, old], UIEquipmentInventoryController.EquipmentSorter(Things.equipments));
    }

    [Fact]
    public void What_is_offered_has_no_buttons_and_keeps_its_stats_to_itself()
    {
        Enter();
        PopupManager.Instance.CreatePopupEquipmentDetail(new() { infoId = Equipment_Weapon_00, rarity = Rarity.Rare }, haveExactStats: false);
        screens.Run(0.6f);
        Assert.False(Detail.buttons.IsActive);
        Assert.Equal(("+4.0–6.0%", 3), (Detail.primary.amount.text, Detail.others.Count(static row => row.IsActive)));
        Tap(Detail.primary);
        Assert.Equal("Your ship deals more damage.", Open!.SceneObject.Need<PopupNewInfoController>()._textDescription.text);
    }
}
