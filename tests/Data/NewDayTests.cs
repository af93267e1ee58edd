/*
 * Checks that daily limits and marks are renewed once per game day, whether the day turns between
 * two sessions or during play. Start opens a session at a given UTC time and adds two Diary
 * storages, one that throws and one that notes each call to ResetOnNewDay. Tests spend the day's
 * allowances through Used or Limits, quit so that they are saved, and start again on the same or
 * the next day.
 */
namespace Halvane.Tests.Data;

/// <summary>What begins anew each day, and when.</summary>
public sealed class NewDayTests : IDisposable
{
    /// <summary>
    /// Stands in the game's list of storages to observe the daily reset. The torn one is put first
    /// and throws, so the tests also show that one failing storage doesn't keep the later ones from
    /// their reset.
    /// </summary>
    sealed class Diary(bool isTorn) : BaseUserStorage
    {
        public readonly List<string> Days = [];

        public override string FileName => "";
        public override string FileName3 => isTorn ? "TornDiary" : "Diary";
        public override object? SerializedObject => null;

        protected override void ResetToDefaultValue() { }

        protected override void OnLoadDataJson(string json) { }

        public override void ResetOnNewDay()
        {
            if (isTorn) throw new InvalidOperationException("A page is missing.");
            Days.Add($"{DateTimeHelper.Instance.GetTimeNow():dd}");
        }
    }

    readonly PlayerFolder player = new();

    public void Dispose() => player.Dispose();

    HeadlessHost Start(string date, out Diary diary)
    {
        // A lambda can't capture an out parameter, hence the second variable for the same diary.
        var written = diary = new(isTorn: false);
        return player.Start(host =>
        {
            host.DeviceClock.Turn(DateTimeOffset.Parse(date));
            BaseUserStorage.ListAllStorage.InsertRange(0, [new Diary(isTorn: true), written]);
        });
    }

    /// <summary>
    /// Four daily values from the player, the pets and the mounts, read and set together. A fresh
    /// day gives (0, true, true, true).
    /// </summary>
    static (int, bool, bool, bool) Used
    {
        get => (DataManager.Instance.playerData.usedFreeReviveCount, DataManager.Instance.petData.IsCanShowBalloon, DataManager.Instance.mountData.IsCanShowBalloon, DataManager.Instance.playerData.CanStealPiggy);
        set => (DataManager.Instance.playerData.usedFreeReviveCount, DataManager.Instance.petData.IsCanShowBalloon, DataManager.Instance.mountData.IsCanShowBalloon, DataManager.Instance.playerData.CanStealPiggy) = value;
    }

    [Fact]
    public void Who_comes_back_on_another_day_begins_it_once()
    {
        var spent = (2, false, false, false);
        using (var host = Start("2024-03-11 12:00Z", out _))
        {
            Used = spent;
            host.World.Quit();
        }
        using (var host = Start("2024-03-11 20:00Z", out var diary))
        {
            Assert.Equal(spent, Used);
            Assert.Empty(diary.Days);
            host.World.Quit();
        }
        using (var host = Start("2024-03-12 12:00Z", out var diary))
        {
            Assert.Equal((0, true, true, true), Used);
            // The day has already begun during the start. These two later steps must not begin it
            // again, so the diary still holds a single entry.
            host.Finish(DataManager.TaskValidateDataWithRemoteConfig());
            host.Finish(DataManager.Instance.TaskInitEventData());
            Assert.Equal(["12"], diary.Days);
        }
    }

    /// <summary>What there is only so often a day, each with how often it was had.</summary>
    static readonly Dictionary<string, (Func<int> Get, Action<int> Set)> Limits = new()
    {
        ["revivals with a card"] = (static () => Purse.usedFreeReviveSkipRvCount, static count => Purse.usedFreeReviveSkipRvCount = count),
        ["capsules that a rank opens"] = (static () => Purse.vipData.vipAutoOpenGachaponDailyCount, static count => Purse.vipData.vipAutoOpenGachaponDailyCount = count),
        ["boxes that a rank opens"] = (static () => Purse.vipData.vipAutoOpenVideoRewardDailyCount, static count => Purse.vipData.vipAutoOpenVideoRewardDailyCount = count),
        ["battles' gold for a film"] = (static () => DataManager.Instance.videoAdData.coinDropRVCount, static count => DataManager.Instance.videoAdData.coinDropRVCount = count),
        ["the League's gifts"] = (static () => DataManager.Instance.EndlessModeRewardData.receivedRewardToday, static count => DataManager.Instance.EndlessModeRewardData.receivedRewardToday = count),
        ["patrols for a film"] = (static () => ShipPatrolController.Storage.countQuickClaimPatrol, static count => ShipPatrolController.Storage.countQuickClaimPatrol = count),
    };

    static PlayerData Purse => DataManager.Instance.playerData;

    [Fact]
    public void What_can_be_had_so_often_a_day_is_kept_over_a_restart_and_can_be_had_again_the_next_day()
    {
        // Each start checks what is left from the one before, then sets every count to 2 and quits
        // to save it. At 20:00 the same day the 2 is still there; the next day it is 0.
        foreach (var (time, before) in new[] { ("2024-03-11 12:00Z", 0), ("2024-03-11 20:00Z", 2), ("2024-03-12 12:00Z", 0) })
        {
            using var host = Start(time, out _);
            Assert.Equal(Limits.Keys.Select(limit => (limit, before)), Limits.Select(static limit => (limit.Key, limit.Value.Get())));
            foreach (var (_, set) in Limits.Values) set(2);
            host.World.Quit();
        }
    }

    [Fact]
    public void A_day_whose_beginning_was_not_saved_begins_again()
    {
        using (var host = Start("2024-03-11 12:00Z", out _))
        {
            Used = (2, false, false, false);
            host.World.Quit();
        }
        var yesterday = File.ReadAllBytes(player.Save);
        using (var host = Start("2024-03-12 12:00Z", out _)) host.World.Quit();
        // Puts back the save from the 11th, as if the 12th had begun but not been stored. The
        // start at 13:00 must renew the day again, so nothing outside this file may mark it as
        // begun.
        File.WriteAllBytes(player.Save, yesterday);
        using (Start("2024-03-12 13:00Z", out _)) Assert.Equal((0, true, true, true), Used);
    }

    [Fact]
    public void A_day_that_begins_in_play_is_the_same_for_all()
    {
        // The day turns at nine.
        using var host = Start("2024-03-11 08:59Z", out var diary);
        Used = (2, false, false, false);
        // Drops what the start itself noted, and the next call counts the present day, so that the
        // changes below come from the turn alone. Ninety seconds from 08:59 lead past nine, and
        // the diary must hold exactly one new entry.
        diary.Days.Clear();
        Purse.UpdatePlayingDays();
        var days = Purse.TotalPlayingDays;
        host.Run(seconds: 90);
        Assert.Equal(days + 1, Purse.TotalPlayingDays);
        Assert.Equal((0, true, true, true), Used);
        Assert.Equal(["11"], diary.Days);
    }
}
