namespace Halvane.Game;

/// <summary>Four boxes, one choice: each round brings something more to carry home, unless it ticks.</summary>
public sealed class MetaEvent_BlindBoxData : IEventData
{
    public static readonly MetaEvent<MetaEvent_BlindBoxData> Event = new(Type.MetaEvent_BlindBox, RemoteConfigKey.kValueMetaEventBlindBox, static hub => ref hub._metaEventBlindBoxData)
    {
        order = LiveEvent.Great, screen = ScreenID.BlindBox, icon = "events/blind-box/emblem",
        isOpen = static _ => IsUnlock, whyClosed = static _ => NewbieTrainingStorage.WhyClosed(GameInformation.instance.BlindBox.StageUnlockEvent), hasNews = static _ => !Reached.IsClaimedRewardFree,
        turn = QueueShowUI.UIType.BlindBox, comesUp = static _ => !Reached.HadFirstDailySessionOpenBlindBoxPanel,
        show = static (box, _, onClosed) => BlindBoxEventPanel.Show(box, onClosed),
        announced = static () => EventRuns.Together(GameInformation.instance.BlindBox.seasons.Select(static season =>
            EventRuns.InWeeks("blind-box", new Firebase_MetaEventBlindBox_Value { seasonTheme = season.theme },
                EventDays.TuesdayToSunday, [.. season.weeks.Select(static week => (week[0], week[1]))]))),
    };

    static BlindBoxData Reached => DataManager.Instance.BlindBoxData;

    static bool IsUnlock => Reached.IsUnlockByOldCondition || DataManager.Instance.storyModeData.currentMap >= GameInformation.instance.BlindBox.StageUnlockEvent;

    /// <summary>Tickets are sold for money, too.</summary>
    public override bool MaySettle => TrustedTime.Current.MaySettlePaid;

    public override void ResetOnNewDay()
    {
        Reached.ResetDaily();
        DataManager.ExecuteSave();
    }

    public override IEnumerable<WSRewardData> Owed => Reached.Won.Select(static item => item.ToWSRewardData()).OfType<WSRewardData>();

    /// <summary>What there is in the first room, where nothing ticks, is sure.</summary>
    public override IEnumerable<Leftover> Leftovers =>
        [Leftover.Of(ItemInfo.ItemID.EventBlindBoxTicket, seasonTheme, DataManager.Instance.playerData.BlindBoxTicket, GameInformation.instance.BlindBox.entryTicketPrice, GameInformation.instance.BlindBox.WorthOfFirstRoom)];

    public override void GiveEarned() => MessageBroker.Default.Publish(new MsgBlindBoxEnds());

    public override Task TaskValidateDataOnInActive()
    {
        Reached.ResetData();
        return Task.CompletedTask;
    }
}

/// <summary>The event is over. Who is there can still take his bag along; after that it comes by mail.</summary>
public readonly record struct MsgBlindBoxEnds;

public sealed partial class MetaEventHubData
{
    public MetaEvent_BlindBoxData? _metaEventBlindBoxData;
}

public sealed class Firebase_MetaEventBlindBox_Value : FireBase_Event_Value;
