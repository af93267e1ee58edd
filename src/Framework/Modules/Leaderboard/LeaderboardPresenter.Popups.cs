/*
 * Builds the two popups of the boards: what each rank earns, and how an ended board came out.
 * ShowResultsAsync asks the module for ended boards one at a time and hands each to
 * LeaderboardResults.ShowAsync, which completes when its popup is gone and answers whether the
 * player asked for his mail. ShowAsync is static and gets its data as arguments, so it needs no
 * open page, only the presenter's static text helpers.
 */
using System.Globalization;

namespace Halvane.Framework;

// What ranks are worth, and how boards have ended.
public sealed partial class LeaderboardPresenter
{
    const int MostRewards = 3;

    void ShowRules()
    {
        var rows = Column(12);
        // OfType drops a null, so a period without rules gets no section.
        foreach (var rules in module.PeriodKeys.Select(module.Rules).OfType<LeaderboardRulesState>())
        {
            var (name, title) = (Own(rules.Period.TabLabel, rules.Period.Key), Own(rules.Period.BoardTitle, ""));
            // Stands only for a board without a reset of its own; otherwise the countdown below
            // takes its place.
            Part time = Note(Word("rewards_event", "Rewards at event end"));
            if (module.Times(rules.Period.Key).ResetsIn is { } left)
            {
                var reset = Timer(ResetsIn);
                reset.Show(left.TotalSeconds);
                time = reset;
            }
            rows.Holds(Row(14, Icon(UIIcons.SkinArt(Skin, $"leaderboard_section.{rules.Period.Key}"), 64),
                Written(title == "" ? name : Word("section", "{0} - {1}", name, title), Styles.Section, 72).Wide(),
                time).Height(84));
            // Index counts the tiers from 0, as YourTier does; a YourTier that matches none leaves
            // all rows plain. Ranks 4 to 10 are written as a range, while a tier from 1 to 1 shows
            // just "1".
            foreach (var (index, tier) in rules.Period.Tiers.Index())
                rows.Holds(Row(14, new Picture { sprite = "ui/parts/row", color = index == rules.YourTier ? "#ffeab3" : Color.White },
                    Text(tier.FromRank < tier.ToRank ? Writing.Range(tier.FromRank, tier.ToRank) : $"{tier.FromRank}", Styles.Body).Width(170),
                    Text(index == rules.YourTier ? Word("you", "You") : "", Styles.Small with { Color = Palette.Violet }).Wide(),
                    Row(10, FirstCells(tier.Rewards, MostRewards, Skin, 96))).Padded(26, 0, 20, 7).Height(124));
        }
        Popups.Open(Popup(Word("rewards_title", "Rewards"), Ui.Wide, Scroll(rows).Height(1240)).SceneObject);
    }

    /// <summary>One after the other.</summary>
    async Task ShowResultsAsync()
    {
        // Draw calls this again and again, so a second call must not open a popup over the first.
        // Results also wait until a running fetch is Loaded; without a fetch the pattern doesn't
        // match and nothing holds them back.
        if (isShowingResult || fetch is { Status: not LeaderboardFetchStatus.Loaded }) return;
        isShowingResult = true;
        try
        {
            // IsDisposed is asked first, so a presenter that is gone takes no further result. A
            // null from TakeResult ends the loop.
            while (!IsDisposed && module.TakeResult() is { } result)
            {
                var end = LeaderboardEndResultState.From(result)!;
                var isInMail = module.IsInMail(end);
                if (await LeaderboardResults.ShowAsync(end, result.Own, module.CampaignTitleKey, Skin, isInMail, canOpenMail: isInMail, Token)) module.OpenMailbox();
            }
        }
        finally
        {
            // Reset on failure too, or this presenter would show no later result.
            isShowingResult = false;
        }
    }
}

/// <summary>Tells how a board has ended: on its page while the campaign runs, and after it with all else that it has brought.</summary>
public static class LeaderboardResults
{
    /// <summary>
    /// RanksInSight sets both the height of the list and whether the player's row is repeated under
    /// it. If he is eighth of ten rows, six are in sight and his stands below them.
    /// </summary>
    const int RanksInSight = 6, MostRewards = 3;

    /// <summary>Ends when the player has closed it; says whether he wants to see his mail.</summary>
    /// <param name="inPurse">What of the items is in the campaign's purse already.</param>
    public static async Task<bool> ShowAsync(
        LeaderboardEndResultState result, IReadOnlyList<ItemAmount> inPurse, string? campaignTitleKey, string? skin, bool isInMail, bool canOpenMail, CancellationToken cancellation)
    {
        var profile = ServiceLocator.Find<IPlayerProfileService>();
        var face = profile?.AvatarUrl is { Length: > 0 } address ? UIIcons.SkinArt(skin, address) : null;
        var (you, wantsMail) = (LeaderboardPresenter.Word("you", "You"), false);
        var rows = Column(8);
        // The player's face comes from his profile, the others' from the result; a null face
        // becomes the default picture in LeaderboardRow.Fill.
        foreach (var row in result.Top.OfType<LeaderboardResultRowState>())
            rows.Holds(Filled(row.Rank, row.IsSelf ? you : row.Name ?? "", row.ValueText, row.IsSelf,
                row.IsSelf ? face : string.IsNullOrEmpty(row.Avatar) ? null : UIIcons.SkinArt(skin, row.Avatar)));
        // Who isn't among those in sight stands below them.
        var own = result.Top.Take(RanksInSight).Any(static row => row is { IsSelf: true }) ? Space(0) : (Part)Filled(result.Rank, you, result.ValueText, isSelf: true, face);
        var when = result.IsDaily ? Writing.Date(DeviceClock.ToLocal(result.DateUtc)) : LeaderboardPresenter.Word("end_season", "End Season");
        var title = LeaderboardPresenter.Own(campaignTitleKey, "");
        // Space(0) fills the place of a part that isn't wanted. Each row takes 116 plus the
        // column's gap of 8, so three rows make the list 372 high, and six or more 744. "No
        // reward" is said only if there are neither items nor mail.
        var popup = Popup(LeaderboardPresenter.Word("results_title", "{0} Result", LeaderboardPresenter.Own(result.TabLabel, result.PeriodKey)), Ui.Wide,
            Text(title == "" ? when : $"{title} - {when}", Styles.Note.Centred()), Space(16),
            result.Top.Count > 0 ? Scroll(rows).Height(Math.Min(RanksInSight, result.Top.Count) * (LeaderboardRow.Height + 8)) : Space(0), own, Space(24),
            result.Items.Count == 0 ? Space(0)
                : Column(18, Text(LeaderboardPresenter.Word("results_rewards", "Your Rewards"), Styles.Section.Centred()),
                    Row(20, FirstCells(result.Items, MostRewards, skin, 150)).Packed(Side.Middle), Space(6)),
            !isInMail && result.Items.Count > 0 ? Space(0)
                : Text(isInMail ? LeaderboardPresenter.Word("results_mail", "Rewards are transferred to your mailbox")
                    : LeaderboardPresenter.Word("results_none", "No reward this time"), Styles.Note.Centred().Wrapped()),
            // No letter brings what belongs to the campaign alone.
            isInMail && inPurse.Count > 0 ? Text(LeaderboardPresenter.Word("results_own", "Yours already: {0}", Pictured(inPurse, skin)), Styles.Note.Centred().Wrapped()) : Space(0));
        if (canOpenMail)
            popup.panel.SceneObject.Need<Stack>().Holds(Space(20), Primary(UIText.Localize("zovozivav.sources.go", "Go"), () =>
            {
                wantsMail = true;
                popup.Close();
            }).Icon("mail"));
        Popups.Open(popup.SceneObject);
        // The local is never set to null here: the wait relies on a closed popup comparing equal
        // to null. Cancellation ends it as well, and then the popup is still open and must be
        // closed below.
        await Wait.Until(() => popup == null || cancellation.IsCancellationRequested);
        if (popup != null) popup.Close();
        return wantsMail;

        LeaderboardRow Filled(int rank, string name, string? value, bool isSelf, string? avatar)
        {
            var row = LeaderboardRow.View();
            row.Fill(rank, name, LeaderboardPresenter.Score(result.Unit, result.IsTime, value), isSelf, avatar, null, skin);
            return row;
        }
    }
}
