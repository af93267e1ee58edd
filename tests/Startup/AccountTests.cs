using Halvane.Outside;
using Halvane.Tests.Data;

namespace Halvane.Tests.Startup;

/// <summary>Players who sign in, and their games in the cloud.</summary>
public sealed class AccountTests : IDisposable
{
    /// <summary>A mission of the day for guests.</summary>
    const int LinkAnAccount = 2014;

    readonly PlayerFolder phone = new(), tablet = new();

    public void Dispose()
    {
        phone.Dispose();
        tablet.Dispose();
    }

    sealed class Bed
    {
        public int flowers = 3;
    }

    sealed class Garden : BaseUserStorage
    {
        public Bed? Data;

        public override string FileName => "";
        public override string FileName3 => "Garden";
        public override object? SerializedObject => Data;

        protected override void ResetToDefaultValue() => Data = new();

        protected override void OnLoadDataJson(string json) => Data = JsonFieldOnlyMapper.ToObject<Bed>(json);
    }

    static Garden Plants => (Garden)BaseUserStorage.ListAllStorage.Find(static storage => storage is Garden)!;

    /// <summary>Somebody who has played as a guest, and can sign in now.</summary>
    static StartedGame AtTheDoor(PlayerFolder player, int gold)
    {
        player.Write($$"""{"_playerData":{"name":"Ada","gold":{{gold}} } }""");
        var game = new StartedGame(player, static _ =>
        {
            StoredSettings.SetInt(Constant.kFirstSesssion, 1);
            BaseUserStorage.ListAllStorage.Add(new Garden());
        });
        Assert.True(game.ComesToLogin());
        Assert.True(game.Login.facebook.IsActive);
        return game;
    }

    /// <summary>Makes a backup and says whether it went well.</summary>
    static bool IsSaved(StartedGame game)
    {
        bool? isSaved = null;
        Save().Forget();
        Assert.True(game.Host.RunUntil(() => isSaved is not null, atMost: 70));
        return isSaved!.Value;

        async Task Save() => isSaved = await ApplicationManager.UploadToFirebaseStorage();
    }

    /// <summary>Lets the cloud have something of the tablet's owner.</summary>
    string PutIntoCloud(string text)
    {
        Directory.CreateDirectory(tablet["outside/cloud/SaveData"]);
        File.WriteAllText(tablet["outside/Facebook.json"], """{"Owner":{"Id":"ada"}}""");
        var file = tablet["outside/cloud/SaveData/ada_V3"];
        tablet.Write(text, file);
        return file;
    }

    [Fact]
    public void A_backup_brings_the_whole_game_to_another_device()
    {
        using (var game = AtTheDoor(phone, gold: 500))
        {
            game.Login.facebook.Tapped!();
            Assert.True(game.ComesTo("MainMenu"));
            Assert.Equal((500, LoginType.Facebook), (StartedGame.Player.gold, LoginTypes.Stored));
            Plants.Data!.flowers = 12;
            Assert.True(IsSaved(game));
            Assert.Equal(Texts.Get("Setting/Setting_SaveSuccessDescription"), game.Dialog!._textMessage.text);
            game.Quit();
        }
        Directory.Move(phone["outside"], tablet["outside"]);
        using (var game = AtTheDoor(tablet, gold: 20))
        {
            game.Login.facebook.Tapped!();
            Assert.True(game.IsAsked());
            game.Dialog!._buttonLeft.Tapped!();
            Assert.True(game.ComesTo("MainMenu"));
            Assert.Equal(12, Plants.Data!.flowers);
            game.Quit();
        }
        tablet.Play(static data => Assert.Equal((500, true), (data.playerData.gold, data.playerData.socialId.StartsWith("Facebook-"))));
    }

    [Theory]
    [InlineData(true, LoginType.Facebook)]
    [InlineData(false, LoginType.Guest)]
    public void A_game_in_the_cloud_takes_the_place_of_no_other_unasked(bool saysNo, LoginType type)
    {
        PutIntoCloud("""{"_playerData":{"name":"Ada","gold":500}}""");
        using var game = AtTheDoor(tablet, gold: 20);
        game.Login.facebook.Tapped!();
        Assert.True(game.IsAsked());
        if (saysNo)
        {
            game.Dialog!._buttonRight.Tapped!();
            game.Host.Run(1);
            Assert.Equal(Texts.Get("Setting/WarningNotRestoreData", 0), game.Dialog!._textMessage.text);
            game.Dialog._buttonLeft.Tapped!();
        }
        else
        {
            game.Dialog!.popup.Close();
            game.Login.guest.Tapped!();
        }
        Assert.True(game.ComesTo("MainMenu"));
        Assert.Equal((20, type), (StartedGame.Player.gold, LoginTypes.Stored));
        game.Quit();
    }

    [Fact]
    public void Who_has_not_begun_here_goes_on_with_his_own_game_at_once()
    {
        PutIntoCloud("""{"_playerData":{"name":"Ada","gold":500}}""");
        using var game = AtTheDoor(tablet, gold: 20);
        DataManager.ResetToDefault();
        game.Login.facebook.Tapped!();
        Assert.True(game.ComesTo("MainMenu"));
        Assert.Equal((500, LoginType.Facebook), (StartedGame.Player.gold, LoginTypes.Stored));
    }

    [Fact]
    public void Who_links_an_account_stays_where_he_stands_on_boards()
    {
        using var game = AtTheDoor(phone, gold: 20);
        game.Login.guest.Tapped!();
        Assert.True(game.ComesTo("MainMenu"));
        List<string> Board() => [.. EventBoard.Of("woods", 10_000, mine: 5000, DateTime.MaxValue).Select(static row => row.isMe ? "me" : row.name!)];
        var before = Board();
        PopupManager.Instance.CreatePopupLogin(isPrompted: false);
        game.Host.World.Find<PopupLoginController>()!.btnLoginFB.Tapped!();
        Assert.True(game.Host.RunUntil(static () => StartedGame.Player.socialId != "", atMost: 5));
        Assert.Equal(before, Board());
        Assert.Equal(5000, EventBoard.ScoreOn("woods"));
    }

    [Theory]
    [InlineData(true, 500)]
    [InlineData(false, 20)]
    public void Who_signs_in_from_the_menu_chooses_which_game_goes_on(bool loads, int gold)
    {
        PutIntoCloud("""{"_playerData":{"name":"Ada","gold":500}}""");
        using (var game = AtTheDoor(tablet, gold: 20))
        {
            game.Login.guest.Tapped!();
            Assert.True(game.ComesTo("MainMenu"));
            var mission = new WSDailyMissionDetail(LinkAnAccount);
            DataManager.Instance.storyModeData.currentMap = GameInformation.instance.StageUnlockBattlePass;
            DataManager.Instance.missionData.ResetDailyMission();
            DataManager.Instance.missionData.DailyMissions = [mission];
            PopupManager.Instance.CreatePopupLogin(isPrompted: false);
            game.Host.World.Find<PopupLoginController>()!.btnLoginFB.Tapped!();
            Assert.True(game.IsAsked());
            Assert.Equal(0, StoredSettings.GetInt(Constant.kIsRestore, 1));
            if (!loads)
            {
                game.Dialog!._buttonRight.Tapped!();
                game.Host.Run(1);
            }
            game.Dialog!._buttonLeft.Tapped!();
            if (loads) Assert.True(game.ComesToLogin());
            game.Host.Run(1);
            Assert.Equal((gold, "ada", LoginType.Facebook), (StartedGame.Player.gold, StartedGame.Player.socialId, LoginTypes.Stored));
            Assert.Equal((1, !loads), (StoredSettings.GetInt(Constant.kIsRestore, 1), mission.IsCompleted));
            game.Quit();
        }
        tablet.Play(data => Assert.Equal(gold, data.playerData.gold));
    }

    [Fact]
    public void Who_closes_the_game_at_the_question_is_asked_again_once_a_start_and_belongs_to_nobody_until_then()
    {
        PutIntoCloud("""{"_playerData":{"name":"Ada","gold":500}}""");
        using (var game = AtTheDoor(tablet, gold: 20))
        {
            game.Login.guest.Tapped!();
            Assert.True(game.ComesTo("MainMenu"));
            PopupManager.Instance.CreatePopupLogin(isPrompted: false);
            game.Host.World.Find<PopupLoginController>()!.btnLoginFB.Tapped!();
            Assert.True(game.IsAsked());
            game.Quit();
        }
        using (var game = new StartedGame(tablet, static game => game.Cloud.Manner = Manner.Absent))
        {
            Assert.True(game.ComesToLogin());
            game.Login.play.Tapped!();
            Assert.True(game.ComesTo("MainMenu"));
            Assert.True(game.IsAsked());
            Assert.Equal((Constant.kError, LoginType.Guest, ""), (game.Dialog!._textTitle.text, LoginTypes.Stored, StartedGame.Player.socialId));
            game.Dialog._buttonLeft.Tapped!();
            game.Host.Run(3);
            Scenes.Current.Load("MainMenu");
            Assert.False(game.IsAsked());
            game.Quit();
        }
        using (var game = new StartedGame(tablet))
        {
            Assert.True(game.ComesToLogin());
            game.Login.play.Tapped!();
            Assert.True(game.IsAsked());
            game.Dialog!._buttonLeft.Tapped!();
            Assert.True(game.ComesToLogin());
            Assert.Equal((500, LoginType.Facebook), (StartedGame.Player.gold, LoginTypes.Stored));
        }
    }

    [Theory]
    [InlineData("nothing", true)]
    [InlineData("he has kept this one", false)]
    [InlineData("he has put it off", false)]
    [InlineData("somebody else has come", false)]
    public void Which_game_goes_on_is_asked_at_home_only_if_it_is_still_open(string meanwhile, bool isAsked)
    {
        PutIntoCloud("""{"_playerData":{"name":"Ada","gold":500},"lastDateOnline":"2030-01-01T00:00:00"}""");
        using var game = AtTheDoor(tablet, gold: 20);
        (StartedGame.Player.socialId, LoginTypes.Stored) = ("ada", LoginType.Facebook);
        MsgRequestShowUI? question = null;
        MessageBroker.Default.Subscribe<MsgRequestShowUI>(ApplicationManager.Instance, asked => question = asked);
        ApplicationManager.Instance.BackUpUnasked().Forget();
        Assert.True(game.Host.RunUntil(() => question is not null, atMost: 5));
        if (meanwhile == "somebody else has come")
        {
            DataManager.ResetToDefault();
            StartedGame.Player.socialId = "eve";
        }
        else if (meanwhile != "nothing")
        {
            ApplicationManager.UploadToFirebaseStorage().Forget();
            Assert.True(game.IsAsked());
            if (meanwhile == "he has put it off") game.Dialog!.popup.Close();
            else
            {
                game.Dialog!._buttonRight.Tapped!();
                game.Host.Run(1);
                game.Dialog!._buttonLeft.Tapped!();
                game.Host.Run(1);
                Assert.Equal(Texts.Get("Setting/Setting_SaveSuccessTitle"), game.Dialog!._textTitle.text);
                game.Dialog._buttonLeft.Tapped!();
            }
            game.Host.Run(1);
        }
        var isOver = false;
        question!.Value.ShowAction(() => isOver = true);
        Assert.Equal((isAsked, !isAsked), (game.IsAsked(within: 1), isOver));
    }

    [Theory]
    [InlineData(-60, true)]
    [InlineData(+60, false)]
    public void A_device_knows_the_backup_that_it_has_made_with_an_older_version(int secondsFromOwn, bool isOwn)
    {
        Directory.CreateDirectory(phone["outside/cloud/SaveData"]);
        phone.Play(data =>
        {
            var own = DateTimeHelper.Instance.GetTimeNow().AddDays(-3);
            (data.playerData.name, data.playerData.socialId, data.lastDateOnline, data.lastSaveTime) = ("Ada", "ada", own.AddSeconds(secondsFromOwn), own);
        });
        File.Copy(phone.Save, phone["outside/cloud/SaveData/ada_V3"]);
        using var game = new StartedGame(phone);
        Assert.True(game.Host.RunUntil(static () => DataManager.CanHandleData));
        ApplicationManager.UploadToFirebaseStorage().Forget();
        Assert.True(game.IsAsked());
        Assert.Equal(Texts.Get(isOwn ? "Setting/Setting_SaveSuccessTitle" : "Setting/FoundSavedDataTitle"), game.Dialog!._textTitle.text);
    }

    [Fact]
    public void Who_gets_only_half_an_answer_from_the_cloud_can_sign_out_all_the_same()
    {
        using var game = AtTheDoor(phone, gold: 500);
        game.Login.facebook.Tapped!();
        Assert.True(game.ComesTo("MainMenu"));
        Assert.True(IsSaved(game));
        game.Dialog!._buttonLeft.Tapped!();
        game.Host.Run(1);
        DataManager.Instance.KnowBackup("");
        game.Cloud.Manner = Manner.Wrong;
        bool? goes = null;
        Go().Forget();
        Assert.True(game.IsAsked());
        Assert.Equal(Texts.Get("Setting/ReplaceDamagedData"), game.Dialog!._textMessage.text);
        game.Dialog._buttonLeft.Tapped!();
        game.Host.Run(1);
        Assert.True(game.IsAsked());
        Assert.StartsWith(Texts.Get("Setting/CloudUnreadable"), game.Dialog!._textMessage.text);
        game.Dialog._buttonLeft.Tapped!();
        Assert.True(game.Host.RunUntil(() => goes == true, atMost: 5));

        async Task Go() => goes = await ApplicationManager.BackUpBeforeSignOut();
    }

    [Fact]
    public void A_backup_under_way_never_takes_the_next_players_game()
    {
        using var game = AtTheDoor(phone, gold: 500);
        StartedGame.Player.socialId = "ada";
        game.Cloud.Manner = Manner.Slow;
        ApplicationManager.UploadToFirebaseStorage().Forget();
        game.Host.Run(5);
        DataManager.ResetToDefault();
        Assert.True(game.IsAsked(within: 60));
        Assert.False(File.Exists(phone["outside/cloud/SaveData/ada_V4"]));
    }

    [Fact]
    public void Half_a_game_takes_the_place_of_no_whole_one()
    {
        PutIntoCloud("""{"_playerData":{"name":"Ada","gold":500}}""");
        Directory.CreateDirectory(tablet["outside/cloud/SaveData/ada"]);
        tablet.Write("flowers: many", tablet["outside/cloud/SaveData/ada/Garden"]);
        using (var game = AtTheDoor(tablet, gold: 20))
        {
            Plants.Data!.flowers = 12;
            game.Login.facebook.Tapped!();
            Assert.True(game.IsAsked());
            game.Dialog!._buttonLeft.Tapped!();
            game.Host.Run(1);
            Assert.Equal(("Login", Constant.kError), (StartedGame.Scene, game.Dialog!._textTitle.text));
            Assert.Equal((20, 12, "", LoginType.Guest), (StartedGame.Player.gold, Plants.Data!.flowers, StartedGame.Player.socialId, LoginTypes.Stored));
            game.Quit();
        }
        tablet.Play(static data => Assert.Equal(20, data.playerData.gold));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_slow_cloud_takes_a_game_and_gives_it_back_also_one_that_an_older_version_has_left_in_pieces(bool isOld)
    {
        if (isOld)
        {
            PutIntoCloud("""{"_playerData":{"name":"Ada","gold":500}}""");
            Directory.CreateDirectory(tablet["outside/cloud/SaveData/ada"]);
            tablet.Write("""{"flowers":12}""", tablet["outside/cloud/SaveData/ada/Garden"]);
        }
        using var game = AtTheDoor(tablet, gold: 20);
        game.Cloud.Manner = Manner.Slow;
        if (!isOld)
        {
            StartedGame.Player.socialId = "Facebook-1";
            File.WriteAllText(tablet["outside/Facebook.json"], """{"Owner":{"Id":"Facebook-1"}}""");
            (StartedGame.Player.gold, Plants.Data!.flowers) = (500, 12);
            Assert.True(IsSaved(game));
            (StartedGame.Player.gold, Plants.Data!.flowers) = (20, 3);
            game.Dialog!._buttonLeft.Tapped!();
            game.Host.Run(1);
        }
        game.Login.facebook.Tapped!();
        Assert.True(game.IsAsked(within: 30));
        game.Dialog!._buttonLeft.Tapped!();
        Assert.True(game.Host.RunUntil(static () => Plants.Data!.flowers == 12, atMost: 1));
        Assert.Equal(500, StartedGame.Player.gold);
    }

    [Theory]
    [InlineData("half of it")]
    [InlineData("rubbish")]
    [InlineData("null")]
    [InlineData("{}")]
    [InlineData("""{"_playerData":5}""")]
    [InlineData("far too much")]
    [InlineData("far too much of an older version")]
    [InlineData("no cloud")]
    public void A_game_that_cannot_be_fetched_changes_nothing(string trouble)
    {
        var file = PutIntoCloud(trouble == "far too much" ? Endless() : trouble);
        if (trouble == "far too much of an older version")
        {
            File.Delete(file);
            File.WriteAllText(file[..^"_V3".Length], Endless());
        }
        if (trouble == "rubbish") File.WriteAllText(file, trouble);
        if (trouble == "half of it") File.WriteAllBytes(file, File.ReadAllBytes(file)[..^9]);
        using var game = AtTheDoor(tablet, gold: 20);
        if (trouble == "no cloud") game.Cloud.Manner = Manner.Absent;
        game.Login.facebook.Tapped!();
        Assert.True(game.IsAsked());
        Assert.Equal(Constant.kError, game.Dialog!._textTitle.text);
        game.Dialog._buttonLeft.Tapped!();
        game.Host.Run(1);
        Assert.Equal(("Login", 20, "", LoginType.Guest, false), (StartedGame.Scene, StartedGame.Player.gold, StartedGame.Player.socialId, LoginTypes.Stored, LoadingCanvas.IsShowing));
        game.Login.guest.Tapped!();
        Assert.True(game.ComesTo("MainMenu"));
        game.Quit();

        static string Endless() => """{"_playerData":{"name":"Ada"}}""" + new string(' ', 33 << 20);
    }

    [Theory]
    [InlineData(Manner.Absent, true, "Nobody answers")]
    [InlineData(Manner.Wrong, true, "This account is locked")]
    [InlineData(Manner.Right, false, null)]
    public void Who_cannot_sign_in_is_told_why_and_who_does_not_want_to_is_not(Manner manner, bool isWilling, string? reason)
    {
        using var game = AtTheDoor(phone, gold: 20);
        (game.Facebook.Manner, game.Facebook.IsWilling) = (manner, isWilling);
        game.Login.facebook.Tapped!();
        Assert.Equal(reason is not null, game.IsAsked(within: 1));
        if (reason is not null) Assert.Contains(reason, game.Dialog!._textMessage.text);
        Assert.Equal((LoginType.Guest, false), (LoginTypes.Stored, LoadingCanvas.IsShowing));
        game.Quit();
    }

    [Fact]
    public void A_guest_on_an_accounts_device_begins_anew_and_is_a_guest()
    {
        using var game = AtTheDoor(phone, gold: 20);
        LoginTypes.Stored = LoginType.GooglePlay;
        Plants.Data!.flowers = 12;
        game.Login.guest.Tapped!();
        Assert.True(game.ComesTo("GamePlay_Tutorial"));
        Assert.Equal((0, 3, LoginType.Guest), (StartedGame.Player.gold, Plants.Data!.flowers, LoginTypes.Stored));
        game.Quit();
    }

    [Theory]
    [InlineData(Manner.Right, true)]
    [InlineData(Manner.Absent, false)]
    public void A_deleted_account_leaves_nothing_in_the_cloud_and_nothing_to_the_next_player(Manner cloud, bool isDeleted)
    {
        using var game = AtTheDoor(phone, gold: 500);
        game.Login.facebook.Tapped!();
        Assert.True(game.ComesTo("MainMenu"));
        Plants.Data!.flowers = 12;
        Assert.True(IsSaved(game));
        var letter = Directory.CreateDirectory(phone[$"outside/cloud/SupportSaveData/{StartedGame.Player.socialId}_v1_120000"]);
        File.WriteAllText(Path.Combine(letter.FullName, "PlayerInfo3.dat"), "sent with a letter");
        NotificationFeatureUnlockChecker.IsShopUnlocked = true;
        game.Cloud.Manner = cloud;
        bool? answer = null;
        WebserviceHelper.Instance.DeleteAccount((ok, _, _) => answer = ok).Forget();
        Assert.True(game.Host.RunUntil(() => answer is not null, atMost: 70));
        Assert.Equal((isDeleted, isDeleted ? 0 : 500, isDeleted ? 3 : 12, !isDeleted), (answer, StartedGame.Player.gold, Plants.Data!.flowers, NotificationFeatureUnlockChecker.IsShopUnlocked));
        Assert.Equal(isDeleted, Directory.GetFiles(phone["outside/cloud"], "*", SearchOption.AllDirectories).Length == 0);
        Assert.Equal(LoginType.Facebook, LoginTypes.Stored);
        game.Quit();
    }

    [Theory]
    [InlineData("guest", "Setting/Setting_SaveFailedDescription")]
    [InlineData("offline", "Setting/Setting_SaveFailedNoInternet")]
    [InlineData("no cloud", "Setting/BackupFailed")]
    [InlineData("a silent cloud", "Setting/CannotUploadDataToCloud")]
    public void A_backup_that_fails_says_so(string trouble, string message)
    {
        using var game = AtTheDoor(phone, gold: 20);
        if (trouble != "guest") StartedGame.Player.socialId = "somebody";
        if (trouble == "offline") game.Network.IsReachable = false;
        if (trouble == "no cloud") game.Cloud.Manner = Manner.Absent;
        if (trouble == "a silent cloud") (game.Cloud.Manner, game.Cloud.SlowSeconds) = (Manner.Slow, float.MaxValue);
        Assert.False(IsSaved(game));
        Assert.Equal((Constant.kError, Texts.Get(message)), (game.Dialog!._textTitle.text, game.Dialog._textMessage.text));
        Assert.Equal((default, false), (DataManager.Instance.lastSaveTime, LoadingCanvas.IsShowing));
        game.Quit();
    }
}
