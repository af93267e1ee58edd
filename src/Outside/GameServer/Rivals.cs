using Halvane.Game;

namespace Halvane.Outside;

/// <summary>Other players of the league, each week with other ships and other luck. Their scores grow as the week goes on.</summary>
static class Rivals
{
    /// <summary>A first flight beats some of them. Even on Monday they have flown already.</summary>
    const float WeakestScore = 2500, Step = 1.2f, PartOnMonday = 0.4f;

    public static readonly string[] Names =
    [
        "Maple", "Otis", "Juniper", "Wren", "Basil", "Clementine", "Pippa", "Odo", "Fern", "Tansy", "Rufus", "Mina",
        "Hugo", "Lark", "Nettle", "Bo", "Saffron", "Quill", "Ivo", "Posy", "Bramble", "Cleo", "Toby", "Wilma",
    ];

    /// <param name="passed">How much of the week is over, from 0 to 1.</param>
    public static IEnumerable<ServerBook.Result> Of(int week, DateTime now, float passed)
    {
        var random = new Random(week);
        var names = Names.ToArray();
        random.Shuffle(names);
        for (var i = 0; i < names.Length; i++)
        {
            var score = (int)(WeakestScore * MathF.Pow(Step, i) * (0.9f + 0.2f * random.NextSingle()) * (PartOnMonday + (1 - PartOnMonday) * passed));
            var (level, stars) = (1 + 3 * i, 1 + i / 6);
            yield return new(score, JsonFieldOnlyMapper.ToJson(new WSLeaderBoardItem
            {
                name = names[i], playerId = names[i], score = score, level = level,
                pellitType = random.Next(1, 12), pellitLevelEvolution = stars, pellitLevel = level,
                leftPetType = random.Next(1, 30), leftPetLevelEvolution = stars, leftPetLevel = level,
                rightPetType = random.Next(1, 30), rightPetLevelEvolution = stars, rightPetLevel = level,
            }), now);
        }
    }
}
