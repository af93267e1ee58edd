namespace Halvane.Tests.Data;

public sealed class StorageTests : IDisposable
{
    readonly PlayerFolder player = new();

    public void Dispose() => player.Dispose();

    sealed class Patrol
    {
        public int trips;
    }

    sealed class PatrolStorage : BaseUserStorage
    {
        public Patrol? Data;
        public bool IsBroken;

        public override string FileName => "PatrolOld";
        public override string FileName3 => "Patrol";
        public override object? SerializedObject => Data;

        protected override void ResetToDefaultValue() => Data = new() { trips = -1 };

        protected override void OnLoadDataJson(string json) => Data = JsonFieldOnlyMapper.ToObject<Patrol>(json);

        protected override string ToJson() => IsBroken ? throw new InvalidOperationException() : base.ToJson();
    }

    string File3 => player["urst/Patrol.dat"];

    string Copy => player["urst/Patrol.bak"];

    PatrolStorage Load(HeadlessHost host)
    {
        var storage = new PatrolStorage();
        BaseUserStorage.ListAllStorage.Add(storage);
        StorageHelper.Instance.LoadData();
        return storage;
    }

    [Fact]
    public void A_new_player_begins_with_the_defaults_which_are_saved_also_while_the_game_stands_still()
    {
        using var host = player.Start();
        host.World.Clock.Scale = 0;
        Assert.Equal(-1, Load(host).Data!.trips);
        Assert.True(PlayerFolder.Comes(host, () => File.Exists(Copy)));
    }

    [Theory]
    [InlineData("its file", 5)]
    [InlineData("the copy of a damaged file", 5)]
    [InlineData("an older version's file", 3)]
    [InlineData("an older version's unfinished file", 3)]
    [InlineData("nothing but rubbish", -1)]
    public void It_is_read_from(string source, int trips)
    {
        using (var host = player.Start())
        {
            Load(host).Data!.trips = 5;
            host.World.Quit();
            var old = SaveGameSimpleEncoder.EncryptDecrypt("""{"trips":3}""", SaveGameSimpleEncoder.Key);
            if (source != "its file") File.WriteAllText(File3, "rubbish");
            if (source is not ("its file" or "the copy of a damaged file")) File.WriteAllText(Copy, "rubbish");
            if (source == "an older version's file") File.WriteAllText(player["urst/PatrolOld.dat"], old);
            if (source == "an older version's unfinished file") File.WriteAllText(player["urst/PatrolOld.tmp"], old);
        }
        using (var host = player.Start())
        {
            var storage = Load(host);
            Assert.Equal(trips, storage.Data!.trips);
            storage.Data.trips = 6;
            host.World.Quit();
        }
        Assert.Equal("""{"trips":6}""", player.Read(File3));
        if (source != "its file") Assert.Equal("rubbish", File.ReadAllText(File3 + ".corrupt"));
    }

    [Theory]
    [InlineData("PlayerInfo3.dat", 0, 5)]
    [InlineData("urst/Patrol.dat", 0, 5)]
    [InlineData("unfinished-save.dat", 5, 0)]
    public void What_goes_from_one_file_to_another_is_there_once_wherever_the_save_broke_off(string file, int trips, int gold)
    {
        using (var host = player.Start())
        {
            var patrol = Load(host);
            (patrol.Data!.trips, DataManager.Instance.playerData.gold) = (5, 0);
            DataManager.SaveAtOnce();
            (patrol.Data.trips, DataManager.Instance.playerData.gold) = (0, 5);
            using (PlayerFolder.Refuse(player[file])) DataManager.SaveAtOnce();
        }
        using (var host = player.Start()) Assert.Equal((trips, gold), (Load(host).Data!.trips, DataManager.Instance.playerData.gold));
    }

    [Fact]
    public void Who_waits_for_all_saves_hears_of_the_end_once_though_one_fails()
    {
        using var host = player.Start();
        var storage = Load(host);
        BaseUserStorage.ListAllStorage.Add(new PatrolStorage());
        var ends = 0;
        storage.IsBroken = true;
        StorageHelper.Instance.SaveStorages(() => ends++);
        Assert.True(PlayerFolder.Comes(host, () => ends > 0));
        storage.IsBroken = false;
        StorageHelper.Instance.SaveStorages(() => ends++);
        Assert.True(PlayerFolder.Comes(host, () => File.Exists(Copy)));
        Assert.True(PlayerFolder.Comes(host, () => ends == 2));
    }

    [Theory]
    [InlineData("{}")]
    [InlineData("[]")]
    public void Of_an_empty_file_the_copy_is_read(string text)
    {
        player.Play(static _ => ShipPatrolStorage.Instance.Data.CurrentStarsMount = 7);
        player.Write(text, player["urst/ShipPatrolDataV3.dat"]);
        player.Play(static _ => Assert.Equal(7, ShipPatrolStorage.Instance.Data.CurrentStarsMount));
    }

    [Fact]
    public void Who_begins_anew_over_a_damaged_save_keeps_the_other_files_too()
    {
        player.Play(static _ => ShipPatrolStorage.Instance.Data.CurrentStarsMount = 7);
        File.WriteAllText(player.Save, "rubbish");
        File.WriteAllText(player.Copy, "rubbish");
        using (var host = player.Start())
        {
            DataManager.ResetToDefault();
            host.RunUntil(static () => DataManager.CanHandleData);
            host.World.Quit();
        }
        Assert.Contains(Directory.GetFiles(player["urst"]), file => player.Read(file).Contains("\"CurrentStarsMount\":7"));
    }
}
