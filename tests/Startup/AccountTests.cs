using Halvane.Outside;
using Halvane.Tests.Data;

namespace Halvane.Tests.Startup;

/// <summary>Players who sign in, and their games in the cloud.</summary>
public sealed class AccountTests : IDisposable
{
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
        player.Play(data => (data.playerData.name, data.playerData.gold) = ("Ada", gold));
        var game = new StartedGame(player, static _ =>
        {
            StoredSettings.SetInt(Constant.kFirstSesssion, 1);
            BaseUserStorage.ListAllStorage.Add(new Garden());
        });
        Assert.True(game.ComesToLogin());
        Assert.True(game.Login.facebook.IsActive);
        return game;
    }

    /// <summary>Leaves a game in the cloud that both devices can reach.</summary>
    void Upload(int gold)
    {
        using (var game = AtTheDoor(phone, gold))
        {
            game.Login.facebook.Tapped!();
            Assert.True(game.ComesTo("MainMenu"));
            Assert.Equal((gold, LoginType.Facebook), (StartedGame.Player.gold, LoginTypes.Stored));
            Plants.Data!.flowers = 12;
            Assert.True(IsSaved(game));
            Assert.Equal(Texts.Get("Setting/Setting_SaveSuccessDescription"), game.Dialog!._textMessage.text);
            game.Quit();
        }
        Directory.CreateDirectory(tablet["outside/cloud"]);
        File.Copy(phone["outside/Facebook.json"], tablet["outside/Facebook.json"]);
        foreach (var file in Directory.GetFiles(phone["outside/cloud"], "*", SearchOption.AllDirectories))
        {
            var copy = file.Replace(phone["outside"], tablet["outside"]);
            Directory.CreateDirectory(Path.GetDirectoryName(copy)!);
            File.Copy(file, copy);
        }
    }

    /// <summary>Makes a backup and says whether it went well.</summary>
    static bool IsSaved(StartedGame game)
    {
        bool? isSaved = null;
        Save().Forget();
        Assert.True(game.Host.RunUntil(() => isSaved is not null));
        return isSaved!.Value;

        async Task Save() => isSaved = await ApplicationManager.UploadToFirebaseStorage();
    }

    [Theory]
    [InlineData("load", 500, 12, LoginType.Facebook)]
    [InlineData("keep", 20, 3, LoginType.Facebook)]
    [InlineData("neither", 20, 3, LoginType.Guest)]
    public void On_another_device_the_player_chooses_which_game_goes_on(string choice, int gold, int flowers, LoginType type)
    {
        Upload(gold: 500);
        using (var game = AtTheDoor(tablet, gold: 20))
        {
            game.Login.facebook.Tapped!();
            Assert.True(game.IsAsked());
            if (choice == "neither")
            {
                game.Dialog!.popup.Close();
                game.Login.guest.Tapped!();
            }
            else (choice == "load" ? game.Dialog!._buttonLeft : game.Dialog!._buttonRight).Tapped!();
            Assert.True(game.ComesTo("MainMenu"));
            Assert.Equal((gold, flowers, type), (StartedGame.Player.gold, Plants.Data!.flowers, LoginTypes.Stored));
            game.Quit();
        }
        tablet.Play(data => Assert.Equal((gold, type == LoginType.Guest), (data.playerData.gold, data.playerData.socialId == "")));
    }

    [Theory]
    [InlineData("half of it")]
    [InlineData("rubbish")]
    [InlineData("null")]
    [InlineData("{}")]
    [InlineData("""{"_playerData":5}""")]
    [InlineData("far too much")]
    [InlineData("no cloud")]
    public void A_game_that_cannot_be_fetched_changes_nothing(string trouble)
    {
        Directory.CreateDirectory(tablet["outside/cloud/SaveData"]);
        File.WriteAllText(tablet["outside/Facebook.json"], """{"Owner":{"Id":"ada"}}""");
        var file = tablet["outside/cloud/SaveData/ada_V3"];
        if (trouble == "rubbish") File.WriteAllText(file, trouble);
        else tablet.Write(trouble == "far too much" ? new string(' ', 40 << 20) : trouble, file);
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

    [Theory]
    [InlineData("guest", "Setting/Setting_SaveFailedDescription")]
    [InlineData("offline", "Setting/Setting_SaveFailedNoInternet")]
    [InlineData("no cloud", null)]
    public void A_backup_that_fails_says_so(string trouble, string? message)
    {
        using var game = AtTheDoor(phone, gold: 20);
        if (trouble != "guest") StartedGame.Player.socialId = "somebody";
        if (trouble == "offline") game.Network.IsReachable = false;
        if (trouble == "no cloud") game.Cloud.Manner = Manner.Absent;
        Assert.False(IsSaved(game));
        Assert.Equal((Constant.kError, message is null ? "Nobody answers" : Texts.Get(message)), (game.Dialog!._textTitle.text, game.Dialog._textMessage.text));
        Assert.Equal((default, false), (DataManager.Instance.lastSaveTime, LoadingCanvas.IsShowing));
        game.Quit();
    }
}
