using static Halvane.Game.ItemInfo.ItemID;
using static Halvane.Game.TreasureLadderSteps;

namespace Halvane.Game;

/// <summary>Tobrek lets down his tugboat's ladder, and has tied a parcel to each step.</summary>
public sealed class MetaEventTreasureLadderSeasonalData : MetaEventTreasureLadderData<ExchangeItemTreasureLadderData>
{
    public static readonly MetaEvent<MetaEventTreasureLadderSeasonalData> Event = new(Type.MetaEvent_TreasureLadderSeasonal,
        RemoteConfigKey.kValueMetaEventTreasureLadderSeasonal, static hub => ref hub._metaEventTreasureLadderSeasonalData)
    {
        order = LiveEvent.Great, screen = ScreenID.TreasureLadder, icon = "events/treasure-ladder/emblem",
        title = static ladder => ladder.Title,
        isOpen = static ladder => ladder.IsCanShowEvent,
        hasNews = static ladder => ladder.IsFreeRewardAvailable(),
        turn = QueueShowUI.UIType.TreasureLadderSeasonal, comesUp = static _ => LiveEvents.IsFirstTime("is_popup_treasure_ladder_seasonal_event_same_day"),
        show = static (ladder, _, onClosed) => TreasureLadderEventPanel.Show(TreasureLadderEventPanel.ByDay, ladder, onClosed),
        announced = static () => EventRuns.InWeeks("treasure-ladder", new FirebaseMetaEventTreasureLadderSeasonalValue { RewardData = Steps },
            EventDays.TuesdayToSunday, (1, 4), (3, 1), (5, 3), (7, 4), (8, 4), (10, 4), (13, 1)),
    };

    /// <summary>As this build brings them along.</summary>
    internal static TreasureLadderRewardData<ExchangeItemTreasureLadderData> Steps => new()
    {
        ListReward =
        [
            Step([Free], (diamond, 15), (gold, 1000)),
            Step([Gold(1000)], (Shard_Fire, 12)),
            Step([Videos(1)], (stamina, 10)),
            Step([Free], (GenericShipPart, 4)),
            Step([Gold(2000)], (petEgg1, 1)),
            Step([Videos(2)], (diamond, 20)),
            Step([Free], (gold, 1500)),
            Step([Diamonds(30), Videos(6, aDay: 3)], (GenericShipPart, 16)),
            Step([Videos(2)], (Shard_Water, 12), (ConsumableX2Exp, 1)),
            Step([Free], (stamina, 10)),
            Step([Gold(4000)], (equipmentEgg1, 1), (Shard_Wood, 12), (ConsumableShield, 1)),
            Step([Videos(3)], (diamond, 35)),
            Step([Free], (gold, 2000)),
            Step([Diamonds(60)], (equipmentEgg2, 1), (GenericShipPart, 8)),
            Step([Videos(4)], (petEgg2, 1)),
            Step([Diamonds(150), Money(DayPack)], (shipShardChest1, 1), (petEgg2, 1), (GenericShipPart, 10)),
        ],
    };
}

public sealed partial class MetaEventHubData
{
    public MetaEventTreasureLadderSeasonalData? _metaEventTreasureLadderSeasonalData;
}

public sealed class FirebaseMetaEventTreasureLadderSeasonalValue : FirebaseMetaEventTreasureLadderValue<ExchangeItemTreasureLadderData>;
