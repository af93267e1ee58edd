namespace Halvane.Game.Debug.Workshop;

/// <summary>The Picture House on a day that has begun: what there is for a film, the scarf, and the choice for it.</summary>
public sealed class PictureHouseShow : Component
{
    public static readonly Template
        Films = new("Workshop/Films", static () => new SceneObject { new PictureHouseShow() }),
        Scarf = new("Workshop/Scarf", static () => new SceneObject { new PictureHouseShow { isScarf = true } }),
        ScarfLesson = new("Workshop/ScarfLesson", static () => new SceneObject { new PictureHouseShow { isScarf = true, isFirst = true } }),
        ScarfChoice = new("Workshop/ScarfChoice", static () => new SceneObject { new PictureHouseShow { isScarf = true, isChoosing = true } });

    public bool isScarf, isChoosing, isFirst;

    protected override void OnStart() => StartRoutine(async () =>
    {
        DataManager.ResetToDefault();
        await Until(static () => DataManager.CanHandleData);
        var data = DataManager.Instance;
        data.storyModeData.currentMap = 33;
        NotificationFeatureUnlockChecker.IsShopUnlocked = true;
        data.PlayerSessionData.PlayCount = 1;
        data.AdStationData.ItemOf(EAdStationItemType.Mount04Shard)!.Deal.Make();
        var streak = data.DailyStreakData;
        streak.IsPlayedTutorial = isChoosing;
        if (!isChoosing && !isFirst)
        {
            streak.AssignSelectedReward(streak.ID, streak.GetAvailableReward().ConvertAll(static offer => offer[0]));
            streak.CurrentStep = 2;
        }
        UIAdStationController.Show(isScarf: isScarf);
        if (isChoosing) PopupDailyStreakChoice.Show(static () => { });
    });
}
