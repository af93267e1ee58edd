/*
 * Defines the night ladder: when it is announced, how the menu shows it, and its twelve steps,
 * free ones in turn with paid ones. Event wraps Steps in the announced value, and the base class
 * takes them from its JSON and counts the player's way up in CurrentStep. Steps builds new objects
 * at each read, so payments noted on one ladder's steps don't show on another's. The purchase
 * handler also searches them for the pack of an owed purchase.
 */
using static Halvane.Game.ItemInfo.ItemID;
using static Halvane.Game.TreasureLadderSteps;

namespace Halvane.Game;

/// <summary>At night Kagemew brings back what he has borrowed by day, at a good price.</summary>
public sealed class MetaEventTreasureLadderBlackFridayData : MetaEventTreasureLadderData<ExchangeItemTreasureLadderBlackFridayData>
{
    /// <summary>
    /// News depends on the lowest step being free: at CurrentStep 0 the 25 diamonds cost nothing,
    /// so there is news; once they are taken, step 1 asks for 50 diamonds or five videos, and there
    /// is none.
    /// </summary>
    public static readonly MetaEvent<MetaEventTreasureLadderBlackFridayData> Event = new(Type.MetaEvent_BlackFriday,
        RemoteConfigKey.kValueMetaEventBlackFriday, static hub => ref hub._metaEventBlackFridayData)
    {
        order = LiveEvent.Great, icon = "events/treasure-ladder/emblem-night",
        title = static ladder => ladder.Title,
        isOpen = static ladder => ladder.IsCanShowEvent,
        hasNews = static ladder => ladder.IsFreeRewardAvailable(),
        turn = QueueShowUI.UIType.BlackFriday, comesUp = static _ => LiveEvents.IsFirstTime("is_popup_black_friday_event_same_day"),
        show = static (ladder, _, onClosed) => TreasureLadderEventPanel.Show(TreasureLadderEventPanel.ByNight, ladder, onClosed),
        announced = static () => EventRuns.InWeeks("midnight-ladder", new Firebase_MetaEventBlackFriday_Value { RewardData = Steps }, EventDays.TuesdayToSunday, (12, 3)),
    };

    /// <summary>As this build brings them along.</summary>
    internal static TreasureLadderRewardData<ExchangeItemTreasureLadderBlackFridayData> Steps => new()
    {
        ListReward =
        [
            NightStep([Free], (diamond, 25)),
            NightStep([Diamonds(50), Videos(5, aDay: 3)], (GenericShipPart, 24)),
            NightStep([Free], (gold, 2000)),
            NightStep([Diamonds(100), Money(NightPacks[0])], (equipmentEgg2, 2)),
            NightStep([Free], (stamina, 10)),
            NightStep([Diamonds(150)], (shipShardChest1, 2)),
            NightStep([Free], (GenericShipPart, 8)),
            NightStep([Diamonds(200), Money(NightPacks[1])], (petEgg2, 4)),
            NightStep([Free], (diamond, 30)),
            NightStep([Diamonds(300), Money(NightPacks[2])], (shipShardChest1, 4), (GenericShipPart, 20)),
            NightStep([Free], (gold, 4000)),
            NightStep([Diamonds(500), Money(NightPacks[3])], (petLegendaryEgg, 1)),
        ],
    };
}

public sealed partial class MetaEventHubData
{
    /// <summary>
    /// Event reaches this field by reference, so it can put another ladder here as well as read the
    /// present one.
    /// </summary>
    public MetaEventTreasureLadderBlackFridayData? _metaEventBlackFridayData;
}

/// <summary>
/// Used to announce the steps. The ladder reads the JSON back as the generic base type, so a field
/// added only here would not reach it.
/// </summary>
public sealed class Firebase_MetaEventBlackFriday_Value : FirebaseMetaEventTreasureLadderValue<ExchangeItemTreasureLadderBlackFridayData>;
