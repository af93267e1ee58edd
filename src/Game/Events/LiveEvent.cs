namespace Halvane.Game;

/// <summary>
/// All that the rest of the game must know of a live event: its row in the list of events, the way there, whether it has something
/// to take and when it comes up by itself. It stands in a static field beside the event; nothing else lists it.
/// </summary>
public abstract class LiveEvent
{
    /// <summary>The name by which links, missions and notices lead there.</summary>
    public ScreenID screen = ScreenID.NONE;

    /// <summary>Its picture. Without one only those are listed that explain themselves.</summary>
    public string icon = "";

    /// <summary>A line about it for the list.</summary>
    public Func<string> slogan = static () => "";

    /// <summary>It sells something: its place is not in the list, but among the first cards of the shop.</summary>
    public bool isOffer;

    /// <summary>Its turn among all that comes up by itself. The events that name none have one together, in their <see cref="order"/>.</summary>
    public QueueShowUI.UIType turn = QueueShowUI.UIType.LiveEvent;

    /// <summary>How reports call it, and where the event hub counts how often the player opens it; null if nobody asks.</summary>
    public (string Name, Func<MetaEventHubData, FeatureAnalyticSerializableData> Of)? visits;

    /// <summary>The place of the great event of its weeks: before the small ones.</summary>
    public const int Great = -1;

    /// <summary>Its place among the others.</summary>
    public int order;

    /// <summary>The same where it changes from run to run.</summary>
    public virtual string Icon => icon;

    /// <summary>The same as the time of the year has it.</summary>
    public virtual string SeasonIcon => Icon;

    /// <summary>Whether it is there for this player now.</summary>
    public abstract bool IsOpen { get; }

    /// <summary>What the player is told while it is not.</summary>
    public virtual string WhyClosed => Texts.Get("Events/Closed");

    public abstract string Title { get; }

    /// <summary>How long it is there; null if nobody needs to know.</summary>
    public abstract TimeSpan? TimeLeft { get; }

    /// <summary>Whether the player can take something there now, for nothing.</summary>
    public abstract bool HasNews { get; }

    /// <summary>What has happened there that the player hasn't looked at, in a word for its card in the shop; empty for nothing.</summary>
    public virtual string Notice => "";

    /// <summary>Its turn has come: whether it comes up.</summary>
    public abstract bool TakesTurn();

    /// <param name="isPrompted">It comes up by itself.</param>
    /// <param name="onClosed">To be called once the player has left it.</param>
    public abstract void Show(bool isPrompted, Action onClosed);
}

/// <summary>A live event, in the words of its own record.</summary>
/// <param name="find">Gives the record; null while the event is not on.</param>
public class LiveEvent<T>(Func<T?> find) : LiveEvent where T : class
{
    public delegate void Shows(T data, bool isPrompted, Action onClosed);

    public Func<T, string> title = static _ => "";

    /// <summary>Its picture, if each run has its own.</summary>
    public Func<T, string>? iconOf;

    /// <summary>Whether the player has come far enough for it.</summary>
    public Func<T, bool> isOpen = static _ => true;

    public Func<T, bool> hasNews = static _ => false;

    public Func<T, string> notice = static _ => "";

    /// <summary>What somebody is told who hasn't come far enough.</summary>
    public Func<T, string> whyClosed = static _ => Texts.Get("Events/Closed");

    /// <summary>Whether it comes up by itself. It is asked when its <see cref="LiveEvent.turn"/> has come, and may note that it did.</summary>
    public Func<T, bool> comesUp = static _ => false;

    public Func<T, TimeSpan?> timeLeft = static _ => null;

    public Shows show = static (_, _, onClosed) => onClosed();

    /// <summary>The event's record, while it is on.</summary>
    public virtual T? Current => find();

    public override bool IsOpen => DataManager.IsInited && Current is { } data && isOpen(data);

    public override string WhyClosed => Current is { } data ? whyClosed(data) : base.WhyClosed;

    public override string Icon => iconOf is not null && Current is { } data ? iconOf(data) : icon;

    public override string SeasonIcon => Current is IEventData data ? Seasons.Picture(Icon, data.seasonTheme) : Icon;

    public override string Title => Current is { } data ? title(data) : "";

    public override TimeSpan? TimeLeft => Current is { } data ? timeLeft(data) : null;

    public override bool HasNews => IsOpen && hasNews(Current!);

    public override string Notice => IsOpen ? notice(Current!) : "";

    public override bool TakesTurn() => IsOpen && comesUp(Current!);

    public override void Show(bool isPrompted, Action onClosed)
    {
        if (Current is { } data) show(data, isPrompted, onClosed);
        else onClosed();
    }
}
