namespace Halvane.Game;

/// <summary>The week's super bonus: its cards, and the tickets that the shop's supplies have brought.</summary>
public sealed class SuperBonusData
{
    /// <summary>They stay when the week is over.</summary>
    public int ticket;

    public int numberOfRewardCollected;

    /// <summary>When there are new cards.</summary>
    public DateTime refreshTime;

    public List<SuperBonusRewardData> rewards = [];

    static ShopSuperBonusInfo info => GameInformation.instance.shopInfo.superBonusInfo;

    static DateTime Now => DateTimeHelper.Instance.GetTimeNow();

    static DateTime EndOfWeek => Constant.GetFirstDayOfWeek(Now).AddDays(7);

    public bool didReceiveAllReward => numberOfRewardCollected >= rewards.Count;

    /// <summary>What the next card takes.</summary>
    public int ticketRequired => info.ticketRequiredForRolling is { Count: > 0 } costs ? costs[Math.Min(numberOfRewardCollected, costs.Count - 1)] : 0;

    public bool CanRoll => !didReceiveAllReward && ticket >= ticketRequired;

    /// <summary>Lays out new cards once the week is over.</summary>
    public void RefreshIfDue()
    {
        CheckAndFixDateTimeBug();
        if (refreshTime > Now || (rewards.Count > 0 && !TrustedTime.Current.MaySettle)) return;
        (refreshTime, numberOfRewardCollected) = (EndOfWeek, 0);
        rewards = info.Draw(Chance);
    }

    /// <summary>A clock that was ahead must not keep the old cards for longer than a week.</summary>
    public void CheckAndFixDateTimeBug()
    {
        if (refreshTime > EndOfWeek) refreshTime = EndOfWeek;
    }

    public void Earn(int tickets) => ticket = PlayerData.Sum(ticket, tickets);

    /// <summary>Turns one of the cards that are left.</summary>
    public Deal Roll()
    {
        var card = new SuperBonusRewardData();
        return new(PriceInfo.Free, () => [(card = Weightable.Pick(rewards, WeightOf, Chance)!).rewardData])
        {
            source = "the super bonus",
            stands = () => CanRoll,
            done = () =>
            {
                ticket -= ticketRequired;
                numberOfRewardCollected++;
                card.isReceived = true;
            },
        };
    }

    /// <summary>How likely a card is turned next.</summary>
    public float ChanceOf(SuperBonusRewardData card) => WeightOf(card) / Math.Max(float.Epsilon, rewards.Sum(WeightOf));

    static Random Chance => DataManager.Instance.randomProvider.GetOrCreateNewRandomObject(RandomProvider.ShopSuperBonus);

    static float WeightOf(SuperBonusRewardData card) => card.isReceived ? 0 : info.rewardInfos.Find(one => one.rewardType == card.rewardType)?.weight ?? 1;
}

/// <summary>One of its cards.</summary>
public sealed class SuperBonusRewardData
{
    public ShopSuperBonusRewardType rewardType;
    public WSRewardData rewardData = new();
    public bool isReceived;
}

public sealed partial class ShopData
{
    public SuperBonusData? superBonusData;

    /// <summary>This week's.</summary>
    public SuperBonusData SuperBonus
    {
        get
        {
            var bonus = superBonusData ??= new();
            bonus.RefreshIfDue();
            return bonus;
        }
    }
}
