using Halvane.Game.Battle;
using Newtonsoft.Json;

namespace Halvane.Game;

// Which stage and which boss come next.
public partial class UnLimitedModeInfo
{
    const int BossGold = 90, BossGoldPerStage = 15, BossCoins = 16;

    public override int? GetLevelOfBoss(int hpLevel) => GameInformation.instance.FairMatches.LevelFor(hpLevel);

    /// <summary>Runs are the same for all, so their coins grow with the player's way: a minute, and a wing, are worth about as much here as in the story.</summary>
    public override BaseGoldDropConfig? GetGoldDropConfigForMob(int stage) => base.GetGoldDropConfigForMob(stage) is not SOGoldDropMobConfig coins ? null : new SOGoldDropMobConfig
    {
        goldDropRate = coins.goldDropRate, goldQuantityRange = coins.goldQuantityRange, GoldScale = coins.GoldScale,
        goldValueRange = new((int)(coins.goldValueRange.x * GoldWorth.Growth), (int)(coins.goldValueRange.y * GoldWorth.Growth)),
    };

    /// <summary>Some forty times what a monster has, and more from stage to stage.</summary>
    public override BaseGoldDropConfig? GetOverwriteGoldDropConfigForBoss(int stage)
    {
        if (!IsMonsterCanDropGold) return null;
        var gold = (int)((BossGold + BossGoldPerStage * Math.Max(0, stage)) * GoldWorth.Growth);
        return new SOGoldDropBossConfig
        {
            goldQuantityRange = new(BossCoins, BossCoins + 1), goldValueRange = new(gold, gold * 5 / 4), listCoinSmallAmount = [0, 1, 2], listCoinLargeAmount = [5, 10, 15],
        };
    }

    List<PathOfEndLessStagesInfo> Stages => CurrentStageContainer?.pathsOfEndlessStagesInfo ?? [];

    List<BossStageInfo> Bosses => CurrentStageContainer?.bossStageInfo ?? [];

    int[] Loop => [.. from stage in Stages.Index() where stage.Item.canLoop select stage.Index];

    [JsonIgnore]
    public List<EndlessStageInfo> EndlessStagesInfo => [.. Stages.Select(stage => stage.endlessStageInfo).OfType<EndlessStageInfo>()];

    /// <summary>The stages come in their order, then those that loop again and again; -1 without any.</summary>
    public override int GetIndexStageFromWaveManager(int count)
    {
        if (Stages is [])
        {
            Log.Error("pathsOfEndlessStagesInfo is Null!");
            return -1;
        }
        if (count < Stages.Count) return count;
        if (Loop is { Length: > 0 } loop) return loop[(count - Stages.Count) % loop.Length];
        Log.Error("There is not have any loop Stage");
        return count % Stages.Count;
    }

    public override RandomValue GetTimeToSummonWaveMagicChest(int stage) => Info(stage)?.timeToSummonWaveMagicChest ?? timeDefaultToSummonWaveMagicChest;

    public override DODroprateItemGun? GetDropRateConfig(int stage) => Info(stage)?.gunDropRateConfig ?? dropRateConfig;

    /// <summary>Whether Winged Chests are counted anew once the stage is over.</summary>
    public bool GetIsNeedToRefreshLimitAndMagicChest(int stage) => Info(stage) is { isRefreshLimitAndMagicChestWhenEndStage: true };

    /// <summary>One of the bosses that may end the stage.</summary>
    public override string GetPathWaveBoss(int stage)
    {
        if (Bosses is []) return "";
        var place = CurrentStageContainer!.isBossCorrespondingWithStage ? GetIndexStageFromWaveManager(stage) : stage % Bosses.Count;
        Log.Info($"[League] Boss Index: {place}");
        var boss = Bosses[place];
        return TwinOf(boss.pathsWaveBoss[World.Current.Random.Next(boss.countWaveBoss)], stage);
    }

    /// <summary>Who is met for the first time is gentle, where it can be; from the third time on it knows what it knows in the evening.</summary>
    string TwinOf(string path, int stage)
    {
        var kind = stage < Stages.Count ? "Easy_" : stage >= Stages.Count + Loop.Length ? "Hard_" : "";
        var twin = path.Replace("Waves/", $"Waves/{kind}");
        return Template.FindOrNull(twin) is null ? path : twin;
    }

    /// <summary>After how many waves the boss comes this time; -1 without bosses.</summary>
    public override int GetNumWaveToFightBoss(int stage)
    {
        if (Bosses is [])
        {
            Log.Error("Boss Stage Info is Empty");
            return -1;
        }
        var range = Bosses[Math.Clamp(GetIndexStageFromWaveManager(stage), 0, Bosses.Count - 1)].numWaveToFightBoss;
        var waves = World.Current.Random.Next((int)range.min, (int)range.max);
        Log.Info($"[League] Wave To Boss: {waves}");
        return waves;
    }

    EndlessStageInfo? Info(int stage) => EndlessStagesInfo is var all && stage >= 0 && stage < all.Count ? all[stage] : null;
}
