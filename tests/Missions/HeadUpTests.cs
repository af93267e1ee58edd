using Halvane.Engine.Screens;

namespace Halvane.Tests;

public sealed class HeadUpTests : PlayerScreens
{
    [Fact]
    public void A_banner_counts_up_to_what_is_new_and_goes()
    {
        var notice = new HeadUpNotification.NoticeInfo(HeadUpNotification.ENoticeType.ThreadOfFateMission, "Pop ten", 7, 10, "ui/icons/missions", DeltaProgress: 2);
        var view = HeadUpNotificationView.Open(notice);
        Assert.Equal(0.5f, view.bar.amount);
        view.StartRoutine(view.Show(notice));
        screens.Run(0.4f);
        Assert.InRange(view.bar.amount, 0.51f, 0.69f);
        screens.Run(0.4f);
        Assert.Equal((0.7f, "7 / 10"), (view.bar.amount, view.bar.label!.text));
        view.StartRoutine(view.Hide());
        screens.Run(0.5f);
        Assert.True(view.IsDestroyed);
    }
}
