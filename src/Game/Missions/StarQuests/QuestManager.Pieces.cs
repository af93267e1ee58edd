namespace Halvane.Game;

// Which stars bring what.
public sealed partial class QuestManager
{
    public static List<QuestRewardData> QuestsData => GameInformation.instance.QuestsData;

    /// <summary>What was found between two sums of stars. A picture that was found as a whole says so at once.</summary>
    public static List<PieceRewardData> GetListRewardPieces(int last, int current)
    {
        var found = new List<PieceRewardData>();
        foreach (var (quest, start) in Chapters())
        {
            var end = start + quest.TotalRequiredStar;
            if (last >= end || current <= start) continue;
            if (last > start || current < end) found.AddRange(Pieces(quest, start).Where(piece => piece.RequireStar > last && piece.RequireStar <= current));
            if (current >= end) found.Add(new(quest, end, null));
        }
        return found;
    }

    /// <summary>The stars that the next piece takes; none once all are found.</summary>
    public static int? GetNextTargetStarAmount(int total) =>
        Chapters().SelectMany(static chapter => Pieces(chapter.Quest, chapter.Start)).FirstOrDefault(piece => piece.RequireStar > total)?.RequireStar;

    /// <summary>Each picture, and the stars with which it begins.</summary>
    public static IEnumerable<(QuestRewardData Quest, int Start)> Chapters()
    {
        var start = 0;
        foreach (var quest in QuestsData)
        {
            yield return (quest, start);
            start += quest.TotalRequiredStar;
        }
    }

    public static IEnumerable<PieceRewardData> Pieces(QuestRewardData quest, int start) =>
        quest.ListPiecesData.Select((piece, at) => new PieceRewardData(quest, start += piece.RequiredStar, at));
}
