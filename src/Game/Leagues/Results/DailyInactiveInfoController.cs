namespace Halvane.Game;

/// <summary>Tells for how many days the player was away from the league, and what it has kept for each of them.</summary>
public sealed class DailyInactiveInfoController : IPopupController
{
    public required Label txtInactiveDay;
    public required Pane rewardContainer;
    public required TextButton done;

    public static readonly Template Template = new("Popups/DaysAway", () =>
        Popup(Texts.Get("Leaderboard/Leaderboard_League"), Narrow, Column(28,
            Row(0, Icon("league", 180)).Packed(Side.Middle),
            Text("", Styles.Body.Centred().Wrapped()).As(out var days),
            Pane().Height(180).As(out var rewards),
            Primary(Constant.kOk).Height(124).As(out var done)))
        .As(out var popup)
        .With(new DailyInactiveInfoController { popup = popup, txtInactiveDay = days, rewardContainer = rewards, done = done }));

    /// <summary>The last place's prize for each day.</summary>
    static List<WSRewardData> PrizeOf(int days) =>
        [.. from reward in GameInformation.instance.leagueInfo.dailyPrizeInfo.leagues[0].prizes[^1].Brings select reward.WithItemQuantity(reward.item!.quantity * days)];

    /// <summary>Gives it as soon as the league has told of it, so that nobody loses it who leaves before he has seen it.</summary>
    public static void GivePrize(int days) => Rewards.Give(PrizeOf(days), "days away from the league");

    public static DailyInactiveInfoController Open(int days) => PopupManager.Instance.Open<DailyInactiveInfoController>(Template, popup =>
    {
        popup.txtInactiveDay.text = Texts.Get("Leaderboard/InactiveNotice", days);
        popup.rewardContainer.Holds(RewardGrid(PrizeOf(days)).Across());
        popup.done.Tapped = popup.Close;
    });
}
