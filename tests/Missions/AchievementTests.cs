using Halvane.Tests.Data;
using static Halvane.Game.AchievementValueType;
using static Halvane.Game.IMountInfo.MountType;

namespace Halvane.Tests.Missions;

public sealed class AchievementTests : IDisposable
{
    readonly SmallGame game = new();

    public void Dispose() => game.Dispose();

    static AchievementData Achievements => SmallGame.Player.achievementData;

    static WSAchievementDetail First(AchievementValueType type) => Achievements.All.Find(one => one.GetAchievementInfo()!.type == type)!;

    [Fact]
    public void What_is_done_stays_done_and_a_new_day_counts_from_none()
    {
        Achievements.SetValueToAchievement(HatchEgg, 3);
        Achievements.SetValueToAchievement(HatchEgg, 2);
        Assert.Equal(3, First(HatchEgg).currentValue);
        Achievements.AddValueToAchievement(HatchEgg, int.MaxValue);
        Achievements.SetValueToAchievement(HatchEgg, 0, isForced: true);
        Assert.Equal((5, true), (First(HatchEgg).currentValue, First(HatchEgg).IsClaimable));

        Achievements.AddValueToAchievement(PlayLeagueIn1Day, 2);
        var days = First(LoginContinuous).currentValue;
        MessageBroker.Default.Publish(new MsgOnNewDateSanFranciscoTime(true, false, false));
        Assert.Equal((0, days + 1), (First(PlayLeagueIn1Day).currentValue, First(LoginContinuous).currentValue));
    }

    [Fact]
    public void Of_all_ships_the_one_with_most_victories_counts()
    {
        var won = new RadevavodCompleteStageData();
        foreach (var ship in (IMountInfo.MountType[])[Pellit_00, Pellit_01, Pellit_00, Pellit_00]) won.RadevavodCompleteStage(ship);
        Assert.Equal(3, won.GetMaxStageRadevavodComplete());
    }

    [Fact]
    public void A_stage_counts_also_for_those_before_it()
    {
        Achievements.SetValueToCompleteStageAchievement(3);
        Assert.False(First(CompleteStage).IsCompleted);
        Achievements.SetValueToCompleteStageAchievement(10);
        Assert.Equal([4, 9], from one in Achievements.All where one.IsCompleted && one.GetAchievementInfo()!.type == CompleteStage select one.GetAchievementInfo()!.valueTarget);
    }

    [Fact]
    public void Saves_get_new_achievements_and_lose_those_that_are_gone()
    {
        Achievements.AchievementVersion = 2;
        Achievements.achievements = [new(999_999), new(3601) { currentValue = 7 }];
        Achievements.ValidateData();
        Assert.Equal(GameInformation.instance.ListAchievementConfig._listAchievementDataNewUpdateReward.Select(static info => info.id).Order(), Achievements.All.Select(static one => one.achievementId).Order());
        Assert.Equal(7, First(EliminateMonster).currentValue);
    }

    /// <param name="known">How many a save has that doesn't say which; -1 for as many as there were at first.</param>
    [Theory]
    [InlineData(0, 2)]
    [InlineData(-1, 0)]
    [InlineData(50, 1)]
    public void Who_began_with_fewer_achievements_keeps_those(int known, int version)
    {
        var table = GameInformation.instance.ListAchievementConfig;
        List<AchievementInfomation>[] lists = [table.listAchievementData, table._listAchievementDataNew, table._listAchievementDataNewUpdateReward];
        Achievements.AchievementVersion = -1;
        Achievements.achievements = [.. table._listAchievementDataNew.Take(known < 0 ? lists[0].Count : known).Select(static info => new WSAchievementDetail(info.id))];
        Achievements.Init();
        Assert.Equal((version, lists[version].Count), (Achievements.AchievementVersion, Achievements.All.Count));
    }

    [Fact]
    public void Each_ship_counts_once_however_it_came()
    {
        SmallGame.Player.playerData.gold = 1_000_000;
        var away = SmallGame.Player.mountData.listMountDetail.FindAll(static ship => !ship.hasSummoned);
        var (called, given) = (away[0], away[1]);
        called.soulStone = 10_000;
        Assert.NotNull(called.Summon().Make());
        given.ForcedSummon(sendNotification: false);
        Assert.Equal(SmallGame.Player.mountData.TotalShipUnlocked, Achievements.All.Where(static one => one.GetAchievementInfo()!.type == OwnRadevavod).Max(static one => one.currentValue));
    }

    sealed class Shelf : IAchievement
    {
        public bool IsWilling;
        public readonly Dictionary<string, float> Told = [];

        public Task<bool> Authenticate() => Task.FromResult(IsWilling);

        public Task<bool> ReportAchievementProgress(string id, float progress)
        {
            Told[id] = progress;
            return Task.FromResult(true);
        }
    }

    [Fact]
    public void The_platform_hears_what_was_reached_also_when_the_player_signs_in_late()
    {
        var shelf = new Shelf();
        SmallGame.Player.totalMonsterKilled = 1234;
        AchievementHandler.Instance.Platform = shelf;
        AchievementHandler.Instance.ReportAchievementPeaceKeeper();
        Assert.Empty(shelf.Told);

        shelf.IsWilling = true;
        game.Host.Run(31);
        Assert.Equal((100, 24.68f), (shelf.Told[Constant.kAchievementKillMonster1], shelf.Told[Constant.kAchievementKillMonster2]));
        Assert.False(shelf.Told.ContainsKey(Constant.kAchievementKillMonster3));
        AchievementHandler.Instance.ReportAchievementWinStage(4);
        Assert.Equal((100, 50), (shelf.Told[Constant.kAchievementWinStage1], shelf.Told[Constant.kAchievementWinStage2]));
    }

    /// <summary>The second stage's lesson gives a pet its place.</summary>
    [Theory]
    [InlineData(0, ""), InlineData(1, "complete-first-tutorial, first-blood"), InlineData(2, "complete-first-tutorial, first-blood, first-time-equip-pet")]
    public void Who_signs_in_late_has_what_the_first_stages_bring(int won, string earned)
    {
        var shelf = new Shelf { IsWilling = true };
        SmallGame.Player.storyModeData.currentMap = won;
        AchievementHandler.Instance.Platform = shelf;
        game.Host.Run(1);
        Assert.Equal(earned, string.Join(", ", shelf.Told.Where(static one => one.Value == 100).Select(static one => one.Key).Order()));
    }

    [Theory]
    [InlineData(49, 4, 11, "")]
    [InlineData(50, 5, 12, "UpEquipmentTo12 Pellit50Level Pellit5Stars")]
    [InlineData(99, 7, 18, "UpEquipmentTo12 Pellit50Level Pellit5Stars")]
    [InlineData(100, 7, 18, "UpEquipmentTo12 Pellit50Level Vazaruda100Level Pellit5Stars")]
    public void What_was_reached_before_there_were_feats_counts_too(int level, int stars, int gear, string counted)
    {
        var ship = SmallGame.Player.mountData.currentMountDetail;
        (ship.level, ship.levelEvolution) = (level, stars);
        SmallGame.Player.inventoryData.equipments.Add(new() { infoId = ItemInfo.ItemID.Equipment_Weapon_00, level = gear });
        Achievements.IsResyncedAchivementData = false;
        Achievements.ValidateData();
        AchievementValueType[] kinds = [UpEquipmentTo12, Pellit50Level, Vazaruda100Level, Pellit5Stars];
        Assert.Equal(counted, string.Join(' ', kinds.Where(static kind => First(kind).currentValue > 0)));
    }

    [Fact]
    public void Battles_tell_of_a_kind_until_its_last_feat_is_reached()
    {
        Achievements.AddValueToAchievement(HatchEgg, First(HatchEgg).GetAchievementInfo()!.ValueTarget);
        Assert.Equal((true, true), (First(HatchEgg).IsCompleted, Achievements.HasUnfinished(HatchEgg)));
        Achievements.AddValueToAchievement(HatchEgg, int.MaxValue);
        Assert.False(Achievements.HasUnfinished(HatchEgg));
    }
}
