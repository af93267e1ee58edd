using Halvane.Game.Debug.Tools;
using Halvane.Tests.Data;

namespace Halvane.Tests.Debug;

/// <summary>What developers type, and what it does to the game that they try out.</summary>
public sealed class CommandTests : IDisposable
{
    readonly SmallGame game = new();

    public void Dispose() => game.Dispose();

    static DataManager Player => SmallGame.Player;

    /// <summary>What the log has after a command, and what others may say meanwhile.</summary>
    static string[] Said(string command)
    {
        var lines = new System.Collections.Concurrent.ConcurrentQueue<string>();
        void Hear(LogKind kind, string line) => lines.Enqueue(line);
        Log.Written += Hear;
        try
        {
            Command.Run(command);
        }
        finally
        {
            Log.Written -= Hear;
        }
        return [.. lines];
    }

    [Fact]
    public void Each_has_a_name_of_its_own() => Assert.Distinct(Command.All.Select(static one => one.Name));

    [Theory]
    [InlineData("token02 7", 7)]
    [InlineData("  TOKEN02   -3 ", -3)]
    [InlineData("token02", 0)]
    [InlineData("token02 many", 0)]
    [InlineData("token02 7 8", 0)]
    public void Only_what_is_typed_as_it_needs_to_be_happens(string line, int tokens)
    {
        DataHelper.UpdateBalance(Player.playerData, PriceInfo.Currency.token_2, 10);
        Command.Run(line);
        Assert.Equal(10 + tokens, DataHelper.GetBalance(Player.playerData, PriceInfo.Currency.token_2));
    }

    [Fact]
    public void The_calendar_names_events_that_saves_would_take_for_one_another()
    {
        Assert.Contains(Said("calendar"), static line => line.Contains("at the market"));
        using (LiveEvents.Add(new MetaEvent<MetaEvent_BlindBoxData>(IEventData.Type.MetaEvent_ThreadOfFate, "a key of its own", static hub => ref hub._metaEventBlindBoxData)))
            Assert.Contains("MetaEvent_ThreadOfFateData and MetaEvent_BlindBoxData share MetaEvent_ThreadOfFate: each needs one of its own.", Said("calendar"));
    }

    [Fact]
    public void A_text_with_gaps_stands_in_quotes()
    {
        Command.Run("""set_server false "http://my machine/" """);
        Assert.Equal(("http://my machine/", false), (WebserviceHelper.baseURL, WebserviceHelper.IsProduction));
    }

    [Fact]
    public void Whose_game_is_asked_for_stays_out_of_the_log()
    {
        // One word too many, so that nobody is asked.
        var lines = Said("banned her-device her-account now");
        Assert.Contains(lines, static line => line.StartsWith("> banned"));
        Assert.DoesNotContain(lines, static line => line.Contains("her-"));
    }

    [Fact]
    public void The_wheel_stops_where_it_is_told_until_chance_has_it_again()
    {
        var wheel = Player.LuckyWheelData;
        wheel.InitData();
        wheel.numberOfFreeRoll = 100;
        foreach (var place in new[] { 5, 0, 5 })
        {
            Command.Run($"wheel {place}");
            Turn();
            Assert.Equal(place, wheel.currentSelectedPosition);
        }
        Command.Run("wheel -5");
        Assert.True(Enumerable.Range(0, 30).Select(_ => Turn()).Distinct().Count() > 1);

        int Turn()
        {
            wheel.spinLeft = 1;
            Assert.NotNull(wheel.Turn().Make());
            return wheel.currentSelectedPosition;
        }
    }

    [Fact]
    public void All_that_grants_something_grants_it_to_a_newcomer_too()
    {
        Command.Run("all");
        Command.Run("allpet 0");
        var pets = GameInformation.instance.PetMasterConfig.ListPetData;
        Assert.All(pets, static pet => Assert.Equal(2, Player.petData.listPetDetail.Count(one => one.petType == pet.petType)));
        Assert.True(Player.playerData.diamond >= 100_000);
        Command.Run("eggs");
        Assert.True(Player.inventoryData.eggStoreData.IsSlotFull);
    }

    [Theory]
    [InlineData("story -5 3", 0, 0)]
    [InlineData("story 2 1", 2, 2)]
    [InlineData("story 99999 3", int.MaxValue, int.MaxValue)]
    [InlineData("reach 3", 2, 0)]
    [InlineData("reach 0", 0, 0)]
    public void The_story_goes_no_further_than_its_maps(string line, int reached, int stars)
    {
        var maps = GameInformation.instance.mapStoryModeInfo.listStageInfo!.Sum(static stage => stage.listMapInfo.Count);
        var story = Player.storyModeData;
        Command.Run(line);
        Assert.Equal(Math.Min(reached, maps), story.currentMap);
        Assert.Equal(stars == int.MaxValue ? 3 * maps : stars, story.GetTotalStars());
    }

    [Fact]
    public void A_ship_that_waits_in_the_hangar_can_be_called()
    {
        var ship = Player.mountData.listMountDetail.Find(static one => !one.hasSummoned)!;
        Command.Run($"ship {ship.mountType}");
        Assert.True(ship.hasSummoned);
    }

    [Fact]
    public void None_of_those_that_need_nothing_more_fails_in_the_menu()
    {
        // These end the program, or are faults themselves.
        string[] others = ["freeze", "crash", "fault"];
        // One of the letters brings it.
        game.Pets.listPetData.Add(SmallGame.Pet(IPetInfo.PetType.Pet_03, 2));
        var faults = new List<string>();
        // Other tests write to the same log meanwhile, from threads of their own.
        var thread = Environment.CurrentManagedThreadId;
        void Hear(LogKind kind, string line)
        {
            if (kind == LogKind.Error && Environment.CurrentManagedThreadId == thread) faults.Add(line);
        }
        Log.Written += Hear;
        try
        {
            foreach (var command in Command.All.Where(command => !command.NeedsMore && !others.Contains(command.Name))) Command.Run(command.Name);
        }
        finally
        {
            Log.Written -= Hear;
        }
        Assert.Empty(faults);
    }

    [Fact]
    public void A_copied_game_leaves_the_own_one_alone_and_lacks_what_holds_it()
    {
        var (own, spare) = (Directory.CreateTempSubdirectory("halvane-own-"), Directory.CreateTempSubdirectory("halvane-spare-"));
        try
        {
            foreach (var name in new[] { "PlayerInfo3.dat", "in-use", "urst/tomb.dat" })
            {
                Directory.CreateDirectory(Path.GetDirectoryName(Path.Combine(own.FullName, name))!);
                File.WriteAllText(Path.Combine(own.FullName, name), "mine");
            }
            SpareGame.Copy(own.FullName, spare.FullName);
            Assert.Equal(["PlayerInfo3.dat", Path.Combine("urst", "tomb.dat")], Directory.GetFiles(spare.FullName, "*", SearchOption.AllDirectories).Select(file => Path.GetRelativePath(spare.FullName, file)).Order(StringComparer.Ordinal));
        }
        finally
        {
            own.Delete(recursive: true);
            spare.Delete(recursive: true);
        }
    }
}
