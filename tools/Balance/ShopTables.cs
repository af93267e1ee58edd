using static Halvane.Game.ItemInfo.ItemID;

namespace Halvane.Tools;

sealed class ShopTables : ITables
{
    public IEnumerable<Table> Make()
    {
        // One before the first chapter, and one for each.
        yield return new("chapter-packs", Enumerable.Range(0, StoryStage.All[^1].Chapter + 1).Select(chapter => new ChapterPackInfo
        {
            chapter = chapter,
            Items = [new(diamond, 200 + 20 * chapter), new(gold, 5_000 * (chapter + 1)), new(RandomSoultone, 10 + 2 * chapter)],
        }).ToList());
    }
}
