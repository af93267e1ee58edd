using Halvane.Engine.Input;
using Halvane.Engine.Screens;

namespace Halvane.Tests;

public sealed class ManyRewardTests : PlayerScreens
{
    static WSRewardData[] Gear(int pieces) =>
        [.. Enumerable.Range(0, pieces).Select(static piece => new WSRewardData(new EquipmentItemData { infoId = ItemInfo.ItemID.Equipment_Weapon_01, rarity = (Rarity)(piece % 4) }))];

    static TextButton? Skip
    {
        get
        {
            var buttons = new List<TextButton>();
            foreach (var layer in Enum.GetValues<Layer>()) Screens.Current.On(layer).GetAll(buttons);
            return buttons.Find(static button => button.IsActive && button.text == Texts.Get("Talk/Skip"));
        }
    }

    /// <summary>Taps whatever is in front until it is over, and says how often; takes the short way where there is one.</summary>
    int TapsUntil(Func<bool> isOver)
    {
        for (var taps = 0; ; taps++)
        {
            if (isOver() || taps == 40) return taps;
            if (Skip is { } skip) Tap(skip);
            else
            {
                screens.Press(Key.Escape);
                screens.Run(0.6f);
            }
        }
    }

    /// <param name="wait">Before the first press: an egg opens too slowly for him, or the best of several things is just coming.</param>
    [Theory]
    [InlineData(1, 0.1f), InlineData(3, 1.3f)]
    public void Who_hurries_sees_all_the_same_what_was_inside_before_it_closes(int things, float wait)
    {
        RewardReveal.Show(Gear(things));
        screens.Run(wait);
        screens.Press(Key.Escape);
        screens.Run(0.5f);
        Assert.NotNull(World.Current.Find<RewardReveal>());
        screens.Press(Key.Escape);
        screens.Run(0.1f);
        Assert.Null(World.Current.Find<RewardReveal>());
    }

    [Fact]
    public void Who_opens_hundreds_of_chests_at_once_need_not_turn_every_page()
    {
        var isOver = false;
        RewardReveal.Show(Gear(300), () => isOver = true);
        screens.Run(0.6f);
        Assert.InRange(TapsUntil(() => isOver), 5, 8);

        var popups = PopupManager.Instance.CreateSplitPopupMultiRewardAsync(Gear(300));
        screens.Run(0.6f);
        Assert.InRange(TapsUntil(() => popups.IsCompleted), 3, 6);
    }
}
