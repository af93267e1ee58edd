/*
 * Builds the boss page as a template of named parts and runs it with a presenter that turns
 * BossFightState into texts, pictures and button states. Draw repaints from one snapshot. A tap on
 * the battle button goes through StartBattle and PlayBattleAsync to ShowReportAsync, which
 * presents the receipt or flies the score into its box. The fields isCounting, shownBoss and alive
 * last from draw to draw, so a repaint neither breaks into a running count nor rebuilds the boss.
 * The boss info service is optional; localized names and skin art stand in for it.
 */
using Halvane.Engine.Rendering;

namespace Halvane.Framework;

/// <summary>The page of the day's boss: himself, what he is worth, and the way into the ring.</summary>
public sealed class BossFightView : ModuleView
{
    /// <summary>
    /// The sheet's upper edge. The plate, the disc and the height of the air pane are computed from
    /// it, while the boss picture has its own fixed 330.
    /// </summary>
    const float Top = 1045;

    /// <summary>
    /// Each As(out var) hands a part to the view field of the same name. The plate begins at 1045 -
    /// 82 = 963 and is 154 high, so it ends at 1117 and lies across the sheet's edge at 1045.
    /// </summary>
    public static readonly Template Page = new("Campaigns/BossFight", static () =>
        KitParts.Page(Top, Column(24,
                Column(14, new Picture { sprite = "ui/parts/row" },
                    Row(14, Text("", Styles.Body).Wide().As(out var mode), Timer("").As(out var result)),
                    Row(18, Row(18).Wide().As(out var chests),
                        Column(0, new Picture { sprite = "ui/parts/inset" }, Note("").As(out var scoreTitle),
                            Row(12, Image("").Size(56).As(out var scoreIcon), Text("", Styles.Heading).As(out var score))).Padded(28, 10, 28, 10).Width(476).As(out var scoreBox)))
                    .Padded(32, 18, 24, 30),
                Row(16, Note("").As(out var attemptsLabel), Text("", Styles.Heading).As(out var attempts),
                    Image("").Size(68).As(out var ticket), Text("", Styles.Heading).As(out var tickets), PictureButton("ui/parts/plus").Size(58).As(out var more)).Packed(Side.Middle).Height(70),
                Row(0, Primary("").Letters(60).Size(700, 156).As(out var battle)).Packed(Side.Middle)).Padded(40, 96, 40, 20),
            Pane().Size(Canvas.Width, Top - 330).Centre().Top(330).As(out var air), Image("").Size(860, 640).Centre().Top(330).As(out var boss),
            Disc(104, Palette.Panel).Holds(Image("").Size(76).Centre().Middle().As(out var recommended)).Left(44).Top(Top - 204).With(new Button()).As(out var why),
            Column(8, new Picture { sprite = "ui/parts/plate", color = "#d0476f" },
                OnSky("", 44).Height(56).As(out var name),
                Ui.Bar(BarKind.Gold, 1).Height(42).As(out var health).Holds(OnSky("", 28).Fill().As(out var endless))).Padded(60, 18, 60, 26).Size(700, 154).Centre().Top(Top - 82).As(out var plate))
        .With(new BossFightView
        {
            mode = mode, result = result, chests = chests, scoreTitle = scoreTitle, scoreIcon = scoreIcon, score = score,
            scoreBox = scoreBox, attemptsLabel = attemptsLabel, ticket = ticket, attempts = attempts, tickets = tickets, more = more,
            battle = battle, boss = boss, air = air, recommended = recommended, why = why, name = name, health = health, endless = endless, plate = plate, sheetTop = Top, hostPose = HostPose.Away,
        }));

    public required Label mode, scoreTitle, score, attemptsLabel, attempts, tickets, name, endless;
    public required Countdown result;
    public required Stack chests, plate, scoreBox;
    public required Picture scoreIcon, ticket, boss, recommended;
    public required Button more;

    /// <summary>On the picture of what helps against him.</summary>
    public required Button why;

    public required TextButton battle;
    public required Bar health;
    public required Pane air;

    protected override void OnCreate()
    {
        // Over the sheet's edge.
        SceneObject.Add(plate.SceneObject);
        if (!Screens.Current.movesLittle) boss.Rect.Bob(8, 2.4f);
    }
}

/// <summary>Runs it.</summary>
public sealed class BossFightPresenter : PagePresenter<BossFightView>
{
    const string Prefix = "boss_fight.";
    /// <summary>
    /// Caps the steps of the count-up: a score of 4 takes 4 steps, one of 900 takes 15.
    /// </summary>
    const int MostTokens = 15;

    /// <summary>So many kinds of things in a chest have room in full size.</summary>
    const int FewChests = 3;
    const float TokenSeconds = 1, TokenRest = 0.3f, TokenInterval = 0.035f, TokenKick = 1.1f;

    readonly BossFightModule module;
    readonly BossFightSettings settings;
    readonly IBossInfoService? bosses;
    /// <summary>
    /// The boss that the live view and the effect were made for. It starts at 0, the number for no
    /// boss, so a first draw without a boss creates nothing.
    /// </summary>
    int shownBoss;

    /// <summary>The score runs up to what it is.</summary>
    bool isCounting;
    /// <summary>
    /// The live boss from the info service, or null when there is none; then the flat picture
    /// shows.
    /// </summary>
    SceneObject? alive;

    public BossFightPresenter(BossFightView view, BossFightModule module, IUIService ui, BossFightSettings settings, IBossInfoService? bosses) : base(view, module, ui)
    {
        (this.module, this.settings, this.bosses) = (module, settings, bosses);
        view.banner = settings.BannerArt;
        view.battle.Tapped = Battle;
        view.battle.Refused = Refuse;
        view.more.Tapped = () =>
        {
            if (module.State.TicketItemId is { } ticket) module.ShowItemSources(ticket);
        };
        // The state is read when the player asks, not here, so the item is the one that is current
        // at that moment.
        view.ticket.Explains(() => module.State.TicketItemId is { } ticket ? module.DetailItem(ticket) : null);
        view.scoreIcon.Explains(() => module.State.Chests.FirstOrDefault(static row => row.IsScore) is { } scored ? module.DetailItem(scored.ItemId) : null);
        view.why.Tapped = () => bosses?.ShowInfo(module.State.BossId);
        view.InfoRequested = ShowInfo;
        // Filling the placeholder with nothing leaves the words before it: "Result in {0}" becomes
        // "Result in ", with one space put back after the trim.
        view.result.before = Word("result_in", "Result in {0}", "").Trim() + " ";
        view.result.Ended = Render;
        Begin();
        // A report may already be waiting when the page opens. Draw and PlayAsync ask as well;
        // whoever gets true from TryTakeReport shows it, and the others return.
        ShowReportAsync().Forget();
    }

    protected override void Draw()
    {
        var state = module.State;
        ShowBoss(state);
        View.mode.text = state.HasBoss ? ModeText(state) : "";
        View.result.Show(state.ResultIn.TotalSeconds);
        // From four rows on, the score box shrinks from 476 to 330, cells from 112 to 88 and gaps
        // from 18 to 8, and the caption beside the score item is dropped.
        var areMany = state.Chests.Count > FewChests;
        View.scoreBox.Width(areMany ? 330 : 476);
        View.chests.Emptied().gap = areMany ? 8 : 18;
        foreach (var row in state.Chests)
        {
            var cell = ItemCell(row.FirstChest[0], Skin, areMany ? 88 : 112);
            cell.Tapped = () => Say(RowText(row));
            View.chests.Holds(cell);
            if (row.IsScore && !areMany) View.chests.Holds(Text(Word("chest_score", "Score"), Styles.Small));
        }
        View.scoreTitle.text = state.IsHighestScore ? Word("score_best", "Highest Score") : Word("score_total", "Accumulated Score");
        // During the count-up ShowReportAsync owns this text; writing here would jump to the final
        // number too early.
        if (!isCounting) View.score.text = UIText.Number(state.Score);
        // Chests is empty when battles score by damage, so no row is found and the icon is hidden.
        var scored = state.Chests.FirstOrDefault(static row => row.IsScore);
        View.scoreIcon.SceneObject.SetActive(scored is not null);
        if (scored is not null) View.scoreIcon.sprite = UIIcons.Item(scored.ItemId, Skin);
        (View.attemptsLabel.text, View.attempts.text) = state.DailyFree > 0 ? (Word("daily_attempt", "Free today:"), $"{UIText.Number(state.FreeLeft)}/{UIText.Number(state.DailyFree)}") : ("", "");
        // What the whole game pays with is counted elsewhere.
        var hasTickets = state.TicketItemId is { } price && (state.DailyFree == 0 || module.IsOwnItem(price));
        // With no free battles a day, a price of one item is counted whatever the item is; with
        // some, it must be the campaign's own.
        View.ticket.SceneObject.SetActive(hasTickets);
        View.tickets.text = hasTickets ? UIText.Number(state.Tickets) : "";
        View.more.SceneObject.SetActive(hasTickets);
        if (state.TicketItemId is { } ticket) View.ticket.sprite = UIIcons.Item(ticket, Skin);
        View.battle.text = state.IsBattling ? Word("battling", "Battling…") : Word("start", "Play");
        // The "Free" tag needs a price to stand in for: an event that sells no battles shows no
        // tag, even while free ones are left.
        View.battle.price = state.IsBattling || state.BuyCost.Count == 0 ? null : state.IsNextBattleFree ? new(null, UIText.Localize("zovozivav.packs.free", "Free")) : PriceOf(state.BuyCost, Skin);
        // When just the price is missing, the button is marked as too dear and is not
        // interactable; Refuse still passes such a tap on to Battle.
        View.battle.isTooDear = state is { CanTryBattle: true, CanAffordBattle: false };
        View.battle.interactable = state is { CanTryBattle: true, CanAffordBattle: true };
        if (!state.IsBattling) ShowReportAsync().Forget();
    }

    void ShowBoss(BossFightState state)
    {
        View.boss.SceneObject.SetActive(state.HasBoss);
        View.health.SceneObject.SetActive(state.HasBoss);
        View.endless.text = Word("hp_endless", "Unlimited HP");
        // Tries the service's name, then the localized text for the number, then the plain
        // fallback, such as "Boss 7".
        View.name.text = !state.HasBoss ? Word("no_boss", "No boss today") : bosses?.GetName(state.BossId) is { Length: > 0 } name ? name : Word($"boss.{state.BossId}", $"Boss {state.BossId}");
        // Draw runs often, so the live view and the effect are made just when the boss changes.
        // Without this test each draw would add another effect to the air pane.
        if (shownBoss != state.BossId)
        {
            shownBoss = state.BossId;
            View.air.Emptied();
            alive?.Destroy();
            alive = state.HasBoss ? bosses?.CreateBossView(state.BossId, View.boss.Rect) : null;
            if (state.HasBoss) bosses?.CreateBossEffect(state.BossId, View.air.Rect);
        }
        // The live view is created on this picture's own Rect, so the picture is disabled and not
        // its scene object, which would take the live boss with it.
        View.boss.Enabled = alive is null;
        if (state.HasBoss) View.boss.sprite = bosses?.GetImage(state.BossId) ?? UIIcons.SkinArt(Skin, settings.BossArtPrefix + state.BossId);
        // Asks the service first, then the skin if a prefix is set. With no icon from either, the
        // whole disc goes away.
        var helps = !state.HasBoss ? null : bosses?.GetRecommendedIcon(state.BossId) ?? (settings.RecommendedArtPrefix == "" ? null : UIIcons.Find(Skin, settings.RecommendedArtPrefix + state.BossId));
        View.why.SceneObject.SetActive(helps is not null);
        if (helps is not null) View.recommended.sprite = helps;
    }

    /// <summary>
    /// Without values the text isn't formatted at all. Passing even an empty value chooses Format,
    /// which the countdown's prefix relies on.
    /// </summary>
    static string Word(string key, string fallback, params object?[] values) => values.Length == 0 ? UIText.Localize(Prefix + key, fallback) : UIText.Format(Prefix + key, fallback, values);

    static string ModeText(BossFightState state) =>
        state.IsHpBarChest ? Word("mode_chest", "1 chest per HP bar") : Word("mode_damage", "{0} damage = {1} score", Short(state.DamagePerScore), Short(state.ScorePerDamage));

    /// <summary>
    /// Speaks of a range just when the amount can grow. Base 10, increment 5 and max 30 reads "10
    /// to 30"; with increment 0 it reads "10 in each chest".
    /// </summary>
    string RowText(BossChestState row) => row.Max > row.Base && row.Increment > 0
        ? Word("chest_row", "{0}: {1} to {2} in each chest, more in later ones", UIText.ItemName(row.ItemId, Skin), Short(row.Base), Short(row.Max))
        : Word("chest_same", "{0}: {1} in each chest", UIText.ItemName(row.ItemId, Skin), Short(row.Base));

    static string Short(long number) => UIText.ShortNumber(number, 1, trimZeros: true);

    void Battle()
    {
        if (module.IsBattling) return;
        var result = module.StartBattle();
        // The battle is played without waiting here; PlayAsync asks for the report once it is
        // over.
        if (result.IsSuccess) PlayAsync().Forget();
        else Show(result);
    }

    async Task PlayAsync()
    {
        await module.PlayBattleAsync();
        await ShowReportAsync();
    }

    void Refuse()
    {
        // A tap during a battle needs no answer, as the button already says that one is running.
        if (module.IsBattling) return;
        // Who lacks the price learns where to get it.
        if (module.State.CanTryBattle) Battle();
        else Say(module.State.BattleBlock switch
        {
            BlockReason.NoAttempts => Word("no_attempts", "No battles left today"),
            BlockReason.Nothing => Word("no_boss", "No boss today"),
            _ => UIText.NotAvailable,
        });
    }

    /// <summary>What the last battle has brought, unless the player has seen it: then only the score grows.</summary>
    async Task ShowReportAsync()
    {
        // TryTakeReport comes last, so a page that is gone doesn't take a report that the next
        // page could show.
        if (IsDisposed || View == null || !module.TryTakeReport(out var report)) return;
        if (!report.IsResultShown)
        {
            if (report.Receipt.Items.Count > 0) await module.PresentAsync(report.Receipt, Token);
            return;
        }
        var state = module.State;
        // Just a chest-mode score of at least 1 has tokens to fly; the rest needs no animation.
        if (!state.IsHpBarChest || report.Score < 1) return;
        module.FlyToUsers(report.Receipt.Items);
        if (state.Chests.FirstOrDefault(static row => row.IsScore) is not { } scored) return;
        // The state already includes this battle, so its score is taken off to find the start.
        // With 120 now and 40 from the battle, the count starts at 80 and takes 15 steps.
        var (before, steps) = (Math.Max(0, state.Score - report.Score), (int)Math.Min(report.Score, MostTokens));
        // A best score isn't a sum, so adding this battle to an earlier number would show totals
        // that never were.
        isCounting = !state.IsHighestScore;
        if (isCounting) View.score.text = UIText.Number(before);
        // The page may only just be coming up.
        await Wait.RealSeconds(TokenRest);
        if (IsDisposed || View == null) return;
        // From the middle of the page into the score, which grows with each that arrives.
        var token = module.DetailItem(scored.ItemId).ItemId;
        // Started but not awaited yet, so that the number can grow while the tokens are still
        // arriving.
        var flight = ItemFlight.Fly(View.SceneObject, [new(token, report.Score, View.Rect.ToWorld(View.Rect.Area.Centre.At(0)))], View.scoreBox.Rect, TokenSeconds, Token, TokenKick);
        if (!state.IsHighestScore)
        {
            // Holds the count back for the flight: with 15 steps it is 1 + 0.3 + 14 * 0.035 = 1.79
            // seconds.
            await Wait.RealSeconds(TokenSeconds + TokenRest + (steps - 1) * TokenInterval);
            for (var step = 1; step <= steps && !IsDisposed && View != null; step++)
            {
                // Multiplying before dividing makes the last step exact: from 80 with a score of
                // 40, step 1 of 15 shows 82 and step 15 shows 120.
                View.score.text = UIText.Number(before + report.Score * step / steps);
                await Wait.RealSeconds(TokenInterval);
            }
        }
        // Has to be cleared before Render, or Draw would go on leaving the score text alone.
        isCounting = false;
        await flight;
        Render();
    }

    void ShowInfo()
    {
        var state = module.State;
        if (!ServiceLocator.TryGet<IInfoPopupService>(out var popups)) return;
        var help = Word("help", "Fight today's boss: it never dies, it grows stronger with each HP bar you clear and with time. Every battle scores, a quit too; a new boss comes every day.");
        // Joins the help, the scoring rule and one line for each chest row, so the popup tells the
        // configured numbers.
        popups.ShowInfoAsync(Word("help_title", "How to play"), $"{help}\n\n{ModeText(state)}{string.Concat(state.Chests.Select(row => "\n" + RowText(row)))}", Token).Forget();
    }
}

public sealed partial class BossFightModule
{
    public bool IsOwnItem(string itemId) => Items.IsCampaignItem(itemId);

    /// <summary>
    /// The info service is looked up for the presenter when the page is built, and may be null
    /// there.
    /// </summary>
    protected override Task OnOpenAsync(ModuleOpenArgs args, CancellationToken cancellation) =>
        OpenPage<BossFightView>((view, ui) => new BossFightPresenter(view, this, ui, Settings!, Services.Find<IBossInfoService>()), cancellation);
}
