using Halvane.Game.Battle;
using static Halvane.Game.ItemInfo.ItemID;

namespace Halvane.Game.Debug.Workshop;

/// <summary>A player comes back from a won battle, with a new level and a shop that has opened.</summary>
public sealed class ReturnShow : Component
{
    public static readonly Template Template = new("Workshop/Return", () => new SceneObject { new ReturnShow() });

    /// <summary>From a lost one, with gold enough to do better.</summary>
    public static readonly Template Defeat = new("Workshop/Defeat", () => new SceneObject { new ReturnShow { isWin = false } });

    bool isWin = true;

    protected override void OnStart() => StartRoutine(async () =>
    {
        DataManager.ResetToDefault();
        await Until(static () => DataManager.CanHandleData);
        var (data, map) = (DataManager.Instance, isWin ? GameInformation.instance.StageUnlockShop : 7);
        data.stepByStepTutorialStageV2 = StepByStepTutorialStageV2.None;
        NotificationFeatureUnlockChecker.IsShopUnlocked = false;
        GameSetting.gamePlayMode = GameSetting.GamePlayMode.StoryMode;
        (data.storyModeData.currentMap, data.storyModeData.lastMapSelected) = (map, map - 1);
        (data.playerData.level, data.levelBeforeLeavingHome, data.tmpLevelUpRewards) = (4, 3, [new(gold, 500), new(diamond, 20)]);
        data.playerData.gold = 5000;
        data.dataSubmitScoreStoryMode = new(
            data.mountData.currentMountDetail, null, null, new() { rewards = [new(gold, 2400), new(diamond, 60)] },
            new() { score = 42150, bonusScore = 6100, highScore = 41000, basicGold = 359, Stars = new(isWin, isWin, isWin) }, isWin, true, 0, 0, 0, false);
        Scenes.Current.Load(MainMenuScreenController.Scene);
    });
}
