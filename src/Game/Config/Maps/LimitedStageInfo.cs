using Halvane.Game.Battle;

namespace Halvane.Game;

/// <summary>One stage of a map: the waves that may come, then its boss.</summary>
public sealed class LimitedStageInfo
{
    public List<ListWaveTypeInfo> listWaveTypeInfo = [];

    /// <summary>The template of its sky.</summary>
    public string pathBg = "";
    public EnvironmentData environmentData = new();

    /// <summary>How many waves it has, its boss's included.</summary>
    public int numWaveToFightBoss;

    /// <summary>The template of its boss's wave; empty for a stage without one.</summary>
    public string pathWaveBoss = "";
    public bool IsOverwriteBossGoldDropConfig;
    public SOGoldDropBossConfig? BossGoldDropConfig;

    public bool HasBonusWave;
    public ListBonusWaveTypeInfo? ListBonusWaveInfo;

    public bool IsOverwriteMobGoldDropConfig;
    public SOGoldDropMobConfig? MobGoldDropConfig;

    /// <summary>Seconds from one Winged Chest to the next.</summary>
    public RandomValue timeToSummonWaveMagicChest = new(9, 15);
    public int amountOfMagicChest = -1;
    public DODroprateItemGun? gunDropRateConfig;

    public bool HasEliteMonster;
    public EliteWaveSetting? EliteWaveInfo;

    /// <summary>The template of a hand-made stage that is played in place of chosen waves.</summary>
    public string? overideStage;

    /// <summary>The same in its newer form, which comes first.</summary>
    public string? newOverideStage;
}

/// <summary>One stage of an endless run.</summary>
public sealed class EndlessStageInfo
{
    public List<ListWaveTypeInfo> listWaveTypeInfo = [];
    public DODroprateItemGun? gunDropRateConfig;
    public RandomValue timeToSummonWaveMagicChest = new();

    /// <summary>Whether Winged Chests are counted anew at every stage's end.</summary>
    public bool isRefreshLimitAndMagicChestWhenEndStage;

    /// <summary>What is special about its crowds, where runs draw their stages by theme.</summary>
    public NewWaveManager.Theme theme;

    /// <summary>How its waves may begin; one of these is drawn.</summary>
    public List<ScriptInTheme> listScript = [];
}

/// <summary>Who opens the first waves of a stage, one after the other.</summary>
public sealed class ScriptInTheme
{
    public string myName = "";

    /// <summary>The names of the monsters' folders of waves.</summary>
    public List<string> listPatterns = [];
}
