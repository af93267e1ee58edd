/*
 * Opens a popup with the ranking of the whole tour and a button that leads on to its prizes;
 * Template builds the view and ties its parts to the controller, and Show fills them for one tour.
 */
namespace Halvane.Game;

/// <summary>The board of the whole tour, on which everybody's best day counts.</summary>
public sealed class TourTheSkyTopLeaderboardController : IPopupController
{
    public required EventLeaderboardTableController leaderboard;
    public required TextButton buttonPrizes;

    public static readonly Template Template = new("Events/TourTop", () =>
        Popup(Texts.Get("TourTop/Title"), Wide,
            Column(20,
                Text(Texts.Get("TourTop/Text"), Styles.Note.Centred().Wrapped()),
                EventLeaderboardTableController.View().Height(980).As(out var table),
                Secondary(Texts.Get("EventBoard/Prizes")).Icon("gift").Height(124).As(out var prizes)))
        .As(out var popup)
        .With(new TourTheSkyTopLeaderboardController { popup = popup, leaderboard = table, buttonPrizes = prizes }));

    public static void Show(DungeonEvent_03_Data tour)
    {
        // TopBoard is worked out anew at each read, so it is read once here: the table and the
        // prizes behind the button then go by the same rows.
        var board = tour.TopBoard;
        var popup = PopupManager.Instance.Open<TourTheSkyTopLeaderboardController>(Template);
        popup.leaderboard.Show(board);
        popup.buttonPrizes.Tapped = () => EventPrizesController.Show(board, DungeonEvent_03_Data.TopPrizeOf);
    }
}
