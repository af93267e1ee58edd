namespace Halvane.Tools;

/// <summary>How the templates of the waves are called.</summary>
static class WavePaths
{
    public static string Of(Guard guard, bool hard) => $"Waves/{(hard ? "Hard_" : "")}{guard.Name}";

    public static string Alone(Monster monster) => $"Waves/{monster.Type}/Alone";

    public static string Crowd(Monster monster) => $"Waves/{monster.Type}/Crowd";
}

/// <summary>From which monsters a stage takes its waves: a few that fill the sky and a few that fight.</summary>
static class WavePools
{
    public static IEnumerable<ListWaveTypeInfo> Of(IReadOnlyCollection<Monster> company)
    {
        var newest = company.Max(monster => monster.Chapter);
        yield return Pool("Crowds", new(2, 3), monster => monster.Class is Class.Swarm or Class.Light);
        yield return Pool("Fighters", new(3, 4), monster => monster.Class is Class.Shooter or Class.Heavy);

        ListWaveTypeInfo Pool(string name, RandomValue count, Func<Monster, bool> belongs) => new()
        {
            myName = name,
            numTypesCanBeCreated = count,
            listMonsterTypeInfo = [.. from monster in company where belongs(monster) select new SecondaryMonsterTypeInfo { monster = monster.Type.ToString(), weight = monster.Chapter == newest ? 3 : 1 }],
        };
    }
}
