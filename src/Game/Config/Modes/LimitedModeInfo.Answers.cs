using Halvane.Game.Battle;

namespace Halvane.Game;

// What the map that is played answers. A mode without one plays as if its map were over.
public partial class LimitedModeInfo
{
    /// <summary>The levels of enemies without a map: they cannot be beaten, so that it is noticed.</summary>
    const int LevelWithoutMap = 9999;

    List<LimitedStageInfo> Stages => myMapDetail?.listStagesInfo ?? [];

    /// <summary>On a burning map the ship cannot fight: it loses health all the time and lives on by dodging.</summary>
    bool IsBurning => myMapInfo?.styleMap == MapInfo.StyleMap.BurningLife;

    /// <summary>Where caged pets are freed, they fly along in place of the player's own, who stay at home and learn nothing.</summary>
    bool IsRescue => myMapInfo?.styleMap == MapInfo.StyleMap.RescueHostage;

    LimitedStageInfo? Stage(int index) => index >= 0 && index < Stages.Count ? Stages[index] : null;

    public override string currentPathOfWaveLeader => IsBurning ? pathOfWaveLeaderForBurningLife : pathOfWaveLeaderDefault;

    public override bool canSummonBoss => myMapInfo is not null && !IsBurning && Stages.Any(stage => stage.pathWaveBoss != "");
    public override bool HasBonusWave => Stages.Any(stage => stage.HasBonusWave);
    public override bool canSummonMagicChest => !IsBurning;
    public override bool canAttack => !IsBurning;
    public override bool canSummonMyPets => !IsBurning && !IsRescue;
    public override bool canBuyConsumableItem => !IsBurning && base.canBuyConsumableItem;
    public override bool canAddScoreBytime => IsBurning;
    public override bool canBurningLife => IsBurning;
    public override bool canSummonMeteor => IsBurning && pathsWaveMeteor is not [];

    public override bool canDropEgg => Allows(ModeSwitches.Egg);
    public override bool canSummonPartner => Allows(ModeSwitches.Partner);
    public override bool canAddEventSetting => Allows(ModeSwitches.EventSetting);
    public override bool CanAddMissionStatistics => Allows(ModeSwitches.MissionStatistics);
    public override bool CanShowPassOtherPlayer => Allows(ModeSwitches.PassOtherPlayer);
    public override bool CanShowScore => Allows(ModeSwitches.Score);
    public override bool CanShowWave => Allows(ModeSwitches.Wave);

    public override bool enemiesCanIncreaseColdResistance => myMapInfo is { increaseResistanceCold: true };
    public override bool enemiesCanIncreasePoisonResistance => myMapInfo is { increasePoisonResistance: true };
    public override bool enemiesCanBoostElemental => myMapInfo is { boostElemental: true };
    public override bool enemiesHaveArmor => myMapInfo is { armoredMonster: true };

    public override bool CanFinishMap(int stage) => Stage(stage) is null;

    public override string GetPathWaveBoss(int stage) => CanFinishMap(stage) ? "" : Stages[stage].pathWaveBoss;

    public override int? GetLevelOfBoss(int hpLevel) => myMapInfo is { RecommendLevel: > 0 and var level } ? level : null;

    public override BaseGoldDropConfig? GetOverwriteGoldDropConfigForBoss(int stage) =>
        Stage(stage) is { IsOverwriteBossGoldDropConfig: true } own ? own.BossGoldDropConfig : null;

    public override BaseGoldDropConfig? GetGoldDropConfigForMob(int stage) =>
        Stage(stage) is { IsOverwriteMobGoldDropConfig: true, MobGoldDropConfig: { } own } ? own : base.GetGoldDropConfigForMob(stage);

    public override RandomValue GetTimeToSummonWaveMagicChest(int stage) => Stage(stage)?.timeToSummonWaveMagicChest ?? timeDefaultToSummonWaveMagicChest;

    public override int GetAmountOfMagicChestCanSummon(int stage) => Stage(stage)?.amountOfMagicChest ?? amountOfMagicChest;

    public override DODroprateItemGun? GetDropRateConfig(int stage) =>
        GameSetting.IsDemoShip ? dropRateConfig : Stage(stage)?.gunDropRateConfig ?? dropRateConfig;

    public override int GetNumWaveToFightBoss(int stage) => Stage(stage)?.numWaveToFightBoss ?? 0;

    public override int GetTotalWaveThisStage() =>
        Stages.Sum(stage => stage.numWaveToFightBoss + (stage.HasBonusWave ? 1 : 0) - (stage.pathWaveBoss == "" ? 1 : 0));

    public override int GetWaveHpLevelInWaveManager(int wave, float totalTeamPower) => myMapDetail?.hpLevelGenerator.GetCurrentHpLevel(wave) ?? LevelWithoutMap;

    public override int GetWaveAttackLevelInWaveManager(int wave) => myMapDetail?.atkLevelGenerator.GetCurrentAtkLevel(wave) ?? LevelWithoutMap;

    public override float GetWeightLimitOfWaveManager(int wave, float shiftRate) =>
        myMapDetail is { } detail ? detail.weightLimitGenerator.GetCurrentWeightLimit(wave) * shiftRate : 5;

    public override float GetWeightLimitOfBonusWave(int stage, float shiftRate) =>
        myMapDetail is null ? 5 : Stage(stage)?.ListBonusWaveInfo?.ListMonsterTypeInfo is [var first, ..] ? first.weight * shiftRate : 10;
}
