using Halvane.Engine.Screens;
using static Halvane.Game.NotificationFeatureUnlockChecker;

namespace Halvane.Tests;

/// <summary>What a hand on the mouse wheel, or two fingers on a touchpad, do in the menu.</summary>
public sealed class WheelTests : PlayerScreens
{
    public WheelTests()
    {
        IsShopUnlocked = IsBattlePassUnlocked = IsPatrolUnlocked = IsTreasureHuntUnlocked = true;
        // Flight School would come up over the map.
        foreach (var present in NewbieTrainingStorage.Instance.Data.RewardData) present.IsClaimed = true;
        DataManager.Instance.storyModeData.currentMap = NewbieTrainingStorage.Instance.Data.LastSeenStage = 40;
        EnterMenu(wait: 2);
    }

    static TabbarPanelController Tabs => MainMenuScreenController.instance!.tabBarPanelController;

    Vector2 Middle => screens.Screens.View.Centre;

    void Turn(Vector2 at, Vector2 turns, int times = 1, int frames = 1)
    {
        for (var i = 0; i < times; i++)
        {
            screens.Wheel(at, turns);
            screens.Frame(frames);
        }
        screens.Run(0.5f);
    }

    /// <summary>Goes to the shop, where they are to be seen.</summary>
    (ScrollView Shop, SpecialPackController Banners) Banners()
    {
        Tap(Tabs.tabButtons[TabbarPanelController.SHOP_TAB_INDEX], wait: 1);
        var (shop, banners) = (World.Current.Find<ShopPanelController>()!._scrollRectComponent, World.Current.Find<SpecialPackController>()!);
        shop.ScrollToTopOfChild(banners.Rect, padding: 300);
        screens.Frame();
        return (shop, banners);
    }

    [Theory]
    [InlineData("notch by notch", 3, 1, 30)]
    [InlineData("quickly", 8, 1, 2)]
    [InlineData("touchpad", 60, 0.1f, 1)]
    public void Upright_it_moves_only_what_goes_up_and_down_and_all_the_way(string how, int times, float part, int frames)
    {
        var (down, way) = (new Vector2(part / 20, -part), times * part * 160);
        Turn(Middle, down, times, frames);
        Assert.Equal((how, Tabs.Rect.Size.X), (how, Tabs.horizontalScrollSnap.Offset));

        var (shop, banners) = Banners();
        var before = shop.Offset;
        Turn(TestScreens.CentreOf(banners.pages), down, times, frames);
        Assert.Equal((way, 0f), (MathF.Round(shop.Offset - before), banners.pages.Offset));

        MainMenuScreenController.instance!.GoToScreen(ScreenID.StoryMode);
        screens.Run(4);
        var map = World.Current.Find<UIWorldMapEnhancedScroller>()!.list;
        Tap(World.Current.Find<FeatureUnlockNotice>()!.area, wait: 2);
        before = map.Offset;
        Turn(Middle, -down, times, frames);
        Assert.Equal(way, before - map.Offset, 1f);
    }

    [Fact]
    public void Sideways_a_push_turns_one_page_which_settles()
    {
        var (_, banners) = Banners();
        for (var notch = 0; notch < 2; notch++) Turn(TestScreens.CentreOf(banners.pages), new(1, 0));
        Assert.Equal((2, 2 * banners.pages.Rect.Size.X), (banners.pages.Page, banners.pages.Offset));
        Assert.Equal(Palette.Violet, banners.dots.SceneObject.Children[2].Need<Picture>().color);

        Turn(Middle with { Y = 1800 }, new(0.2f, 0.05f), times: 40);
        Assert.Equal((TabbarPanelController.HOME_TAB_INDEX, Tabs.Rect.Size.X), (Tabs.currentTab, Tabs.horizontalScrollSnap.Offset));
    }
}
