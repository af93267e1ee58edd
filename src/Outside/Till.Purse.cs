using Halvane.Game;

namespace Halvane.Outside;

// Pocket money: what the player has instead of a bank account.
public sealed partial class Till
{
    const decimal FirstMoney = 5, MoneyADay = 0.5m, MostMoney = 50;

    sealed class Savings
    {
        public decimal Money { get; set; } = FirstMoney;

        /// <summary>When the player last got some, as the game's server has it.</summary>
        public DateTime Paid { get; set; }
    }

    public PocketMoney? Purse
    {
        get => new(Mine.Money, MoneyADay, MostMoney);
        set
        {
            Mine.Money = Math.Clamp(value?.Has ?? FirstMoney, 0, MostMoney);
            Save();
            MessageBroker.Default.Publish(new MsgPocketMoneyChanged());
        }
    }

    Savings Mine => book.Purses.TryGetValue(buyer, out var mine) ? mine : book.Purses[buyer] = new();

    public void NoteFlight()
    {
        var (mine, now) = (Mine, DateTimeHelper.Instance.GetTimeNow());
        if (!TrustedTime.Current.MaySettle || !DateTimeHelper.Instance.IsNewDaySanFranciscoTime(mine.Paid)) return;
        // Whoever had turned the clock ahead goes on from today, but has had the money for it.
        var isAhead = mine.Paid > now;
        mine.Paid = now;
        Purse = new(mine.Money + (isAhead ? 0 : MoneyADay), MoneyADay, MostMoney);
    }

    bool CanPay(string productId) => Mine.Money >= products[productId].Price;

    /// <summary>A guest's money goes with him into his new account. One that was here before keeps its own alone, or signing in would pay, or take what another has spent.</summary>
    void TakeAlong(string account)
    {
        if (!book.Purses.ContainsKey(account)) book.Purses[account] = book.Purses.Remove("", out var guests) ? guests : new();
    }
}
