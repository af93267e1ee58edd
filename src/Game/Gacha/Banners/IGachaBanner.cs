namespace Halvane.Game;

/// <summary>A supply of its own that is there for a time, and from which one or ten are drawn.</summary>
public interface IGachaBanner
{
    /// <summary>The shop's supply that it is like.</summary>
    ItemInfo.ItemID Supply { get; }

    /// <summary>Of this run.</summary>
    string Id { get; }

    bool IsEventRunning { get; }

    /// <summary>Says how near the favourite is.</summary>
    string PityText { get; }

    /// <summary>The day on which it ends, by the player's clock.</summary>
    static string Until(TimeSpan left) => Texts.Get("Banner/Until", DateTimeHelper.Instance.ConvertFromServerToLocal(DateTimeHelper.Instance.GetTimeNow() + left));

    Deal Draw(int quantity);

    sealed class Seen
    {
        public readonly HashSet<string> showedPack = [];
    }

    /// <summary>Whether the player hasn't come by since the game began.</summary>
    static bool IsNew(IGachaBanner banner) => !World.Current.Lasting<Seen>().showedPack.Contains(banner.Id);

    /// <summary>Marks one the first time that the player comes by.</summary>
    static void Greet(IGachaBanner? banner, Badge news) => news.New(banner is not null && World.Current.Lasting<Seen>().showedPack.Add(banner.Id));
}
