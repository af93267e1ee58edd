using static Halvane.Game.IMountInfo.MountType;

namespace Halvane.Tests.Data;

public sealed class ShipTests : IDisposable
{
    readonly SmallGame game = new();

    public void Dispose() => game.Dispose();

    static MountData Hangar => SmallGame.Player.mountData;

    static MountDetail Greenswift => Hangar.GetMountDetail(Pellit_00)!;

    [Theory]
    [InlineData(ItemInfo.ItemID.Equipment_Weapon_00, "clothes, jewelry")]
    [InlineData(ItemInfo.ItemID.Equipment_Clothes_00, "weapon, jewelry")]
    [InlineData(ItemInfo.ItemID.Equipment_Jewelry_00, "weapon, clothes")]
    public void Only_what_is_taken_off_is_off(ItemInfo.ItemID takenOff, string left)
    {
        var (ship, bag) = (SmallGame.Player.mountData.currentMountDetail, SmallGame.Player.inventoryData.equipments);
        bag.AddRange([new() { id = "1", infoId = ItemInfo.ItemID.Equipment_Weapon_00 }, new() { id = "2", infoId = ItemInfo.ItemID.Equipment_Clothes_00 }, new() { id = "3", infoId = ItemInfo.ItemID.Equipment_Jewelry_00 }]);
        bag.ForEach(ship.EquipEquipment);
        ship.UnEquipEquipment(bag.Find(item => item.infoId == takenOff)!);
        (string Name, EquipmentItemData? Worn)[] all = [("weapon", ship.weaponData), ("clothes", ship.clothesData), ("jewelry", ship.jewelryData)];
        Assert.Equal(left, string.Join(", ", all.Where(static one => one.Worn is not null).Select(static one => one.Name)));
        Assert.Equal(takenOff, Assert.Single(bag, static item => SmallGame.Player.IsEquipmentUsedByMount(item) is null).infoId);
    }

    [Fact]
    public void What_a_pilot_wears_stays_on_at_the_next_start()
    {
        Greenswift.SetRadevavoDkinAsCurrent(EMountRadevavoDkinId.RadevavoDkinSlumberParty_07);
        Hangar.ValidateData();
        Assert.Equal(EMountRadevavoDkinId.RadevavoDkinSlumberParty_07, Greenswift.SelectedRadevavoDkinId);
    }

    [Fact]
    public void A_new_player_flies_the_first_ship_and_sees_all_in_their_order()
    {
        Assert.Equal([Pellit_01, Pellit_00, Pellit_02], Hangar.listMountDetail.Select(ship => ship.mountType));
        Assert.Same(Greenswift, Hangar.currentMountDetail);
        Assert.True(Greenswift.hasSummoned && Hangar.originalMountType == Pellit_00);
    }

    [Fact]
    public void A_new_version_brings_its_ships_and_skills_and_keeps_what_it_has_dropped()
    {
        Greenswift.levelSkills = [3, 2, 1];
        Greenswift._bonusEffects = null;
        game.Ships.listShip.RemoveAll(ship => ship.mountType is Pellit_00 or Pellit_01);
        game.Ships.listShip.Add(SmallGame.Ship(Pellit_00, ICharacterController.Element.wood, order: 4, skills: 3));
        game.Ships.listShip.Add(SmallGame.Ship(Pellit_03, ICharacterController.Element.wood, order: 1));

        Hangar.ValidateData();
        Hangar.SyncCachedData();

        Assert.Equal([Pellit_03, Pellit_02, Pellit_00], Hangar.listMountDetail.Select(ship => ship.mountType));
        Assert.Equal([3, 2, 1, 1, 1, 1, 1], Greenswift.levelSkills);
        Assert.Equal([(1, true), (2, false), (3, false)], Greenswift.passiveSkills.Select(skill => (skill.myIndex, skill.unLocked)));
    }

    [Fact]
    public void Only_an_own_ship_can_be_chosen_and_a_lent_one_goes_with_its_battle()
    {
        Hangar.SetCurrentMount(Pellit_02);
        Assert.Same(Greenswift, Hangar.currentMountDetail);

        Hangar.SetCurrentMountDetail(Hangar.CopyFromCurrentMountDetail(Pellit_02, isOwned: false));
        Assert.Equal(Pellit_02, Hangar.currentMountDetail.mountType);
        game.Host.Finish(AsyncMessageBroker.Default.PublishAsync(new MsgOnSceneLoaderPreReleaseAsset("GamePlay", "MainMenu")));
        Assert.Same(Greenswift, Hangar.currentMountDetail);
    }

    [Fact]
    public void A_lent_ship_has_what_its_stars_bring()
    {
        var lent = Hangar.CopyFromCurrentMountDetail(Pellit_02, isOwned: false).WithLevelEvolution(7);
        Assert.True(lent.passiveSkills.TrueForAll(static skill => skill.unLocked) && lent.bonusEffects.TrueForAll(static effect => effect.unLocked));
    }

    /// <summary>What the stage leaves open is as it is with the player's own.</summary>
    [Theory]
    [InlineData(30, 4, 30, 4, 2)]
    [InlineData(0, 0, 6, 1, 1)]
    public void A_stage_lends_a_ship_that_has_grown_as_it_wants(int wantsLevel, int wantsStars, int level, int stars, int awake)
    {
        Greenswift.level = 6;
        var lent = Hangar.CopyFromCurrentMountDetail(Pellit_02, isOwned: false);
        lent.UpdateMountDetailForTrial(new() { FixedLevel = wantsLevel, FixedLevelEvolution = wantsStars, FixedPassiveLevels = [new() { PassiveType = lent.passiveSkills[1].myType, Level = 3 }] });
        Assert.Equal((level, stars, awake), (lent.level, lent.LevelEvolution, lent.passiveSkills.Count(static skill => skill.unLocked)));
        Assert.Equal([1, 3], lent.passiveSkills.Select(static skill => skill.level));
    }

    [Fact]
    public void Stars_of_old_saves_count_as_the_most_that_there_are()
    {
        Greenswift.levelEvolution = 9;
        Assert.Equal((7, 200, -1, -1), (Greenswift.LevelEvolution, Greenswift.LevelMax, Greenswift.NumSoulStoneNeedToEvolve, Greenswift.GoldNeedToEvolve));
        Greenswift.levelEvolution = 2;
        Assert.Equal((80, 15000, 25), (Greenswift.NumSoulStonesNeedToSummon, Greenswift.GoldNeedToSummon, Greenswift.LevelMax));
    }

    [Theory]
    [InlineData(0, 150)]
    [InlineData(2, 180)]
    public void Attack_grows_with_the_level_and_for_VIP_players(int vip, float attack)
    {
        SmallGame.Player.playerData.vipData.vipLevel = vip;
        Assert.Equal(attack, MountData.GetAtkPowerOfMountAtLevel(Greenswift, level: 1, evolution: 1));
    }

    [Fact]
    public void The_hangar_shows_own_ships_then_those_that_can_be_called()
    {
        Hangar.GetMountDetail(Pellit_01)!.soulStone = 30;
        Assert.Equal([Pellit_00, Pellit_01, Pellit_02], MountData.GetMountSorted().Select(ship => ship.mountType));
        Hangar.GetMountDetail(Pellit_02)!.ForcedSummon(sendNotification: false);
        Hangar.GetMountDetail(Pellit_02)!.level = 5;
        Assert.Equal([Pellit_02, Pellit_00, Pellit_01], MountData.GetMountSorted().Select(ship => ship.mountType));
        Assert.Equal("Pellit_00:1:1:wood,Pellit_02:5:1:water", Hangar.GetAllMountInfoAsString());
    }

    [Fact]
    public void Equipment_is_worn_in_its_own_slot()
    {
        var (sword, hat) = (new EquipmentItemData { infoId = ItemInfo.ItemID.Equipment_Weapon_00 }, new EquipmentItemData { infoId = ItemInfo.ItemID.Equipment_Clothes_00 });
        SmallGame.Player.inventoryData.AddEquipment(sword);
        SmallGame.Player.inventoryData.AddEquipment(hat);
        Greenswift.EquipEquipment(hat);
        Greenswift.EquipEquipment(sword);
        Assert.Equal([sword.primaryStat, hat.primaryStat], Greenswift.GetListStatFromEquipment());
        Greenswift.UnEquipEquipment(sword);
        Assert.Equal(("-1", null, hat), (Greenswift.weaponId, Greenswift.weaponData, Greenswift.clothesData));
    }

    [Theory]
    [InlineData("'IAPUnlockData':{'enabled':false},'VipUnlockData':{'targetVipLevel':4,'enabled':true}", false, 0, false)]
    [InlineData("'VipUnlockData':{'targetVipLevel':4,'enabled':true}", false, 4, false)]
    [InlineData("'AdsUnlockData':{'adsRequirement':3,'enabled':false}", true, 0, true)]
    [InlineData("'EventUnlockData':{'enabled':true}", false, 0, false)]
    [InlineData("'StageUnlockData':{'stageUnlock':5,'diamondUnlock':90,'enabled':true}", true, 0, false)]
    public void One_remote_entry_changes_one_way_to_a_ship(string ways, bool isSold, int vip, bool hasNewAds)
    {
        BackendServices.FakeDefaultKey(RemoteConfigKey.kCustomMountInfo, $"[{{'MountType':3,{ways}}}]");
        Hangar.SyncRemoteData();
        var ship = game.Ships.GetMountInfo(Pellit_02)!;
        Assert.Equal((isSold, vip, hasNewAds), (ship.CanQuickBuy, ship.CurrentVipUnlockData.TargetVipLevel, ship.IsAdsUnlockDataCustomized));
    }

    [Theory]
    [InlineData(0, false), InlineData(1, false), InlineData(2, true)]
    public void A_ship_comes_for_its_videos_also_when_the_remote_configuration_is_out_of_reach(int videos, bool comes)
    {
        var ship = Hangar.GetMountDetail(Pellit_02)!;
        ship.CachedAdsUnlockDetail = new() { Enabled = true, AdsRequirement = 2 };
        ship.mountUnlockByAdsProgress!.wacthAdsHistory.Add(new() { listWatchedAds = [.. new DateTime[videos]] });
        Hangar.SyncCachedData();
        Assert.True(ship.myInfo.MustUnlockByAds);
        Hangar.ValidateData();
        Assert.Equal(comes, ship.hasSummoned);
    }

    [Fact]
    public void A_look_that_is_won_again_grows_stronger()
    {
        Assert.Equal(1, Greenswift.CountRadevavoDkins);
        foreach (var look in new[] { EMountRadevavoDkinId.RadevavoDkinFrostPetal_06, EMountRadevavoDkinId.RadevavoDkinFrostPetal_06, Greenswift.myInfo.DefaultSkinId })
            Greenswift.RecordObtainedRadevavoDkin(look);
        Assert.Equal((1, 2), (Greenswift.CountRadevavoDkins, Greenswift.GetRadevavoDkinData(EMountRadevavoDkinId.RadevavoDkinFrostPetal_06)!.Level));
    }
}
