using Halvane.Game.Battle;
using Newtonsoft.Json;

namespace Halvane.Game;

/// <summary>An event that is a battle of its own, with a board. Each run takes a ticket, here called a key; they come back with time.</summary>
public abstract class DungeonEventData : IEventData
{
    public int currentKey, maxCurrentKey;

    /// <summary>Seconds until a key comes back.</summary>
    public int timeFor1Key;

    /// <summary>When the next one does; the end of time while none is awaited.</summary>
    public DateTime timeToRegainKey = DateTime.MaxValue;

    /// <summary>Wings for a run, and diamonds for all keys at once.</summary>
    public int staminaCost, diamondNeedToRestoreFullKey;

    /// <summary>The best score of this run of the event; below 0 before the first flight.</summary>
    public int bestScore = -1;

    /// <summary>The player's level that opens it.</summary>
    public abstract int levelUnlocked { get; }

    public bool isLocked => DataManager.Instance.playerData.level < levelUnlocked;

    public abstract string myName { get; }

    public abstract string myDescription { get; }

    /// <summary>What its board stands in.</summary>
    public virtual string Scenery => "events/runs/scene";

    /// <summary>The score to beat on a new board.</summary>
    public abstract int ScoreToBeat { get; }

    /// <summary>What could be a very good flight of the player's best ship, whichever he has chosen when he first looks.</summary>
    protected static int ScoreOfOwnShip(string mode) => GameInformation.instance.flownScores.ToBeat(mode, DataManager.Instance.mountData.Strongest.level);

    /// <summary>Such an event as the live events know it: it opens its board, and is news until the first flight.</summary>
    protected static MetaEvent<T> OnBoard<T>(Type type, string key, MetaEvent<T>.Place place, string emblem, Func<ICustomGameplayMode> battle, Func<string> announced)
        where T : DungeonEventData, new() => new(type, key, place)
    {
        icon = $"events/{emblem}/emblem",
        title = static run => run.myName,
        isOpen = static run => !run.isLocked,
        show = (run, _, onClosed) => BaseEventLeaderboardController.Show(run, battle(), onClosed),
        announced = announced,
    };

    /// <summary>Whom everybody flies with; null where each brings his own.</summary>
    public virtual (MountDetail Ship, PetDetail Left, PetDetail Right)? LentTeam => null;

    /// <summary>The boss whom it is flown against; 0 where there is none.</summary>
    public virtual int BossOfToday => 0;

    /// <summary>Who is on its board, the best first; null for anybody.</summary>
    public virtual List<WSLeaderBoardItem>? Rivals() => null;

    /// <summary>Opens the board of all its days, where it has one.</summary>
    public virtual Action? ShowTop => null;

    /// <summary>Whether each day has a board of its own.</summary>
    public virtual bool IsOfOneDay => false;

    /// <summary>When the last of its days ends.</summary>
    protected virtual DateTime EndOfAll => timeToInActive;

    /// <summary>What the player decides before a run; most just fly out.</summary>
    public virtual void Prepare(Action flyOut) => flyOut();

    /// <summary>What a place on the board brings.</summary>
    public virtual List<WSRewardData> PrizeOf(DungeonEventPrize place) => [.. place.rewards.Select(static reward => GoldWorth.Grown(reward.AsRewardData))];

    public Deal Refill => new(PriceInfo.Diamonds(diamondNeedToRestoreFullKey))
    {
        source = "an event's tickets",
        stands = () => IsEventRunning && currentKey < maxCurrentKey,
        done = () =>
        {
            (currentKey, timeToRegainKey) = (maxCurrentKey, DateTime.MaxValue);
            MetaEventHubStorage.ExecuteSave();
        },
    };

    /// <summary>Whether another key comes back before it is over.</summary>
    public bool IsKeyToCome => currentKey < maxCurrentKey && timeToRegainKey < timeToInActive;

    /// <summary>Adds the keys that have come back since the last time.</summary>
    public virtual void RecalculateEventKey()
    {
        var (now, interval) = (DateTimeHelper.Instance.GetTimeNow(), TimeSpan.FromSeconds(timeFor1Key));
        while (currentKey < maxCurrentKey && timeToRegainKey < now)
        {
            currentKey++;
            timeToRegainKey += interval;
        }
        if (currentKey >= maxCurrentKey) timeToRegainKey = DateTime.MaxValue;
        // A key is never farther away than it takes: none was awaited, or the clock was turned back.
        else if (timeToRegainKey > now + interval) timeToRegainKey = now + interval;
    }

    public void SpendKey()
    {
        currentKey--;
        ApplicationManager.PaidTicket = eventId;
        RecalculateEventKey();
        MetaEventHubStorage.ExecuteSave();
    }

    /// <summary>The flight that it was for could not begin.</summary>
    public void ReturnKey()
    {
        currentKey++;
        ApplicationManager.PaidTicket = "";
        RecalculateEventKey();
        MetaEventHubStorage.ExecuteSave();
    }

    /// <summary>It is over: whoever has flown gets a prize by mail, and is told how it has ended when he comes home.</summary>
    public override Task TaskValidateDataOnInActive()
    {
        var board = bestScore >= 0 ? EventBoard.Of(this) : null;
        bestScore = -1;
        Settle(eventId, myName, board, PrizeOf);
        return Task.CompletedTask;
    }

    /// <summary>Closes a board.</summary>
    /// <param name="board">Null if the player hasn't flown.</param>
    protected void Settle(string id, string name, List<WSLeaderBoardItem>? board, Func<DungeonEventPrize, List<WSRewardData>> prizeOf)
    {
        var player = DataManager.Instance;
        player.leaderboardDataV2.leaderboardDic.Remove(id);
        if (board is not null)
        {
            var prize = DungeonEventPrize.Of(board) is { } place ? prizeOf(place) : [];
            if (prize.Count > 0) player.mailBoxData.CreateAndAddNewMail(name, MailDetail.MailType.Event, prize);
            MetaEventRuntimeManager.EventHubStorage.Data.EventResults.Add(new()
            {
                eventId = id, eventType = myType, name = name, goesOnUntil = EndOfAll, top3 = board[..Math.Min(3, board.Count)], me = board.Find(static row => row.isMe),
                rewards = [.. prize.Select(static reward => reward.item).OfType<StackableItemData>()],
            });
            MessageBroker.Default.Publish(new MsgEventResultWaits());
        }
        // Once, even if the program is closed now.
        MetaEventHubStorage.ExecuteSave();
        DataManager.ExecuteSave();
    }

    protected override void InitDataFromJsonString(string json)
    {
        if (json == "" || JsonConvert.DeserializeObject<WSDungeonEventData>(json) is not { } told) return;
        (maxCurrentKey, timeFor1Key, staminaCost, diamondNeedToRestoreFullKey) = (told.maxCurrentKey, told.timeFor1Key, told.staminaCost, told.diamondNeedToRestoreFullKey);
        if (told.eventId != eventId) currentKey = told.currentKey;
    }
}

/// <summary>Such an event as it is announced. Its tickets are limit enough: a run takes no wings unless it says so.</summary>
public class WSDungeonEventData : FireBase_Event_Value
{
    public int currentKey = 5, maxCurrentKey = 5, timeFor1Key = 7200, diamondNeedToRestoreFullKey = 20, staminaCost;
}
