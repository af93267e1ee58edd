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
}
