namespace Halvane.Game;

/// <summary>What the last run has brought in the league. The player hears of it there, since the way there closes all popups.</summary>
public sealed class LeagueNews
{
    /// <summary>The player's new place, if it is a better one.</summary>
    public WSRankChanged? Place { get; set; }

    /// <summary>The league that the player was in, if a higher one is reached.</summary>
    public LeagueV2? LeagueBefore { get; set; }

    public static LeagueNews Current => World.Current.Only<LeagueNews>();

    /// <summary>Tells all of it once, one after the other.</summary>
    public async Task Tell()
    {
        var (place, before) = (Place, LeagueBefore);
        (Place, LeagueBefore) = (null, null);
        if (place is not null) await EndlessModeRankUpController.Open(place).TaskClosed();
        if (before is { } league) await EndlessModeLeagueUpPanelController.Open(league).TaskClosed();
        // Others begin to read the player's name now. Who has never chosen one is asked, once.
        if ((place, before) is (null, null) || DataManager.Instance.playerData is not { IsGuest: true, HasChosenName: false } || StoredSettings.HasKey("firstTimeLeagueUp")) return;
        StoredSettings.SetInt("firstTimeLeagueUp", 1);
        await UIPopupChangeNameInviteController.Show().TaskClosed();
    }
}
