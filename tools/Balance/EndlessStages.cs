using static Halvane.Game.Battle.ICharacterController.Element;

namespace Halvane.Tools;

/// <summary>The stages of endless runs: the story's chapters one after the other, of which the last five come again and again.</summary>
static class EndlessStages
{
    const int Chapters = 10, Looping = 5;

    public static readonly ICharacterController.Element[] Elements = [fire, wood, water];

    /// <summary>With monsters and bosses of some elements only.</summary>
    public static EndlessStageContainer Of(Predicate<ICharacterController.Element> belongs) => new()
    {
        pathsOfEndlessStagesInfo =
        [
            .. from chapter in Enumerable.Range(1, Chapters)
               select new PathOfEndLessStagesInfo { endlessStageInfo = Stage(chapter, belongs), canLoop = chapter > Chapters - Looping },
        ],
        bossStageInfo =
        [
            .. from chapter in Enumerable.Range(1, Chapters)
               select new BossStageInfo { pathsWaveBoss = Bosses(chapter, belongs), numWaveToFightBoss = Balance.LeagueWavesToBoss },
        ],
    };

    static EndlessStageInfo Stage(int chapter, Predicate<ICharacterController.Element> belongs) => new()
    {
        timeToSummonWaveMagicChest = Balance.MagicChestEvery,
        isRefreshLimitAndMagicChestWhenEndStage = true,
        listWaveTypeInfo = [.. WavePools.Of([.. Roster.Flying.Where(monster => monster.Chapter <= chapter && belongs(monster.Element)).TakeLast(16)])],
    };

    /// <summary>Those of the chapter; without one of the element, the last ones before, or else the first ones after.</summary>
    static List<string> Bosses(int chapter, Predicate<ICharacterController.Element> belongs)
    {
        var ofElement = Roster.FlyingGuards.Where(guard => belongs(guard.Element)).ToLookup(static guard => guard.Chapter);
        var known = ofElement.Where(guards => guards.Key <= chapter).MaxBy(static guards => guards.Key) ?? ofElement.MinBy(static guards => guards.Key)!;
        return [.. known.Select(guard => WavePaths.Of(guard, hard: false))];
    }
}
