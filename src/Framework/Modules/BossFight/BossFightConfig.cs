namespace Halvane.Framework;

/// <summary>A boss a day that never dies: who he is, what a battle costs, how he grows and what is made of him.</summary>
public sealed partial class BossFightConfig : ModuleConfig
{
    /// <summary>Rows of the chest that broken health bars fill.</summary>
    public const int MaxChestItems = 6;
    public const string TicketIcon = "BOSS_FIGHT_TICKET", TrophyIcon = "BOSS_FIGHT_TROPHY";

    [JsonProperty("attempts"), RequiredField] public BossAttempts? Attempts = new();
    [JsonProperty("bossPool"), RequiredField] public BossPool? BossPool = new();
    [JsonProperty("allowRevive")] public bool AllowRevive;
    [JsonProperty("enemyStats"), RequiredField] public BossEnemyStats? EnemyStats = new();
    [JsonProperty("scoring"), RequiredField] public BossScoring? Scoring = new();
    [JsonProperty("packs")] public List<ModulePack> Packs = [];
}

public sealed class BossAttempts
{
    [JsonProperty("dailyFree"), Minimum(0)] public int DailyFree;

    /// <summary>For each battle beyond the free ones; one item.</summary>
    [JsonProperty("buyCost"), InputPort("buy_cost", DefaultIcon = BossFightConfig.TicketIcon)] public List<ItemAmount> BuyCost = [];
}

public sealed class BossPool
{
    public const string Random = "random", Sequential = "sequential";

    [JsonProperty("bossIds"), MinItems(1)] public List<int> BossIds = [];
    [JsonProperty("loopMode")] public string? LoopMode = Random;

    /// <summary>The same boss may come two days in a row.</summary>
    [JsonProperty("allowOverlap")] public bool AllowOverlap;

    [JsonIgnore] public bool IsRandomWithoutOverlap => LoopMode == Random && !AllowOverlap;
}

/// <summary>How the boss grows with each health bar that he loses, and with time.</summary>
public sealed class BossEnemyStats
{
    public const int HpPercentPerLevel = 15;

    [JsonProperty("baseHp"), Minimum(1)] public int BaseHp = 20000;
    [JsonProperty("hpLevel"), RequiredField] public BossHpLevel? HpLevel = new();
    [JsonProperty("densityLimit"), RequiredField] public BossPowerCurve? DensityLimit = new();
    [JsonProperty("attackByHpBar"), RequiredField] public BossPowerCurve? AttackByHpBar = new();
    [JsonProperty("attackByTime"), RequiredField] public BossTimeCurve? AttackByTime = new();

    /// <summary>Bars count from 1.</summary>
    public long HpLevelAt(int hpBar) => Floor((1 - Math.Exp(-HpLevel!.K * Math.Max(1, hpBar))) * HpLevel.Max);

    public long HpAt(int hpBar) => Floor((double)BaseHp * (HpLevelAt(hpBar) * HpPercentPerLevel + 100) / 100);

    public long DensityLimitAt(int hpBar) => Floor(DensityLimit!.At(hpBar));

    public long AttackLevelAt(int hpBar, double seconds) => Floor(AttackByHpBar!.At(hpBar) + AttackByTime!.At(seconds));

    /// <summary>A whole number that is there, whatever a curve gives.</summary>
    public static long Floor(double value) => !(value > 0) ? 0 : value >= long.MaxValue ? long.MaxValue : (long)value;
}

/// <summary>Rises fast at first, then closes in on its highest.</summary>
public sealed class BossHpLevel
{
    [JsonProperty("max"), Minimum(1)] public long Max;
    [JsonProperty("k")] public double K;
}

public sealed class BossPowerCurve
{
    [JsonProperty("offset")] public double Offset;
    [JsonProperty("multiplier")] public double Multiplier;
    [JsonProperty("exponent")] public double Exponent;

    public double At(int hpBar) => Offset + Math.Pow(Multiplier * Math.Max(1, hpBar), Exponent);
}

public sealed class BossTimeCurve
{
    [JsonProperty("k"), Minimum(0)] public double K;
    [JsonProperty("exponent")] public double Exponent;

    public double At(double seconds) => K * Math.Pow(Math.Max(0, seconds) / 60, Exponent);
}

public sealed class BossFightSettings : PopupModuleSettings
{
    public string BannerArt { get; init; } = "boss_fight_banner";

    /// <summary>A boss's picture in the skin is called this and his id.</summary>
    public string BossArtPrefix { get; init; } = "boss_";

    /// <summary>The same for what helps against him; empty for no such pictures.</summary>
    public string RecommendedArtPrefix { get; init; } = "";
}

/// <summary>A boss that grows with each of his lost bars, and what one gets for it.</summary>
[ResultCodes(BossFightModule.ResultBattleFinished), ValueOutputs(BossFightModule.ValueHighestDamage, BossFightModule.ValueAttempts, BossFightModule.ValueScore)]
public sealed class BossFightDefinition : ModuleDefinition
{
    public const string ModuleVersion = "3.2.0";

    public BossFightDefinition() => DefaultSettings = new BossFightSettings { MainPopup = BossFightView.Page };

    public override string TypeId => BossFightModule.TypeId;
    public override string Version => ModuleVersion;
    public override string MinFrameworkVersion => "0.12.0";
    public override int SchemaVersion => BossFightModule.SchemaVersion;
    public override bool IsRepeatable => true;
    public override Type ConfigType => typeof(BossFightConfig);
    public override IReadOnlyList<Type> RequiredServices { get; } = [typeof(IRandomService), typeof(IUIService), typeof(ILocalizationService)];
    public override IReadOnlyList<Type> OptionalServices { get; } =
        [typeof(IGameplayService), typeof(IBossRoster), typeof(IBossInfoService), typeof(IAnalyticsService), typeof(IInfoPopupService), typeof(IPackListService), typeof(ISFXService)];

    public override IModuleEvent Create() => new BossFightModule();
}
