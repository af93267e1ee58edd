namespace Halvane.Game;

/// <summary>The player's patrol: its level, and what it has gathered since it was last seen.</summary>
public sealed partial class ShipPatrolData
{
    public const string FeatureAnalyticName = "auto_patrol";

    /// <summary>The stars of all ships when the level was last looked at.</summary>
    public int CurrentStarsMount;

    /// <summary>From 0 on.</summary>
    public int CurrentActiveLevel;

    /// <summary>The number of today's next speed-up, from 1 on.</summary>
    public int TimeSpeedUpInADay;

    public DateTime lastUpdateTime;
    public List<ShipPatrolItem> shipPatrolItem = [];
    public bool isInit;

    /// <summary>The player has been here since it opened.</summary>
    public bool unlockedStatusAccepted;

    /// <summary>The level that the player knows of; -1 while the patrol is closed.</summary>
    public int prevLevel;

    /// <summary>Today's speed-ups that were paid with videos.</summary>
    public int countQuickClaimPatrol;

    public FeatureAnalyticSerializableData? _featureAnalytic;
    public long _waitingTimeInTicks;

    /// <summary>From then on the player may collect, however little there is.</summary>
    public DateTime WaitingTimeToCollect;

    static DateTime Now => DateTimeHelper.Instance.GetTimeNow();

    public long WaitingTimeInTicks
    {
        get => _waitingTimeInTicks;
        set => (_waitingTimeInTicks, WaitingTimeToCollect) = (value, new(value));
    }

    public FeatureAnalyticSerializableData FeatureAnalyticData => _featureAnalytic ??= new();

    /// <summary>The hours that the ships have been out since the last look. A clock that was set back takes nothing away.</summary>
    public double deltaTimeInHours => lastUpdateTime == default ? 0 : Math.Max(0, (Now - lastUpdateTime).TotalHours);

    public void InitData()
    {
        (isInit, shipPatrolItem, lastUpdateTime) = (true, [], Now);
        prevLevel = CurrentStarsMount = CurrentActiveLevel = countQuickClaimPatrol = 0;
    }

    /// <summary>A patrol that is closed has nothing, and begins afresh.</summary>
    public void DeleteAllShipPatrolData() => (shipPatrolItem, prevLevel, lastUpdateTime) = ([], -1, Now);

    public ShipPatrolItem? GetItemWithID(ItemInfo.ItemID id) => shipPatrolItem.Find(item => item.itemID == id);

    /// <summary>Gathers what has come since the last look.</summary>
    public void AddItemToPool(DOShipPatrolLevel level)
    {
        var hours = deltaTimeInHours;
        foreach (var reward in level.rewardDatas)
            if (GetItemWithID(reward.id) is { } item) item.StackItemToShipPatrol(reward, hours);
            else Begin(reward);
        lastUpdateTime = Now;
    }

    /// <summary>Gives the player everything. What can't be given stays.</summary>
    public List<WSRewardData> Claim()
    {
        var received = new List<WSRewardData>();
        ClaimAllItemToPlayerStored((id, quantity) =>
        {
            var given = Rewards.Give([new(id == ItemInfo.ItemID.EQUIPMENT_RANDOM ? ItemInfo.ItemID.equipmentEgg1 : id, quantity)], "the patrol");
            if (given.Count == 0)
            {
                Log.Error($"ShipPatrol: Reward Item not support {id}");
                ReturnItemBackToPool(id, quantity);
            }
            received.AddRange(given);
        });
        return received;
    }

    /// <summary>Hands everything out.</summary>
    public void ClaimAllItemToPlayerStored(Action<ItemInfo.ItemID, int> give)
    {
        foreach (var item in shipPatrolItem.ToArray()) item.StackItemToPlayerStored(give);
    }

    /// <summary>Takes back what the player could not be given.</summary>
    public void ReturnItemBackToPool(ItemInfo.ItemID id, int value) => GetItemWithID(id)?.TakeBack(value);

    /// <summary>Older versions could keep the same thing twice.</summary>
    public void ValidateShipPatrolDataAndFixInfomationBugs()
    {
        foreach (var twins in shipPatrolItem.GroupBy(static item => item.itemID).Where(static twins => twins.Count() > 1).ToArray())
        {
            foreach (var twin in twins.Skip(1)) twins.First().ReturnItemToShipPatrol(twin.CurrentQuantity);
            shipPatrolItem.RemoveAll(item => item.itemID == twins.Key && item != twins.First());
        }
    }

    void Begin(DOShipPatrolRewardData reward)
    {
        var item = new ShipPatrolItem(reward.id);
        item.Follow(reward);
        shipPatrolItem.Add(item);
    }
}
