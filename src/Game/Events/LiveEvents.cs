namespace Halvane.Game;

/// <summary>The live events, wherever they stand. Home screen, links and the queue of popups walk them.</summary>
public static class LiveEvents
{
    static readonly Lazy<LiveEvent[]> Known = new(static () => [.. StaticFields.Of<LiveEvent>().OrderBy(static live => live.order)]);

    /// <summary>Those that begin and end while the game runs.</summary>
    sealed class Guests : List<LiveEvent>;

    /// <summary>Small ones leave beginners alone until they have won chapter 2.</summary>
    public static bool MayBother => DataManager.Instance.storyModeData.currentMap >= 10;

    /// <summary>All of them, those that are not on too.</summary>
    public static IEnumerable<LiveEvent> All => [.. Known.Value, .. World.Current.Lasting<Guests>()];

    /// <summary>Lets one take part that no field has, such as a campaign that was announced just now.</summary>
    /// <returns>Ends it.</returns>
    public static IDisposable Add(LiveEvent live)
    {
        var guests = World.Current.Lasting<Guests>();
        guests.Add(live);
        Tell();
        return new Ending(() =>
        {
            if (guests.Remove(live)) Tell();
        });
    }

    /// <summary>The one that a screen belongs to.</summary>
    public static LiveEvent? Find(ScreenID screen) => screen == ScreenID.NONE ? null : All.FirstOrDefault(live => live.screen == screen);

    /// <summary>Whether something may come up by itself that does so once, and not on the day's first visit.</summary>
    /// <param name="setting">Where the device notes that it did. What is to come up every day is cleared by <see cref="DataManager"/>.</param>
    public static bool IsFirstTime(string setting)
    {
        if (DataManager.Instance.playerData.DailySessionCount == 1 || StoredSettings.GetInt(setting) != 0) return false;
        StoredSettings.SetInt(setting, 1);
        return true;
    }

    /// <summary>Some have begun or ended, or have other news.</summary>
    public static void Tell() => MessageBroker.Default.Publish(new HomeNotificationBadge());
}
