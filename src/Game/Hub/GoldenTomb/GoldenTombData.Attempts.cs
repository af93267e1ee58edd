namespace Halvane.Game;

// How often the player may still fly today.
public sealed partial class GoldenTombData
{
    public enum EGoldenTombAttemptResult { None = 0, CanPlay = 1, CanBuy = 2, OutOfAttempts = 3 }

    public int CountCurrentAttempts => GoldenTombInfo.TotalFreeAttempts - _countUsedFreeAttempts;

    public int CountRemainedAttemptBuy => GoldenTombInfo.TotalPaidAttempts - _countUsedPaidAttempts;

    public EGoldenTombAttemptResult AttemptToPlay() =>
        CountCurrentAttempts > 0 ? EGoldenTombAttemptResult.CanPlay
        : CountRemainedAttemptBuy > 0 ? EGoldenTombAttemptResult.CanBuy
        : EGoldenTombAttemptResult.OutOfAttempts;

    public int ConsumeFreeAttempt(int count) => _countUsedFreeAttempts += count;

    /// <summary>What another try costs all day, also when the rules change meanwhile.</summary>
    public PriceInfo PricePaidAttempt => _pricePaidAttempt?.ToPriceInfo() ?? new(GoldenTombInfo.PricePaidAttempt);

    /// <summary>Another try today.</summary>
    public Deal BuyAttempt() => new(PricePaidAttempt)
    {
        source = "the Golden Tomb", screenLabel = "tower_trial_buy_attempt",
        stands = () => AttemptToPlay() == EGoldenTombAttemptResult.CanBuy,
        done = () =>
        {
            ConsumePaidAttempt(1);
            StorageHelper.Instance.GetStorage<GoldenTombStorage>()?.Save();
        },
    };

    /// <summary>Some were bought.</summary>
    public int ConsumePaidAttempt(int count)
    {
        _countUsedFreeAttempts = Math.Clamp(_countUsedFreeAttempts - count, 0, _countUsedFreeAttempts);
        return _countUsedPaidAttempts += count;
    }
}
