using Halvane.Game.Battle;

namespace Halvane.Game;

/// <summary>What only the battle of a map needs: how strong its enemies are from wave to wave, and its stages.</summary>
public class MapDetail
{
    public HpLevelGenerator hpLevelGenerator = new();
    public AtkLevelGenerator atkLevelGenerator = new();
    public WeightLimitGenerator weightLimitGenerator = new();
    public List<LimitedStageInfo>? listStagesInfo;

    /// <summary>What Winged Chests may drop here in place of their usual power-ups.</summary>
    public List<ItemTypeDrop> listPowerUpCanDropFromMagicChest = [];

    /// <summary>How a live event's tokens fall: a chance from 0 to 1 and an amount for each kind of enemy.</summary>
    public sealed class ItemDropConfig
    {
        public float bossDropPercent;
        public RandomValue bossDropLimit = new();
        public float monsterPercent;
        public RandomValue monsterDropLimit = new();
        public float magicChestDropPercent;
        public RandomValue magicChestDropLimit = new();

        /// <summary>The most that a wave's monsters drop; -1 for no limit.</summary>
        public float LimitPerWaveMob = -1;
    }
}
