using Halvane.Game.Battle;

namespace Halvane.Game;

/// <summary>The battle of an event that has a board: each flight takes a key and some wings, and the best score counts.</summary>
public abstract class EventRun : ICustomGameplayMode
{
    /// <summary>How long one sees the ship fall.</summary>
    const float SecondsOfFall = 1;

    /// <summary>The event as it is on now; null where it is not, as in the workshop.</summary>
    public abstract DungeonEventData? Data { get; }

    string? title;

    static DataManager Player => DataManager.Instance;

    public override bool IsEventRun => true;

    public override bool CountsWaves => true;

    public override int Price => Data?.staminaCost ?? 0;

    /// <summary>As it was when it was flown out to: the event may be over when its results are seen.</summary>
    public override string Title => title ?? Event!.Title;

    public override List<WSLeaderBoardItem>? Board => Data is { } data ? Player.leaderboardDataV2.leaderboardDic.GetValueOrDefault(data.eventId) : null;

    public override void Start(Answered<WSStartGameResponse> answered)
    {
        title = Event?.Title;
        Data?.SpendKey();
        base.Start(answered);
    }

    public override void CallOff()
    {
        Data?.ReturnKey();
        base.CallOff();
    }

    /// <summary>It lasts as long as the ship does, so that its end is no defeat: the results praise the score.</summary>
    public override async Routine ShowEnd(GamePlayManager battle, bool isWin)
    {
        if (isWin) await battle.ShowVictory();
        else await Seconds(SecondsOfFall);
    }

    public override async Routine BookEnd(GamePlayManager battle, bool isWin)
    {
        battle.CountForMissions();
        UtilitiesForGamePlayManager.HandleAfterSubmitScoreOnDungeon(battle, new() { highScore = Math.Max(0, Enter(battle.collectionInfo.score)) });
    }

    /// <summary>Puts a score on the board if it is the player's best. Gives the best one before; below 0 where there was none.</summary>
    protected int Enter(int score)
    {
        if (Data is not { } data) return -1;
        var best = data.bestScore;
        if (score <= best) return best;
        data.bestScore = score;
        MetaEventHubStorage.ExecuteSave();
        return best;
    }

    /// <summary>Back to its board, unless it has ended meanwhile.</summary>
    public override Routine Return(MainMenuScreenController menu, Action? onShown) => menu.GoToLiveEvent(Event!, onShown);
}
