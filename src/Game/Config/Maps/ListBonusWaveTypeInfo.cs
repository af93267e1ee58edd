using Halvane.Game.Battle;
using Newtonsoft.Json;

namespace Halvane.Game;

/// <summary>The wave of pure gold after a boss.</summary>
public sealed class ListBonusWaveTypeInfo
{
    public RandomValue NumTypesCanBeCreated = new();
    public List<SecondaryMonsterTypeInfo> ListMonsterTypeInfo = [];
    public float BackGroundScrollSpeed = 1;

    /// <summary>Whether its monsters drop what is set here.</summary>
    public bool IsOverrideItem;
    public bool CanDropAnotherItemExceptSetting;
    public float ItemDropRate;
    public float Gravity;
    public RandomValue StartForceX = new(), StartForceY = new();
    public List<ItemSettingMonster> ItemSettingForMonsters = [];

    /// <summary>With how much force an item springs from its monster this time.</summary>
    [JsonIgnore]
    public Vector2 StartForce => new(StartForceX.Random, StartForceY.Random);
}

/// <summary>What a chest of the bonus wave drops.</summary>
public sealed class ItemSettingMonster
{
    public ChestGoldController.ChestGoldType ChestGoldType;
    public RandomValue ItemSettingRandom = new();

    /// <summary>The path of the item's template.</summary>
    public string ItemTemplate = "";
}

/// <summary>The strong monsters that visit a stage.</summary>
public sealed class EliteWaveSetting
{
    public List<SecondaryMonsterTypeInfo> MonsterTypeInfo = [];
    public bool CanDropAnotherItemExceptSetting;
    public EliteMonster.EliteMonsterConfig EliteMonsterConfig = new();
    public RandomValue TimeToSummonEliteMonster = new();

    /// <summary>How many visit; -1 for no end.</summary>
    public int AmountOfEliteMonsterWave = -1;
}
