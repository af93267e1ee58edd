using System.Globalization;

namespace Halvane.Framework;

// A battle: the game plays it, tells now and then how far it has come, and says how it ended. Whatever of that is missing, the battle is settled.
public sealed partial class BossFightModule
{
    BossBattleEndedEvent? ended;

    /// <summary>Plays the battle that was paid for, and settles it.</summary>
    public async Task<TransactionResult?> PlayBattleAsync()
    {
        if (!Save.IsInBattle || IsBattling) return null;
        var (request, token) = (Threat.CurrentRequest, lifetime.Token);
        IsBattling = true;
        Notify();
        BossBattleEndedEvent? end = null;
        try
        {
            end = gameplay is null ? BossThreat.Simulate(request, random) : await PlayInGameAsync(gameplay, request, token);
        }
        catch (OperationCanceledException)
        {
            // Whoever stopped it has left the battle.
        }
        catch (Exception fault)
        {
            Log.Exception(fault);
        }
        finally
        {
            IsBattling = false;
        }
        // The module has gone meanwhile: the battle is settled when it comes back.
        if (token.IsCancellationRequested) return null;
        var result = end is { } known ? FinishBattle(known) : ResolveUnfinishedBattle();
        // The day may have turned meanwhile.
        if (ApplyDay(Clock.GameDay)) Persist();
        Notify();
        return result;
    }

    async Task<BossBattleEndedEvent?> PlayInGameAsync(IGameplayService game, BossBattleRequest request, CancellationToken cancellation)
    {
        ended = null;
        var scoring = Config.Scoring!;
        var played = await game.PlayAsync(new(GameplayMode, new Dictionary<string, string>
        {
            ["battleId"] = request.BattleId.ToString(CultureInfo.InvariantCulture),
            ["bossId"] = request.BossId.ToString(CultureInfo.InvariantCulture),
            ["allowRevive"] = Config.AllowRevive ? "true" : "false",
            ["enemyStats"] = QuellmarkJson.Serialize(Config.EnemyStats),
            ["scoreMode"] = scoring.Mode ?? BossScoring.ModeDamage,
            ["scoring"] = QuellmarkJson.Serialize(scoring),
            // Below 0 there is nothing to beat yet.
            ["scoreBest"] = (Save.ScoreBest > 0 ? Save.ScoreBest : -1).ToString(CultureInfo.InvariantCulture),
            ["instanceId"] = InstanceId,
        }), cancellation);
        if (played is not { IsCompleted: true }) return null;
        if (ended?.BattleId == request.BattleId) return ended;
        Log.Warning($"battle {request.BattleId} completed without a {nameof(BossBattleEndedEvent)}: counted as left");
        return null;
    }

    void OnCheckpoint(BossBattleCheckpointEvent checkpoint)
    {
        if (!IsBattling || !Save.IsInBattle || checkpoint.BattleId != Save.BattleId) return;
        var isFirst = Threat.CountBattle(checkpoint.Damage, checkpoint.HpBars);
        Persist(flush: true);
        if (isFirst) Report(ValueAttempts, 1);
    }

    TransactionResult FinishBattle(BossBattleEndedEvent end)
    {
        var isFirst = false;
        BossBattleOutcome? outcome = null;
        var result = Transact([], () =>
        {
            isFirst = Threat.CountBattle(end.Damage, end.HpBars);
            outcome = Threat.FinishBattle(end.Damage, end.HpBars);
            return outcome.Rewards;
        });
        if (result.IsSuccess)
        {
            Track(end, outcome!);
            Signal(SignalBossDamage, outcome!.Damage, end.BossId);
            Signal(SignalBossHpBar, outcome.HpBars, end.BossId);
            report = BossReportState.Finished(end, outcome, Threat.DisplayScore, result.Receipt);
            if (isFirst) Report(ValueAttempts, 1);
            Report(ValueHighestDamage, outcome.Damage);
            Report(ValueScore, outcome.Score, Config.Scoring!.ScoreRow?.ItemId);
            if (IsPlayable) Context.ReportCompleted(ResultBattleFinished);
        }
        Notify();
        return result;
    }

    /// <summary>A battle whose end never came: what is known of it counts; one that never began is given back.</summary>
    TransactionResult? ResolveUnfinishedBattle()
    {
        if (Threat.IsBattleCounted)
        {
            Log.Info($"battle {Save.BattleId} ended without its end after it counted: finished on its checkpoint ({Save.CheckpointDamage} damage, {Save.CheckpointHpBars} HP bars)");
            return FinishBattle(new(Save.BattleId, Save.BossId, Save.CheckpointDamage, Save.CheckpointHpBars, IsQuit: true, IsResultShown: true));
        }
        // What can't be given back now is still owed: the battle stays in the save, and the next one tries again.
        Transact([], Threat.RefundBattle);
        report = BossReportState.Left;
        return null;
    }

    void Report(string value, long number, string? paidItemId = null)
    {
        if (IsPlayable) Context.ReportValue(value, number, paidItemId);
    }

    void Signal(string id, long value, int bossId)
    {
        if (value > 0) Context.Events.Publish(new SignalEvent(InstanceId, id, value, "battle", bossId.ToString(CultureInfo.InvariantCulture)));
    }

    void Track(BossBattleEndedEvent end, BossBattleOutcome outcome)
    {
        try
        {
            analytics?.Track(BattleEvent, new Dictionary<string, object?>
            {
                ["campaign_id"] = Context.CampaignId, ["node_id"] = Context.NodeId, ["boss_id"] = end.BossId,
                ["damage"] = outcome.Damage, ["hp_bars"] = outcome.HpBars, ["score"] = outcome.Score, ["quit"] = end.IsQuit,
            });
        }
        catch (Exception fault)
        {
            Log.Exception(fault);
        }
    }
}
