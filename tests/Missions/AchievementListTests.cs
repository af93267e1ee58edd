namespace Halvane.Tests.Missions;

public sealed class AchievementListTests : PlayerScreens
{
    [Fact]
    public void Several_that_are_done_are_claimed_with_one_tap()
    {
        var achievements = DataManager.Instance.achievementData;
        var before = achievements.CountClaimable();
        achievements.SetValueToAchievement(AchievementValueType.MosslingDex, int.MaxValue);
        var (gold, many) = (Purse.gold, achievements.CountClaimable());
        Assert.True(many > before + 1);
        var list = AchievementListController.Show();
        screens.Run(0.6f);
        Tap(list.claimAll);
        Assert.True(Purse.gold > gold);
        Assert.Equal((0, false), (achievements.CountClaimable(), list.claimAll.SceneObject.IsSwitchedOn));
    }
}
