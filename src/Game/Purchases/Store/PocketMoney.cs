namespace Halvane.Game;

/// <summary>What a player may spend at a store that takes no real money: coins of this world.</summary>
/// <param name="ADay">What each day on which he flies adds to it.</param>
/// <param name="Most">More is never kept.</param>
public sealed record PocketMoney(int Has, int ADay, int Most)
{
    public const string Icon = "pocket-money", Coin = "pocket-coin";

    /// <summary>What stands before an amount; the blank keeps them on one line.</summary>
    const string Sign = $"<sprite={Coin}>\u00A0";

    const int CoinsADollar = 10;

    public bool IsFull => Has >= Most;

    /// <summary>On how many more days he has to fly until he can pay that.</summary>
    public int DaysUntil(decimal price) => CoinsFor(price) is var coins && coins <= Has ? 0 : (coins - Has + ADay - 1) / ADay;

    /// <summary>The catalogue counts in dollars, and so do rules and reports.</summary>
    public static int CoinsFor(decimal dollars) => (int)Math.Ceiling(dollars * CoinsADollar);

    public static decimal DollarsFor(int coins) => (decimal)coins / CoinsADollar;

    /// <summary>As prices are written.</summary>
    public static string Write(int coins) => Sign + Writing.Amount(coins);

    /// <summary>A price for where the coin's picture stands anyway. What other stores write stays as it is.</summary>
    public static string WithoutCoin(string price) => price.Replace(Sign, "");
}
