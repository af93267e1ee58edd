using Halvane.Engine.Screens;
using static Halvane.Game.ItemInfo.ItemID;
using static Halvane.Game.NotificationFeatureUnlock;

namespace Halvane.Tests;

/// <summary>What the player has reached is celebrated, and given, once.</summary>
public sealed class NewLevelTests : PlayerScreens
{
    static LevelUpPanelController? Panel => World.Current.Find<LevelUpPanelController>();

    static FeatureUnlockNotice? Notice => World.Current.Find<FeatureUnlockNotice>();

    LevelUpPanelController Show(int level, params List<StackableItemData> rewards)
    {
        var panel = Screens.Current.On(Layer.Popup).Add(LevelUpPanelController.Template.Build()).Need<LevelUpPanelController>();
        panel.Init(level, rewards);
        return panel;
    }

    [Fact]
    public void A_level_gives_its_rewards_and_closes_after_it_was_seen()
    {
        DataManager.Instance.levelBeforeLeavingHome = 3;
        Purse.level = 4;
        var (gold, closed) = (Purse.gold, 0);
        var panel = Show(4, new StackableItemData(ItemInfo.ItemID.gold, 500));
        panel.onClosed = () => closed++;
        Assert.Equal(gold + 500, Purse.gold);
        Assert.Equal("3", panel.txtIconNewLevel.text);

        screens.Frame();
        Screens.Current.Back.Press();
        screens.Run(1.5f);
        Assert.Equal((0, "4"), (closed, panel.txtIconNewLevel.text));
        screens.Tap(panel.close);
        screens.Run(1);
        Assert.Equal((1, true), (closed, Panel is null));
    }

    [Theory]
    [InlineData(-1, false)]
    [InlineData(0, true)]
    [InlineData(1, false)]
    public void Only_the_level_that_opens_the_wheel_says_so(int beyond, bool opens)
    {
        var level = GameInformation.instance.luckyWheelUnlockLevel + beyond;
        (DataManager.Instance.levelBeforeLeavingHome, Purse.level) = (level - 1, level);
        Assert.Equal(opens ? 2 : 1, Show(level).gains.SceneObject.Children.Count);
    }

    [Fact]
    public void A_level_fills_the_wings_where_it_is_won()
    {
        Purse.staminaInfo.stamina = 0;
        Purse.AddExp(GameInformation.instance.GetExpForLevel(Purse.level));
        Assert.Equal(Purse.maxStamina, Purse.staminaInfo.stamina);
    }

    [Fact]
    public void A_feature_is_announced_when_the_story_has_opened_it_and_only_then()
    {
        var heard = new List<FeatureType>();
        using var listening = MessageBroker.Default.Receive<MsgFeatureUnlock>().Subscribe(message => heard.Add(message.Type));
        var (notices, target, done) = (new NotificationFeatureUnlock(), screens.Show(Ui.Quiet("Shop").Size(200, 100)), 0);
        World.Current.Add(new SceneObject { notices });
        void Check() => notices.TaskCheckAndShow(FeatureType.Shop, target.SceneObject, () => done++).Forget();

        Check();
        Assert.Equal((1, true), (done, Notice is null));
        DataManager.Instance.storyModeData.currentMap = GameInformation.instance.StageUnlockShop;
        Check();
        screens.Run(5);
        Assert.Equal((1, true), (done, NotificationFeatureUnlockChecker.IsNews(FeatureType.Shop)));
        screens.Tap(Notice!.area);
        screens.Run(2);
        Assert.Equal((2, false, true), (done, NotificationFeatureUnlockChecker.IsNews(FeatureType.Shop), Notice is null));
        Check();
        Assert.Equal((3, true), (done, Notice is null));
        Assert.Equal([FeatureType.Shop], heard);
    }
}
