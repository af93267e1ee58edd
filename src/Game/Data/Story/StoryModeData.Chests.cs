namespace Halvane.Game;

// Each chapter has chests that open one after the other as stars are won.
public sealed partial class StoryModeData
{
    /// <summary>Whether any of them waits for the player.</summary>
    public bool HasRewardChest => ListChapterRewardUnlockData.Exists(static chapter => chapter.CountUnlocked > 0);

    /// <summary>Unlocks the chests for which there are stars enough.</summary>
    public void CheckForRewardChestCanUnlock()
    {
        var stars = GetTotalStars();
        foreach (var (stage, info) in Stages.Take(Math.Max(0, lastCurrentStage) + 1).Index())
        {
            var chests = ChestsOf(stage);
            foreach (var chest in info.ListRewardChest.Skip(chests.IsOpened.Count).TakeWhile(chest => stars >= chest.StarNeedUnlockReward)) chests.Unlock();
        }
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
