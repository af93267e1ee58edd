using Halvane.Game.Battle;

namespace Halvane.Game;

/// <summary>The rules of the story, where the player's segment may change how strong a map's enemies are.</summary>
public class StoryModeInfo : LimitedModeInfo
{
    /// <summary>An entry for no map stands for a segment that changes nothing.</summary>
    IMapDifficulty? ForSegment => CurrentMapDifficulty is { Index: >= 0 } own ? own : null;

    protected override bool CountsPets => DataManager.Instance.storyModeData.mapInfoSelected is not { styleMap: MapInfo.StyleMap.RescueHostage };

    public override int GetWaveHpLevelInWaveManager(int wave, float totalTeamPower) =>
        ForSegment?.HpLevel.GetCurrentHpLevel(wave) ?? base.GetWaveHpLevelInWaveManager(wave, totalTeamPower);

    public override int GetWaveAttackLevelInWaveManager(int wave) =>
        ForSegment?.AtkLevel.GetCurrentAtkLevel(wave) ?? base.GetWaveAttackLevelInWaveManager(wave);

    public override float GetWeightLimitOfWaveManager(int wave, float shiftRate) =>
        ForSegment is { } own ? own.WeightLimit.GetCurrentWeightLimit(wave) * shiftRate : base.GetWeightLimitOfWaveManager(wave, shiftRate);
}
