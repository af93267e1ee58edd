/*
 * Draws the page where the player sees a campaign's quests and claims their rewards, and lets the
 * quest module open it. OnOpenAsync pairs the view from the Page template with a presenter, whose
 * Draw takes a fresh QuestState from the module and rebuilds the rows from it. Taps go back to the
 * module as Claim or ClaimAll, or run the action from WayTo, which publishes a request that leads
 * elsewhere. Progress itself stays in the module's book.
 */
using Halvane.Engine.Rendering;

namespace Halvane.Framework;

/// <summary>The page of a campaign's quests.</summary>
public sealed class QuestView : ModuleView
{
    /// <summary>
    /// Goes both to KitParts.Page and to the view's sheetTop, so that the two agree.
    /// </summary>
    const float Top = 712;

    /// <summary>
    /// The reset text is formatted with an empty time, and Trim takes off the blank which that
    /// leaves: "Daily quests reset in".
    /// </summary>
    public static readonly Template Page = new("Campaigns/Quests", static () =>
        KitParts.Page(Top, Column(14,
            Heading(UIText.Localize(QuestPresenter.KeyTitle, "Quests"), out var reset, UIText.Format(QuestPresenter.KeyResetsIn, "Daily quests reset in {0}", "").Trim()),
            Scroll(Column(13).As(out var rows)).High(),
            Row(0, Primary(UIText.Localize(QuestPresenter.KeyClaimAll, "Claim All")).Size(540, 108).As(out var claimAll)).Packed(Side.Middle).As(out var foot)).Padded(40, 30, 40, 20))
        .With(new QuestView { reset = reset, rows = rows, claimAll = claimAll, foot = foot, sheetTop = Top }));

    public required Countdown reset;
    public required Stack rows, foot;
    public required TextButton claimAll;
}

/// <summary>Runs it.</summary>
public sealed class QuestPresenter : PagePresenter<QuestView>
{
    public const string KeyTitle = "quest.title", KeyResetsIn = "quest.resets_in", KeyClaim = "quest.claim", KeyClaimAll = "quest.claim_all", KeyWaiting = "quest.in_progress", KeyTooLate = "quest.too_late";

    readonly QuestModule module;
    readonly bool sortByState;
    readonly Badge waiting;

    public QuestPresenter(QuestView view, QuestModule module, IUIService ui, bool sortByState) : base(view, module, ui)
    {
        (this.module, this.sortByState) = (module, sortByState);
        view.reset.Ended = Render;
        view.claimAll.Badge(out waiting);
        view.claimAll.Tapped = () =>
        {
            // ClaimAll returns a finished list, so the claims have been tried before the first
            // result is shown. Each quest has a transaction of its own.
            foreach (var result in module.ClaimAll()) Show(result);
        };
        Begin();
    }

    protected override void Draw()
    {
        var state = module.State(sortByState);
        View.reset.ShowTime(state.ResetsIn);
        View.foot.SceneObject.SetActive(state.CanClaimAll);
        waiting.Count(state.Rows.Count(static row => row.Status == QuestStatus.Claimable));
        // The same view is drawn again and again, so old rows must go first or they would pile up.
        View.rows.Emptied();
        foreach (var row in state.Rows) View.rows.Holds(RowOf(row));
    }

    Stack RowOf(QuestRowState row)
    {
        var (isDone, isClaimed) = (row.Status == QuestStatus.Claimable, row.Status == QuestStatus.Claimed);
        var way = isDone || isClaimed ? null : module.WayTo(row.Id);
        // An unfinished quest with no way to go gets a label. With 7 active days asked for and 4
        // counted, 3 are missing: if the day 3 days from now starts at or after the campaign's
        // end, it says "Too late".
        var button = isDone ? Claim(UIText.Localize(KeyClaim, "Claim"), () => Show(module.Claim(row.Id)))
            : way is null ? Quiet(module.IsTooLate(row.Id) ? UIText.Localize(KeyTooLate, "Too late") : UIText.Localize(KeyWaiting, "In progress"))
            : Secondary(UIText.Localize("zovozivav.sources.go", "Go"), way);
        button.interactable = isDone || way is not null;
        // Two cells of 98 and the gap of 10 take 206 of the 208 units, so three or more rewards
        // share one chest cell. The tick of a claimed quest is as wide as the button it replaces,
        // which keeps the columns in line.
        return Row(20,
            new Picture { sprite = "ui/parts/row", color = isDone ? "#dcf6d6" : Color.White },
            Pane(Make(new Picture { sprite = "ui/parts/row" }).Fill(), Image(UIIcons.Art(row.Image, row.Rewards, Skin)).Size(80).Centre().Middle()).Size(98),
            Column(2, Written(row.Title is null ? row.Id : UIText.Localize(row.Title), Styles.Body, 56), Bar(row.Progress, row.Target, isDone || isClaimed ? BarKind.Green : BarKind.Gold)).Wide(),
            Row(10, row.Rewards.Count > 2 ? [ChestCell(row.Rewards, Skin, UIText.Localize("zovozivav.rewards", "Rewards"), side: 98)] : ItemCells(row.Rewards, Skin, 98)).Width(208),
            isClaimed ? Row(0, Tick(62)).Packed(Side.Middle).Size(212, 96) : button.Letters(32).Size(212, 92)).Padded(17, 0, 20, 7).Height(134);
    }
}

public sealed partial class QuestModule
{
    /// <summary>Leads to where the player can do what a quest asks for; nothing where he can only wait.</summary>
    public Action? WayTo(string questId) => !IsPlayable ? null : Config.Find(questId)?.Filter switch
    {
        { ItemGranted: { Length: > 0 } item } => () => Context.Events.Publish(new OpenItemSourcesRequest(Context.CampaignId, item)),
        { Signal: { Length: > 0 } deed } when ServiceLocator.TryGet<IGameDeeds>(out var game) && game.HasPlaceFor(deed) => () => Context.Events.Publish(new OpenDeedRequest(deed)),
        _ => null,
    };

    protected override Task OnOpenAsync(ModuleOpenArgs args, CancellationToken cancellation) =>
        OpenPage<QuestView>((view, ui) => new QuestPresenter(view, this, ui, Settings!.SortByState), cancellation);
}
