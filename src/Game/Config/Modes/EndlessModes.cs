namespace Halvane.Game;

/// <summary>The rules of the lands of fire, wood and water.</summary>
public class ElementalLandModeInfo : UnLimitedModeInfo;

/// <summary>The rules of a run in which ships take turns.</summary>
public class InterChangeModeInfo : UnLimitedModeInfo;

/// <summary>The rules of a run that is won by dodging.</summary>
public class SurvivalDodgingModeInfo : UnLimitedModeInfo;

/// <summary>The rules of the tour of the sky.</summary>
public class TourTheSkyModeInfo : UnLimitedModeInfo;

/// <summary>The rules of the first battle, which nobody can lose.</summary>
public class TutorialModeInfo : UnLimitedModeInfo
{
    public int waveHPLevel = 1000;
    public int waveAttackLevel = -22;
    public int teamPower = 6000;
    public int forceHp = 9;
}
