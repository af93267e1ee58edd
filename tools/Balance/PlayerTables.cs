using static Halvane.Game.ItemInfo.ItemID;

namespace Halvane.Tools;

/// <summary>The player's own level.</summary>
sealed class PlayerTables : ITables
{
    const int StoryPages = 6;

    public IEnumerable<Table> Make()
    {
        yield return new("player-levels", new LevelUpInfo
        {
            timeFor1Stamina = Balance.SecondsForAWing,
            storyPages = [.. from page in Enumerable.Range(1, StoryPages) select new StoryPage
            {
                storyTerm = $"StoryBook/Page{page}",
                pathsOfStoryPieces = [.. Enumerable.Range(1, StoryPage.Pieces).Select(piece => $"ui/story/page-{page}#piece-{piece}")],
            }],
            levelInfos = [.. from level in Enumerable.Range(1, Balance.PlayerLevels - 1) select new LevelInfo { expNeededToNextLevel = Balance.ExperienceOfPlayerLevel * level, rewards = RewardsOf(level + 1) }],
        });
    }

    /// <summary>Pocket money, and something to look forward to at every fifth level.</summary>
    static List<WSItemNum> RewardsOf(int level)
    {
        List<WSItemNum> rewards = [new(gold, 100 * level)];
        if (level % 5 == 0) rewards.Add(new(RandomSoultone, 5));
        if (level % 10 == 0) rewards.Add(new(diamond, 20));
        return rewards;
    }
}
