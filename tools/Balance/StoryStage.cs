using static Halvane.Game.IMountInfo.MountType;
using static Halvane.Game.MapInfo;

namespace Halvane.Tools;

/// <summary>
/// A stage of the story, such as 2-5. Chapters 11 to 20 fly the skies of the first ten at evening, with the stronger twins of
/// their bosses.
/// </summary>
sealed record StoryStage(int Chapter, int Number)
{
    const int Chapters = 20, Skies = 10;

    public static readonly StoryStage[] All = [.. from chapter in Enumerable.Range(1, Chapters) from number in Enumerable.Range(1, 5) select new StoryStage(chapter, number)];

    /// <summary>Those beside which caged pets wait.</summary>
    public static readonly StoryStage[] Rescues = [.. from chapter in Enumerable.Range(4, 7) select new StoryStage(chapter, 2)];

    /// <summary>Its place in the whole story, from 1.</summary>
    public int Place => (Chapter - 1) * 5 + Number;

    public string Name => $"{Chapter:00}-{Number}";

    public bool IsEvening => Chapter > Skies;

    /// <summary>The chapter whose sky it flies.</summary>
    public int Sky => (Chapter - 1) % Skies + 1;

    /// <summary>The mini-boss that ends a third stage, the boss that ends a fifth.</summary>
    public Guard? Finale => Number is 3 or 5 ? Guard : null;

    /// <summary>The mini-boss that looks in halfway through a fourth stage.</summary>
    public Guard? Guest => Number is 4 ? Guard : null;

    /// <summary>0 for an ordinary stage, 1 for one that ends with a mini-boss, 2 with a boss.</summary>
    public int Rank => Finale is { } finale ? finale.IsBoss ? 2 : 1 : 0;

    public StyleMap Style => (Sky, Number) switch
    {
        (3, 4) => StyleMap.RescueHostage,
        (5, 2) => StyleMap.BurningLife,
        (6, 2) => StyleMap.TimeAttack,
        _ => StyleMap.Normal,
    };

    /// <summary>The template that says which waves come, where that is not left to chance.</summary>
    public string? LaidOut => Name == "17-2" ? "Stages/CircusProgramme" : null;

    /// <summary>The ship that it lends.</summary>
    public IMountInfo.MountType BorrowedShip => Name switch
    {
        "02-2" => Pellit_02,
        "04-2" => Pellit_08,
        "06-4" => Pellit_11,
        "08-2" => Pellit_15,
        "10-2" => Pellit_17,
        _ => None,
    };

    /// <summary>
    /// What its enemies have of the usual health level: less where the company is harder than in the stages around, more where it is
    /// easier. Where nobody can shoot them fewer of them come instead.
    /// </summary>
    public double Toughness => Name switch
    {
        _ when BorrowedShip != None => Balance.HealthWithBorrowedShip,
        "02-1" => Balance.HealthInFirstTest,
        "02-4" => 1.35,
        _ when Chapter == 3 => 1.3,
        "07-2" or "17-1" => 1.25,
        "10-5" or "12-1" or "13-4" or "14-5" or "15-1" or "15-3" or "15-4" => 0.8,
        "16-2" or "17-5" or "18-1" or "18-4" or "20-1" or "20-2" or "20-4" => 0.8,
        "10-3" or "12-2" or "12-5" or "14-3" or "15-2" or "15-5" or "18-3" or "18-5" or "20-3" => 0.7,
        "12-3" or "12-4" or "16-4" or "16-5" or "17-3" => 0.65,
        "20-5" => 0.4,
        _ => 1,
    };

    Guard? Guard => Array.Find(Roster.Guards, guard => guard.Chapter == Sky && guard.Stage == Number) is { } own ? Roster.StandIn(own, Chapter) : null;

    /// <summary>The monsters that players meet here for the first time.</summary>
    public Monster[] Newcomers => IsEvening ? [] : [.. from newcomer in ChaptersOwn.Index() where newcomer.Index * 4 / ChaptersOwn.Length + 1 == Number select newcomer.Item];

    /// <summary>The monsters that may come. With too few of its own, a chapter takes them all.</summary>
    public Monster[] Company => Chapter > 2 && Expected.Length < 8 ? Roster.Flying : Expected;

    /// <summary>Of the first ten chapters those met lately, in the evening those of two chapters that never met.</summary>
    Monster[] Expected => IsEvening
        ? WithCrowds([.. ChaptersOwn, .. Roster.Flying.Where(monster => monster.Chapter == (Sky + 4) % Skies + 1)])
        : [.. MetLately, .. All.Where(stage => stage.Chapter == Chapter && stage.Number <= Number).SelectMany(stage => stage.Newcomers)];

    IEnumerable<Monster> MetLately => Roster.Flying.Where(monster => monster.Chapter < Sky && (monster.Chapter >= Sky - 2 || OldCrowds.Contains(monster)));

    /// <summary>Those of its own isle.</summary>
    public Monster[] ChaptersOwn => [.. Roster.Flying.Where(monster => monster.Chapter == Sky)];

    /// <summary>Where all of them fight, the crowds of the day come too: between fighters alone one could stand still.</summary>
    Monster[] WithCrowds(Monster[] company) => Array.Exists(company, static monster => monster.IsCrowd) ? company : [.. MetLately.Where(static monster => monster.IsCrowd), .. company];

    /// <summary>Swarms fill the room between the others, so the last two kinds stay.</summary>
    IEnumerable<Monster> OldCrowds => Roster.Flying.Where(monster => monster.Class == Class.Swarm && monster.Chapter < Sky).TakeLast(2);
}
