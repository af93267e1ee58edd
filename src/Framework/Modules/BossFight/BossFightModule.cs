/*
 * Takes payment for battles, settles those that were cut off and turns the game day. StartBattle
 * pays and records the battle in the save; PlayBattleAsync then plays and settles it, and leaves a
 * report for TryTakeReport. Save.IsInBattle outlives a restart, IsBattling does not: when the
 * first is true without the second, the battle is unplayed or unfinished and gets settled before a
 * new one starts. The day does not turn while a battle is being played; PlayBattleAsync catches up
 * afterwards.
 */
namespace Halvane.Framework;

/// <summary>A boss a day. What a battle costs is paid before it, and what it has brought is given after it, whatever becomes of the game in between.</summary>
public sealed partial class BossFightModule : PackSellingModule<BossFightConfig, BossFightSettings, BossFightSave>, IModuleAnalyticsTotals, IModuleCampaignStart
{
    public const string TypeId = "boss_fight", ResultBattleFinished = "battle_finished", GameplayMode = "boss_threat", BattleEvent = "boss_fight_battle";
    public const string SignalBossDamage = "boss_damage", SignalBossHpBar = "boss_hp_bar", KeyPacksTitle = "boss_fight.packs";
    public const string ValueHighestDamage = "highest_dmg", ValueAttempts = "attempts", ValueScore = "score";
    public const int SchemaVersion = 3;

    /// <summary>
    /// Cancelled on disposal, which stops the wait in PlayBattleAsync and leaves the battle in the
    /// save.
    /// </summary>
    readonly CancellationTokenSource lifetime = new();
    IRandomService random = null!;
    IGameplayService? gameplay;
    IAnalyticsService? analytics;
    IBossRoster? roster;
    /// <summary>
    /// Written when a battle is finished or given back; a later one replaces a report that nobody
    /// took.
    /// </summary>
    BossReportState? report;

    public BossThreat Threat { get; private set; } = null!;
    /// <summary>
    /// True while PlayBattleAsync waits for the game, not yet when StartBattle has been paid.
    /// Calling StartBattle again in between settles the paid battle first.
    /// </summary>
    public bool IsBattling { get; private set; }
    public bool CanTryBattle => IsPlayable && !IsBattling && Threat.HasAttempt;
    public bool UsesGameGameplay => gameplay is not null;
    public DateTime UtcNow => Clock.UtcNow;
    public DateTime CampaignEndUtc => Context.CampaignEndUtc;
    public string? CampaignTitleKey => Context.CampaignTitleKey;
    /// <summary>
    /// Where no reset is known, the time to the campaign's end stands in for it.
    /// </summary>
    public BossFightState State => BossFightState.Build(Threat, IsPlayable, IsBattling, CampaignEndUtc - UtcNow, ResetsIn ?? CampaignEndUtc - UtcNow, Items.CanAfford, Items.GetAmount);
    public IReadOnlyList<BossChestItem> ChestRows => [.. Config.Scoring!.ChestRows];
    public override IReadOnlyList<IPack> Packs => Config.Packs;
    public override IReadOnlySet<string> UsedItemIds => ItemIdSet.Of(Config.Attempts!.BuyCost, [.. ChestRows.Select(static row => row.FirstChest)]);

    protected override PackSave PackCounts => Save.Packs ??= new();
    protected override (string Key, string Fallback) PacksTitle => (KeyPacksTitle, "Boss packs");

    /// <summary>Pays for the next battle.</summary>
    public TransactionResult StartBattle()
    {
        // One that couldn't be settled before comes first: paid for, it must not be forgotten.
        if (Save.IsInBattle && !IsBattling) ResolveUnfinishedBattle();
        // CanTryBattle doesn't look at the save. A battle that could not be given back above is
        // still there, and starting another would overwrite what is owed.
        if (!CanTryBattle || Save.IsInBattle) return Refused;
        return Told(Transact(Threat.NextBattleCost, [], () => Threat.StartBattle()));
    }

    /// <summary>How the last battle ended, once.</summary>
    public bool TryTakeReport([System.Diagnostics.CodeAnalysis.NotNullWhen(true)] out BossReportState? taken)
    {
        (taken, report) = (report, null);
        // The swap has emptied the field, so a second call gives false until another battle is
        // settled.
        return taken is not null;
    }

    public void ShowItemSources(string itemId) => Context.Events.Publish(new OpenItemSourcesRequest(Context.CampaignId, itemId));

    public void FlyToUsers(IReadOnlyList<ItemAmount> items) => Context.Events.Publish(new ItemFlightRequest(Context.CampaignId, items));

    /// <summary>
    /// The amount is looked up by the id as given; the storage id goes into the item alone.
    /// </summary>
    public ItemAmount DetailItem(string itemId) => new(Items.ToStorageId(itemId), Items.GetAmount(itemId));

    /// <summary>For developers.</summary>
    public void DebugRefillAttempts()
    {
        // The count of free attempts stays as it is while a battle still has to be settled or
        // given back.
        if (Save.IsInBattle) return;
        Save.FreeUsed = 0;
        Persist();
        Notify();
    }

    public void CollectAnalyticsTotals(Dictionary<string, long> totals) => (totals["battles"], totals["score_total"], totals["score_best"]) = (Save.TotalBattles, Save.ScoreSum, Save.ScoreBest);

    protected override void OnInitialize()
    {
        random = Services.Get<IRandomService>();
        gameplay = Services.Find<IGameplayService>();
        analytics = Services.Find<IAnalyticsService>();
        roster = Services.Find<IBossRoster>();
        // Needs the roster found above, and makes the Threat that the lines below use.
        OnSaveRestored();
        Context.Events.Subscribe<BossBattleEndedEvent>(end => ended = end);
        Context.Events.Subscribe<BossBattleCheckpointEvent>(OnCheckpoint);
        // A seed from the save is kept. A new one is saved at once, so that the next start finds
        // the same.
        if (Threat.HasSeed) return;
        Threat.SetSeed(SplitMix64.NewSeed(random));
        Persist();
    }

    protected override void OnSaveRestored()
    {
        // Threat holds on to the save it is given, so a restored save needs a new one.
        Threat = new(Config, Save, roster is null ? null : roster.Has);
        OpenPackShop();
    }

    protected override void OnActivated()
    {
        // With a battle in the save the day has to wait: OnCampaignStarted settles the battle
        // first, then turns the day.
        if (!Save.IsInBattle && ApplyDay(Clock.GameDay)) Persist();
        Notify();
    }

    /// <summary>The game was closed in the middle of a battle. What it has brought, boards and quests count as well.</summary>
    void IModuleCampaignStart.OnCampaignStarted()
    {
        if (!Save.IsInBattle || IsBattling) return;
        ResolveUnfinishedBattle();
        ApplyDay(Clock.GameDay);
        // Saved whether or not the day has turned, because settling may have changed the save too.
        Persist();
        Notify();
    }

    protected override void OnGameDayChanged(long day)
    {
        // PlayBattleAsync applies the day itself once the battle is settled.
        if (IsBattling) return;
        if (ApplyDay(day)) Persist();
        Notify();
    }

    /// <summary>A battle that nobody came back from: what it has brought, or else what was paid for it.</summary>
    protected override void OnCollectUnclaimed(List<ItemAmount> items)
    {
        if (IsBattling) return;
        // Goes to Threat directly: the items are handed to the caller's list, without the report,
        // signals and values of the module's own FinishBattle.
        items.AddRange(Threat.IsBattleCounted ? Threat.FinishBattle(Save.CheckpointDamage, Save.CheckpointHpBars).Rewards : Threat.RefundBattle());
    }

    protected override void OnDisposed()
    {
        // PlayBattleAsync took its token beforehand, so it can still see the cancellation after
        // the source is disposed.
        lifetime.Cancel();
        lifetime.Dispose();
    }

    protected override void RefreshEntry(IEntryPoint entry) => entry.Set(IsPlayable, IsPlayable ? Threat.FreeLeft : 0);

    /// <summary>
    /// A single | runs both sides. With || a new day for the boss would skip the pack ledger, and
    /// its day would not turn.
    /// </summary>
    bool ApplyDay(long day) => Threat.ApplyDay(day) | PackShop.Ledger.ApplyDay(day);
}
