using Newtonsoft.Json;

namespace Halvane.Game;

/// <summary>What the store offers to those who have come to a chapter.</summary>
public sealed class ChapterPackInfo
{
    public int chapter { get; init; }

    /// <summary>What its badge says.</summary>
    public string saleText { get; init; } = "";

    public List<WSItemNum> Items { get; init; } = [];

    /// <summary>The end of the store's name for it, where that does not follow from the chapter.</summary>
    public string customAndroidId { get; init; } = "";

    [JsonIgnore] public List<WSRewardData> rewards => [.. Items.Select(item => new WSRewardData(item.itemId, item.quantity))];

    /// <summary>As the player's language sets it.</summary>
    [JsonIgnore] public string Sale => saleText is ['-', .. var saved, '%'] ? Writing.Percent($"−{saved}") : saleText;

    public string FullPackId => Constant.packageId + (customAndroidId != "" ? customAndroidId : $".chapterpack{chapter}");

    /// <summary>Reads one that the remote configuration wrote as <c>chapter/sale text/item:quantity&amp;item:quantity</c>.</summary>
    public static ChapterPackInfo Read(string text)
    {
        var parts = text.Split('/');
        return new()
        {
            chapter = int.Parse(parts[0]),
            saleText = parts[1],
            Items = [.. from reward in parts[2].Split('&', StringSplitOptions.RemoveEmptyEntries)
                        let pair = reward.Split(':')
                        select new WSItemNum((ItemInfo.ItemID)int.Parse(pair[0]), int.Parse(pair[1]))],
        };
    }
}

public sealed partial class GameInformation
{
    Overlay<List<ChapterPackInfo>> ChapterPacks => field ??= new(RemoteConfigKey.kChapterPackReward,
        remote => ConvertStringToChapterPack(JsonConvert.DeserializeObject<List<string>>(remote)!) is { Count: > 0 } packs ? packs : ChapterPacksOfTables,
        () => ChapterPacksOfTables);

    List<ChapterPackInfo> ChapterPacksOfTables => Table<List<ChapterPackInfo>>("chapter-packs");

    public List<ChapterPackInfo> GetChapterPackInfos() => ChapterPacks.Value;

    public bool IsChapterPack(string packId) => GetChapterPackInfos().Exists(pack => pack.FullPackId == packId);

    public static List<ChapterPackInfo> ConvertStringToChapterPack(IEnumerable<string> listDetail) =>
        [.. listDetail.Where(text => text != "").Select(ChapterPackInfo.Read)];
}
