using Halvane.Game.Battle;
using static Halvane.Game.Battle.EGameplayObjectiveType;
using static Halvane.Game.Battle.ICharacterController.Element;

namespace Halvane.Game;

/// <summary>What the stars of the story ask for.</summary>
static class StoryObjectives
{
    public static bool Meets(GamePlayManager battle, GameplayObjectiveConfig objective)
    {
        var (done, isWon) = (battle.collectionInfo, battle.isWin);
        return objective.Type switch
        {
            ClearStage => isWon,
            NoDeath => isWon && !done.mountLostHp,
            SufferFewerDeath => isWon && Meets(done.TotalHealthLoss),
            ClearStageWithinSeconds => isWon && Meets((int)MathF.Ceiling(done.TimeClearBattleInSeconds)),
            ClearWaveWithinSeconds => done.ListTimeClearWaves.Any(wave => Meets((int)MathF.Ceiling(wave))),
            ScorePoints => Meets(done.score),
            EliminateEnemiesInPercent => Meets((int)(done.PercentEnemiesKilledInStoryMode * 100)),
            EliminateEnemiesInUnit => Meets(done.FoesOfStageKilled),
            EliminateEnemiesWithPet => Meets(done.numMonstersKilledUsingPet + done.numBossKilledUsingPet),
            EliminateEnemiesWithSpecialSkill => Meets(done.numMonstersKilledUsingSpecialSkill + done.numBossKilledUsingSpecialSkill),
            EliminateEnemiesWithSuperShot => Meets(done.numMonstersKilledUsingSuperShot + done.numBossKilledUsingSuperShot),
            UseSpecialSkill => Meets(done.specialSkillUsedCount),
            UseBoosterShield => Meets(done.GetQuantityConsumableItemUsed(ConsumableItemInfo.Type.Shield)),
            UseBoosterPetExp => Meets(done.GetQuantityConsumableItemUsed(ConsumableItemInfo.Type.MosslingExpBoost)),
            TeamWithWoodElement => Meets(done.GetTotalElementsInTeam(wood)),
            TeamWithWaterElement => Meets(done.GetTotalElementsInTeam(water)),
            TeamWithFireElement => Meets(done.GetTotalElementsInTeam(fire)),
            InflictPoisonOnEnemies => Meets(done.NumEnemiesInflictedPoisonStatus),
            InflictColdOnEnemies => Meets(done.NumEnemiesInflictedColdStatus),
            InflictBurnOnEnemies => Meets(done.NumEnemiesInflictedBurntStatus),
            RescueHostages => Meets(done.numRescuedHostage),
            _ => false,
        };

        bool Meets(int value) => objective.CanPassChallenge(value);
    }
}
