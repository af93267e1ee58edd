using System.Globalization;

namespace Halvane.Game;

/// <summary>What a player may spend at a store that takes no real money.</summary>
/// <param name="ADay">What each day on which he flies adds to it.</param>
/// <param name="Most">More is never kept.</param>
public sealed record PocketMoney(decimal Has, decimal ADay, decimal Most)
{
    public const string Icon = "pocket-money";

    public bool IsFull => Has >= Most;

    /// <summary>On how many more days he has to fly until he can pay that.</summary>
    public int DaysUntil(decimal price) => price <= Has ? 0 : (int)Math.Ceiling((price - Has) / ADay);

    /// <summary>As prices are written.</summary>
    public static string Write(decimal money) => "$" + money.ToString("0.00", CultureInfo.InvariantCulture);
}
