namespace Halvane.Game;

// Each chapter has chests that open one after the other as stars are won.
public sealed partial class StoryModeData
{
    /// <summary>Whether any of them waits for the player.</summary>
    public bool HasRewardChest => ListChapterRewardUnlockData.Exists(static chapter => chapter.CountUnlocked > 0);

    public bool HasOpenedAllChests => Stages.Index().All(stage => CountOpened(stage.Index) >= stage.Item.ListRewardChest.Count);

    int CountOpened(int stage) => ListChapterRewardUnlockData.Find(one => one.ID == stage)?.CountClaimed ?? 0;

    /// <summary>Unlocks the chests for which there are stars enough.</summary>
    public void CheckForRewardChestCanUnlock()
    {
        PartChests();
        var stars = GetTotalStars();
        foreach (var (stage, info) in Stages.Take(Math.Max(0, lastCurrentStage) + 1).Index())
        {
            var chests = ChestsOf(stage);
            foreach (var chest in info.ListRewardChest.Skip(chests.IsOpened.Count).TakeWhile(chest => stars >= chest.StarNeedUnlockReward)) chests.Unlock();
        }
    }

    /// <summary>The second chapter once held the chests of the first one, too, before its own.</summary>
    void PartChests()
    {
        if (ListChapterRewardUnlockData.Find(static one => one.ID == 1) is not { IsOpened: { Count: > 0 } both } || ChestsOf(0).IsOpened is not { Count: 0 } first) return;
        var count = Math.Min(Stages[0].ListRewardChest.Count, both.Count);
        first.AddRange(both.Take(count));
        both.RemoveRange(0, count);
    }

    ChapterRewardUnlockData ChestsOf(int stage)
    {
        if (ListChapterRewardUnlockData.Find(one => one.ID == stage) is { } known) return known;
        var made = new ChapterRewardUnlockData(stage);
        ListChapterRewardUnlockData.Add(made);
        ListChapterRewardUnlockData.Sort((a, b) => a.ID - b.ID);
        return made;
    }
}
