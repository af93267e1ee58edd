/*
 * Lays out the page of the boards and a single row, and shows what the presenter hands over
 * without deciding anything about ranks. SetState swaps the list for a message and back. SetSelf
 * remembers where the player stands, and PlaceSelf, run then and on every update, pins his row to
 * the upper or lower edge or hides it. LeaderboardRow serves the list, the pinned row and the
 * results popup alike, so its Fill sets everything anew.
 */
using Halvane.Engine.Rendering;

namespace Halvane.Framework;

/// <summary>The page of a campaign's boards: today's, and that of the whole campaign.</summary>
public sealed class LeaderboardView : ModuleView
{
    /// <summary>
    /// Top is where the sheet begins and RanksTop where the own row is pinned above the list.
    /// Margin and Gap widen the ground behind that row: 116 + 20 + 14 makes it 150 high.
    /// </summary>
    const float Top = 654, TabHeight = 96, RanksTop = 124, Margin = 20, Gap = 14;

    /// <summary>
    /// As names each part while the tree is built, and With hands them to the view; a new required
    /// field needs both.
    /// </summary>
    public static readonly Template Page = new("Campaigns/Leaderboard", static () =>
        KitParts.Page(Top, Pane(
                Column(12,
                    Row(14, Column(0, Text("", Styles.Section).As(out var title), Note("").As(out var rankedBy)).Aligned(Side.Start).Wide(),
                        Timer("").As(out var reset), Note("").As(out var atEnd), PictureButton("ui/icons/info").Size(64).As(out var rules)).Height(92),
                    List().High().As(out var ranks)).Padded(40, 20, 40, 0).Fill().As(out var board),
                Column(28, Row(0, Image("").Size(300).As(out var stateIcon)).Packed(Side.Middle), Text("", Styles.Body.Centred().Wrapped()).As(out var state),
                    Row(0, Primary("").Size(460, 124).As(out var act)).Packed(Side.Middle)).Padded(90, 0, 90, 0).Across().Top(190).As(out var statePanel),
                Area(Palette.Panel).Across(40, 40).Height(LeaderboardRow.Height + Margin + Gap).As(out var under),
                LeaderboardRow.View().Across(40, 40).Bottom(Margin).As(out var self),
                Pill(Palette.Trim, 46, Text("", Styles.Small with { Color = "#5a2806" }).As(out var hint)).Padded(22, 0, 22, 0).Right(220).Bottom(Margin).As(out var hintPlate)),
            Pane().Height(TabHeight).Across(40, 40).Top(Top - TabHeight + 2).As(out var tabs))
        .With(new LeaderboardView
        {
            title = title, rankedBy = rankedBy, reset = reset, atEnd = atEnd, rules = rules, ranks = ranks,
            board = board, stateIcon = stateIcon, state = state, act = act, statePanel = statePanel,
            self = self, under = under, hint = hint, hintPlate = hintPlate, tabs = tabs, sheetTop = Top - TabHeight,
        }));

    public required Label title, rankedBy, atEnd, state, hint;
    public required Countdown reset;
    public required Button rules;
    public required ListView ranks;
    public required Stack board, statePanel, hintPlate;
    public required Picture stateIcon;

    /// <summary>Behind the player's own row, so that no other looks out from under it.</summary>
    public required Picture under;
    public required TextButton act;
    public required LeaderboardRow self;
    public required Pane tabs;

    /// <summary>
    /// The names the present group was built from, kept to tell whether it must be built again.
    /// </summary>
    IReadOnlyList<string> tabNames = [];
    ToggleGroup? group;
    /// <summary>
    /// From 0 up a row of the list, -1 below its rows, int.MinValue not shown.
    /// </summary>
    int selfIndex;

    /// <summary>With one board there is nothing to choose.</summary>
    public void SetTabs(IReadOnlyList<string> names, int selected, Action<int> chosen)
    {
        // New ones would not notice the finger that is on them.
        if (!names.SequenceEqual(tabNames))
        {
            tabNames = names;
            // With fewer than two names the group is null and the emptied strip stays bare.
            group = names.Count < 2 ? null : Tabs([.. names]);
            tabs.Emptied();
            if (group is not null) tabs.Holds(group.Fill());
        }
        if (group is null) return;
        // Must not tell: the handler renders, and drawing leads back here.
        group.Choose(selected, tells: false);
        // Renewed on each call, even if the group is kept, so that a tap reaches the latest
        // handler.
        group.Chosen = chosen;
    }

    /// <summary>Something else stands in place of the ranks.</summary>
    public void SetState(string? text, string? button = null, string? icon = null)
    {
        // Null and empty both mean no state, and the ranks come back.
        var isState = !string.IsNullOrEmpty(text);
        statePanel.SceneObject.SetActive(isState);
        ranks.SceneObject.SetActive(!isState);
        state.text = text ?? "";
        // A button is shown only along with a text.
        act.SceneObject.SetActive(isState && button is not null);
        act.text = button ?? "";
        stateIcon.SceneObject.SetActive(icon is not null);
        if (icon is not null) stateIcon.sprite = icon;
    }

    /// <param name="index">The player's place among the rows; -1 below them, or null if he isn't shown.</param>
    public void SetSelf(int? index, string hintText)
    {
        // int.MinValue lies below -1, so PlaceSelf takes it as not shown.
        selfIndex = index ?? int.MinValue;
        hint.text = hintText;
        // Tells the list how much of it the pinned row may hide.
        ranks.covered = index is null ? 0 : LeaderboardRow.Height;
        PlaceSelf();
    }

    /// <summary>While the hub still stands open, its time has run out.</summary>
    public void SetEnded(string? text) => SetHubEndsIn(text, isWarning: true);

    /// <summary>Who taps his own row goes to where he stands.</summary>
    protected override void OnCreate() => self.With(new Button { Tapped = () => ranks.JumpTo(selfIndex < 0 ? ranks.Count - 1 : selfIndex) });

    /// <summary>
    /// Scrolling moves the player's row in or out of sight without any call to SetSelf, so this is
    /// checked each time.
    /// </summary>
    protected override void OnUpdate() => PlaceSelf();

    /// <summary>The player's own row stays at that edge beyond which he stands, unless he sees himself among the others.</summary>
    void PlaceSelf()
    {
        var isShown = selfIndex >= -1;
        // Pinned also while a state hides the list, since his row can't be seen there. For -1 this
        // relies on IsInSight answering false.
        var isPinned = isShown && (!ranks.IsActive || !ranks.IsInSight(selfIndex));
        // Above only if the index is a real row and its middle lies before the visible part; all
        // else, -1 included, goes to the lower edge.
        var isAbove = isPinned && ranks.IsActive && selfIndex >= 0 && selfIndex < ranks.Count && ranks.MiddleOf(selfIndex) < 0;
        self.SceneObject.SetActive(isPinned);
        under.SceneObject.SetActive(isPinned);
        if (isAbove)
        {
            self.Top(RanksTop);
            // The row covers 124 to 240 and its ground 104 to 254, so 20 stand out above and 14
            // below. At the lower edge it is the other way round.
            under.Top(RanksTop - Margin);
        }
        else
        {
            self.Bottom(Margin);
            under.Bottom(0);
        }
        hintPlate.SceneObject.SetActive(isShown && hint.text != "");
        // Over a row pinned below, the plate sits at 20 + 116 - 14 = 122 and overlaps its upper
        // edge by 14; otherwise it takes the margin itself.
        hintPlate.Bottom(isPinned && !isAbove ? Margin + LeaderboardRow.Height - 14 : Margin);
    }
}

/// <summary>One place on a board.</summary>
public sealed class LeaderboardRow : ScreenPart
{
    /// <summary>
    /// Also used by the page and the results popup to reckon their heights.
    /// </summary>
    public const float Height = 116;
    /// <summary>
    /// Room for cells, the "+n" included.
    /// </summary>
    const int MostCells = 3;

    /// <summary>
    /// By place less one, so only places 1 to 3 may look here.
    /// </summary>
    static readonly Color[] Podium = ["#ffeab3", "#e4eaf7", "#fbdfcd"];

    public required Picture ground, medal, avatar;
    public required Label rank, name, value, note;
    public required Stack rewards;

    /// <summary>Lists what has no room.</summary>
    public Action? MoreTapped;

    public static LeaderboardRow View() =>
        Row(20, new Picture { sprite = "ui/parts/row" }.As(out var ground),
            Pane(Image("").Size(84).Centre().Middle().As(out var medal), Text("", Styles.Body.Centred()).Fill().As(out var rank)).Size(96),
            Image("").Size(84).As(out var avatar), Column(-4, Body("").As(out var name), Note("").As(out var value)).Aligned(Side.Start).Wide(),
            Note("").As(out var note), Row(10).As(out var rewards)).Padded(16, 0, 18, 7).Height(Height)
        .With(new LeaderboardRow { ground = ground, medal = medal, avatar = avatar, rank = rank, name = name, value = value, note = note, rewards = rewards });

    /// <summary>
    /// A row may have shown another player before, so each part is set on every call, with or
    /// without items.
    /// </summary>
    public void Fill(int place, string title, string score, bool isSelf, string? face, IReadOnlyList<ItemAmount>? items, string? skin, string otherwise = "")
    {
        var isPodium = place is >= 1 and <= 3;
        (ground.sprite, ground.shape, ground.color) = isSelf ? ("ui/parts/plate", Picture.Shape.Whole, Color.White)
            : ("ui/parts/row", Picture.Shape.Whole, isPodium ? Podium[place - 1] : Color.White);
        medal.sprite = UIIcons.SkinArt(skin, isPodium ? $"rank_medal.{place}" : "rank_badge");
        // On the podium the medal tells the place; below 1 there is no place and a dash stands.
        rank.text = isPodium ? "" : place < 1 ? "-" : UIText.Number(place);
        avatar.sprite = face ?? UIIcons.SkinArt(skin, "avatar_default");
        (name.text, value.text) = (title, score);
        (name.style, value.style) = isSelf ? (Styles.OnSky(36), Styles.OnSky(28)) : (Styles.Body, Styles.Note);
        var count = items?.Count ?? 0;
        note.text = count == 0 ? otherwise : "";
        // Emptied before the early return, or a row without items would keep the former ones.
        rewards.Emptied();
        if (count == 0) return;
        // Three items are all shown. Of five only two are, and the last cell reads "+3", from 5 -
        // 3 + 1.
        rewards.Holds(ItemCells(items!.Take(count > MostCells ? MostCells - 1 : MostCells), skin, 88));
        if (count > MostCells) rewards.Holds(Text($"+{count - MostCells + 1}", Styles.Small).With(new Button { Tapped = () => MoreTapped?.Invoke() }));
    }
}
