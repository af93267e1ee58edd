namespace Halvane.Tools;

/// <summary>How the templates of the waves are called.</summary>
static class WavePaths
{
    /// <param name="hard">The stronger twin, if there is one.</param>
    public static string Of(Guard guard, bool hard) => hard && Exists($"Waves/Hard_{guard.Name}") ? $"Waves/Hard_{guard.Name}" : $"Waves/{guard.Name}";

    /// <summary>The wave of a run in which it ends a stage, where in the story it only looks in.</summary>
    public static string OfRun(Guard guard) => Exists($"Waves/Main_{guard.Name}") ? $"Waves/Main_{guard.Name}" : Of(guard, hard: false);

    /// <summary>The gentler twin, if there is one.</summary>
    public static string Gentle(Guard guard) => Exists($"Waves/Easy_{guard.Name}") ? $"Waves/Easy_{guard.Name}" : Of(guard, hard: false);

    public static bool Exists(string path)
    {
        // The search for templates sees only assemblies that are loaded.
        GC.KeepAlive(typeof(GamePlayManager).Assembly);
        return Template.FindOrNull(path) is not null;
    }

    /// <summary>All that belong together, by the name of who comes in them.</summary>
    public static List<string> All(string name) => [.. Template.All.Select(static template => template.Path).Where(path => path.StartsWith($"Waves/{name}/")).Order()];

    /// <summary>Those in which players learn what a monster does, in their order.</summary>
    public static string[] Lessons(Monster monster) => [$"Waves/{monster.Type}/Alone", $"Waves/{monster.Type}/Crowd", $"Waves/{monster.Type}/Beside"];
}

/// <summary>From which monsters a stage takes its waves: a few that fill the sky and a few that fight.</summary>
static class WavePools
{
    public static IEnumerable<ListWaveTypeInfo> Of(IReadOnlyCollection<Monster> company)
    {
        var newest = company.Max(monster => monster.Chapter);
        // Before there are any fighters the crowds need every kind to be colourful enough.
        yield return Pool("Crowds", company.All(static monster => monster.IsCrowd) ? new(5, 5) : new(2, 3), static monster => monster.IsCrowd);
        yield return Pool("Fighters", new(3, 4), static monster => !monster.IsCrowd);

        ListWaveTypeInfo Pool(string name, RandomValue count, Func<Monster, bool> belongs) => new()
        {
            myName = name,
            numTypesCanBeCreated = count,
            listMonsterTypeInfo = [.. from monster in company where belongs(monster) select new SecondaryMonsterTypeInfo { monster = monster.Type.ToString(), weight = monster.Chapter == newest ? 3 : 1 }],
        };
    }

    /// <summary>All of these, whatever else chance takes.</summary>
    public static ListWaveTypeInfo Always(string name, Monster[] monsters) => new()
    {
        myName = name,
        numTypesCanBeCreated = new(monsters.Length, monsters.Length),
        listMonsterTypeInfo = [.. from monster in monsters select new SecondaryMonsterTypeInfo { monster = monster.Type.ToString(), weight = 1 }],
    };

    /// <summary>The waves that only one sky has, in the evening those with guests too.</summary>
    public static ListWaveTypeInfo OwnOf(StoryStage stage, bool mayShoot)
    {
        string[] names = [.. new[] { $"Sky{stage.Sky:00}", stage.IsEvening ? $"Evening{stage.Sky:00}" : "" }.Where(static name => name != "" && WavePaths.All(name) is not [])];
        return new()
        {
            myName = "Own",
            numTypesCanBeCreated = new(names.Length, names.Length),
            listMonsterTypeInfo = [.. names.Select(static name => new SecondaryMonsterTypeInfo { monster = name, weight = 1 })],
            strangers =
            [
                .. from later in StoryStage.All where later.Chapter == stage.Chapter && later.Number > stage.Number from newcomer in later.Newcomers select newcomer.Type,
                .. from monster in Roster.Monsters where !mayShoot && monster.IsWall select monster.Type,
            ],
        };
    }
}
