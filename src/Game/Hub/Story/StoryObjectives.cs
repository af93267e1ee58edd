using Halvane.Game.Battle;
using static Halvane.Game.Battle.EGameplayObjectiveType;
using static Halvane.Game.Battle.ICharacterController.Element;

namespace Halvane.Game;

/// <summary>What the stars of the story ask for.</summary>
static class StoryObjectives
{
    public static bool Meets(GamePlayManager battle, GameplayObjectiveConfig objective) => objective.Type switch
    {
        ClearStage => battle.isWin,
        NoDeath => battle.isWin && !battle.collectionInfo.mountLostHp,
        SufferFewerDeath or ClearStageWithinSeconds when !battle.isWin => false,
        _ => Reached(battle.collectionInfo, objective.Type) is { } reached && objective.CanPassChallenge(reached),
    };

    /// <summary>Hits and seconds only grow, and nobody joins the team or packs anything once it has taken off.</summary>
    public static bool IsMissed(CollectionInfo done, GameplayObjectiveConfig objective) => objective.Type switch
    {
        NoDeath => done.mountLostHp,
        SufferFewerDeath or ClearStageWithinSeconds or UseBoosterShield or UseBoosterPetExp or TeamWithWoodElement or TeamWithWaterElement or TeamWithFireElement =>
            !objective.CanPassChallenge(Reached(done, objective.Type)!.Value),
        _ => false,
    };

    /// <summary>What a battle has so far of what is counted; null where there is nothing to count.</summary>
    public static int? Reached(CollectionInfo done, EGameplayObjectiveType type) => type switch
    {
        NoDeath or SufferFewerDeath => done.TotalHealthLoss,
        ClearStageWithinSeconds => (int)MathF.Ceiling(done.TimeClearBattleInSeconds),
        ClearWaveWithinSeconds => done.ListTimeClearWaves.Select(static wave => (int?)MathF.Ceiling(wave)).Min(),
        ScorePoints or ScoreInTimeLimit => done.score,
        EliminateEnemiesInPercent => (int)(done.PercentEnemiesKilledInStoryMode * 100),
        EliminateEnemiesInUnit => done.FoesOfStageKilled,
        EliminateEnemiesWithPet => done.numMonstersKilledUsingPet + done.numBossKilledUsingPet,
        EliminateEnemiesWithSpecialSkill => done.numMonstersKilledUsingSpecialSkill + done.numBossKilledUsingSpecialSkill,
        EliminateEnemiesWithSuperShot => done.numMonstersKilledUsingSuperShot + done.numBossKilledUsingSuperShot,
        UseSpecialSkill => done.specialSkillUsedCount,
        UseBoosterShield => done.GetQuantityConsumableItemUsed(ConsumableItemInfo.Type.Shield),
        UseBoosterPetExp => done.GetQuantityConsumableItemUsed(ConsumableItemInfo.Type.MosslingExpBoost),
        TeamWithWoodElement => CollectionInfo.GetTotalElementsInTeam(wood),
        TeamWithWaterElement => CollectionInfo.GetTotalElementsInTeam(water),
        TeamWithFireElement => CollectionInfo.GetTotalElementsInTeam(fire),
        InflictPoisonOnEnemies => done.NumEnemiesInflictedPoisonStatus,
        InflictColdOnEnemies => done.NumEnemiesInflictedColdStatus,
        InflictBurnOnEnemies => done.NumEnemiesInflictedBurntStatus,
        RescueHostages => done.numRescuedHostage,
        _ => null,
    };
}
