/*
 * Checks what the game does around its starts, pauses and ends: giving back stamina and tickets,
 * counting visits, planning notes, saving missions and delivering letters. Most tests play in one
 * host, end it in some way, and start another on the same PlayerFolder to see what was carried
 * over. How the first one ends matters: World.Quit is an orderly close, Pause and Focus are being
 * put away, and disposing the host without any of them stands for lost power. Loops over two
 * starts prove that a refund or letter comes once.
 */
using Halvane.Game.Debug;
using Halvane.Outside;
using Halvane.Tests.Data;

namespace Halvane.Tests.Startup;

/// <summary>What the game sees to by itself while it runs, is left and comes back.</summary>
public sealed class ManagerTests : IDisposable
{
    readonly PlayerFolder player = new();

    public void Dispose() => player.Dispose();

    static ApplicationManager Manager => ApplicationManager.Instance;

    HeadlessHost Start(Action<HeadlessHost>? before = null)
    {
        var host = player.Start(before);
        // The value is dropped; the manager is fetched for the sake of having it before the first
        // frame.
        _ = Manager;
        host.Frame();
        // Nobody flies out before the last battle is settled.
        host.RunUntil(static () => StoredSettings.GetString("LAST_GAME_STATE") == $"{GamePlayManager.State.none}", atMost: 1);
        return host;
    }

    /// <summary>
    /// The battle cost 5, and half of it is given back without the fraction: 10 + 2 = 12. A battle
    /// that has ended, or one in Endless mode, gives nothing.
    /// </summary>
    [Theory]
    [InlineData(GameSetting.GamePlayMode.StoryMode, false, "window closed", 2)]
    [InlineData(GameSetting.GamePlayMode.StoryMode, false, "put away and killed", 2)]
    [InlineData(GameSetting.GamePlayMode.StoryMode, true, "window closed", 0)]
    [InlineData(GameSetting.GamePlayMode.Endless, false, "window closed", 0)]
    public void A_battle_that_was_broken_off_gives_half_back_once(GameSetting.GamePlayMode mode, bool hasEnded, string end, int back)
    {
        using (var host = Start())
        {
            DataManager.Instance.playerData.staminaInfo.stamina = 10;
            GameSetting.gamePlayMode = mode;
            EmptyBattle.Begin();
            (ApplicationManager.HasStart, ApplicationManager.HasEnd, ApplicationManager.LastComsumeStamina) = (true, hasEnded, 5);
            if (end == "window closed") host.World.Quit();
            else host.World.Pause(true);
            StoredSettings.Save();
        }
        // The first start pays the refund and the second must find the same 12, not 14.
        foreach (var _ in (int[])[1, 2])
        {
            using var host = Start();
            Assert.Equal(10 + back, DataManager.Instance.playerData.staminaInfo.stamina);
            host.World.Quit();
            StoredSettings.Save();
        }
    }

    /// <summary>
    /// The flight costs 4. All of it comes back while the battle loads or waits for the first
    /// touch, half once the ship flies, and nothing after a result.
    /// </summary>
    [Theory]
    [InlineData("loads", 4)]
    [InlineData("waits", 4)]
    [InlineData("flies", 2)]
    [InlineData("was lost", 0)]
    public void Who_loses_power_pays_no_more_than_who_leaves(string battle, int back)
    {
        int left;
        using (var host = Start())
        {
            DataManager.Instance.storyModeData.Select(0, false);
            DataManager.Instance.storyModeData.mapInfoSelected!.staminaCost = 4;
            QuickBattle.Story(map: 1);
            // Read after the cost has been taken, so the refund is what is added to this number.
            left = DataManager.Instance.playerData.staminaInfo.stamina;
            if (battle != "loads") Assert.True(host.RunUntil(static () => GamePlayManager.Instance is { IsStarted: true }, atMost: 10));
            if (battle is "flies" or "was lost")
            {
                // The press turns a waiting battle into a flying one, and the frame lets the game
                // take notice of it.
                new Finger().Press(default);
                host.Frame();
            }
            if (battle == "was lost")
            {
                GamePlayManager.Instance.SetUpEndGame(hadWon: false);
                Assert.True(host.RunUntil(static () => DataManager.Instance.HasBattleResult, atMost: 10));
            }
            // Data is saved but the world is not told to quit, so the next start has to work out
            // the refund from the save alone.
            DataManager.SaveAtOnce();
        }
        foreach (var _ in (int[])[1, 2])
        {
            using var host = Start();
            Assert.Equal(left + back, DataManager.Instance.playerData.staminaInfo.stamina);
            host.World.Quit();
        }
    }

    [Fact]
    public void Who_closes_the_game_while_an_events_flight_loads_has_his_ticket_back_once()
    {
        const int Keys = 5;
        // Given to each host before it starts, so that the event is known from the beginning. It
        // opened a day ago and ends a day from now, so the clock cannot close it during the test.
        static void Announce(HeadlessHost host)
        {
            var now = DateTimeHelper.Instance.GetTimeNow();
            BackendServices.FakeDefaultKey(DungeonEvent_01_Data.Event.Key,
                $"[{JsonFieldOnlyMapper.ToJson(new WSDungeonEventData { eventId = "relay", currentKey = Keys, maxCurrentKey = Keys, timeFor1Key = 36000, timeStart = $"{now.AddDays(-1):s}", timeExpire = $"{now.AddDays(1):s}" })}]");
        }

        using (var host = Start(Announce))
        {
            host.Finish(DataManager.Instance.TaskInitEventData());
            QuickBattle.Begin(new SkyRelayBattle());
            // The ticket is taken as soon as the flight begins, 5 - 1 = 4; quitting follows
            // without a frame in between, while the flight still loads.
            Assert.Equal(Keys - 1, DungeonEvent_01_Data.Event.Current!.currentKey);
            host.World.Quit();
            StoredSettings.Save();
        }
        foreach (var _ in (int[])[1, 2])
        {
            using var host = Start(Announce);
            host.Finish(DataManager.Instance.TaskInitEventData());
            Assert.Equal(Keys, DungeonEvent_01_Data.Event.Current!.currentKey);
            host.World.Quit();
            StoredSettings.Save();
        }
    }

    /// <summary>
    /// Ten minutes away continue the old visit and 31 begin a new one, whether the program was
    /// left, slept or was started again.
    /// </summary>
    [Theory]
    [InlineData("turned away", 10, 0)]
    [InlineData("turned away", 31, 1)]
    [InlineData("machine asleep", 31, 1)]
    [InlineData("window closed", 10, 0)]
    [InlineData("window closed", 31, 1)]
    [InlineData("power lost", 31, 1)]
    public void Who_comes_back_after_half_an_hour_begins_a_new_visit(string end, float minutes, int visits)
    {
        var (time, endsProgram) = (TimeSpan.FromMinutes(minutes), end is "window closed" or "power lost");
        var host = Start();
        // He played for longer than he may be away.
        host.DeviceClock.Sleep(TimeSpan.FromMinutes(25));
        host.Run(2);
        if (end == "turned away") host.World.Focus(false);
        if (end == "window closed") host.World.Quit();
        DataManager.SaveAtOnce();
        StoredSettings.Save();
        if (endsProgram)
        {
            host.Dispose();
            // The new host's clock is moved by the 25 minutes played as well as by the absence, to
            // go on from where the first host's clock stood.
            host = player.Start(next => next.DeviceClock.Sleep(TimeSpan.FromMinutes(25) + time));
            _ = Manager;
        }
        else host.DeviceClock.Sleep(time);
        if (end == "turned away") host.World.Focus(true);
        else host.Run(2);
        Assert.Equal((visits, 1 + visits), (DataManager.Instance.playerData.sessionCount, DataManager.Instance.playerData.DailySessionCount));
        host.Dispose();
    }

    [Fact]
    public void Visits_are_counted_through_the_day()
    {
        var hours = 0;
        // Each pair holds the hours since the start before and the visit expected. The sums are 0,
        // 2, 6, 12, 24 and 25 hours; at 24 a new day has begun and the count returns to 1.
        foreach (var (later, visit) in (ReadOnlySpan<(int, int)>)[(0, 1), (2, 2), (4, 3), (6, 4), (12, 1), (1, 2)])
        {
            hours += later;
            // The whole sum is slept each time, because every pass has a new host with its own
            // clock.
            using var host = player.Start(host => host.DeviceClock.Sleep(TimeSpan.FromHours(hours)));
            Assert.Equal((visit, visit == 1), (DataManager.Instance.playerData.DailySessionCount, ApplicationManager.IsFirstVisitOfDay));
            host.World.Quit();
            StoredSettings.Save();
        }
    }

    [Fact]
    public void Notes_tell_of_hatched_eggs_but_not_too_often()
    {
        using var host = Start();
        QMMobileNotification.Instance.System = new NoticeBoard(player["notes.txt"]);
        var slots = DataManager.Instance.inventoryData.eggStoreData.slots;
        // Four eggs go on hatching, with 100, 400, 1200 and 0 seconds left, but two notes are
        // expected. The fifth is set to hatched below and adds none until it hatches again with
        // its 5000 seconds.
        foreach (var (slot, seconds) in slots.Zip((int[])[100, 400, 1200, 0, 5000])) (slot.status, slot.timeLeft) = (EggStatus.Hatching, seconds);
        slots[4].status = EggStatus.Hatched;
        // Leaving a second time must replace the planned notes and not add to them, so the file
        // still has two lines.
        foreach (var _ in (int[])[1, 2])
        {
            host.World.Focus(false);
            host.World.Focus(true);
            Assert.Equal(2, File.ReadAllLines(player["notes.txt"]).Length);
        }
        // Who puts an egg in, flies out and closes the window hears of it too.
        slots[4].status = EggStatus.Hatching;
        EmptyBattle.Begin();
        host.World.Quit();
        Assert.Equal(3, File.ReadAllLines(player["notes.txt"]).Length);
    }

    [Fact]
    public void Missions_are_saved_when_they_have_been_quiet_for_a_second_also_while_the_game_stands_still()
    {
        using var host = Start();
        host.Run(1);
        host.World.Clock.Scale = 0;
        var data = DataManager.Instance.playerData;
        // Four rounds of half a second make two seconds, yet the mission data is marked again in
        // each, so it is never quiet for a whole one and nothing may be written. Left alone after
        // that, it has to be saved although the clock's scale is 0.
        for (var i = 0; i < 4; i++)
        {
            data.gold = 77;
            Manager.SetMissionDataDirty();
            host.Run(0.5f);
        }
        Assert.DoesNotContain("\"gold\":77", player.Read());
        Assert.True(PlayerFolder.Comes(host, () => player.Read(player.Copy).Contains("\"gold\":77")));
    }

    [Fact]
    public void Who_began_without_the_configuration_hears_of_letters_and_versions_when_it_comes()
    {
        player.Play(static data => data.playerData.name = "Ada");
        Directory.CreateDirectory(player["outside"]);
        File.WriteAllText(player["outside/remote-config.json"], """
            { "version_android": { "newestVersion": "99999", "minimumRequiredVersion": "1" },
              "ThankYouLettersConfig": [{ "Id": "a", "rewardText": "0:500", "FromVersion": 1, "ToVersion": 99999, "DateExpired": "12/31/2099" }] }
            """);
        // The slow cloud lets the player's data be ready before the configuration. The check for
        // no letter proves that order; after it, both letter and version must arrive without a
        // restart.
        using var game = new StartedGame(player, static game => game.Cloud.Manner = Halvane.Outside.Manner.Slow);
        Assert.True(game.Host.RunUntil(static () => DataManager.CanHandleData, atMost: 9));
        Assert.Null(DataManager.Instance.mailBoxData.GetMailDetail("a"));
        Assert.True(game.Host.RunUntil(static () => DataManager.Instance.mailBoxData.GetMailDetail("a") is not null && ApplicationManager.Instance.VersionManager.HaveNewUpdate, atMost: 6));
    }

    [Fact]
    public void Letters_come_to_whom_they_are_written_and_once()
    {
        Directory.CreateDirectory(player["outside"]);
        // Just "a" can be delivered. Its unreadable middle part is skipped, leaving 500 gold and
        // 20 diamond. The others fail by a reward that cannot be read, a version range ending at
        // 40023, a past or missing date, or no reward.
        File.WriteAllText(player["outside/remote-config.json"], """
            { "ThankYouLettersConfig": [
                { "Id": "broken", "rewardText": "0:many", "FromVersion": 1, "ToVersion": 99999, "DateExpired": "12/31/2099" },
                { "Id": "a", "Title": "Sorry", "Desc": "The wind was wrong.", "rewardText": "0:500&many:1&1:20", "FromVersion": 1, "ToVersion": 99999, "DateExpired": "12/31/2099" },
                { "Id": "old", "rewardText": "0:500", "FromVersion": 1, "ToVersion": 40023, "DateExpired": "12/31/2099" },
                { "Id": "late", "rewardText": "0:500", "FromVersion": 1, "ToVersion": 99999, "DateExpired": "12/31/2020" },
                { "Id": "dateless", "rewardText": "0:500", "FromVersion": 1, "ToVersion": 99999, "DateExpired": null },
                { "Id": "empty", "rewardText": "", "FromVersion": 1, "ToVersion": 99999, "DateExpired": "12/31/2099" }] }
            """);
        // The second pass must still find one letter, not two. In the third the box is emptied,
        // and the claimed entry alone keeps the letter from coming back.
        foreach (var isClaimed in (bool[])[false, false, true])
        {
            using var host = Start();
            BackendServices.TaskInit(new Backend(player["outside"])).Forget();
            host.RunUntil(static () => BackendServices.isRemoteConfigLoaded);
            host.Frame();
            var data = DataManager.Instance;
            if (isClaimed)
            {
                data.mailBoxData.listMails!.Clear();
                data.CompensationData.ListClaimedMails!.Add(new() { Id = "a" });
            }
            ApplicationManager.FetchCompesationMails();
            Assert.Equal(isClaimed ? [] : ["a: 500 gold, 20 diamond"], data.mailBoxData.listMails!.Select(mail => $"{mail.id}: {string.Join(", ", mail.MultipleRewards!.Select(reward => $"{reward.item!.quantity} {reward.item.infoId}"))}"));
            host.World.Quit();
        }
    }
}
