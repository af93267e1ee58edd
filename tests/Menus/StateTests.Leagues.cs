using static Halvane.Game.IMountInfo.MountType;
using static Halvane.Game.ItemInfo.ItemID;

namespace Halvane.Tests.Menus;

// The league, what it pays, and who flies in it.
public sealed partial class StateTests
{
    static LeagueInfo League => GameInformation.instance.leagueInfo;

    [Fact]
    public void The_league_where_a_score_is_just_enough_or_not()
    {
        var leagues = League.seasonV2PrizeInfos.prizes;
        foreach (var score in (int[])[0, leagues[1].minScore - 1, leagues[1].minScore, leagues[^1].minScore])
        {
            Player.bestScoreInWeek2 = score;
            reader.See($"With {score} points", Open);
            // He climbs first, and then meets others.
            reader.Wait(hours: 0.003);
            reader.See("A little later", Open);
            reader.See($"A week ends with {score} points", () => SeasonResultV2Controller.Open(score));
        }
        reader.Wait(hours: 24 * 7);
        reader.See("A week later", Open);
        reader.See("The new board", Open);
        Approved.Same("League and its weeks", reader.Book);

        static void Open() => MainMenuScreenController.instance!.GoToScreen(ScreenID.LeaderboardLeague);
    }

    [Fact]
    public void What_the_league_pays_for_each_place()
    {
        var season = League.seasonPrizeInfo.prizes;
        WSLeaderBoardItem me = WSLeaderBoardItem.OfPlayer(500), fen = new() { name = "Fen", rank = 1, score = 900 }, bo = new() { name = "Bo", rank = 2, score = 700 };
        foreach (var place in (int[])[1, 3, 4, 25, 26])
        {
            me.rank = place;
            reader.See($"Place {place} of a day", () => EndlessModeWeeklyResultController.Open(new() { rankMe = place, me = me, top3 = [fen, bo] }));
        }
        foreach (var place in (int?[])[null, 1, 4, 99]) reader.See($"Place {place?.ToString() ?? "unknown"} today", () => LeagueDailyPrizesController.Open(season[1], place));
        foreach (var (seconds, trophies) in ((int, int)[])[(3600, season[2].minTrophy - 1), (3600, season[2].minTrophy), (0, season[^1].minTrophy)])
            reader.See($"{trophies} trophies, {seconds} seconds before the end", () => LeagueSeasonPrizesController.Open(seconds, trophies));
        foreach (var days in (int[])[1, 3]) reader.See($"{days} days away", () => DailyInactiveInfoController.Open(days));
        foreach (var passed in (int[])[0, 2]) reader.See($"Past {passed} others", () => EndlessModeRankUpController.Open(new() { rankMe = 3, me = me, fourBelow = [.. new[] { fen, bo }.Take(passed)] }));
        Approved.Same("Prizes of the league", reader.Book);
    }

    [Fact]
    public void Pilots_with_all_that_they_fly_with_or_nothing()
    {
        WSLeaderBoardItem[] pilots =
        [
            new() { name = "Nobody", playerId = "Nobody", pellitType = 0 },
            new() { name = "Beginner", playerId = "b", level = 1, pellitType = (int)Pellit_00, pellitLevel = 0, leftPetType = 1, leftPetLevel = 1, leftPetLevelEvolution = 1, weaponType = (int)Equipment_Weapon_00, weaponRarity = 0, weaponLevel = 0 },
            new()
            {
                name = "Ace", playerId = "a", level = 90, vipLevel = 3, score = 30_000, pellitType = (int)Pellit_06, pellitLevelEvolution = 5, pellitLevel = 88,
                rightPetType = 14, rightPetLevel = 40, rightPetLevelEvolution = 4, hatType = (int)Equipment_Clothes_00, hatRarity = (int)Rarity.Legendary, hatLevel = 1,
            },
            new() { name = "From a later version", playerId = "l", pellitType = 999, leftPetType = 999, jewelType = 99_999 },
        ];
        foreach (var pilot in pilots) reader.See(pilot.name!, () => ViewPlayerInfoController.Open(pilot, showsLeague: pilot.score > 0));
        Approved.Same("Pilots", reader.Book);
    }
}
