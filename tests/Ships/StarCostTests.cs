using static Halvane.Game.UIShipShardProgressController;

namespace Halvane.Tests;

public sealed class StarCostTests : PlayerScreens
{
    [Theory]
    [InlineData(30, 40, 0.6f, 1, "70 / 50")]
    [InlineData(0, 5, 0, 0.1f, "5 / 50")]
    [InlineData(55, 5, 1, 0, "60 / 50")]
    public void Wild_stones_fill_up_what_a_ships_own_leave_open(int own, int wild, float ownPart, float wildEnd, string sum)
    {
        var ship = DataManager.Instance.mountData.currentMountDetail;
        ship.soulStone = own;
        var bar = screens.Show(ShardBar());
        bar.SetIndicatorForShipPartRequirement(ship, wild);
        Assert.Equal((ownPart, wildEnd, sum), (bar.ownFill.amount, bar.wildFill.amount, bar.sum.text));
    }
}
