using Halvane.Engine.Input;
using Halvane.Engine.Screens;
using static Halvane.Game.Battle.ICharacterController;
using static Halvane.Game.TreasureLandV2State;

namespace Halvane.Tests;

/// <summary>Pets that are sent out for treasure.</summary>
public sealed class TreasureHuntTests : PlayerScreens
{
    static TreasureHuntV2Data Hunts => DataManager.Instance.TreasureHuntV2Data;

    static TreasureHuntV2PanelController Panel => (TreasureHuntV2PanelController)MainMenuScreenController.instance!.tabBarPanelController.PatrolPanel!;

    static TreasureHuntV2DetailController Details => Open!.SceneObject.Need<TreasureHuntV2DetailController>();

    static TreasureHuntV2PanelRowController Row(int index) => Panel._pnlTreasureHunt.rows.RowOf(index)!.Need<TreasureHuntV2PanelRowController>();

    static void WinMaps(int maps) => DataManager.Instance.storyModeData.currentMap = maps;

    void Pass(double hours) => screens.DeviceClock.Sleep(TimeSpan.FromHours(hours));

    void Enter()
    {
        DataManager.Instance.stepByStepTutorialStageV2 = StepByStepTutorialStageV2.None;
        WinMaps(12);
        foreach (var feature in Enum.GetValues<NotificationFeatureUnlock.FeatureType>().Except([NotificationFeatureUnlock.FeatureType.NewbieTraining]))
            StoredSettings.SetInt(NotificationFeatureUnlockChecker.KeyOf(feature), 1);
        for (var pet = 0; pet < 4; pet++) DataManager.Instance.petData.listPetDetail.Add(new(IPetInfo.PetType.Pet_00 + pet, $"hunter {pet}", levelEvolution: 2 + pet % 2, isNew: false));
        // Here it is about pets: what the ships could do for nothing has been done.
        DataManager.Instance.FreeDailyData.Minus(FreeDailyData.FreeDailyType.Patrol);
        Hunts.RefreshData();
        // The easiest hunt, which takes two pets with two stars.
        Hunts.TreasureLandDatas[0].Initialize(GameInformation.instance.treasureHuntV2LocationsData[0]);
        Scenes.Current.Load("MainMenu");
        screens.Run(1);
        Tap(MainMenuScreenController.instance!.tabBarPanelController.PatrolTabButton);
        Tap(Panel.tabs.Toggles[1]);
    }

    void SendPets()
    {
        Tap(Row(0).button);
        Tap(Details._btnFill);
        Tap(Details._btnStart);
    }

    [Fact]
    public void Pets_set_out_come_home_while_the_game_is_closed_and_what_they_found_is_given_once()
    {
        Enter();
        Tap(Row(0).button);
        var choice = Open!;
        Tap(Details._btnStart);
        Assert.Equal(ReadyToHunt, Hunts.TreasureLandDatas[0].State);
        // He is told that they only go together.
        Assert.NotSame(choice, Open);
        screens.Press(Key.Escape);
        screens.Run(0.6f);
        Tap(Details._btnFill);
        // The strong stay at home where others will do.
        Assert.All(Details._selectedDrones, static place => Assert.Equal(2, place.Data!.Evolution));
        Tap(Details._btnStart);
        screens.Press(Key.Escape);
        screens.Run(0.6f);

        // Nobody has found anything yet.
        Assert.Empty(Hunts.Claim(Hunts.TreasureLandDatas[0]));
        Pass(2.01);
        screens.Run(1);
        var (land, gold, maps) = (Hunts.TreasureLandDatas[0], Purse.gold, Hunts.TreasureLandDatas.Count);
        Assert.Equal((Completed, 1), (land.State, Marks.Patrol));
        var row = Row(0);
        var claim = row.button.Tapped!;
        Tap(row.button);
        claim();
        Assert.Equal((gold + land.LocationData.Rewards.Gold, maps - 1), (Purse.gold, Hunts.TreasureLandDatas.Count));
        Assert.DoesNotContain(land, Hunts.TreasureLandDatas);
    }

    [Fact]
    public void The_patrol_tab_tells_at_home_that_pets_are_back()
    {
        NoticeBadgeManager.Template.Spawn().OutlivesScenes = true;
        Enter();
        SendPets();
        Scenes.Current.Load("MainMenu");
        screens.Run(1);
        var tab = MainMenuScreenController.instance!.tabBarPanelController.PatrolTabButton.SceneObject;
        Pass((Hunts.TreasureLandDatas[0].TimeLeft - TimeSpan.FromSeconds(3)).TotalHours);
        screens.Run(1);
        Assert.Null(tab.GetBelow<Badge>());
        screens.Run(8);
        Assert.Equal("1", tab.GetBelow<Badge>()?.label.text);
    }

    [Fact]
    public void Who_is_away_can_go_nowhere_else_until_called_back()
    {
        Enter();
        var pets = DataManager.Instance.petData;
        pets.SetPetOnLeftSlot(pets.listPetDetail[^4]);
        SendPets();
        // Nor does anybody set out who flies with the ship.
        Assert.Equal((2, false), (Hunts.ParticipatedDronesList.DistinctBy(static hunter => hunter.ID).Count(), Hunts.ParticipatedDronesList.Any(hunter => hunter.ID == pets.petOnLeftId)));
        Tap(Details._btnStop);
        Tap(Open!.SceneObject.Need<PopupNewDialogController>()._buttonLeft);
        Assert.Equal((ReadyToHunt, 0), (Hunts.TreasureLandDatas[0].State, Hunts.ParticipatedDronesList.Count()));
        Assert.True(Details.VerifyHuntingCondition);
    }

    [Fact]
    public void Diamonds_bring_them_home_at_once_for_the_price_that_was_said()
    {
        Enter();
        Purse.diamond = 100;
        SendPets();
        Tap(Details._btnQuickFinish);
        Tap(Open!.SceneObject.Need<PopupNewDialogController>()._buttonLeft);
        Assert.Equal(100 - 5 + GameInformation.instance.treasureHuntV2LocationsData[0].Rewards.Diamonds, Purse.diamond);
    }

    [Theory]
    [InlineData(0, 0), InlineData(1, 1)]
    public void The_last_stretch_home_is_free(int beyond, int beyondFree)
    {
        var (rules, land) = (GameInformation.instance, new TreasureLandV2Data { State = Hunting });
        var free = rules.costThresholdForFreeRefreshInTreasureHuntV2;
        land.TimeEnd = DateTimeHelper.Instance.GetTimeNow().AddMinutes((free + beyond) * rules.timeFor1DiamondInTreasureHuntV2);
        Assert.Equal(beyondFree == 0 ? 0 : free + beyondFree, land.GetRefreshCost());
    }

    [Fact]
    public void A_new_day_brings_new_maps_but_leaves_pets_on_their_way_and_a_place_that_opens_has_a_number_of_its_own()
    {
        WinMaps(12);
        Hunts.RefreshData();
        var (idle, busy) = (Hunts.TreasureLandDatas[0], Hunts.TreasureLandDatas[1]);
        busy.StartHunt([new() { ID = "a" }]);
        Hunts.RefreshNewTreasureLandsIfNeeded();
        Assert.DoesNotContain(idle, Hunts.TreasureLandDatas);
        Assert.Same(busy, Hunts.TreasureLandDatas[1]);
        Hunts.Settle(busy);
        Assert.Equal([(0, ReadyToHunt), (1, ReadyToHunt)], Hunts.TreasureLandDatas.Select(static land => (land.LandID, land.State)));

        Hunts.Settle(Hunts.TreasureLandDatas[0]);
        WinMaps(16);
        WinMaps(17);
        Assert.Equal([1, 2], Hunts.TreasureLandDatas.Select(static land => land.LandID));
    }

    [Fact]
    public void What_pets_have_brought_home_waits_over_a_new_day_and_no_late_tap_takes_it_away()
    {
        WinMaps(12);
        Hunts.RefreshData();
        var land = Hunts.TreasureLandDatas[0];
        // Where nobody has gone there is nothing to bring home.
        land.FinishHunt();
        Assert.Equal((ReadyToHunt, 0), (land.State, Hunts.CountFinished()));

        // The clock was ahead when they set out.
        land.StartHunt([new() { ID = "a" }]);
        land.TimeEnd = land.TimeEnd.AddDays(30);
        Hunts.ValidateData();
        Pass(land.Duration.TotalHours);
        Assert.Equal((1, 0), (Hunts.CountFinished(), Hunts.ParticipatedDronesList.Count()));
        Hunts.RefreshData();
        land.StopHunt();
        Hunts.OnNewDay(default);
        Assert.NotEmpty(Hunts.Claim(land));
        Assert.Empty(Hunts.Claim(land));
        // The new day's map has taken its place.
        Assert.Equal((0, ReadyToHunt), (Hunts.TreasureLandDatas[0].LandID, Hunts.TreasureLandDatas[0].State));
    }

    [Theory]
    // As older versions wrote it, and a version that did not yet have it as a text.
    [InlineData(""" "{\"<TreasureLandDatas>k__BackingField\":[{\"<State>k__BackingField\":2,\"<LocationData>k__BackingField\":{\"id\":7,\"rewards\":{\"shipParts\":9}},\"<Duration>k__BackingField\":\"02:00:00\",\"<TimeEnd>k__BackingField\":\"2024-03-05T14:07:09\",\"<Drones>k__BackingField\":[{\"<ID>k__BackingField\":\"a\"}]}],\"<NumberOfRefreshes>k__BackingField\":3}" """)]
    [InlineData("""{"TreasureLandDatas":[{"State":2,"LocationData":{"ID":7,"Rewards":{"ShipParts":9}},"Duration":7200,"TimeEnd":"03/05/2024 14:07:09","Drones":[{"ID":"a"}]}],"NumberOfRefreshes":3}""")]
    public void Hunts_of_older_saves_go_on(string saved)
    {
        DataManager.Instance = DataManager.Load($$"""{"_treasureHuntV2Data":{{saved}}}""")!;
        for (var time = 0; time < 2; time++)
        {
            var land = Assert.Single(Hunts.TreasureLandDatas);
            Assert.Equal((3, Hunting, TimeSpan.FromHours(2), new DateTime(2024, 3, 5, 14, 7, 9), "a"), (Hunts.NumberOfRefreshes, land.State, land.Duration, land.TimeEnd, land.Drones!.Single().ID));
            Assert.Equal((7, 9), (land.LocationData.ID, land.LocationData.Rewards.ShipParts));
            var text = DataManager.GenerateDataJsonString();
            Assert.Contains("\"_treasureHuntV2Data\":\"{", text);
            DataManager.Instance = DataManager.Load(text)!;
        }
    }

    [Theory]
    [InlineData(TreasureHuntV2Difficulty.Level_1, "2 2")]
    [InlineData(TreasureHuntV2Difficulty.Level_2, "0fire 0fire 0fire")]
    [InlineData(TreasureHuntV2Difficulty.Level_4, "2fire 2fire 3fire 3fire")]
    public void Harder_hunts_ask_for_more(TreasureHuntV2Difficulty difficulty, string places) =>
        Assert.Equal(places, string.Join(' ', HuntRequirementData.Draw(difficulty, Element.fire).Select(static place => $"{place.Evolution}{(place.IsCompareElement ? place.Element : "")}")));

    [Theory]
    [InlineData(3, Element.unknown, true)]
    [InlineData(4, Element.unknown, false)]
    [InlineData(3, Element.fire, true)]
    [InlineData(3, Element.water, false)]
    public void A_place_takes_who_has_its_stars_and_its_element(int stars, Element element, bool fits)
    {
        var pet = DataManager.Instance.petData.AddNewPet(new PetDetail(GameInformation.instance.PetMasterConfig.listPetData.First(static pet => pet.element == Element.fire).petType, "hunter", levelEvolution: 3, isNew: false), needLogEvent: false);
        Assert.Equal(fits, new HuntRequirementData { Evolution = stars, Element = element }.IsDroneMeetRequirement(pet));
    }

    [Fact]
    public void Each_place_that_the_tables_have_can_be_hunted_at()
    {
        var rules = GameInformation.instance;
        Assert.All(rules.treasureHuntV2LocationsData, location =>
        {
            Assert.Equal(location.NumberOfDrones, HuntRequirementData.Draw(location.Difficulty, Element.fire).Count);
            Assert.Single(rules.treasureHuntV2DifficultyRulesData, rule => rule.Difficulty == location.Difficulty);
            Assert.DoesNotContain(Element.unknown, location.PoolShipParts);
        });
        Assert.All(rules.treasureHuntV2SlotRulesData, slot => Assert.All(Enumerable.Range(0, 5).Select(_ => TreasureLandV2Data.Draw(slot)), land =>
        {
            Assert.Equal(slot.Slot - 1, land.LandID);
            Assert.Contains(land.LocationData.Difficulty, slot.ListPossibleDifficulities);
        }));
    }
}
