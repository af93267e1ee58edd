using Halvane.Game.Debug.Lab;
using Halvane.Game.Debug.Tools;
using Halvane.Outside;
using Halvane.Tests.Data;

namespace Halvane.Tests.Debug;

/// <summary>The screen on which developers put battles together, and what becomes of the player whose game it is.</summary>
public sealed class TestFlightTests : IDisposable
{
    readonly PlayerFolder player = new();
    readonly HeadlessHost host;

    public TestFlightTests()
    {
        player.Write("""{"_playerData":{"name":"Ada","gold":5,"socialId":"ada"}}""");
        host = player.Start();
        BackendServices.TaskInit(new Backend(player["outside"])).Forget();
        Scenes.Current.Load(Constant.SCENENAME_TestGamePlay);
        Assert.True(host.RunUntil(static () => World.Current.Find<TestGamePlay>() is { txtUserDataStatus.text: "Test loadout" }));
    }

    public void Dispose()
    {
        host.Dispose();
        player.Dispose();
    }

    static TestGamePlay Lab => World.Current.Find<TestGamePlay>()!;

    static DataManager Player => DataManager.Instance;

    [Fact]
    public void Whoever_was_chosen_flies_and_nothing_of_it_is_saved()
    {
        DataManager.SaveAtOnce();
        (Lab.currentMount, Lab.currentPetLeft) = (IMountInfo.MountType.Pellit_02, IPetInfo.PetType.Pet_45);
        Lab.StartGame(new StoryBattle { Map = 0 });
        Assert.True(host.RunUntil(static () => GamePlayManager.Instance is { IsStarted: true }));
        var team = GamePlayManager.Instance.playerManager;
        Assert.Equal((IMountInfo.MountType.Pellit_02, IPetInfo.PetType.Pet_45, null), (team.mainMountDetail!.mountType, team.PetLeftDetail!.petType, team.PetRightDetail));

        DataManager.ExecuteSave();
        host.Run(1);
        host.World.Quit();
        using var later = player.Start();
        Assert.Equal((5, IMountInfo.MountType.Pellit_00), (Player.playerData.gold, Player.mountData.currentMountType));
    }

    [Fact]
    public void Another_players_game_takes_the_place_of_ones_own_but_not_his_account()
    {
        Directory.CreateDirectory(player["outside/cloud/SaveData"]);
        player.Write("""{"_playerData":{"name":"Bea","level":9,"socialId":"bea"}}""", player["outside/cloud/SaveData/bea_V3"]);

        Load("nobody", "Load nobody failed (code -13010)");
        Assert.Equal("Ada", Player.playerData.name);
        Load("  bea ", "Account bea: Bea (Lv 9) - account loadout");
        Assert.Equal(("Bea", "ada", true), (Player.playerData.name, Player.playerData.socialId, TestGamePlay.TestFlag));

        // Whoever restores it instead keeps it.
        Command.Run("restore bea");
        Assert.True(PlayerFolder.Comes(host, static () => Player.playerData.socialId == "bea" && Scenes.Current.Active == Constant.SCENENAME_Login));
        host.Run(1);
        host.World.Quit();
        using var later = player.Start();
        Assert.Equal(("Bea", "bea", 9), (Player.playerData.name, Player.playerData.socialId, Player.playerData.level));

        void Load(string id, string status)
        {
            Lab.StartRoutine(() => Lab.LoadUserData(id));
            Assert.True(PlayerFolder.Comes(host, () => Lab.txtUserDataStatus.text == status), Lab.txtUserDataStatus.text);
        }
    }
}
