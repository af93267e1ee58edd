/*
 * Turns game signals into counted progress, and progress into rewards, for four kinds of counters.
 * OnSignal passes a signal to the Ledger, saves what changed, and at once pays the rules that
 * exchange by themselves; the others wait until PressHomeRowAsync is called for their row. Both
 * ways of paying go through Grant, which makes the ledger's change part of the item transaction.
 * The Ledger is built on the module's save and is built anew when that is restored. The
 * definitions tie each type id to its config and module.
 */
namespace Halvane.Framework;

/// <summary>Any of them, for who wants to see how far its rules are: those that pay by themselves are seen nowhere else.</summary>
public interface IInGameModule
{
    InGameState State { get; }

    /// <summary>Each rule of the state in words, with how far it is.</summary>
    IReadOnlyList<string> Progress { get; }
}

/// <summary>
/// Counts what the player does in the game, and pays for it. It has no screen: what can be exchanged stands on the first page
/// of the campaign's hub.
/// </summary>
public abstract class InGameModuleBase<TConfig> : ModuleEventBase<TConfig, InGameSettings, RateSave>, IInGameModule, IModuleHomeRows, IModuleAnalyticsTotals where TConfig : ModuleConfig, IInGameConfig
{
    /// <summary>
    /// Null until OnInitialize has run, so State, Progress and HomeRows can't be read before it.
    /// </summary>
    public InGameLedger Ledger { get; private set; } = null!;
    public bool IsPlayable => Context.State is ModuleState.Active or ModuleState.Completed;
    public bool IsCounting => IsPlayable && !Context.IsLocked;
    /// <summary>
    /// Wider than IsCounting: a module that has ended counts nothing more, but pays what is ready
    /// until its campaign is settled.
    /// </summary>
    public bool CanExchange => !Context.IsLocked && (IsPlayable || Context.State == ModuleState.Ended && !Context.IsCampaignSettled);
    public InGameState State => InGameState.Build(Config.Kind, Ledger, IsCounting, Localization);
    public IReadOnlyList<string> Progress =>
        [.. Ledger.Rules.Where(static rule => rule is not null).Select(rule => InGameRuleText.WithProgress(Config.Kind, rule, Ledger.Of(rule).Progress, Localization))];
    public IReadOnlyList<HomeRow> HomeRows => InGameHome.Rows(Config.Kind, Ledger, CanExchange, Localization);

    ILocalizationService? Localization => Services.Find<ILocalizationService>();

    public async Task<bool> PressHomeRowAsync(string rowId, int count, CancellationToken cancellation = default)
    {
        // Null comes back for an unknown rule, one that pays by itself, or one with nothing ready;
        // a count of 0 takes all that is ready.
        if (!CanExchange || Ledger.Exchange(rowId, count) is not { } exchange) return false;
        var result = Grant(exchange);
        if (!result.IsSuccess)
        {
            Log.Warning($"exchange of {rowId} not made: {result.Outcome}");
            return false;
        }
        RefreshEntry();
        try
        {
            await Items.PresentAsync(result.Receipt, cancellation);
        }
        catch (OperationCanceledException)
        {
            // The player has left; he has his rewards.
        }
        return true;
    }

    public void CollectAnalyticsTotals(Dictionary<string, long> totals)
    {
        var sum = 0L;
        foreach (var rule in Ledger.Rules.Where(static rule => rule is not null))
        {
            var paid = Ledger.Of(rule).PaidTotal;
            sum += paid;
            // Rules with the same action add up: 3 and 4 payouts for spin give 7 under
            // exchanges.spin. A rule without an action is only in the sum.
            if (!string.IsNullOrEmpty(rule.Action)) totals[$"exchanges.{rule.Action}"] = totals.GetValueOrDefault($"exchanges.{rule.Action}") + paid;
        }
        totals["exchanges"] = sum;
    }

    protected override void OnInitialize()
    {
        // The ledger has to be there before the first signal can come.
        OnSaveRestored();
        Context.Events.Subscribe<SignalEvent>(OnSignal);
    }

    protected override void OnSaveRestored() => Ledger = new(Config.Kind, Config.RuleList, Save);

    protected override void OnActivated()
    {
        OnGameDayChanged(Clock.GameDay);
        RefreshEntry();
    }

    protected override void OnGameDayChanged(long day)
    {
        // False means that the day changed nothing, and then nothing is saved.
        if (!Ledger.ApplyDay(day)) return;
        Persist();
        RefreshEntry();
    }

    protected override void OnCollectUnclaimed(List<ItemAmount> items) => Ledger.CollectUnclaimed(items);

    /// <summary>What other modules tell, and what comes of a payout, is not the player's doing.</summary>
    void OnSignal(SignalEvent signal)
    {
        // IsGranting guards the time in which Grant pays, so signals that the rewards themselves
        // cause can't feed the counters again.
        if (!IsActive || signal.Source != SignalEvent.GameSource || !IsCounting || ModulePayout.IsGranting) return;
        var count = Ledger.Count(signal.SignalId, signal.Value, signal.Context, signal.Subject);
        if (count.IsChanged)
        {
            Ledger.Apply(count);
            Persist();
            RefreshEntry();
        }
        // Tried even if this signal counted for nothing, so an exchange that failed earlier gets
        // another chance with the next game signal.
        if (Ledger.ExchangeAuto() is { } exchange && Grant(exchange) is { IsSuccess: false, Outcome: var outcome })
            Log.Warning($"auto exchange of {string.Join(", ", exchange.RuleIds)} not made: {outcome}");
    }

    TransactionResult Grant(RateExchange exchange)
    {
        ModulePayout.Enter();
        try
        {
            // Progress is spent only together with the rewards; if the transaction fails, it is
            // still there for another try.
            return Transact([], exchange.Rewards, () => Ledger.Apply(exchange));
        }
        finally
        {
            // Runs after an exception too; without it OnSignal would go on dropping what the
            // player does.
            ModulePayout.Exit();
        }
    }

    /// <summary>
    /// The badge counts rules, not payouts: one with three ready adds 1.
    /// </summary>
    void RefreshEntry() => Context.EntryPoint.Set(visible: true, Ledger.Rules.Count(rule => rule is { AutoExchange: false } && Ledger.ReadyOf(rule) > 0));
}

public sealed class InGameGachaModule : InGameModuleBase<InGameGachaConfig>;

public sealed class InGameBattleModule : InGameModuleBase<InGameBattleConfig>;

public sealed class InGameMonetizationModule : InGameModuleBase<InGameMonetizationConfig>;

public sealed class InGamePowerUpModule : InGameModuleBase<InGamePowerUpConfig>;

public sealed class InGameSettings : ModuleSettings;

/// <summary>
/// A subclass's ConfigType has to be the same config that its module gives to InGameModuleBase as
/// TConfig.
/// </summary>
public abstract class InGameDefinition : ModuleDefinition
{
    public const string ModuleVersion = "2.3.0";

    public override string Version => ModuleVersion;
    public override string MinFrameworkVersion => "0.33.0";
    public override bool HasUI => false;
    public override IReadOnlyList<Type> RequiredServices { get; } = [typeof(ILocalizationService)];
}

/// <summary>Counts draws.</summary>
public sealed class InGameGachaDefinition : InGameDefinition
{
    public override string TypeId => InGameKinds.GachaTypeId;
    public override Type ConfigType => typeof(InGameGachaConfig);

    public override IModuleEvent Create() => new InGameGachaModule();
}

/// <summary>Counts battles, and what falls in them.</summary>
public sealed class InGameBattleDefinition : InGameDefinition
{
    public override string TypeId => InGameKinds.BattleTypeId;
    public override Type ConfigType => typeof(InGameBattleConfig);

    public override IModuleEvent Create() => new InGameBattleModule();
}

/// <summary>Counts purchases.</summary>
public sealed class InGameMonetizationDefinition : InGameDefinition
{
    public override string TypeId => InGameKinds.MonetizationTypeId;
    public override Type ConfigType => typeof(InGameMonetizationConfig);

    public override IModuleEvent Create() => new InGameMonetizationModule();
}

/// <summary>Counts what becomes stronger.</summary>
public sealed class InGamePowerUpDefinition : InGameDefinition
{
    public override string TypeId => InGameKinds.PowerUpTypeId;
    public override Type ConfigType => typeof(InGamePowerUpConfig);

    public override IModuleEvent Create() => new InGamePowerUpModule();
}
