using System.Globalization;

namespace Halvane.Tests;

public sealed class ChapterPackButtonTests : PlayerScreens
{
    [Theory]
    [InlineData("", false)]
    [InlineData("some day", false)]
    [InlineData("570", true)]
    [InlineData("600", false)]
    public void It_is_there_for_ten_minutes_after_the_pack_was_seen(string secondsAgo, bool isThere)
    {
        if (int.TryParse(secondsAgo, out var ago)) secondsAgo = DateTimeHelper.Instance.GetTimeNow().AddSeconds(-ago).ToString(CultureInfo.CurrentCulture);
        StoredSettings.SetString("UNLOCK_CHAPTERPACK_TIME", secondsAgo);
        var button = screens.Show(ChapterPackButton.Template.Build().Need<ChapterPackButton>());
        Assert.Equal(isThere, button.IsActive);
        screens.Run(31);
        Assert.False(button.IsActive);
    }
}
