namespace Halvane.Game;

// The gifts for a day's wins.
public sealed partial class GoldenTombData
{
    public int CountDailyRewardsToClaim => _dailyRewards?.Count(static gift => gift.IsClaimable) ?? 0;

    /// <summary>How many are won in a row, from the first on.</summary>
    public int MaxLevelDailyRewardCleared => _dailyRewards?.TakeWhile(static gift => gift._isCleared).Count() ?? 0;

    /// <summary>Which of them the player has taken.</summary>
    public bool[] StatusDailyRewardClaimed =>
        [.. Enumerable.Range(0, GoldenTombInfo.TotalDailyRewards).Select(index => _dailyRewards?.ElementAtOrDefault(index)?._isClaimed ?? false)];

    public void IncreaseDailyWin(int count) => _countDailyWin += count;

    /// <summary>What was won waits here until its day is surely over; then it comes by mail.</summary>
    bool AreHeld => CountDailyRewardsToClaim > 0 && !(TrustedTime.Current.MaySettle && AreOfEarlierDay);

    /// <summary>Today's are still to be laid out.</summary>
    bool AreOfEarlierDay => DateTimeHelper.Instance.IsNewDaySanFranciscoTime(_dayOfRewards);

    /// <summary>Opens those that the player has won.</summary>
    /// <returns>Whether they are all new.</returns>
    public bool ValidateDailyRewards(bool isForced)
    {
        var now = DateTimeHelper.Instance.GetTimeNow();
        // A clock that ran ahead has noted that day, and what was won on it is still to be had.
        if (TrustedTime.Current.MaySettle && _dayOfRewards > now) _dayOfRewards = now;
        var isNew = (isForced || AreOfEarlierDay) && !AreHeld || _dailyRewards is not { Count: > 0 };
        if (isNew)
        {
            DataManager.Instance.mailBoxData.SendLeft("Dungeons/GoldenTomb_Title", "Dungeons/GoldenTomb_Letter", GetClaimableDailyRewards());
            _dayOfRewards = now;
            _dailyRewards = [.. GoldenTombInfo.DailyRewardInfo.Select(static gift => new GoldenTombDailyRewardData { _rewards = gift.Rewards })];
            _countDailyWin = 0;
        }
        foreach (var (gift, rule) in _dailyRewards!.Zip(GoldenTombInfo.DailyRewardInfo))
            if (_countDailyWin >= rule.WinRequirement) gift._isCleared = true;
        return isNew;
    }

    /// <param name="level">Counted from 1.</param>
    public List<WSRewardData>? GetDailyRewardAtLevel(int level) => _dailyRewards?.ElementAtOrDefault(level - 1)?.RewardData;

    /// <summary>All that waits, in one list.</summary>
    public List<WSRewardData> GetClaimableDailyRewards() =>
        [.. (_dailyRewards ?? []).Where(static gift => gift.IsClaimable).SelectMany(static gift => gift.RewardData)];

    public void ClaimDailyRewardAtLevel(int level)
    {
        if (_dailyRewards?.ElementAtOrDefault(level - 1) is { } gift) gift._isClaimed = true;
    }

    /// <summary>Takes all that wait.</summary>
    public List<WSRewardData> ClaimClaimableDailyRewards()
    {
        var waiting = GetClaimableDailyRewards();
        foreach (var gift in _dailyRewards ?? [])
            if (gift.IsClaimable) gift._isClaimed = true;
        ValidateDailyRewards(isForced: false);
        return Rewards.Give(waiting, "the Golden Tomb");
    }
}

/// <summary>One of today's gifts.</summary>
public sealed class GoldenTombDailyRewardData
{
    public SerializableRewardData[] _rewards = [];
    public bool _isCleared, _isClaimed;

    public bool IsClaimable => _isCleared && !_isClaimed;

    public List<WSRewardData> RewardData => [.. _rewards.Select(static reward => GoldWorth.Grown(reward.AsRewardData))];
}
