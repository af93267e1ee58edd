namespace Halvane.Game;

public enum GachaInThreadOfFateRarity { Rare, Epic, Legend, Mythic }

public enum StatusCheckPointType { None, Ready, Claimed }

/// <summary>The event's draws: how many the player has made of each rarity, and what so many have brought him.</summary>
public sealed partial class ThreadOfFateGachaData : IThreadOfFateDataProvider
{
    public List<ThreadOfFateGachaProgressData> ThreadOfFateGachaProgressData = [];

    static MetaEvent_ThreadOfFateData? Event => MetaEvent_ThreadOfFateData.Event.Current is { IsEventRunning: true } running ? running : null;

    static int Chapter => ThreadOfFateStorage.Instance.Data._missionsData.Chapter;

    /// <summary>What can be drawn, by rarity. A season that says nothing of it has what the tables say.</summary>
    public static ThreadOfFateGachaPoolConfig[] GachaPool =>
        [.. (Event is { GachaPool: { Length: > 0 } told } ? told : ThreadOfFateSeason.Current.Event.GachaPool).Select(static kind => new ThreadOfFateGachaPoolConfig { Rewards = [.. kind.Rewards.Select(Grown)] })];

    public static ThreadOfFateGachaBonusPoolConfig[] GachaBonusPool =>
        [.. (Event is { GachaBonusPool: { Length: > 0 } told } ? told : ThreadOfFateSeason.Current.Event.GachaBonusPool).Select(static kind => new ThreadOfFateGachaBonusPoolConfig
        {
            GroupRewards = [.. kind.GroupRewards.Select(static tin => tin with { Rewards = [.. tin.Rewards.Select(static reward => reward with { Qty = GoldWorth.Grown(reward.ItemId, reward.Qty) })] })],
        })];

    public int Waiting => ThreadOfFateGachaProgressData.Sum(static kind => kind.Waiting);

    /// <summary>Null while such draws are not open.</summary>
    public ThreadOfFateGachaProgressData? GetThreadOfFateGachaProgressData(GachaInThreadOfFateRarity rarity)
    {
        var known = ThreadOfFateGachaProgressData.Find(kind => kind.Rarity == rarity);
        if (known is null && Chapter >= ThreadOfFateSeason.Current.Gacha[(int)rarity].RequirementChapter) ThreadOfFateGachaProgressData.Add(known = new() { Rarity = rarity });
        return known;
    }

    /// <summary>Counts draws. Each mark that they reach has something for the player.</summary>
    public void PostSpin(GachaInThreadOfFateRarity rarity, int times)
    {
        if (GetThreadOfFateGachaProgressData(rarity) is not { } kind) return;
        kind.TimesSpin += times;
        MissionHandler.SendMessage(new MissionThreadOfFateMessage(rarity, times));
        foreach (var mark in GachaBonusPool[(int)rarity].GroupRewards)
            if (mark.RequiredSpin <= kind.TimesSpin && !kind.ProgressionCheckPoints.Exists(reached => reached.RewardCheckPoint == mark.RequiredSpin))
                kind.ProgressionCheckPoints.Add(new()
                {
                    RewardCheckPoint = mark.RequiredSpin, StatusCheckPointType = StatusCheckPointType.Ready,
                    Rewards = [.. mark.Rewards.Select(static reward => WSRewardSerializeData.CreateItemReward(reward.ItemId, reward.Qty))],
                });
        ThreadOfFateStorage.Instance.Save();
    }

    public IEnumerable<WSRewardData> GetAllRewardsWhenEventEnd() =>
        ThreadOfFateGachaProgressData.SelectMany(static kind => kind.Ready).SelectMany(static mark => mark.Rewards).Select(static reward => reward.ToWSRewardData()).OfType<WSRewardData>();

    public void Reset() => ThreadOfFateGachaProgressData.Clear();

    static ThreadOfFateGachaPoolReward Grown(ThreadOfFateGachaPoolReward reward) =>
        reward with { QtyMin = GoldWorth.Grown(reward.ItemId, reward.QtyMin), QtyMax = GoldWorth.Grown(reward.ItemId, reward.QtyMax) };
}

public sealed class ThreadOfFateGachaProgressData
{
    public GachaInThreadOfFateRarity Rarity;

    /// <summary>Such draws have opened, and the player hasn't looked at them yet.</summary>
    public bool IsUnlock = true;

    public List<ThreadOfFateGachaProgressionCheckPoint> ProgressionCheckPoints = [];
    public int TimesSpin;

    public int Waiting => Ready.Count();

    public IEnumerable<ThreadOfFateGachaProgressionCheckPoint> Ready => ProgressionCheckPoints.Where(static mark => mark.StatusCheckPointType == StatusCheckPointType.Ready);
}

/// <summary>A number of draws that brings something.</summary>
public sealed class ThreadOfFateGachaProgressionCheckPoint
{
    public int RewardCheckPoint;
    public StatusCheckPointType StatusCheckPointType;
    public List<WSRewardSerializeData> Rewards = [];
}
