namespace Halvane.Game;

/// <summary>An achievement in the list.</summary>
public sealed class AchievementRowController : ScreenPart
{
    public required TaskRow row;

    public WSAchievementDetail? achievementDetail { get; private set; }

    public static AchievementRowController Make() => TaskRow.Make().As(out var row).With(new AchievementRowController { row = row });

    public void SetData(WSAchievementDetail achievement, Action<AchievementRowController> onGoClicked, Action<AchievementRowController> onClaimClicked)
    {
        achievementDetail = achievement;
        if (achievement.GetAchievementInfo() is not { } info) return;
        row.Show(info.myName, info.GetLocalizeDescription(), (achievement.currentValue, info.ValueTarget), info.Prizes);
        // Who comes by every day is there already.
        var way = info.type == AchievementValueType.LoginContinuous ? null : Texts.Get("Mission/Go");
        row.Offer(achievement.IsCompleted, achievement.isClaimedReward, way, () => (achievement.IsCompleted ? onClaimClicked : onGoClicked)(this),
            MenuWay.WhyClosed(AchievementListController.GetScreenIdFromAchievementType(info.type)));
    }
}
