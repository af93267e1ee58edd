namespace Halvane.Game;

// What the player does with the pass.
public sealed partial class ThreadOfFateEventPassData
{
    /// <summary>It was offered since the game was started. Nobody is asked twice.</summary>
    [JsonMapperIgnore] public bool HasShowPopupPremiumOfferSession;

    /// <summary>How many free rewards he has taken since then.</summary>
    [JsonMapperIgnore] public int CountRewardReceiveInSession;

    /// <param name="index">The level, counted from 0.</param>
    public bool IsClaimable(int index, bool isPremium) => index < _level && (isPremium
        ? _isBuyEventPassPremium && !_receiveRewardData.GetReceivedRewardAt(index).HasReceivePremium
        : !_receiveRewardData.GetReceivedRewardAt(index).HasReceiveFree);

    /// <summary>Takes what a level gives. There is no room for eggs in a full nest: then it stays where it is.</summary>
    public List<WSRewardData> Claim(int index, bool isPremium)
    {
        if (!IsClaimable(index, isPremium)) return [];
        var level = Track.AllLevels.ElementAt(index);
        if ((isPremium ? level.PremiumReward : level.FreeReward).ToWSRewardData() is not { } reward || !Rewards.HaveRoom([reward])) return [];
        var given = Rewards.Give([reward], "the thread of fate's pass");
        if (given.Count == 0) return given;
        if (isPremium) _receiveRewardData.ReceivePremiumAtIndex(index);
        else
        {
            _receiveRewardData.ReceiveFreeAtIndex(index);
            CountRewardReceiveInSession++;
        }
        ThreadOfFateStorage.Instance.Save();
        return given;
    }

    /// <summary>Takes all that there is to take. Eggs for which the nest has no room stay.</summary>
    public List<WSRewardData> ClaimAll() =>
        [.. Enumerable.Range(0, Track.AllLevels.Count()).SelectMany(level => Claim(level, isPremium: false).Concat(Claim(level, isPremium: true)))];

    /// <summary>Points for diamonds.</summary>
    public Deal BuyPoints() => new(Track.LevelPackSetting.priceInfo, static () => [new(ItemInfo.ItemID.ThreadOfFate_Exp, Track.LevelPackSetting.Experience)])
    {
        source = "the thread of fate's pass", stands = () => !IsMaxLevel && MetaEvent_ThreadOfFateData.Event.Current is { IsEventRunning: true },
    };
}
