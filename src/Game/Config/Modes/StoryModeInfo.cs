using Halvane.Game.Battle;

namespace Halvane.Game;

/// <summary>The rules of the story, where the player's segment and the remote configuration may change how strong a map's enemies are.</summary>
public class StoryModeInfo : LimitedModeInfo
{
    /// <summary>An entry for no map stands for a segment that changes nothing.</summary>
    IMapDifficulty? ForSegment => CurrentMapDifficulty is { Index: >= 0 } own ? own : null;

    /// <summary>The player's map; null where something else is flown by these rules.</summary>
    static StoryModeData? Story => DataManager.IsInited && !GameSetting.IsDemoShip ? DataManager.Instance.storyModeData : null;

    HpLevelGenerator? Custom => Story is { } story && GameInformation.instance.CustomHpLevel(story) is var (first, last) ? new((int)first, (int)last, myMapDetail?.hpLevelGenerator.k ?? 0) : null;

    protected override bool CountsPets => DataManager.Instance.storyModeData.mapInfoSelected is not { styleMap: MapInfo.StyleMap.RescueHostage };

    public override int GetWaveHpLevelInWaveManager(int wave, float totalTeamPower) =>
        (Custom ?? ForSegment?.HpLevel)?.GetCurrentHpLevel(wave) ?? base.GetWaveHpLevelInWaveManager(wave, totalTeamPower);

    public override RandomValue GetTimeToSummonWaveMagicChest(int stage) =>
        (Story is { currentSelectedMapIsExtra: false } story ? GameInformation.instance.CustomMagicChestTime(story.currentMapSelected, stage) : null) ?? base.GetTimeToSummonWaveMagicChest(stage);

    public override int GetWaveAttackLevelInWaveManager(int wave) =>
        ForSegment?.AtkLevel.GetCurrentAtkLevel(wave) ?? base.GetWaveAttackLevelInWaveManager(wave);

    public override float GetWeightLimitOfWaveManager(int wave, float shiftRate) =>
        ForSegment is { } own ? own.WeightLimit.GetCurrentWeightLimit(wave) * shiftRate : base.GetWeightLimitOfWaveManager(wave, shiftRate);
}
