using static Halvane.Game.ItemInfo.ItemID;

namespace Halvane.Game;

// What a draw does.
public sealed partial class ThreadOfFateGachaData
{
    /// <summary>The most draws at once.</summary>
    public const int MaxTimesSpin = 10;

    static PlayerData Player => DataManager.Instance.playerData;

    static int Tokens => Player.GetStackableItemNum(ThreadOfFate_Token);

    public static int PriceOf(GachaInThreadOfFateRarity rarity, int times = 1) => ThreadOfFateSeason.Current.Gacha[(int)rarity].PricePerSpin * times;

    public static bool CanPay(GachaInThreadOfFateRarity rarity, int times) => Tokens >= PriceOf(rarity, times);

    /// <summary>How many draws are offered beside the single one: what the tokens pay for, or ten to save for.</summary>
    public static int TimesCanSpin(GachaInThreadOfFateRarity rarity) =>
        PriceOf(rarity) is > 0 and var price && Math.Min(Tokens / price, MaxTimesSpin) is > 1 and var times ? times : MaxTimesSpin;

    public static bool IsOpen(GachaInThreadOfFateRarity rarity) => Chapter >= ThreadOfFateSeason.Current.Gacha[(int)rarity].RequirementChapter;

    /// <returns>What the player got; null if he could not draw, and nothing has changed.</returns>
    public List<WSRewardData>? Spin(GachaInThreadOfFateRarity rarity, int times)
    {
        if (!IsOpen(rarity) || !CanPay(rarity, times)) return null;
        List<WSRewardData> given = [];
        // An error must neither cost anything nor make a draw free.
        DataHelper.UpdateBalance(Player, ThreadOfFate_Token, -PriceOf(rarity, times));
        try
        {
            given = Rewards.Give([.. Enumerable.Range(0, times).Select(_ => Draw(rarity))], "the thread of fate's draws");
        }
        finally
        {
            if (given.Count == 0) DataHelper.UpdateBalance(Player, ThreadOfFate_Token, PriceOf(rarity, times));
        }
        if (given.Count == 0) return null;
        PostSpin(rarity, times);
        return given;
    }

    /// <summary>Gives what so many draws have brought.</summary>
    public List<WSRewardData> Claim(ThreadOfFateGachaProgressionCheckPoint mark)
    {
        if (mark.StatusCheckPointType != StatusCheckPointType.Ready) return [];
        var given = Rewards.Give(mark.Rewards.Select(static reward => reward.ToWSRewardData()), "the tins of the thread of fate");
        if (given.Count == 0) return given;
        mark.StatusCheckPointType = StatusCheckPointType.Claimed;
        ThreadOfFateStorage.Instance.Save();
        return given;
    }

    /// <summary>What such draws may bring, and how likely each is.</summary>
    public static IEnumerable<(ThreadOfFateGachaPoolReward Reward, float Rate)> GetRates(GachaInThreadOfFateRarity rarity)
    {
        var pool = GachaPool[(int)rarity].Rewards;
        var all = (float)pool.Sum(static reward => reward.Weight);
        return pool.Select(reward => (reward, reward.Weight / all));
    }

    /// <summary>One of those by chance.</summary>
    public static WSRewardData Draw(GachaInThreadOfFateRarity rarity)
    {
        var reward = Weightable.Pick(GachaPool[(int)rarity].Rewards, static reward => reward.Weight);
        return new(reward.ItemId, World.Current.Random.Next(reward.QtyMin, reward.QtyMax + 1));
    }
}
