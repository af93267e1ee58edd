using Halvane.Outside;
using Halvane.Tests.Data;

namespace Halvane.Tests.Startup;

/// <summary>From the first frame to where the player left off, one start after another.</summary>
public sealed class RoadTests : IDisposable
{
    readonly PlayerFolder player = new();

    public void Dispose() => player.Dispose();

    [Fact]
    public void A_new_player_flies_at_once_and_finds_everything_again()
    {
        using (var game = new StartedGame(player))
        {
            Assert.True(game.ComesTo("GamePlay_Tutorial"));
            Assert.Equal(["Boot", "SplashScreen", "Login", "GamePlay_Tutorial"], game.Visited);
            StartedGame.Player.gold = 777;
            game.Quit();
        }
        using (var game = new StartedGame(player))
        {
            Assert.True(game.ComesToLogin(within: 4));
            Assert.Equal((777, true, false), (StartedGame.Player.gold, game.Login.tapToPlay.IsActive, game.Login.loginButtonMask.IsActive));
            StartedGame.Player.name = "Ada";
            game.Login.anywhere.Tapped!();
            game.Login.play.Tapped!();
            Assert.True(game.ComesTo("MainMenu"));
            Assert.Equal(2, DataManager.Instance.loginCount);
        }
    }

    [Theory]
    [InlineData("all is well", 4)]
    [InlineData("there is no network", 4)]
    [InlineData("the server is gone", 4)]
    [InlineData("nobody tells the time", 4)]
    [InlineData("the time takes long", 8)]
    [InlineData("the time is rubbish", 4)]
    [InlineData("there is no configuration", 4)]
    [InlineData("the configuration takes long", 4)]
    [InlineData("the configuration is rubbish", 4)]
    [InlineData("the social network is gone", 4)]
    [Trait("Kind", "Long")]
    public void Whatever_is_missing_outside_the_game_starts_and_says_so(string trouble, float within)
    {
        player.Play(static data => data.playerData.name = "Ada");
        using var game = new StartedGame(player, game =>
        {
            StoredSettings.SetInt(Constant.kFirstSesssion, 1);
            StoredSettings.SetInt(Constant.kLogedIn, 1);
            switch (trouble)
            {
                case "there is no network": game.Network.IsReachable = false; break;
                case "the server is gone": game.Network.GameServer.Manner = Manner.Absent; break;
                case "nobody tells the time": game.Time.Manner = Manner.Absent; break;
                case "the time takes long": game.Time.Manner = Manner.Slow; break;
                case "the time is rubbish": game.Time.Manner = Manner.Wrong; break;
                case "there is no configuration": game.Cloud.Manner = Manner.Absent; break;
                case "the configuration takes long": game.Cloud.Manner = Manner.Slow; break;
                case "the configuration is rubbish": game.Cloud.Manner = Manner.Wrong; break;
                case "the social network is gone": (LoginTypes.Stored, game.Facebook.Manner) = (LoginType.Facebook, Manner.Absent); break;
            }
        });
        Assert.True(game.ComesToLogin(within));
        game.Host.Run(8);
        Assert.Equal(trouble switch
        {
            "there is no network" => "Network",
            "the server is gone" => "Server",
            "nobody tells the time" or "the time is rubbish" => "Time",
            "there is no configuration" => "Config",
            _ => "",
        } is { Length: > 0 } missing ? Texts.Get("LoginIntroRegister/Missing" + missing) : "", game.Login.missing.text);
        game.Login.play.Tapped!();
        Assert.True(game.ComesTo("MainMenu"));
    }

    [Theory]
    [InlineData("tries again")]
    [InlineData("begins anew")]
    [Trait("Kind", "Long")]
    public void A_save_that_cannot_be_read_is_the_players_choice(string choice)
    {
        player.Play(static data => data.playerData.gold = 1234);
        var good = File.ReadAllBytes(player.Save);
        File.WriteAllText(player.Save, "rubbish");
        File.WriteAllText(player.Copy, "more rubbish");
        using (var game = new StartedGame(player))
        {
            Assert.True(game.IsAsked());
            Assert.False(SceneLoader.Instance.IsLoading);
            game.Dialog!._buttonLeft.Tapped!();
            game.Host.Run(1);
            Assert.NotNull(game.Dialog);
            if (choice == "tries again")
            {
                File.WriteAllBytes(player.Copy, good);
                game.Dialog!._buttonLeft.Tapped!();
                Assert.True(game.Host.RunUntil(static () => DataManager.CanHandleData, 3));
                Assert.Equal(1234, StartedGame.Player.gold);
            }
            else
            {
                game.Dialog!._buttonRight.Tapped!();
                Assert.True(game.ComesTo("GamePlay_Tutorial"));
                Assert.Equal(0, StartedGame.Player.gold);
            }
            game.Quit();
        }
        Assert.Equal(choice == "tries again" ? 1 : 2, Directory.GetFiles(player[""], "*.corrupt").Length);
        player.Play(data => Assert.Equal(choice == "tries again" ? 1234 : 0, data.playerData.gold));
    }
}
