using System.Globalization;

namespace Halvane.Game;

/// <summary>A live event: when it runs and for whom. What each event is about, the records that derive from this one have.</summary>
public partial class IEventData : IDaily
{
    public Type myType;

    /// <summary>This run of the event. Another id is another run, and begins anew.</summary>
    public string eventId = "";

    public string eventHash = "";

    /// <summary>Its texts as they were announced; empty where it has the game's own.</summary>
    public string eventName = "", eventSlogan = "", eventDescription = "";

    public SeasonTheme seasonTheme;

    /// <summary>When it ends and when it starts, in server time.</summary>
    public DateTime timeToInActive, timeToActive;

    /// <summary>Whoever was offered the event keeps it, also if he no longer is one of those it is for.</summary>
    public bool _isSegmentActiveLocked;

    [JsonMapperIgnore] List<UserSegmentData> _userSegments = [];

    /// <summary>How it was announced last.</summary>
    [JsonMapperIgnore] string told = "";

    static DateTime Now => DateTimeHelper.Instance.GetTimeNow();

    public virtual bool HasStarted => timeToActive <= Now;

    public virtual bool IsStillActive => timeToInActive > Now;

    public virtual bool IsEventInActiveTime => HasStarted && IsStillActive;

    /// <summary>Whether it is on for this player.</summary>
    public virtual bool IsEventRunning => HasStarted && IsStillActive && IsMatchedUserSegments;

    public virtual bool IsMatchedUserSegments
    {
        get
        {
            if (_isSegmentActiveLocked || _userSegments.Count == 0) return true;
            return _isSegmentActiveLocked = _userSegments.TrueForAll(static rule => rule.IsMatched());
        }
    }

    /// <summary>Whether it may be settled once it is over. What players have paid for in it must not end by a wrong clock.</summary>
    public virtual bool MaySettle => TrustedTime.Current.MaySettle;

    public TimeSpan ElapsedTimeSpan => Now - timeToActive;

    public TimeSpan RemainedTimeSpan => timeToInActive - Now;

    /// <summary>The first day is 1.</summary>
    public int DaysSinceStart => ElapsedTimeSpan.Days + 1;

    public DateTime LocalTimeToActive => DateTimeHelper.Instance.ConvertFromServerToLocal(timeToActive);

    public DateTime LocalTimeToInActive => DateTimeHelper.Instance.ConvertFromServerToLocal(timeToInActive);

    /// <summary>When it begins and ends, by the player's clock.</summary>
    public string Times => Texts.Get("Events/Times", LocalTimeToActive, LocalTimeToInActive);

    public string Name => eventName != "" ? eventName : Seasons.Text($"Event/{myType}/Name", seasonTheme);

    /// <summary>In a few words, and in full.</summary>
    public virtual string Slogan => eventSlogan != "" ? eventSlogan : Seasons.Text($"Event/{myType}/Slogan", seasonTheme, TextValues);

    public virtual string Description => eventDescription != "" ? eventDescription : Seasons.Text($"Event/{myType}/Text", seasonTheme, TextValues);

    /// <summary>Whom or what it is about, to look at.</summary>
    public virtual IEnumerable<RewardLook> Looks => [];

    /// <summary>What these leave open, such as how much less things cost.</summary>
    protected virtual object[] TextValues => [];

    public bool IsMatchId(string id) => eventId == id;

    public void ResetSegmentStatus() => _isSegmentActiveLocked = false;

    /// <summary>Takes what is announced. Progress of the same run stays.</summary>
    public void InitData(WSEventData announced)
    {
        if (announced.data == told) return;
        told = announced.data;
        myType = announced.eventType;
        InitDataFromJsonString(announced.data);
        (eventId, seasonTheme) = (announced.eventId, announced.seasonTheme);
        (eventName, eventSlogan, eventDescription) = (announced.eventName, announced.eventSlogan, announced.eventDescription);
        // An event whose times nobody can read never runs.
        if (announced.timeExpire != "") timeToInActive = Read(announced.timeExpire) ?? DateTime.MinValue;
        if (announced.timeStart != "") timeToActive = Read(announced.timeStart) ?? DateTime.MaxValue;
        _userSegments = UserSegmentFactory.SyncListSegments(stored: null, announced.userSegments);
    }

    /// <summary>Reads the event's own settings.</summary>
    protected virtual void InitDataFromJsonString(string json)
    {
    }

    /// <summary>It was looked at, and may be the one that runs.</summary>
    public virtual Task TaskOnEventPassed() => Task.CompletedTask;

    /// <summary>The game begins, and it is on.</summary>
    public virtual Task TaskValidateDataOnActive() => Task.CompletedTask;

    /// <summary>It is over: gives what the player has earned there and not taken. Only then is counted what is left over.</summary>
    public virtual void GiveEarned()
    {
    }

    /// <summary>What he has won there and carries with him; it comes along in the event's last letter.</summary>
    public virtual IEnumerable<WSRewardData> Owed => [];

    /// <summary>What he holds then that is worth nothing any more. The record still has it.</summary>
    public virtual IEnumerable<Leftover> Leftovers => [];

    /// <summary>It is over, or another run takes its place: what there was of it goes.</summary>
    public virtual Task TaskValidateDataOnInActive() => Task.CompletedTask;

    void IDaily.OnNewDay(MsgOnNewDateSanFranciscoTime date)
    {
        if (!IsEventRunning) return;
        ResetOnNewDay();
        if (date.IsNewWeek) ResetOnNewWeek();
    }

    public virtual void ResetOnNewDay()
    {
    }

    public virtual void ResetOnNewWeek()
    {
    }

    /// <summary>The player has spent diamonds, on whatever it may be.</summary>
    public virtual void OnDiamondsSpent(int amount)
    {
    }

    /// <summary>Whether a run that is announced for these times can be on; where one is not named, only its record knows.</summary>
    internal static bool MayBeOn(string start, string end) => (start == "" || Read(start) <= Now) && (end == "" || Read(end) > Now);

    /// <summary>Whether a run that is announced for then is yet to begin, but not long from now.</summary>
    internal static bool BeginsWithin(TimeSpan time, string start) => Read(start) is { } begin && begin > Now && begin < Now + time;

    // Whoever writes the times means the server's clock, whatever zone he adds.
    internal static DateTime? Read(string time) => DateTimeOffset.TryParse(time, CultureInfo.InvariantCulture, out var read) ? read.DateTime : null;
}

public static class EventDataHelpers
{
    public static bool IsNotNullAndRunning([System.Diagnostics.CodeAnalysis.NotNullWhen(true)] this IEventData? data) => data is { IsEventRunning: true };
}

/// <summary>The order of the list of events: the season first, then the ships' banners, then what ends soonest.</summary>
public sealed class EventDataComparer : IComparer<IEventData>
{
    public int Compare(IEventData? one, IEventData? other) =>
        one is null || other is null ? 0 : (Rank(one), one.timeToInActive).CompareTo((Rank(other), other.timeToInActive));

    static int Rank(IEventData data) => data.myType switch
    {
        IEventData.Type.MetaEvent_ThreadOfFate => -1,
        IEventData.Type.MetaEvent_PersonalizedMountBanner => 0,
        IEventData.Type.MetaEvent_MountBanner => 1,
        _ => 2,
    };
}
