namespace Halvane.Game;

/// <summary>
/// The event's pass: points lead from level to level, and each has something for everybody and something for those who have
/// bought the pass.
/// </summary>
public sealed partial class ThreadOfFateEventPassData : IThreadOfFateDataProvider
{
    public int _experience, _level = 1;
    public bool _isBuyEventPassPremium;
    public ReceiveRewardData _receiveRewardData = new();

    /// <summary>It was offered today.</summary>
    public bool HasShowPopupPremiumOfferDaily;

    static SOThreadOfFateRewardData Track => ThreadOfFateSeason.Current.Pass;

    /// <summary>Towards the next level.</summary>
    public int Experience => _experience;

    public int Level => _level;

    public bool IsBuyEventPassPremium => _isBuyEventPassPremium;

    public ReceiveRewardData ReceiveReward => _receiveRewardData;

    public bool IsMaxLevel => _level > Track.LevelSettings.Count;

    public int Waiting => Due().Count();

    public void AddExperience(int amount)
    {
        if (IsMaxLevel) return;
        _experience += amount;
        while (!IsMaxLevel && _experience >= Track.LevelSettings[_level - 1])
        {
            _experience -= Track.LevelSettings[_level - 1];
            _level++;
        }
        MessageBroker.Default.Publish(new MsgThreadOfFateRefreshRedDot(ThreadOfFateTabNavigationType.Pass));
    }

    public void BuyEventPassPremium() => _isBuyEventPassPremium = true;

    public IEnumerable<WSRewardData> GetAllRewardsWhenEventEnd() => [.. Due()];

    public void Reset()
    {
        (_experience, _level, _isBuyEventPassPremium, HasShowPopupPremiumOfferDaily) = (0, 1, false, false);
        _receiveRewardData.ListRewardData.Clear();
    }

    /// <summary>What can be taken.</summary>
    IEnumerable<WSRewardData> Due()
    {
        foreach (var (index, level) in Track.AllLevels.Take(_level).Index())
        {
            var taken = _receiveRewardData.GetReceivedRewardAt(index);
            if (!taken.HasReceiveFree && level.FreeReward?.ToWSRewardData() is { } free) yield return free;
            if (_isBuyEventPassPremium && !taken.HasReceivePremium && level.PremiumReward?.ToWSRewardData() is { } premium) yield return premium;
        }
    }

    /// <summary>What was taken, by levels.</summary>
    public sealed class ReceiveRewardData
    {
        public List<HasReceiveReward> ListRewardData = [];

        public HasReceiveReward GetReceivedRewardAt(int index)
        {
            while (ListRewardData.Count <= index) ListRewardData.Add(new());
            return ListRewardData[index];
        }

        public void ReceiveFreeAtIndex(int index) => GetReceivedRewardAt(index).HasReceiveFree = true;

        public void ReceivePremiumAtIndex(int index) => GetReceivedRewardAt(index).HasReceivePremium = true;
    }

    public sealed class HasReceiveReward
    {
        public bool HasReceiveFree, HasReceivePremium;
    }
}

public enum ThreadOfFateTabNavigationType { None = -1, Shop, Gacha, Mission, Pass, Skin }

/// <summary>A part of the event may have other news.</summary>
public readonly record struct MsgThreadOfFateRefreshRedDot(ThreadOfFateTabNavigationType Tab);
