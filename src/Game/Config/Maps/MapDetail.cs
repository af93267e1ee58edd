using Halvane.Game.Battle;

namespace Halvane.Game;

/// <summary>What only the battle of a map needs: how strong its enemies are from wave to wave, and its stages.</summary>
public class MapDetail
{
    public HpLevelGenerator hpLevelGenerator = new();
    public AtkLevelGenerator atkLevelGenerator = new();
    public WeightLimitGenerator weightLimitGenerator = new();
    public List<LimitedStageInfo>? listStagesInfo;

    /// <summary>What its Winged Chests bring in place of the mode's power-ups; empty for those.</summary>
    public List<ItemTypeDrop> listPowerUpCanDropFromMagicChest = [];
}
