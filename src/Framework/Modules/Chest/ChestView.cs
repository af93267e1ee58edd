using Halvane.Engine.Rendering;

namespace Halvane.Framework;

/// <summary>The page of a campaign's chests: the next one in large, and what may be inside.</summary>
public sealed class ChestView : ModuleView
{
    public const float LootSide = 96;

    const float Top = 900, PopSeconds = 0.2f, PopScale = 0.15f, RoomSeconds = 0.3f;

    public static readonly Template Page = new("Campaigns/Chest", static () =>
        KitParts.Page(Top, Column(14,
                Text("", Styles.Heading.Centred() with { Size = 38 }).Height(50).As(out var caption),
                Scroll(Column(14, Row(16).Packed(Side.Middle).As(out var loot), Grid(5, 22).As(out var table)).Padded(0, 12, 0, 0)).High(),
                Row(24, Primary("").Letters(52).Size(700, 120).As(out var open), Secondary("").Letters(40).Size(310, 120).As(out var openAll)).Packed(Side.Middle)).Padded(40, 62, 40, 26),
            Image("ui/parts/shine").Size(1000).Centre().Top(170),
            Image("").Size(500, 430).Centre(46).Top(440).As(out var chest),
            Pill(Palette.Night, 74, Text("", Styles.Heading with { Size = 38, Color = Color.White }).As(out var count)).Padded(34, 0, 34, 0).Free().Centre().Top(Top - 36).As(out var plate))
        .With(new ChestView { caption = caption, loot = loot, table = table, open = open, openAll = openAll, chest = chest, count = count, plate = plate, sheetTop = Top, hostPose = HostPose.Watches }));

    public required Label caption, count;
    public required Stack loot, plate;
    public required Grid table;
    public required TextButton open, openAll;
    public required Picture chest;

    float room;
    Tween change;

    protected override void OnCreate()
    {
        // Over the sheet's edge.
        SceneObject.Add(plate.SceneObject);
        if (!Screens.Current.movesLittle) chest.Rect.Bob(10, 1.6f);
    }

    /// <summary>The table gives way while the chest is still closed, and doesn't jump when it opens.</summary>
    public void MakeRoom(float height, bool atOnce = false)
    {
        change.Stop();
        if (atOnce) loot.Height(room = height);
        else change = this.Count(room, height, RoomSeconds, now => loot.Height(room = now)).Ease(Ease.OutCubic).InRealTime();
    }

    /// <summary>The chest shakes, then gives a little jump. Says whether it has been seen to its end.</summary>
    public async Task<bool> PlayOpenAsync(float seconds, CancellationToken cancellation)
    {
        var turn = chest.Transform;
        for (var elapsed = 0f; elapsed < seconds; elapsed += World.Current.Clock.RealDelta)
        {
            turn.LocalRotation = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, MathF.Sin(40 * elapsed) * 8 * MathF.PI / 180);
            await Wait.NextFrame;
            if (cancellation.IsCancellationRequested || this == null) return false;
        }
        turn.LocalRotation = Quaternion.Identity;
        if (seconds <= 0) return true;
        var pop = turn.ScaleTo(1 + PopScale, PopSeconds / 2).Ease(Ease.OutQuad).Cycles(2, CycleMode.Yoyo).InRealTime();
        await Wait.Until(() => !pop.IsRunning);
        return !cancellation.IsCancellationRequested && this != null;
    }
}

/// <summary>Runs it.</summary>
public sealed class ChestPresenter : PagePresenter<ChestView>
{
    public const string KeyTitle = "chest.title", KeyTable = "chest.table", KeyCount = "chest.count", KeyOpen = "chest.open", KeyOpenAll = "chest.open_all", KeyMore = "chest.more", KeyLoot = "chest.loot";

    /// <summary>So many things have room beside each other in full size.</summary>
    const int MostLoot = 8;

    /// <summary>So long the player sees the open chest, before what was in it covers it.</summary>
    const float LookSeconds = 0.4f;

    readonly ChestModule module;
    readonly ChestSettings settings;
    bool isOpening, isOpeningAll;

    /// <summary>What came out of the chest that stands open.</summary>
    RewardReceipt? taken;

    public ChestPresenter(ChestView view, ChestModule module, IUIService ui, ChestSettings settings) : base(view, module, ui)
    {
        (this.module, this.settings) = (module, settings);
        view.open.Tapped = () => Open(1);
        view.openAll.Tapped = () => Open(module.Chests);
        view.open.Refused = view.openAll.Refused = () => Say(isOpening ? null : UIText.NotAvailable);
        Begin();
        ShowLoot(module.State.LastRewards);
        if (module.State.LastRewards.Count > 0) View.MakeRoom(ChestView.LootSide, atOnce: true);
    }

    protected override void Draw()
    {
        var state = module.State;
        View.chest.sprite = string.IsNullOrEmpty(settings.ChestSpriteKey) ? UIIcons.Item(state.ChestItemId, Skin)
            : (taken is not null ? UIIcons.Find(Skin, settings.ChestSpriteKey + "_open") : null) ?? UIIcons.SkinArt(Skin, settings.ChestSpriteKey);
        View.count.text = UIText.Format(KeyCount, "{0} × {1}", state.Chests, UIText.ItemName(state.ChestItemId, Skin));
        // Who has none learns where to get one.
        (View.open.text, View.open.kind) = state.Chests > 0 || isOpening ? (UIText.Localize(KeyOpen, "Open"), ButtonKind.Primary) : (UIText.Localize(KeyMore, "Get more"), ButtonKind.Secondary);
        View.open.interactable = View.openAll.interactable = !isOpening && state.CanTryOpen;
        // It goes when the last ones are open, not while they are.
        View.openAll.SceneObject.SetActive(state.Chests > 1 || isOpeningAll);
        View.open.Width(View.openAll.SceneObject.IsSwitchedOn ? 560 : 700);
        View.openAll.text = UIText.Localize(KeyOpenAll, "Open all");
        View.table.Emptied();
        foreach (var row in state.Table)
            View.table.Holds(Column(6, new Picture { sprite = "ui/parts/inset" },
                Row(0, ChestCell(row.Reward, Skin, UIText.Localize(KeyTitle, "Chest"), side: 140)).Packed(Side.Middle),
                Text(UIText.Percent(row.RateBp), Styles.Small.Centred())).Padded(8, 12, 8, 10).Height(206));
    }

    void ShowLoot(IReadOnlyList<ItemAmount> loot)
    {
        View.caption.text = loot.Count == 0 ? UIText.Localize(KeyTable, "What may be inside") : UIText.Localize(KeyLoot, "In it was:");
        var things = ItemAmount.Merge(loot);
        View.loot.Emptied().Holds(ItemCells(things, Skin, things.Count > MostLoot ? 80 : ChestView.LootSide));
    }

    void Open(long count)
    {
        if (isOpening) return;
        var result = module.Open(count);
        if (result.IsSuccess)
        {
            isOpeningAll = count > 1;
            RevealAsync(result.Receipt!).Forget();
            return;
        }
        // Nobody should take what the last one held for what this one does.
        ShowLoot([]);
        View.MakeRoom(0);
        Show(result);
    }

    /// <summary>The next chest takes its place once the player has seen what was in this one, or opens it before that.</summary>
    async Task RevealAsync(RewardReceipt receipt)
    {
        await module.RevealAsync(receipt, cancellation => ShowOpeningAsync(receipt, cancellation), Token);
        if (taken != receipt) return;
        taken = null;
        Render();
    }

    async Task<bool> ShowOpeningAsync(RewardReceipt receipt, CancellationToken cancellation)
    {
        (isOpening, taken) = (true, null);
        Render();
        ShowLoot([]);
        View.MakeRoom(ChestView.LootSide);
        if (!await View.PlayOpenAsync(settings.OpenSeconds, cancellation)) return false;
        ShowLoot(receipt.Items);
        taken = receipt;
        Render();
        if (settings.OpenSeconds > 0) await Wait.RealSeconds(LookSeconds);
        if (cancellation.IsCancellationRequested) return false;
        isOpening = isOpeningAll = false;
        Render();
        return true;
    }
}

public sealed partial class ChestModule
{
    protected override Task OnOpenAsync(ModuleOpenArgs args, CancellationToken cancellation) => OpenPage<ChestView>((view, ui) => new ChestPresenter(view, this, ui, Settings!), cancellation);
}
