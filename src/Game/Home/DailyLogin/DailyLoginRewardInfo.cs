namespace Halvane.Game;

/// <summary>What one day of the calendar gives.</summary>
/// <param name="isSpecial">A great gift, which no video doubles.</param>
public sealed record DailyRewardInfo(ItemInfo.ItemID item, int quantity, bool isSpecial = false)
{
    public WSRewardData reward => Times(1);

    public WSRewardData Times(int times) => new(item, GoldWorth.Grown(item, quantity) * times);
}

/// <summary>The calendar of daily gifts: whole weeks, after which it begins again.</summary>
public sealed record DailyLoginRewardInfo(List<DailyRewardInfo> dailyRewardInfos);

/// <summary>How far the player has come in the calendar, and today's gift.</summary>
public sealed class DailyLoginRewardData : IFeatureAnalyticStorage
{
    public DateTime lastReceiveRewardDate;

    /// <summary>In this round; the next day to claim, too.</summary>
    public int numberOfRewardReceived;

    public FeatureAnalyticSerializableData? _featureAnalytic;

    static List<DailyRewardInfo> Days => GameInformation.instance.loginRewardInfo.dailyRewardInfos;

    /// <summary>Whether today's gift waits.</summary>
    public bool CanClaim => DateTimeHelper.Instance.IsNewDaySanFranciscoTime(lastReceiveRewardDate);

    /// <summary>Takes today's gift, once.</summary>
    /// <param name="isTwice">As those get it who have seen a video.</param>
    /// <param name="asked">When he asked for it, if that took a while: it is that day's gift.</param>
    public List<WSRewardData> Claim(bool isTwice, DateTime? asked = null)
    {
        if (!CanClaim) return [];
        // A video may end when the last round is over.
        var day = numberOfRewardReceived % Days.Count;
        (numberOfRewardReceived, lastReceiveRewardDate) = (day + 1, asked ?? DateTimeHelper.Instance.GetTimeNow());
        DataManager.CountLoginReward++;
        return Rewards.Give([Gift(day, isTwice)], "the calendar");
    }

    /// <summary>Whether the nest has room for today's gift, if it is an egg.</summary>
    public bool HasRoom(bool isTwice) => numberOfRewardReceived >= Days.Count || Rewards.HaveRoom([Gift(numberOfRewardReceived, isTwice)]);

    public FeatureAnalyticSerializableData Analytics(ScreenID screen, out string name)
    {
        name = "login_reward";
        return _featureAnalytic ??= new();
    }

    static WSRewardData Gift(int day, bool isTwice) => Days[day].Times(isTwice ? 2 : 1);
}

public sealed partial class GameInformation
{
    public DailyLoginRewardInfo loginRewardInfo => Table<DailyLoginRewardInfo>("login-rewards");
}
