using Halvane.Framework;
using Halvane.Game.Debug.Lab;
using Halvane.Game.Debug.Tools;
using Newtonsoft.Json;

namespace Halvane.Game.Debug.Cheats;

/// <summary>Accounts' copies in the cloud, and what the server knows of players.</summary>
public static class DevUtils
{
    static DataManager Player => DataManager.Instance;

    /// <summary>Plays on with the game that an account has in the cloud. From then on nothing is saved.</summary>
    [ConsoleCommand("download", "Plays an account's game out of the cloud")]
    static void DownloadFromFirebaseStorage(string socialId) => Background.Start(async () =>
    {
        var saved = await ApplicationManager.DownloadFromFirebaseStorageWithStream(socialId);
        if (saved.Data is null) Log.Warn($"Load {Anonymous.Id(socialId)} failed (code {saved.Code})");
        else
        {
            TestGamePlay.TakeOver(saved);
            SceneLoader.Instance.LoadLevel("MainMenu");
        }
    });

    /// <summary>Unlike <see cref="DownloadFromFirebaseStorage"/> it stays: the device belongs to the account from then on, as if its player had signed in.</summary>
    [ConsoleCommand("restore", "Signs in as an account, with its game out of the cloud")]
    static void RestoreUserDataAsRestoreFromLogin(string socialId) => Background.Start(async () =>
    {
        if (socialId == "") return;
        var saved = await ApplicationManager.DownloadFromFirebaseStorageWithStream(socialId);
        if (saved.Data is null && saved.Code != CloudSave.NotFound) return;
        // Whatever was tried out before is over.
        DataManager.IsTesting = false;
        var account = new SocialAccount(socialId, Player.playerData.name);
        if (saved.Data is null) LoginManager.Belong(LoginType.GooglePlay, account);
        else if (!LoginManager.TakeOver(LoginType.GooglePlay, account, saved)) return;
        WebserviceHelper.Instance.UpdateSocialIdOffline(Device.Id, socialId);
        MainMenuScreenController.instance.OrNull()?.RefreshAvatar();
        DataManager.ExecuteSave();
        if (saved.Data is null)
        {
            Log.Info($"The cloud has no game of {Anonymous.Id(socialId)}: this one is the account's now");
            return;
        }
        StorageHelper.Instance.SaveStorages();
        StoredSettings.SetInt(Constant.kIsRestore, 1);
        ApplicationManager.Instance.BackToSceneLogin();
    });

    /// <summary>The player is that account from then on.</summary>
    [ConsoleCommand("upload", "Copies this game to the cloud, as an account's")]
    static void SaveToFirebaseStorage(string socialId) => Background.Start(async () =>
    {
        Player.playerData.socialId = socialId;
        if (await ApplicationManager.UploadToFirebaseStorage()) Log.Info("On success!!!");
    });

    /// <summary>The player stays who he is.</summary>
    [ConsoleCommand("give", "Copies this game over another account's in the cloud")]
    static void UploadToExistingAccount(string socialId) => Background.Start(async () =>
    {
        var (player, own, ownBackup) = (Player.playerData, Player.playerData.socialId, Player.backupMark);
        player.socialId = socialId;
        try
        {
            if (await ApplicationManager.UploadToFirebaseStorage()) Log.Info("UploadToFirebaseStorage! Completed");
        }
        finally
        {
            player.socialId = own;
            Player.KnowBackup(ownBackup);
        }
    });

    [ConsoleCommand("league", "The league as a player would see it")]
    static void GetLeaderboard(int score, string deviceId, string socialId) => WebserviceHelper.Instance.LoadLeagueLeaderboardV2(score, deviceId, socialId, ApplicationManager.AppVersion,
        (ok, error, answer) => Log.Info(ok ? $"League {answer?.leagueId}: {answer?.leaderboards?.Count} players" : $"No league: {error?.message}"));

    [ConsoleCommand("leagueseason", "Plays the league as if so many seasons had passed; -1 for today's")]
    static void TryLeagueSeason(int passed)
    {
        LeagueSeasonMetaData.testSeasonIndex = passed;
        EventSystemServiceStatic.DispatchAll(GameConstant.OnChangeSeasonEndTime);
    }

    [ConsoleCommand("banned", "Whether a player is banned")]
    static void CheckBanUser(string deviceId, string socialId) => WebserviceHelper.Instance.CheckBanUser(deviceId, socialId,
        (ok, error, answer) => Log.Info(!ok ? $"Nobody knows: {error?.message}" : answer?.player is { ban: true } ? "Banned" : "Not banned"));

    /// <summary>Its mails come three minutes later. To have them for all, publish the text, which is then in the clipboard, as <see cref="RemoteConfigKey.kAppUpdateInfo"/>.</summary>
    [ConsoleCommand("announce", "Makes an update's announcement from its notes: a file with the JSON of a HelperUpdate")]
    static void AnnounceUpdate(string file)
    {
        var announcement = new UpdateHelper { UpdateInfo = JsonConvert.DeserializeObject<HelperUpdate>(File.ReadAllText(file)) ?? new() }.GetData();
        Platform.Copy(announcement);
        BackendServices.FakeDefaultKey(RemoteConfigKey.kAppUpdateInfo, announcement);
        Player.updateAnnouncementData.DelayFetchAndUpdateData().Forget();
        Log.Info(announcement);
    }

    /// <summary>To change it for all, publish the text, which is then in the clipboard, as <see cref="RemoteConfigKey.kPremiumCardDiamondConfig"/>.</summary>
    [ConsoleCommand("cards", "What the premium cards give, as the remote configuration has it")]
    static void ExportCustomizedCardInfo()
    {
        var cards = JsonConvert.SerializeObject(GameInformation.instance.CardInfos.FindAll(static card => card.Rewards.Count > 0).ConvertAll(PremiumCardInfoDiamond.Of));
        Platform.Copy(cards);
        Log.Info(cards);
    }

    [ConsoleCommand("stages", "How many chapters the player has seen open")]
    static void TestSetTotalStagesCounter(int count) => Player.storyModeData._maxCountStage = count;
}
