/*
 * Fills a popup with one list of campaigns, game events and results, and keeps it up to date.
 * Begin hands over the sources and looks at once; after that OnUpdate looks about once a second.
 * Look reads and sorts the rows, but builds them anew only if their key has changed, and otherwise
 * just rewrites the status texts. Fill takes rows from the waiting queue over as many frames as it
 * needs, and makes a small Line or a large Card of each. Taps go through Tap to the callbacks,
 * which the owner of the popup sets.
 */
using Halvane.Engine.Rendering;

namespace Halvane.Framework;

/// <summary>All that is on, was on and comes: campaigns, the game's own events, and what ended ones have brought.</summary>
public sealed class CampaignListView : ScreenPart
{
    const float MostHeight = 1320, BannerHeight = 300, RowHeight = 168, Gap = 26, RewardSide = 92;
    /// <summary>
    /// Places in the strip, with the one for "+n" among them.
    /// </summary>
    const int MostRewards = 4;

    /// <summary>Days. What stays longer has no end that anybody would wait for.</summary>
    const int Lasting = 1000;

    public static readonly Template Popup = new("Campaigns/List", static () =>
        Ui.Popup(UIText.Localize("zovozivav.list.title", "Events"), Wide,
            Scroll(Column(Gap).Padded(4, 8, 4, 20).As(out var rows)).Height(MostHeight).As(out var scroll),
            PictureButton("ui/icons/info").Size(72).Free().Left(28).Top(18).As(out var info)).As(out var popup)
        .With(new CampaignListView { popup = popup, rows = rows, scroll = scroll, info = info }));

    public required Popup popup;
    public required Stack rows;
    public required ScrollView scroll;
    public required Button info;

    public Action<string>? CampaignClicked, ResultClicked, GameEventClicked;

    /// <summary>Something that opens at a stage.</summary>
    public Action<int>? LockedClicked;

    /// <summary>The player wants to see all that a campaign may bring.</summary>
    public Action<string>? PreviewClicked;

    /// <summary>
    /// One label for each row built so far, in the order of the list; Look writes to them by index,
    /// so each row must add exactly one.
    /// </summary>
    readonly List<Label> statuses = [];
    /// <summary>
    /// Null until Begin, which OnUpdate allows for.
    /// </summary>
    IModuleService modules = null!;
    IGameEvents? events;
    HttpEventFeedClient? feed;
    string shown = "";
    /// <summary>
    /// Rows still to be built, each with the event entry found for it, so that later frames need
    /// not search again.
    /// </summary>
    Queue<(CampaignListEntryState Row, GameEventEntry? Entry)> waiting = [];
    double nextLook;

    public void Begin(IModuleService modules, IGameEvents? events, HttpEventFeedClient? feed)
    {
        (this.modules, this.events, this.feed) = (modules, events, feed);
        Look();
    }

    protected override void OnUpdate()
    {
        Fill();
        // No new look while rows are waiting: the list and the labels built from it have to stay
        // in step until the last row stands.
        if (modules is null || waiting.Count > 0 || World.Current.Clock.RealNow < nextLook) return;
        nextLook = World.Current.Clock.RealNow + 1;
        Look();
    }

    void Look()
    {
        var now = modules.Clock.UtcNow;
        // Read once for each look, so that sorting, key and rows work on the same entries.
        var entries = Read();
        // What the feed puts first, then what can be taken, then what ends soonest.
        var list = CampaignQueries.List(modules.Campaigns, now, entries.Select(static entry => entry.State), feed?.Settings.ListOrder, modules.Results)
            .OrderBy(static row => row.Kind).ThenBy(CampaignQueries.PlaceIn<CampaignListEntryState>(feed?.Settings.ListOrder, static row => row.Id))
            .ThenBy(static row => row.Badge == 0).ThenBy(static row => row.TimeLeft).ToList();
        // Holds what changes the shape of a row, and leaves out the time left, which would rebuild
        // the list as it runs. The banner is part of it because one that arrives later has to
        // replace the plain card.
        var key = string.Join('|', list.Select(row => $"{row.Id}{row.Kind}{row.Action}{row.Badge}{row.Result?.IsWaiting}{IsNews(row)}{EntryOf(row)?.Slogan}{BannerOf(row, EntryOf(row))}"));
        if (key != shown)
        {
            shown = key;
            // Labels, rows and queue are renewed together, or a status would land on the wrong
            // row.
            statuses.Clear();
            rows.Emptied();
            waiting = new(list.Select(row => (row, EntryOf(row))));
            Fill();
            // Chooses between the two heights by the same test as Fill. Two banners and one row
            // need 2 * 326 + 194 + 10 = 856; a single banner, at 336, is raised to 600, and a long
            // list stops at 1320 and scrolls.
            scroll.Height(Math.Clamp(list.Sum(row => (EntryOf(row) is { Banner: null } ? RowHeight : BannerHeight) + Gap) + 10, 2 * BannerHeight, MostHeight));
            if (list.Count == 0) rows.Holds(Text(UIText.Localize("zovozivav.list.empty", "No event right now"), Styles.Note.Centred()));
        }
        // Counts the labels and not the list, since some rows may still be waiting. Those get
        // their text at the next look.
        for (var i = 0; i < statuses.Count; i++) statuses[i].text = StatusOf(list[i]);

        GameEventEntry? EntryOf(CampaignListEntryState row) => row.GameEvent is null ? null : entries.FirstOrDefault(entry => entry.State == row.GameEvent);
    }

    /// <summary>Those that are seen at once come first; a long list takes several frames.</summary>
    void Fill()
    {
        // Time is asked for first, so no row is taken from the queue and then lost in a frame that
        // has none left.
        while (!World.Current.IsTired && waiting.TryDequeue(out var next))
        {
            // An event without a banner gets the small row; campaigns, results and events with one
            // get the card.
            var row = next.Entry is { Banner: null } small ? Line(next.Row, small) : Card(next.Row, next.Entry);
            rows.Holds(row);
        }
    }

    IReadOnlyList<GameEventEntry> Read()
    {
        try
        {
            // The game supplies these, and a fault in its code should cost only its own events: it
            // is logged, and the campaigns are still listed.
            return events?.Current ?? [];
        }
        catch (Exception fault)
        {
            Log.Error($"{fault}");
            return [];
        }
    }

    /// <summary>
    /// The small row of a game event. Unless the event is live the icon is greyed, and the sign at
    /// the end is a timer or a lock instead of an arrow.
    /// </summary>
    Button Line(CampaignListEntryState row, GameEventEntry entry)
    {
        var isOpen = row.Kind == CampaignListKind.Live;
        var status = Text("", Styles.Small.Ended() with { Color = Palette.Soft });
        // Left empty here; the loop at the end of Look writes the text.
        statuses.Add(status);
        return Make(new Button { Tapped = () => Tap(row, entry) }, [
            new Picture { sprite = "ui/parts/row" },
            Row(22,
                Make(new CanvasGroup { grey = isOpen ? 0 : 0.8f }, [Icon(entry.Icon ?? UIIcons.DefaultIcon, 124).Centre().Middle()]).Size(124),
                Column(2,
                    Row(12, Text(entry.Title, Styles.Section).Wide(), status),
                    Text(entry.Slogan, Styles.Note.Wrapped())).Wide(),
                Icon(isOpen ? "next" : row.Kind == CampaignListKind.Scheduled ? "timer" : "lock", 56).Tinted(isOpen ? Palette.Violet : Color.White)).Padded(18, 0, 24, 7).Fill()])
            .Height(RowHeight).Badge(badge => badge.Count(row.Badge), right: -4, top: -10);
    }

    Button Card(CampaignListEntryState row, GameEventEntry? entry)
    {
        // A campaign comes before a result, and a result before an event. If even the entry is
        // missing, the row's id stands as the title.
        var (title, icon) = row switch
        {
            { Campaign: { } campaign } => (UIText.CampaignTitle(campaign), UIIcons.Campaign(campaign)),
            { Result: { } result } => (UIText.CampaignTitle(result.TitleKey, result.CampaignId), UIIcons.SkinArt(result.Skin, UIIcons.CampaignIcon)),
            _ => (entry?.Title ?? row.Id, entry?.Icon ?? UIIcons.DefaultIcon),
        };
        var banner = BannerOf(row, entry);
        var status = OnSky("", 30);
        statuses.Add(status);
        // Other actions have no button, but the card itself can still be tapped.
        var go = row.Action switch
        {
            CampaignListAction.Go => Primary(UIText.Localize("zovozivav.list.go", "Go")),
            CampaignListAction.Result => Claim(UIText.Localize("zovozivav.list.result", "Result")),
            _ => null,
        };
        // Only the picture lies in the greyed group, so title, status and rewards keep their
        // colours on a locked card.
        var card = Make(new Button { Tapped = () => Tap(row, entry) }, [
            Make(new CanvasGroup { grey = row.IsTappable && row.Kind != CampaignListKind.Locked ? 0 : 0.7f }, [
                Pane(new Window { radius = 36 }, banner is null
                    ? Pane(Area(Palette.Violet).Fill(), Icon(icon, 180).Right(270).Middle()).Fill()
                    : Make(new Picture { sprite = banner, shape = Picture.Shape.Covers })).Fill()]).Fill(),
            Text(title, Styles.OnSky(50)).Left(34).Top(34).Width(560),
            Row(10, StatusOf(row) == "" ? Space(0) : Icon(row.Kind == CampaignListKind.Locked ? "lock" : row.Result is { IsWaiting: true } ? "mail" : "timer", 42), status).Left(34).As(out var below)]).Height(BannerHeight);
        // A result has no rewards above it, and more to say than fits beside whoever stands in the picture.
        if (row.Result is null) below.Bottom(34);
        else below.Top(112);
        card.Holds(Rewards(row, entry).Left(34).Top(108));
        if (go is not null)
        {
            // Does the same as a tap on the card around it.
            go.Tapped = () => Tap(row, entry);
            card.Holds(go.Letters(36).Size(220, 92).Right(30).Bottom(26));
        }
        card.Badge(badge =>
        {
            // IsNews asks for a badge of 0, so the mark for something new never hides a count.
            if (IsNews(row)) badge.New();
            else badge.Count(row.Badge);
        }, right: -4, top: -10);
        return card;
    }

    /// <summary>Something has opened in it that the player hasn't seen.</summary>
    static bool IsNews(CampaignListEntryState row) => row is { Badge: 0, Campaign.IsEntryHighlighted: true };

    /// <summary>One from the web may come later.</summary>
    static string? BannerOf(CampaignListEntryState row, GameEventEntry? entry) =>
        row.Campaign is { } campaign ? UIIcons.CampaignBanner(campaign.Banner) : row.Result is { } result ? UIIcons.CampaignBanner(result.Banner) : entry?.Banner;

    /// <summary>The first things that can be won; the last place says how many more there are.</summary>
    Stack Rewards(CampaignListEntryState row, GameEventEntry? entry)
    {
        // A result has neither campaign nor entry, so its strip stays empty.
        var (rewards, skin) = row.Campaign is { } campaign ? (UIIcons.CampaignRewardPreview(campaign), campaign.Skin) : (entry?.RewardPreview ?? [], null);
        // Four rewards are all shown; of five, three are shown and the last place says "+2", as
        // that place is itself one of the four.
        var seen = rewards.Count > MostRewards ? MostRewards - 1 : rewards.Count;
        var strip = Row(8, PreviewCells(rewards.Take(seen), skin, RewardSide));
        if (rewards.Count == seen) return strip;
        var more = Cell(RewardSide);
        more.picture.Hidden();
        more.Holds(Text($"+{rewards.Count - seen}", Styles.OnSky(34)).Centre().Middle());
        // PreviewClicked takes a campaign's id, so for an event the number can't be tapped.
        if (row.Campaign is not null) more.Tapped = () => PreviewClicked?.Invoke(row.Id);
        return strip.Holds(more);
    }

    void Tap(CampaignListEntryState row, GameEventEntry? entry)
    {
        // The order matters: a result is settled before its kind is looked at, and a locked event
        // that gives its reason says so instead of naming a stage. A locked campaign names the
        // later of its own stage and the hub's, so 5 and 8 give 8. A scheduled campaign without a
        // description does nothing.
        if (row.Result is not null) ResultClicked?.Invoke(row.Id);
        else if (row.Kind == CampaignListKind.Locked && entry is { Slogan: not "" }) Toasts.Say(entry.Slogan, "lock");
        else if (row.Kind == CampaignListKind.Locked) LockedClicked?.Invoke(row.Campaign is { } closed ? Math.Max(closed.UnlockStage, feed?.Settings.HubUnlockStage ?? 0) : row.GameEvent!.UnlockStage);
        else if (row.Kind == CampaignListKind.Scheduled && row.Campaign is { } coming && UIText.CampaignDescription(coming) is { Length: > 0 } promise) Toasts.Say(promise, "timer");
        else if (row.Kind == CampaignListKind.Live) (row.GameEvent is null ? CampaignClicked : GameEventClicked)?.Invoke(row.Id);
    }

    /// <summary>
    /// The first match wins, so a result or a locked row never shows a time. An empty text, for
    /// more than 1000 days, also makes the card leave out its timer icon.
    /// </summary>
    static string StatusOf(CampaignListEntryState row) => row switch
    {
        { Result.IsWaiting: true } => UIText.Localize("zovozivav.list.result_sent", "Your rewards are in the mail"),
        { Result: not null } => UIText.Localize("zovozivav.list.result_over", "It is over"),
        { Kind: CampaignListKind.Locked } => UIText.Localize("zovozivav.list.locked", "Locked"),
        { TimeLeft.TotalDays: > Lasting } => "",
        { Countdown: CampaignCountdownKind.Starts } => UIText.Format("zovozivav.list.starts_in", "Starts in {0}", UIText.Duration(row.TimeLeft)),
        _ => UIText.Format("zovozivav.list.ends_in", "Ends in {0}", UIText.Duration(row.TimeLeft)),
    };
}
