/*
 * Tests how QMAdsHelper asks for adverts and when it lays or removes the banner. Desk takes the
 * place of the advertising network and keeps every question until the test answers it, while
 * screens.Run lets time pass in between. Pending shows which units still wait for an answer. Line
 * is a network that can be reached but gives no reply.
 */
using Halvane.Engine.Screens;

namespace Halvane.Tests;

/// <summary>Fetching adverts, and the banner in the menus.</summary>
public sealed class AdLoadingTests : PlayerScreens
{
    /// <summary>Answers when and what the test says.</summary>
    sealed class Desk : IAdNetwork
    {
        /// <summary>
        /// Questions still open, in the order in which they came, each with the callback that
        /// answers it.
        /// </summary>
        public readonly List<(AdFormat Format, string Unit, Action<bool> Answer)> Asked = [];
        public int Laid, TakenAway;

        public bool IsReady => true;

        public void Load(AdFormat format, string unit, Action<bool> answered) => Asked.Add((format, unit, answered));

        /// <summary>
        /// Answers the latest question of a format and forgets the older ones. The list is cleared
        /// before the callback runs, since that may ask for the next unit at once, and the new
        /// question has to stay. If none is open, the default entry has no callback and the test
        /// fails here.
        /// </summary>
        public void Answer(AdFormat format, bool hasOne)
        {
            var last = Asked.FindLast(question => question.Format == format);
            Asked.RemoveAll(question => question.Format == format);
            last.Answer(hasOne);
        }

        /// <summary>
        /// Counts instead of drawing, so that a test can tell a banner replaced from one left
        /// lying.
        /// </summary>
        public void ShowBanner(SceneObject ground, Action<double> seen, Action followed) => Laid++;

        public void HideBanner() => TakenAway++;

        /// <summary>
        /// Never calls ended; the test sees whether an advert was accepted, not how it finished.
        /// </summary>
        public void Show(AdFormat format, string unit, string placement, Action<AdEnd> ended) { }
    }

    sealed class Line : INetwork
    {
        public bool IsReachable => true;

        public Task<NetworkReply> Send(NetworkRequest request, CancellationToken cancel) => throw new NoReply("Nobody is there.");
    }

    readonly Desk desk = new();

    static QMAdsHelper Ads => QMAdsHelper.Instance;

    string[] Pending(AdFormat format) => [.. desk.Asked.Where(question => question.Format == format).Select(static question => question.Unit)];

    /// <summary>
    /// Expects one question at a time, in the order of AdUnits.Of. After a round without success
    /// the pause doubles from 2 seconds to 16 and then grows no more, which is why 16 stands there
    /// twice.
    /// </summary>
    [Fact]
    public void The_dearest_place_is_asked_first_and_after_a_round_in_vain_the_game_waits_ever_longer()
    {
        DataManager.Instance.stepByStepTutorialStageV2 = StepByStepTutorialStageV2.None;
        Ads.Network = desk;
        screens.Run(0.1f);
        foreach (var seconds in (float[])[2, 4, 8, 16, 16])
        {
            foreach (var unit in AdUnits.Of(AdFormat.Rewarded, hasBids: true))
            {
                Assert.Equal([unit], Pending(AdFormat.Rewarded));
                desk.Answer(AdFormat.Rewarded, hasOne: false);
            }
            // Looks shortly before and shortly after the pause ends: for 2 seconds, nothing is
            // asked by 1.9, and the next round has begun by 2.1.
            screens.Run(seconds - 0.1f);
            Assert.Empty(Pending(AdFormat.Rewarded));
            screens.Run(0.2f);
        }
        // One that never answers is given up for the next, and is welcome all the same when it does.
        var late = desk.Asked.Find(static question => question.Format == AdFormat.Rewarded).Answer;
        // Two questions are open after this, the silent one and its successor. The first callback
        // was kept aside because Desk.Answer would take the latest.
        screens.Run(60);
        Assert.Equal(2, Pending(AdFormat.Rewarded).Length);
        Assert.False(Ads.IsRewardedAdLoaded);
        late(true);
        Assert.True(Ads.IsRewardReady());
        Assert.True(Ads.ShowRewarded("test", static _ => { }));
    }

    /// <summary>
    /// Follows one banner through its life: none asked for at home, laid in the shop, replaced by a
    /// second, and gone as soon as a monthly card is valid.
    /// </summary>
    [Fact]
    public void A_banner_is_the_last_row_of_a_list_until_a_card_keeps_it_away()
    {
        Internet.Current.Network = new Line();
        DataManager.Instance.storyModeData.currentMap = 40;
        Purse.AssignSegmentConfig(new() { _adRulesetSegment = ESegmentAdRuleset.Ads });
        EnterMenu();
        Ads.Network = desk;
        screens.Run(10);
        // At home nobody is bothered.
        Assert.DoesNotContain(desk.Asked, static question => question.Format == AdFormat.Banner);
        MainMenuScreenController.instance!.tabBarPanelController.SelectTab(TabbarPanelController.SHOP_TAB_INDEX);
        screens.Run(10);
        desk.Answer(AdFormat.Banner, hasOne: true);
        screens.Run(9);
        Assert.Equal((true, 1), (Ads.IsShowingBanner, desk.Laid));
        Assert.True(BannerBackground.Current!.row.IsActive);

        // After half a minute comes another, and the old one stays until it is there.
        screens.Run(30);
        // The next banner has been asked for but not answered, so the count still stands at one;
        // it rises with the answer.
        Assert.Equal(1, desk.Laid);
        desk.Answer(AdFormat.Banner, hasOne: true);
        Assert.Equal(2, desk.Laid);

        // A card with three days left is enough to take away both the banner and the row kept for
        // it, within a tenth of a second.
        DataManager.Instance.MonthlyCardData = new() { ExpireTime = DateTimeHelper.Instance.GetTimeNow().AddDays(3) };
        screens.Run(0.1f);
        Assert.Equal((false, false), (Ads.IsShowingBanner, BannerBackground.Current!.row.IsActive));
    }
}
