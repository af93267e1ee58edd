using Halvane.Game;
using Newtonsoft.Json;

namespace Halvane.Outside;

// Pocket money: what the player has instead of a bank account.
public sealed partial class Till
{
    /// <summary>The first is enough for the season's pass, as nobody knows how soon the season ends when he comes.</summary>
    const int FirstCoins = 100, CoinsADay = 5, MostCoins = 500;

    sealed class Savings
    {
        /// <summary>In dollars, as books have always had it.</summary>
        public decimal Money { get; set; } = PocketMoney.DollarsFor(FirstCoins);

        [JsonIgnore] public int Coins { get => PocketMoney.CoinsFor(Money); set => Money = PocketMoney.DollarsFor(value); }

        /// <summary>When the player last got some, as the game's server has it.</summary>
        public DateTime Paid { get; set; }
    }

    public PocketMoney? Purse
    {
        get => new(Mine.Coins, CoinsADay, MostCoins);
        set
        {
            Mine.Coins = Math.Clamp(value?.Has ?? FirstCoins, 0, MostCoins);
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
        Purse = new(mine.Coins + (isAhead ? 0 : CoinsADay), CoinsADay, MostCoins);
    }

    bool CanPay(string productId) => Purse!.DaysUntil(products[productId].Price) == 0;

    /// <summary>A guest's money goes with him into his new account. One that was here before keeps its own alone, or signing in would pay, or take what another has spent.</summary>
    void TakeAlong(string account)
    {
        if (!book.Purses.ContainsKey(account)) book.Purses[account] = book.Purses.Remove("", out var guests) ? guests : new();
    }
}
