using Halvane.Game.Battle;
using Newtonsoft.Json;

namespace Halvane.Game;

/// <summary>Monsters of which a stage takes some, and waves that come in their order.</summary>
public class ListWaveTypeInfo
{
    public string myName = "";

    /// <summary>How many of the monsters a stage takes, both ends included.</summary>
    public RandomValue numTypesCanBeCreated = new();
    public List<SecondaryMonsterTypeInfo> listMonsterTypeInfo = [];

    /// <summary>Waves in which one of these comes are left out: players have yet to meet them, or could not answer them.</summary>
    public List<IEnemyController.TypeEnemy> strangers = [];

    /// <summary>Only waves in which all are of this element come, where the place promises it.</summary>
    public ICharacterController.Element onlyOf;

    public bool ShouldSpawnWaveSequentially;
    public List<WavePatternInfo> listSequenceWave = [];
}

/// <summary>A kind of monster and how likely it is to be taken.</summary>
public sealed class SecondaryMonsterTypeInfo
{
    /// <summary>The name of the monster's folder of waves.</summary>
    public string monster = "";
    public int weight;

    [JsonIgnore]
    public MonsterTypeInfo? monsterTypeInfo => MonsterTypeInfo.Named(monster);
}
