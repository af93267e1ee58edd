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

    /// <summary>Those of the element in the story's order, spread over the stages. Where they are few they begin anew rather than come twice running.</summary>
    static List<string> Bosses(int chapter, Predicate<ICharacterController.Element> belongs)
    {
        Guard[] all = [.. Roster.FlyingGuards.Where(guard => belongs(guard.Element))];
        var own = all.Length < Chapters ? [all[(chapter - 1) % all.Length]] : all[((chapter - 1) * all.Length / Chapters)..(chapter * all.Length / Chapters)];
        return [.. own.Select(guard => WavePaths.Of(guard, hard: false))];
    }
}
