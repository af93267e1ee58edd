namespace Halvane.Game;

/// <summary>The player's monthly card: diamonds every day, and some comforts, until it is over.</summary>
public sealed class MonthlyCardData : IDaily
{
    /// <summary>Whether today's diamonds wait.</summary>
    public bool CanReceiveDailyDiamond;
    long _expireTimeInTicks;

    public DateTime ExpireTime { get => new(_expireTimeInTicks); set => _expireTimeInTicks = value.Ticks; }

    public TimeSpan RemainedTimeSpan => ExpireTime - DateTimeHelper.Instance.GetTimeNow();

    public bool IsExpired => RemainedTimeSpan <= TimeSpan.Zero;

    public void OnNewDay(MsgOnNewDateSanFranciscoTime date)
    {
        CanReceiveDailyDiamond = true;
        MessageBroker.Default.Publish(new MsgRefreshMonthlyCardView());
    }
}

public sealed partial class GameInformation
{
    public List<PremiumCardInfo> MonthlyCardNewConfig => Table<List<PremiumCardInfo>>("monthly-card");
}
