namespace Halvane.Game;

/// <summary>What the player's own level needs and brings.</summary>
public sealed partial class LevelUpInfo
{
    /// <summary>The wings that a player has room for at level 1, and how many more with each level.</summary>
    public int maxStamina { get; init; } = 10;

    public int maxStaminaIncreasePerLevel { get; init; } = 1;

    /// <summary>Seconds until a wing grows back.</summary>
    public int timeFor1Stamina { get; init; }

    /// <summary>The story book, to which each level adds a picture.</summary>
    public List<StoryPage> storyPages { get; init; } = [];

    /// <summary>The first leads from level 1 to level 2.</summary>
    public List<LevelInfo> levelInfos { get; init; } = [];

    /// <summary>What reaching a level brings.</summary>
    /// <param name="firstShip">The ship that the player began with, for rewards that are to go to it.</param>
    public List<StackableItemData> GenerateLevelUpReward(int level, IMountInfo.MountType firstShip) =>
    [
        .. levelInfos[level - 2].rewards.Select(reward => new StackableItemData(reward.itemId switch
        {
            ItemInfo.ItemID.RandomSoultone => ItemInfo.RandomShipPart(),
            ItemInfo.ItemID.originalMountSoulStone => ItemInfo.ItemIdFromMountType(firstShip),
            var item => item,
        }, reward.quantity))
    ];
}

public sealed class LevelInfo
{
    public int expNeededToNextLevel { get; init; }

    /// <summary>What the next level brings.</summary>
    public List<WSItemNum> rewards { get; init; } = [];
}

public sealed partial class GameInformation
{
    public LevelUpInfo levelUpInfos => Table<LevelUpInfo>("player-levels");

    public int maxLevel => levelUpInfos.levelInfos.Count + 1;

    public bool isLevelMaxed(int level) => level >= maxLevel;

    /// <summary>The experience that leads to the next level.</summary>
    public int GetExpForLevel(int level) =>
        level < 1 ? 0 : levelUpInfos.levelInfos[Math.Min(level, levelUpInfos.levelInfos.Count) - 1].expNeededToNextLevel;
}
