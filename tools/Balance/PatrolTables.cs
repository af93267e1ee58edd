using static Halvane.Game.ItemInfo.ItemID;
using static Halvane.Tools.Balance;

namespace Halvane.Tools;

/// <summary>The patrol: what a fleet of so many stars gathers an hour, and how much of it there is room for.</summary>
sealed class PatrolTables : ITables
{
    /// <summary>The stars of all ships together that each level needs, and the stage where players have as many.</summary>
    static readonly (int Stars, int Stage)[] Levels = [(0, 5), (3, 10), (5, 15), (8, 22), (12, 32), (17, 42), (24, 55), (33, 68), (44, 82), (60, 100)];

    /// <summary>A whole day brings the gold of so many wins.</summary>
    const double WinsADay = 2;

    /// <summary>From which level on, how many a day at first, and how many more with each level.</summary>
    static readonly (ItemInfo.ItemID Item, int Level, double ADay, double More)[] Others =
        [(GenericShipPart, 1, 6, 3), (diamond, 3, 3, 0.75), (EQUIPMENT_RANDOM, 5, 1, 0.25)];

    public IEnumerable<Table> Make()
    {
        yield return new("patrol", new DOShipPatrol { ListLevel = [.. Levels.Select(static (level, index) => Level(index, level.Stars, level.Stage))] });
    }

    static DOShipPatrolLevel Level(int index, int stars, int stage) => new()
    {
        numberOfStar = stars,
        rewardDatas =
        [
            Reward(gold, 0, Math.Round(Gold(stage) * WinsADay / 24 / 5) * 5, RoomInHours(index)),
            .. from other in Others
               where index >= other.Level - 1
               select Reward(other.Item, other.Level - 1, Math.Round((other.ADay + other.More * (index - other.Level + 1)) / 24, 2), 24),
        ],
    };

    /// <summary>Half a day at first, a whole one in the end.</summary>
    static int RoomInHours(int level) => 12 + level * 12 / (Levels.Length - 1);

    static DOShipPatrolRewardData Reward(ItemInfo.ItemID item, int from, double anHour, int hours) =>
        new() { id = item, speed = (float)anHour, maxQuantity = Math.Max(2, (int)Math.Round(anHour * hours)), unlockIndex = from };
}
