namespace Halvane.Tests.Menus;

// The dungeon and the tomb, with what was won there.
public sealed partial class StateTests
{
    [Fact]
    public void The_tomb_s_floors_and_what_the_day_s_wins_bring()
    {
        var tomb = StorageHelper.Instance.GetStorage<GoldenTombStorage>()!.Data;
        foreach (var wins in (int[])[0, 1, 1, 1])
        {
            tomb.IncreaseDailyWin(wins);
            tomb.ValidateDailyRewards(isForced: false);
            reader.See($"{tomb._countDailyWin} wins", static () => MainMenuScreenController.instance!.GoToScreen(ScreenID.GoldenTomb));
            reader.Press($"Wins: {Math.Max(1, tomb._countDailyWin)}");
        }
        Approved.Same("Tomb", reader.Book);
    }

    [Fact]
    public void Stages_of_the_dungeon_that_are_won_open_and_closed()
    {
        var dungeon = ShipDungeonV2Storage.Instance;
        var ship = Player.mountData.currentMountDetail;
        reader.See("The first visit", Open);
        foreach (var (won, stars, level) in ((int, int, int)[])[(0, 0, 66), (1, 3, 5), (2, 2, 10), (2, 3, 66), (9, 3, 66)])
        {
            var own = dungeon.Data.DungeonOf(ship.mountType);
            (own._currentClearedStageIndex, ship.level) = (won, level);
            for (var stage = 0; stage < won; stage++) own.StageAt(stage)._star = stars;
            reader.See($"{won} stages won with {stars} stars each, a ship of level {level}", Open);
            reader.Press("[Go]");
            reader.Press("[Go]", number: won > 0 ? 2 : 1);
            reader.Press("‹diamond›");
        }
        Approved.Same("Dungeon", reader.Book);

        static void Open() => MainMenuScreenController.instance!.GoToScreen(ScreenID.ShipDungeonV2);
    }
}
