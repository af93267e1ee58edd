namespace Halvane.Game;

/// <summary>What one day of the calendar gives.</summary>
/// <param name="isSpecial">A great gift, which no video doubles.</param>
public sealed record DailyRewardInfo(ItemInfo.ItemID item, int quantity, bool isSpecial = false)
{
    public WSRewardData reward => new(item, quantity);
}

/// <summary>The calendar of daily gifts: whole weeks, after which it begins again.</summary>
public sealed record DailyLoginRewardInfo(List<DailyRewardInfo> dailyRewardInfos);

/// <summary>How far the player has come in the calendar.</summary>
public sealed class DailyLoginRewardData
{
    public DateTime lastReceiveRewardDate;

    /// <summary>In this round; the next day to claim, too.</summary>
    public int numberOfRewardReceived;
}

public sealed partial class GameInformation
{
    public DailyLoginRewardInfo loginRewardInfo => Table<DailyLoginRewardInfo>("login-rewards");
}
