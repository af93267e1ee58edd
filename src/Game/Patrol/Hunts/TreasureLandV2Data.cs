namespace Halvane.Game;

public enum TreasureLandV2State { Locked, ReadyToHunt, Hunting, Completed }

/// <summary>A place where treasure was seen: who may go there, what they bring, and whether they are on their way.</summary>
public sealed class TreasureLandV2Data
{
    /// <summary>The place among the open maps, from 0 on.</summary>
    public int LandID;

    /// <summary>A new day has come since, and the next map for this place is due.</summary>
    public bool AutoRefreshMarker;

    public DateTime TimeEnd;

    /// <summary>How long a hunt takes.</summary>
    public TimeSpan Duration;

    public TreasureLandV2State State;

    /// <summary>The soul stones that are found there.</summary>
    public ItemInfo.ItemID ShipPartsType;

    public TreasureHuntV2LocationData LocationData = new();
    public List<HuntRequirementData> RequirementData = [];

    /// <summary>Those who are on their way.</summary>
    public List<LightweightDroneInfo>? Drones;

    static GameInformation Rules => GameInformation.instance;

    static DateTime Now => DateTimeHelper.Instance.GetTimeNow();

    public TimeSpan TimeLeft => TimeEnd - Now;

    public bool IsDue => State == TreasureLandV2State.Hunting && TimeLeft <= TimeSpan.Zero;

    /// <summary>Draws one for a place.</summary>
    public static TreasureLandV2Data Draw(TreasureHuntV2SlotRuleData slot)
    {
        // Each difficulty has the same share, however many locations it has.
        var difficulty = Pick(slot.ListPossibleDifficulities.FindAll(static one => Rules.treasureHuntV2LocationsData.Exists(location => location.Difficulty == one)));
        var land = new TreasureLandV2Data { LandID = slot.Slot - 1 };
        land.Initialize(Pick(Rules.treasureHuntV2LocationsData.FindAll(location => location.Difficulty == difficulty)));
        return land;
    }

    public void Initialize(TreasureHuntV2LocationData location)
    {
        LocationData = location;
        ShipPartsType = ItemInfo.RandomShipPartByElement(Pick(location.PoolShipParts));
        RequirementData = HuntRequirementData.Draw(location.Difficulty, Pick(location.PoolLandElements));
        Duration = TimeSpan.FromSeconds(Rules.treasureHuntV2DifficultyRulesData.Find(rule => rule.Difficulty == location.Difficulty)!.Duration);
        State = TreasureLandV2State.ReadyToHunt;
    }

    public void StartHunt(List<LightweightDroneInfo> drones)
    {
        if (State != TreasureLandV2State.ReadyToHunt)
        {
            Log.Error("Status must be TreasureHuntV2State.ReadyToHunt before any treasure hunt can be started!");
            return;
        }
        (State, TimeEnd, Drones) = (TreasureLandV2State.Hunting, Now + Duration, drones);
        MessageBroker.Default.Publish(new MsgOrderedMissionUpdate(MissionInfomation.MissionValueType.StartTreasureHunt, 1));
    }

    /// <summary>Calls the pets back, who bring nothing.</summary>
    public void StopHunt()
    {
        if (State == TreasureLandV2State.Hunting) (State, Drones) = (TreasureLandV2State.ReadyToHunt, null);
    }

    /// <summary>The pets are home, and what they have found waits for the player.</summary>
    public void FinishHunt()
    {
        if (State == TreasureLandV2State.Hunting) (State, Drones) = (TreasureLandV2State.Completed, null);
    }

    /// <summary>Brings them home at once.</summary>
    public Deal HurryHome() => new(PriceInfo.Diamonds(GetRefreshCost())) { source = "a treasure hunt", stands = () => State == TreasureLandV2State.Hunting, done = FinishHunt };

    /// <summary>Diamonds that bring them home at once. The last stretch is free.</summary>
    public int GetRefreshCost()
    {
        var cost = (int)Math.Ceiling(TimeLeft.TotalMinutes / Rules.timeFor1DiamondInTreasureHuntV2);
        return cost > Rules.costThresholdForFreeRefreshInTreasureHuntV2 ? cost : 0;
    }

    /// <summary>The longest bring what a flight does, the others less, but never less than at first.</summary>
    int Gold => Math.Max(LocationData.Rewards.Gold, Math.Min(GoldWorth.Grown(LocationData.Rewards.Gold), GoldWorth.OfWinNow));

    /// <summary>A clock that was ahead must not keep the pets away for longer than a hunt takes.</summary>
    public void CheckAndFixDateTimeBug()
    {
        if (TimeLeft > Duration) TimeEnd = Now + Duration;
    }

    /// <summary>What is found there, without what there is none of.</summary>
    public IEnumerable<StackableItemData> Rewards =>
        new StackableItemData[]
        {
            new(ItemInfo.ItemID.diamond, LocationData.Rewards.Diamonds), new(ItemInfo.ItemID.gold, Gold), new(ShipPartsType, LocationData.Rewards.ShipParts),
        }.Where(static reward => reward.quantity > 0);

    static T Pick<T>(List<T> all) => all[World.Current.Random.Next(all.Count)];
}
