/*
 * Runs the wheel of fortune by joining its config and save, held in a RouletteWheel, to payment,
 * the day's change and the entry's badge. Spin settles cost and reward first and returns the
 * result; RevealAsync then shows the receipt that was held back.
 */
namespace Halvane.Framework;

/// <summary>A wheel of fortune. What it stops at is decided before it turns.</summary>
public sealed partial class RouletteModule : PopupModule<RouletteConfig, RouletteSettings, RouletteSave>
{
    public const string TypeId = "roulette", ResultSpin = "spin";

    IRandomService random = null!;

    public RouletteWheel Wheel { get; private set; } = null!;
    public IReadOnlyList<ItemAmount> SpinCost => Config.SpinCost;
    /// <summary>
    /// Any number but 0 allows a spin, a negative one too, which the badge shows as 0.
    /// </summary>
    public bool CanTrySpin => IsPlayable && Wheel.SpinsLeftToday != 0;
    public bool CanSpin => CanTrySpin && Items.CanAfford(SpinCost);
    public RouletteState State => RouletteState.Build(Config, Wheel, IsPlayable);
    public override IReadOnlySet<string> UsedItemIds => ItemIdSet.Of(Config.Slices.Select(static slice => slice.Reward).Prepend(Config.SpinCost));

    public TransactionResult Spin()
    {
        // Whether the player can pay isn't asked here but left to the transaction.
        if (!CanTrySpin) return Refused;
        var result = TransactHeld(SpinCost, () => Wheel.Spin(random));
        if (result.IsSuccess) Context.ReportCompleted(ResultSpin);
        Notify();
        return result;
    }

    public Task RevealAsync(RewardReceipt? receipt, Func<CancellationToken, Task<bool>>? show, CancellationToken cancellation = default) => RevealHeldAsync(receipt, show, shown: null, cancellation);

    protected override void OnInitialize()
    {
        random = Services.Get<IRandomService>();
        OnSaveRestored();
    }

    /// <summary>
    /// The wheel is bound to one Save object, so a restored save needs a new wheel.
    /// </summary>
    protected override void OnSaveRestored() => Wheel = new(Config, Save);

    protected override void OnActivated() => OnGameDayChanged(Clock.GameDay);

    protected override void OnGameDayChanged(long day)
    {
        if (Wheel.ApplyDay(day)) Persist();
        Notify();
    }

    /// <summary>The badge counts free spins.</summary>
    protected override void RefreshEntry(IEntryPoint entry) => entry.Set(IsPlayable, IsPlayable && SpinCost is not { Count: > 0 } ? Math.Max(0, Wheel.SpinsLeftToday) : 0);
}
