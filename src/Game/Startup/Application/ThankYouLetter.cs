using System.Globalization;

namespace Halvane.Game;

/// <summary>A letter with gifts, as the remote configuration writes it.</summary>
public sealed class ThankYouLetter
{
    public string Id = "", Title = "", Desc = "";

    /// <summary>Items and how many: <c>1:500&amp;12:3</c>.</summary>
    public string rewardText = "";

    /// <summary>The builds of the game that get it, from the first to the last.</summary>
    public int FromVersion = -1, ToVersion = -1;

    /// <summary>When it is no longer sent, by the server's clock. Without a date it never is.</summary>
    public string DateExpired = "";

    [Newtonsoft.Json.JsonIgnore]
    public List<WSRewardData> rewards => [.. rewardText.Split('&', StringSplitOptions.RemoveEmptyEntries).Select(Read).OfType<WSRewardData>()];

    [Newtonsoft.Json.JsonIgnore]
    public DateTime DateTimeExpire => string.IsNullOrEmpty(DateExpired) ? DateTime.MinValue : DateTime.Parse(DateExpired, CultureInfo.InvariantCulture);

    /// <summary>What cannot be read must not cost the player the rest.</summary>
    WSRewardData? Read(string pair)
    {
        if (pair.Split(':') is [var item, var count] && int.TryParse(item, out var id) && int.TryParse(count, out var quantity)) return new((ItemInfo.ItemID)id, quantity);
        Log.Error($"The letter {Id} has a reward that cannot be read: {pair}");
        return null;
    }
}
