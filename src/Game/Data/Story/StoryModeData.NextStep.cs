using Halvane.Game.Battle;
using static Halvane.Game.Battle.EGameplayObjectiveType;

namespace Halvane.Game;

// What the player can do next: win a stage, or the star that comes most easily.
public sealed partial class StoryModeData
{
    /// <summary>A stage that advises a ship so many levels above the player's is no hard one yet.</summary>
    const int LevelsAbove = 2;

    /// <summary>The story's last map.</summary>
    public static int LastMap => Stages.Sum(static stage => stage.listMapInfo.Count) - 1;

    /// <summary>Those of the story's main way.</summary>
    public static int AllStars => (LastMap + 1) * StarsOfMap;

    /// <summary>The chapter whose stars count now, from 0: the last that has opened. One that opens on the way to its first stage counts already.</summary>
    public int OpenChapter => CanUnlockStage() ? currentStage : Math.Clamp(lastCurrentStage, 0, Stages.Count - 1);

    /// <summary>The bar for so many stars: the way to the next chapter or, once that has all of its own, to the chests that take more.</summary>
    public StarBar BarFor(int stars)
    {
        var last = Stages.Count - 1;
        if (HasOpenedAllChests && QuestManager.GetNextTargetStarAmount(stars) is { } piece) return new(LastChest(last), piece, piece, LeadsToPicture: true);
        if (OpenChapter < last && GetStarRequiredToUnlockStage(OpenChapter + 1) is var door && stars < door)
            return new(OpenChapter > 0 ? GetStarRequiredToUnlockStage(OpenChapter) : 0, door, door, LeadsToChapter: true);
        var chapter = Enumerable.Range(0, last).FirstOrDefault(chapter => LastChest(chapter) > stars, last);
        var end = LastChest(chapter);
        return new(LastChest(chapter - 1), end, HasOpenedAllChests ? AllStars : end);
    }

    /// <summary>The stars that open the last chest up to the end of a chapter.</summary>
    static int LastChest(int chapter) => Stages.Take(chapter + 1).SelectMany(static stage => stage.ListRewardChest).LastOrDefault()?.StarNeedUnlockReward ?? 0;

    /// <summary>The stars that the next chapter still takes, whatever else there is to win; 0 after the last.</summary>
    public int StarsToNextChapter => OpenChapter + 1 < Stages.Count ? Math.Max(0, GetStarRequiredToUnlockStage(OpenChapter + 1) - GetTotalStars()) : 0;

    /// <summary>A star that is still to be won on a stage that was won before.</summary>
    /// <param name="Task">Which of the stage's three.</param>
    public readonly record struct OpenStar(int Map, int Task);

    /// <summary>The star to win next; none while there is a stage to be won, or a chapter to be opened.</summary>
    public OpenStar? NextStar => StarsMissing > 0 || IsFinalStage ? EasiestStar(DataManager.Instance.mountData.currentMountDetail.level) : null;

    /// <summary>The map that the player is led to, wherever he asks: the next one, or that of the next star. None once he has won all that there is.</summary>
    public int? NextMap => NextStar?.Map ?? (IsFinalStage ? null : currentMap);

    /// <summary>
    /// Among the stages that a ship of this level can fly, the star with the easiest task, as far up as there is one; where all are too
    /// hard, one of the lowest stage. Those for which the player lacks the team come last. None once all are won.
    /// </summary>
    public OpenStar? EasiestStar(int level)
    {
        var open = (from map in Enumerable.Range(0, Math.Min(currentMap, ListMapData?.Count ?? 0))
                    let place = GetStageAndSubMapIndexFromMapIndex(map)
                    let info = Story.GetMapInfoData(place.Stage, place.SubMap)
                    where info is not null
                    let won = ListMapData![map]._starData.GetStars()
                    from task in Enumerable.Range(0, Math.Min(info.ListObjectives.Length, StarsOfMap))
                    where !won[task]
                    select (Star: new OpenStar(map, task), Effort: EffortOf(info.ListObjectives[task].Type), Advised: info.RecommendLevel, CanTry: HasTeamFor(info.ListObjectives[task]))).ToList();
        if (open.Count == 0) return null;
        if (open.Exists(static star => star.CanTry)) open.RemoveAll(static star => !star.CanTry);
        var fit = open.FindAll(star => star.Advised <= level + LevelsAbove);
        return fit.Count > 0
            ? fit.OrderBy(static star => star.Effort).ThenByDescending(static star => star.Star.Map).First().Star
            : open.OrderBy(static star => star.Advised).ThenBy(static star => star.Effort).First().Star;
    }

    /// <summary>The element of which a task wants some in the team, if it is such a one.</summary>
    public static ICharacterController.Element? ElementFor(GameplayObjectiveConfig task) => task.Type switch
    {
        TeamWithWoodElement => ICharacterController.Element.wood,
        TeamWithWaterElement => ICharacterController.Element.water,
        TeamWithFireElement => ICharacterController.Element.fire,
        _ => null,
    };

    /// <summary>Whether the player has those of an element whom a task asks for. A ship flies with two pets, which differ.</summary>
    static bool HasTeamFor(GameplayObjectiveConfig task)
    {
        if (ElementFor(task) is not { } element) return true;
        var player = DataManager.Instance;
        var ships = player.mountData.listMountDetail.Exists(ship => ship.hasSummoned && ship.element == element) ? 1 : 0;
        var pets = player.petData.listPetDetail.Where(pet => !pet.IsFood && pet.myInfo.element == element).DistinctBy(static pet => pet.petType).Count();
        return task.CanPassChallenge(ships + Math.Min(2, pets));
    }

    /// <summary>How much a task asks of the player: from something that he only has to think of, up to a flight without a scratch.</summary>
    static int EffortOf(EGameplayObjectiveType task) => task switch
    {
        ClearStage or UseSpecialSkill or UseBoosterShield or UseBoosterPetExp or TeamWithWoodElement or TeamWithWaterElement or TeamWithFireElement => 1,
        SufferFewerDeath => 3,
        ClearStageWithinSeconds or ClearWaveWithinSeconds or ScoreInTimeLimit => 4,
        NoDeath => 5,
        _ => 2,
    };
}
