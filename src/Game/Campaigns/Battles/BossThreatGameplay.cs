using Halvane.Engine.Screens;
using Halvane.Framework;
using Halvane.Game.Battle;

namespace Halvane.Game;

/// <summary>What a campaign asks for when it sends the player against a boss.</summary>
/// <param name="ScoreBest">Below 0 when there was none.</param>
/// <param name="Skin">How the campaign's own items look.</param>
public sealed record BossThreatBattle(int BossId, bool AllowRevive, BossEnemyStats EnemyStats, BossScoring Scoring, long ScoreBest = -1, string? Skin = null)
{
    const string ChestItemId = "CHEST";

    /// <summary>Writes its numbers into the rules of one raid.</summary>
    public void ApplyTo(BossRaidConfig config)
    {
        var rules = config.difficulty;
        rules.bossBaseHp = EnemyStats.BaseHp;
        if (EnemyStats.HpLevel is { } health) (rules.maxEnemyHpLevel, rules.enemyHpLevelGrowthRate) = (health.Max, (float)health.K);
        if (EnemyStats.DensityLimit is { } density) (rules.densityOffset, rules.densityMultiplier, rules.densityExponent) = ((float)density.Offset, (float)density.Multiplier, (float)density.Exponent);
        if (EnemyStats.AttackByHpBar is { } attack)
            (rules.atkByHpBarOffset, rules.atkByHpBarMultiplier, rules.atkByHpBarExponent) = ((float)attack.Offset, (float)attack.Multiplier, (float)attack.Exponent);
        if (EnemyStats.AttackByTime is { } time) (rules.atkByTimePerMinute, rules.atkByTimeExponent) = ((float)time.K, (float)time.Exponent);
        config.giftIcon = Scoring.IsHpBarChest ? UIIcons.Item(ChestItemId, Skin) : null;
        if (Scoring.IsHpBarChest)
        {
            config.battleScoreMode = BossRaidConfig.BattleScoreMode.HpBarChest;
            (config.chestScoreBase, config.chestScoreIncrement, config.chestScoreMax) = Scoring.ScoreRow is { } row ? (row.Base, row.Increment, row.Max) : (0, 0, 0);
        }
        else
        {
            config.battleScoreMode = BossRaidConfig.BattleScoreMode.Damage;
            (config.scoreRateDamage, config.scoreRatePoints) = Scoring.DamageRate is { } rate ? (rate.Damage, rate.Score) : (1, 1);
        }
    }
}

/// <summary>How such a battle went.</summary>
public sealed record BossThreatResult(bool IsQuit, long Damage, int HpBars, long Score, long PlaySeconds, int Revives);

/// <summary>A boss raid by the rules of a campaign, which also says what it is worth.</summary>
/// <param name="onCheckpoint">Hears with each chest how much damage was done, and how many bars were broken.</param>
public sealed class BossThreatGameplay(BossThreatBattle wanted, Action<long, int>? onCheckpoint) : BossRaidGameplay
{
    protected override BossRaidModeInfo Rules { get; } = RulesOf(wanted);

    /// <summary>Null until the battle has ended.</summary>
    public BossThreatResult? Result { get; private set; }

    public override LiveEvent? Event => null;

    public override DungeonEventData? Data => null;

    public override string Title => Texts.Get("EventModule/boss_fight.title");

    public override MainMenuDefaultScene LeadsTo => MainMenuDefaultScene.Home;

    protected override int BossId => wanted.BossId;

    public static bool Has(int bossId) => Bosses.Exists(boss => boss.bossId == bossId);

    /// <summary>What it is worth, the campaign alone counts: there the team adds nothing.</summary>
    public override void OnTakeOff(GamePlayManager battle)
    {
        base.OnTakeOff(battle);
        battle.collectionInfo.percentOfTeam = 0;
    }

    /// <summary>Who closes the game then keeps it.</summary>
    public override void OnChest() => Tell(Stats);

    public override void OnAskForRevive(GamePlayManager battle) => Tell(Stats);

    public override async Routine Return(MainMenuScreenController menu, Action? onShown)
    {
        await NextFrame;
        onShown?.Invoke();
    }

    protected override void OnEnd(GamePlayManager battle, BossRaidRunStats stats)
    {
        Tell(stats);
        Result = new(battle.didQuitByUser, BossRaidConfig.Whole(stats.TotalRawDamage), stats.ChestCount, stats.Score,
            (long)Math.Max(0, stats.PlayTime), battle.ReviveController.OrNull()?.ReviveCount ?? 0);
    }

    /// <summary>The campaign gives the rewards itself, once the player has seen what he gets.</summary>
    protected override DataSubmitScoreBossRaid ResultOf(GamePlayManager battle, BossRaidRunStats stats) => new(battle, stats)
    {
        Title = Title, BestScoreBefore = wanted.ScoreBest, HideRewards = !wanted.Scoring.IsHpBarChest,
        ChestIcon = Rules.config.giftIcon,
        ChestRewards = [.. wanted.Scoring.ChestRewards(stats.ChestCount).SelectMany(Shown)],
    };

    IEnumerable<GameOverResultRewardInfoUI.RewardChestItem> Shown(ItemAmount line) =>
        !HvItems.IsRolled(line.ItemId) && HvItems.ToGameRewards([line]) is { Count: > 0 } rewards
            ? rewards.Select(static reward => new GameOverResultRewardInfoUI.RewardChestItem(reward))
            : [new(null, UIIcons.Item(line.ItemId, wanted.Skin), (int)Math.Min(int.MaxValue, line.Amount), DetailOf(line))];

    static Action<RectTransform>? DetailOf(ItemAmount line) =>
        ServiceLocator.TryGet<IItemDetailService>(out var details) && details.HasDetail(line) ? cell => details.ShowDetail(line, cell) : null;

    // Its own copy: the raids of the game keep theirs.
    static BossRaidModeInfo RulesOf(BossThreatBattle wanted)
    {
        if (!Has(wanted.BossId)) throw new ArgumentException($"boss {wanted.BossId}: not in the Boss Raid config's bosses", nameof(wanted));
        var rules = Tables.Read<BossRaidModeInfo>("modes/boss-raid");
        rules.config.SelectBoss(wanted.BossId);
        rules.allowRevive = wanted.AllowRevive;
        wanted.ApplyTo(rules.config);
        return rules;
    }

    void Tell(BossRaidRunStats stats) => ExceptionLogger.Guard(() => onCheckpoint?.Invoke(BossRaidConfig.Whole(stats.TotalRawDamage), stats.ChestCount));
}
