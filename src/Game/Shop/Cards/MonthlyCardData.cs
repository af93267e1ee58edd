namespace Halvane.Game;

/// <summary>The player's monthly card: diamonds every day, and some comforts, until it is over.</summary>
public sealed class MonthlyCardData : IDisposable
{
    /// <summary>Whether today's diamonds wait.</summary>
    public bool CanReceiveDailyDiamond;
    long _expireTimeInTicks;

    [JsonMapperIgnore] IDisposable? newDay;

    public DateTime ExpireTime { get => new(_expireTimeInTicks); set => _expireTimeInTicks = value.Ticks; }

    public TimeSpan RemainedTimeSpan => ExpireTime - DateTimeHelper.Instance.GetTimeNow();

    public bool IsExpired => RemainedTimeSpan <= TimeSpan.Zero;

    public void ValidateData()
    {
        if (DateTimeHelper.Instance.IsLoggedInNewDaySanFranciscoTime) CanReceiveDailyDiamond = true;
        newDay?.Dispose();
        newDay = MessageBroker.Default.Receive<MsgOnNewDateSanFranciscoTime>().Subscribe(this, static (date, card) =>
        {
            if (!date.IsNewDay) return;
            card.CanReceiveDailyDiamond = true;
            MessageBroker.Default.Publish(new MsgRefreshMonthlyCardView());
        });
    }

    public void Dispose()
    {
        newDay?.Dispose();
        newDay = null;
    }
}

public sealed partial class GameInformation
{
    public List<PremiumCardInfo> MonthlyCardNewConfig => Table<List<PremiumCardInfo>>("monthly-card");
}
