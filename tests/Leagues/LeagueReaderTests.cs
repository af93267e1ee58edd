using Halvane.Tests.Menus;

namespace Halvane.Tests;

/// <summary>The league from one week to the next, as somebody reads it who taps all that there is.</summary>
public sealed class LeagueReaderTests
{
    [Fact]
    public void The_league_says_what_a_week_is_worth_and_the_next_one_begins_with_its_prizes()
    {
        using var reader = new Reader(60, Wealth.Enough, "2027-04-14");
        // The page would lead him to pets that he has left at home.
        var pets = DataManager.Instance.petData;
        pets.currentPetOnLeftDetail = pets.FindPassenger();
        pets.currentPetOnRightDetail = pets.FindPassenger();
        reader.ReadOnly(taps: 45, "Adventure", "League");
        DataManager.Instance.bestScoreInWeek2 = 120_000;
        reader.ReadOnly(taps: 1, "Adventure", "League");
        reader.Sleep(days: 7);
        reader.ReadOnly(taps: 4, "Adventure", "League");
        reader.ReadOnly(taps: 1, "Adventure", "League", "Race");
        Approved.Same("League", reader.Book);
    }
}
