/*
 * Checks the player's save by playing short sessions on one folder and looking at what each leaves
 * for the next. PlayerFolder.Play runs a session around a callback whose changes are in the save
 * afterwards; Start returns a host that the test drives itself through Finish, Run, Pause and
 * Quit. State passes between sessions through the files, so the order of sessions within a test
 * matters, and several tests edit or break those files in between.
 */
using System.Text;
using Newtonsoft.Json.Linq;

namespace Halvane.Tests.Data;

public sealed class MainSaveTests : IDisposable
{
    readonly PlayerFolder player = new();

    public void Dispose() => player.Dispose();

    /// <summary>
    /// Compares the top-level names as a sequence, so a key that is added, dropped, renamed or
    /// moved fails here. A null separator splits at any white space, so the line breaks in the list
    /// don't count.
    /// </summary>
    [Fact]
    public void The_file_has_its_keys_in_their_order() => Assert.Equal("""
        levelBeforeLeavingHome tmpLevelUpRewards musicVolume soundVolume positionOfButtonSkillInGame positionOfPowerIndicatorInGame
        triggerConditionSkillInGame sensitivity canUseForceTouchForIOS canUseDoubleFinger currentDialogStoryMode isPayingUser
        bestScoreInWeek2 cachedBestTeam _leaderboardDataV2 didShowTreasureHuntTutorial didShowDialogueFirstTimeFailedInStoryMode
        didShowPermissionIOSTut didRefuseToReceiveNotification needShowEndlessModeTutorial didShowRescueHostageTutorial
        didOpenDungeon didShowLeagueModeTutorialThroughStarter _remindRatingData battleDefaultTab _countLeagueGameStart
        _countLeagueGameOver _countLoginReward _countGachaMount _countGachaPet _countGachaEquipment _recordTotalRevenue
        _recordLastRevenue totalBattleEnter _communityProgress loginCount finishedDailyMissionCount stepByStepTutorialStageV2
        lastLogedInDate lastSaveTime lastRefuseSavePopup lastDateOnline timezoneOffset rewardVersion lastReceiveEndSeasonReward
        interstitialAdsPoint currentLeagueDate nextSeasonPassDate _freeDailyData ShopItemTrackers CanReceiveFreeDailyDiamond
        LastTimeReceiveFreeDailyDiamond CanReceiveDailyDiamond CanReceiveSuperDailyDiamond RemoveAdsData MonthlyCardData
        _featureAnalyticCollection saveVersionCode SaveBundleVersionCode _storyModeData _missionData _achievementData _playerData
        _inventoryData _mountData _petData _mosslingdexData eventInGame_04_Data metaEvent_04_Data metaEvent_05_Data
        metaEvent_06_Data metaEvent_18_Data metaEvent_19_Data metaEvent_20_Data metaEvent_21_Data metaEvent_22_Data
        metaEvent_DoubleFirstBuyDiamond metaEvent_ShipShardChest metaEventBlackFriday metaEventTreasureLadderSeasonal
        _metaEventMountBanner _metaEventPersonalizedMountBanner metaEventBlindBoxData metaEventThreadOfFateData _playerSessionData
        _randomProvider _gamePlayAdditionalRewardData _mailBoxDataData _updateAnnouncementData _shopData _videoAdData
        _adStationData _dailyStreakData _premiumCardData _listCronJobs _adsLuckyWheelData _treasureHuntV2Data _luckyWheelData
        _cashShopData _endlessModeRewardData _dailyLoginRewardData _blindBoxData totalMonsterKilled _compensationData
        _totalRewardedAdRevenueBeforeBBAdComplete3 lastBegunDay receivedGiftCodes backupMark triedBackupMark backedUpDeeds
        """.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries), JObject.Parse(JsonFieldOnlyMapper.ToJson(new DataManager())).Properties().Select(key => key.Name));

    [Fact]
    public void What_one_start_saves_the_next_reads()
    {
        player.Play(data =>
        {
            data.playerData.gold = 1234;
            data.musicVolume = 0.25f;
        });
        using var host = player.Start();
        Assert.Equal((1234, 0.25f), (Player.gold, DataManager.Instance.musicVolume));
        Assert.Equal((IMountInfo.MountType.Pellit_00, true), (DataManager.Instance.mountData.currentMountDetail.mountType, DataManager.Instance.mountData.currentMountDetail.hasSummoned));
        Assert.True(DataManager.CanHandleData);
    }

    /// <summary>
    /// The shop is still news after a plain restart. The second session then lowers the stored
    /// bundle version by one, so the third finds a save from an earlier build and must treat the
    /// unlocked shop as already seen.
    /// </summary>
    [Fact]
    public void After_an_update_nobody_is_told_again_what_he_has_long_seen()
    {
        player.Play(data =>
        {
            data.storyModeData.currentMap = GameInformation.instance.StageUnlockShop;
            Assert.True(NotificationFeatureUnlockChecker.IsNews(NotificationFeatureUnlock.FeatureType.Shop));
        });
        player.Play(data =>
        {
            Assert.True(NotificationFeatureUnlockChecker.IsNews(NotificationFeatureUnlock.FeatureType.Shop));
            data.SaveBundleVersionCode--;
        });
        using (player.Start()) Assert.False(NotificationFeatureUnlockChecker.IsNews(NotificationFeatureUnlock.FeatureType.Shop));
    }

    [Fact]
    public void The_devices_notes_about_the_player_are_as_new_as_his_save()
    {
        using (var host = player.Start())
        {
            // This value goes into StoredSettings, not into DataManager. The test awaits
            // TaskSaveData and asks for no Quit, because saving the game should carry the setting
            // along.
            StoredSettings.SetInt("TAUGHT", 1);
            host.Finish(DataManager.TaskSaveData());
        }
        using (player.Start()) Assert.Equal(1, StoredSettings.GetInt("TAUGHT"));
    }

    [Fact]
    public void The_copy_is_the_file_byte_for_byte_also_after_a_shorter_save()
    {
        // The long save goes first: a short one written over it without cutting the file would
        // leave part of the 5000 letters behind, and the text would not end at its closing brace.
        player.Play(data => data.playerData.name = new string('x', 5000));
        player.Play(data => data.playerData.name = "x");
        Assert.Equal(File.ReadAllBytes(player.Save), File.ReadAllBytes(player.Copy));
        Assert.Equal((byte)'}', Encoding.UTF8.GetBytes(player.Read())[^1]);
    }

    /// <summary>
    /// Each case harms a folder whose save holds 1234 gold, then plays twice. The first session
    /// must find 1234 and leaves 1235; finding 1235 in the second shows that saving works again
    /// after the recovery.
    /// </summary>
    [Theory]
    [InlineData("half")]
    [InlineData("empty")]
    [InlineData("rubbish")]
    [InlineData("a text of null")]
    [InlineData("a text that breaks off")]
    [InlineData("a record of something else")]
    [InlineData("a player of whom nothing is known")]
    [InlineData("a file that never became the save")]
    [InlineData("gone")]
    [Trait("Kind", "Long")]
    public void Whatever_a_kill_or_a_bad_disk_leaves_the_last_good_state_comes_back(string damage)
    {
        player.Play(data => data.playerData.gold = 1234);
        var whole = File.ReadAllBytes(player.Save);
        // Some cases change the raw bytes, others put a different text into the save. A text with
        // just musicVolume, or with an empty _playerData, is valid JSON, yet it must count as
        // damage and not as a new player with no gold.
        switch (damage)
        {
            case "half": File.WriteAllBytes(player.Save, whole[..(whole.Length / 2)]); break;
            case "empty": File.WriteAllBytes(player.Save, []); break;
            case "rubbish": File.WriteAllBytes(player.Save, [.. Enumerable.Range(0, 999).Select(i => (byte)(i * 7))]); break;
            case "a text of null": player.Write("null"); break;
            case "a text that breaks off": player.Write(player.Read()[..^9]); break;
            case "a player of whom nothing is known": player.Write("""{"_playerData":{}}"""); break;
            case "a record of something else": player.Write("""{"musicVolume":0.5}"""); break;
            // The save stays whole here. The 99 bytes beside it look like a write that stopped
            // early and must not be taken for the save.
            case "a file that never became the save": File.WriteAllBytes(player.Save + ".new", whole[..99]); break;
            case "gone": File.Delete(player.Save); break;
        }
        var damaged = File.Exists(player.Save) ? File.ReadAllBytes(player.Save) : null;

        player.Play(data =>
        {
            Assert.Equal(1234, data.playerData.gold);
            data.playerData.gold++;
        });
        // An unreadable save must be set aside unchanged. Two cases have nothing to set aside: in
        // one the save is gone, in the other it was good.
        if (damage is not ("gone" or "a file that never became the save")) Assert.Equal(damaged, File.ReadAllBytes(player.Save + ".corrupt"));
        player.Play(data => Assert.Equal(1235, data.playerData.gold));
    }

    [Fact]
    public void A_disk_that_refuses_is_told_of_and_tried_again()
    {
        using var host = player.Start();
        var told = 0;
        MessageBroker.Default.Subscribe<MsgSaveFailed>(StorageHelper.Instance, _ => told++);
        Player.gold = 77;
        // Writing is refused while this using lasts, and Finish must return all the same. The test
        // asks for no further save, so the 77 awaited below has to come from the game's own retry.
        using (PlayerFolder.Refuse(player.Save)) host.Finish(DataManager.TaskSaveData());
        Assert.True(told > 0);
        Assert.True(PlayerFolder.Comes(host, () => player.Read().Contains("\"gold\":77")));
    }

    [Fact]
    public void Where_nothing_can_be_read_nothing_is_overwritten_until_the_player_begins_anew()
    {
        player.Play(data => data.playerData.gold = 1234);
        var good = File.ReadAllBytes(player.Save);
        File.WriteAllText(player.Save, "rubbish");
        File.WriteAllText(player.Copy, "more rubbish");

        using (var host = player.Start())
        {
            // With save and copy both unreadable, loading must not count as done. A requested
            // save, a second of running and a Quit could each put a default state over the file,
            // which must still say "rubbish" afterwards.
            Assert.False(DataManager.IsInited);
            DataManager.ExecuteSave();
            host.Run(1);
            host.World.Quit();
        }
        Assert.Equal("rubbish", File.ReadAllText(player.Save));

        using (var host = player.Start())
        {
            // Trying again finds what somebody has mended meanwhile.
            File.WriteAllBytes(player.Copy, good);
            host.Finish(DataManager.TaskInit());
            Assert.Equal(1234, Player.gold);
            host.World.Quit();
        }

        File.WriteAllText(player.Save, "rubbish again");
        File.WriteAllText(player.Copy, "more rubbish");
        using (var host = player.Start())
        {
            DataManager.ResetToDefault();
            host.World.Quit();
        }
        // The test wrote "more rubbish" twice, but it is set aside once, since the good bytes
        // replaced the first one before anything was saved. Sorting the contents makes the check
        // independent of file names.
        Assert.Equal(["more rubbish", "rubbish", "rubbish again"], Directory.GetFiles(player[""], "*.corrupt*").Select(File.ReadAllText).Order());
        player.Play(data => Assert.Equal(StepByStepTutorialStageV2.GoToBattle1, data.stepByStepTutorialStageV2));
    }

    /// <summary>
    /// One session must write back keys it doesn't know, at the top level and inside _playerData.
    /// The missing soundVolume is read as 1, and version 4 becomes 5.
    /// </summary>
    [Fact]
    public void Saves_of_newer_and_older_versions_lose_nothing()
    {
        player.Play(data => data.playerData.gold = 1234);
        var save = JObject.Parse(player.Read());
        save["_featureOfTomorrow"] = "kept";
        save["_playerData"]!["perkOfTomorrow"] = new JArray(1, 2);
        save["_roomOfTomorrow"] = new JObject { ["later"] = 1.5 };
        save.Remove("soundVolume");
        save["saveVersionCode"] = 4;
        player.Write(save.ToString());

        player.Play(data => Assert.Equal((1234, 1, 5), (data.playerData.gold, data.soundVolume, data.saveVersionCode)));
        save = JObject.Parse(player.Read());
        Assert.Equal(("kept", "[1,2]", "{\"later\":1.5}"), (
            (string?)save["_featureOfTomorrow"],
            save["_playerData"]!["perkOfTomorrow"]!.ToString(Newtonsoft.Json.Formatting.None),
            save["_roomOfTomorrow"]!.ToString(Newtonsoft.Json.Formatting.None)));
    }

    /// <summary>
    /// The second session must hide the entries with the unknown id, and the current mount falls
    /// back to Pellit_00. It must still write the pet back, or the third session would have nothing
    /// to find.
    /// </summary>
    [Fact]
    public void What_a_newer_version_gave_waits_until_the_game_knows_it()
    {
        const int Unknown = 98765;
        player.Play(static data =>
        {
            data.petData.AddNewPet((IPetInfo.PetType)Unknown, 3, needLogEvent: false);
            data.inventoryData.AddEquipment(new() { infoId = (ItemInfo.ItemID)Unknown });
            data.mountData.listMountDetail.Add(new() { mountType = (IMountInfo.MountType)Unknown, hasSummoned = true });
            data.mountData.SetCurrentMount((IMountInfo.MountType)Unknown);
        });
        player.Play(static data =>
        {
            Assert.Empty(data.petData.listPetDetail);
            Assert.Empty(data.inventoryData.equipments);
            Assert.Equal((IMountInfo.MountType.Pellit_00, 1), (data.mountData.currentMountDetail.mountType, data.mountData.TotalShipUnlocked));
        });
        // Putting a known pet's number into the text plays the part of an update. Had the entry
        // been dropped, Replace would change nothing and Assert.Single would fail; level 3 shows
        // that its details were kept.
        player.Write(player.Read().Replace($"\"petType\":{Unknown}", $"\"petType\":{(int)IPetInfo.PetType.Pet_45}"));
        player.Play(static data => Assert.Equal((IPetInfo.PetType.Pet_45, 3), (Assert.Single(data.petData.listPetDetail).petType, data.petData.listPetDetail[0].levelEvolution)));
    }

    [Fact]
    public void A_save_follows_its_request_also_while_the_game_stands_still()
    {
        using var host = player.Start();
        // With game time stopped, a save that waited for scaled time would not come. The second
        // request comes right after the first, and its 78 must not be lost.
        host.World.Clock.Scale = 0;
        Player.gold = 77;
        DataManager.ExecuteSave();
        Player.gold = 78;
        DataManager.ExecuteSave();
        Assert.True(PlayerFolder.Comes(host, () => player.Read(player.Copy).Contains("\"gold\":78")));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Turning_away_saves_at_once_and_what_is_asked_for_afterwards_too(bool quits)
    {
        using var host = player.Start();
        Player.gold = 77;
        if (quits) host.World.Quit();
        else host.World.Pause(true);
        // Reading follows without running the host, so the save must be complete when Quit or
        // Pause returns. The same goes for ExecuteSave below.
        Assert.Contains("\"gold\":77", player.Read());
        Player.gold = 78;
        DataManager.ExecuteSave();
        Assert.Contains("\"gold\":78", player.Read());
    }

    [Fact]
    public void An_older_state_never_replaces_a_newer_one()
    {
        using var host = player.Start();
        for (var gold = 0; gold < 20; gold += 2)
        {
            Player.gold = gold;
            // SaveAtOnce overtakes the background save. With gold = 4 the background save is asked
            // for at 4, and the file must hold 5 even after that task has ended. The comma in the
            // searched text keeps 1 from matching 11.
            var background = DataManager.TaskSaveData();
            Player.gold = gold + 1;
            DataManager.SaveAtOnce();
            host.Finish(background);
            Assert.Contains($"\"gold\":{gold + 1},", player.Read());
        }
    }

    static PlayerData Player => DataManager.Instance.playerData;

    [Fact]
    public async Task A_save_that_is_overtaken_by_one_that_fails_has_failed_too()
    {
        using var host = player.Start();
        host.Finish(DataManager.TaskSaveData());
        using (PlayerFolder.Refuse(player.Save))
            for (var i = 0; i < 60; i++)
            {
                // The gold changes before both saves, so they have different states to write.
                // Neither can reach the disk, and the overtaken task must yield false, since true
                // would tell its caller that the state is stored.
                DataManager.Instance.playerData.gold += 2;
                var background = DataManager.TaskSaveData();
                DataManager.Instance.playerData.gold++;
                DataManager.SaveAtOnce();
                host.Finish(background);
                Assert.False(await background);
            }
    }
}
