namespace Halvane.Game;

public sealed partial class ApplicationManager
{
    public static void ReceiveReward(WSRewardData reward, bool updateCashValue = false) => Rewards.Give([reward], "a reward", quietly: !updateCashValue);
}
