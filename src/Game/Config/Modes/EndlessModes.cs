namespace Halvane.Game;

/// <summary>The rules of the lands of fire, wood and water.</summary>
public class ElementalLandModeInfo : UnLimitedModeInfo
{
    public override bool canDropEgg => false;
    public override bool canSummonPartner => false;
    public override bool canBuyConsumableItem => false;
    public override bool canAddEventSetting => false;
}

/// <summary>The rules of a run in which ships take turns.</summary>
public class InterChangeModeInfo : UnLimitedModeInfo
{
    public override bool canSetInterChange => true;
    public override bool canDropEgg => false;
    public override bool canSummonPartner => false;
    public override bool canRevive => false;
    public override bool canBuyConsumableItem => false;
    public override bool canAddEventSetting => false;
}

/// <summary>The rules of a run that is won by dodging.</summary>
public class SurvivalDodgingModeInfo : UnLimitedModeInfo
{
    public override bool canAddScoreBytime => true;
    public override bool canSummonBoss => false;

    public override float GetTotalTeamPowerInWaveManager() => 10000;

    public override int GetWaveAttackLevelInWaveManager(int wave) => (int)MathF.Round(MathF.Log10(wave) * 38 + 50);
}

/// <summary>The rules of the tour of the sky.</summary>
public class TourTheSkyModeInfo : UnLimitedModeInfo;

/// <summary>The rules of the first battle, which shows how strong a ship can grow.</summary>
public class TutorialModeInfo : UnLimitedModeInfo
{
    public int waveHPLevel = 1000;
    public int waveAttackLevel = -22;
    public int teamPower = 6000;
    public int hearts = 9;

    public override bool canSummonBoss => false;

    // Its script brings all that comes.
    public override int GetIndexStageFromWaveManager(int count) => -1;

    public override int GetNumWaveToFightBoss(int stage) => -1;

    public override int GetWaveHpLevelInWaveManager(int wave, float totalTeamPower) => waveHPLevel;

    public override int GetWaveAttackLevelInWaveManager(int wave) => waveAttackLevel;

    public override float GetTotalTeamPowerInWaveManager() => teamPower;

    public override int GetBaseHp() => hearts;
}
