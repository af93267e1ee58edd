namespace Halvane.Framework;

// Short ways for modules.
public abstract partial class ModuleEventBase<TConfig, TSettings, TSave>
{
    /// <summary>Remembers the save; with the flag, on the disk at once.</summary>
    protected void Persist(bool flush = false)
    {
        Context.Storage.Save(Save);
        if (flush) Context.Storage.Flush();
    }

    /// <inheritdoc cref="IModuleItems.Transact(IReadOnlyList{ItemAmount}, IReadOnlyList{ItemAmount}, Action)"/>
    protected TransactionResult Transact(IReadOnlyList<ItemAmount>? cost, IReadOnlyList<ItemAmount>? rewards, Action? change = null) => Items.Transact(cost, rewards, change);

    /// <inheritdoc cref="IModuleItems.Transact(IReadOnlyList{ItemAmount}, Func{IReadOnlyList{ItemAmount}})"/>
    protected TransactionResult Transact(IReadOnlyList<ItemAmount>? cost, Func<IReadOnlyList<ItemAmount>?> change) => Items.Transact(cost, change);

    /// <inheritdoc cref="IModuleItems.TransactHeld"/>
    protected TransactionResult TransactHeld(IReadOnlyList<ItemAmount>? cost, Func<IReadOnlyList<ItemAmount>?> change) => Items.TransactHeld(cost, change);

    /// <summary>Lets the module show what was won, then hands it over.</summary>
    /// <param name="show">Says whether it came to its end; if not, the rewards come at once and are told in passing.</param>
    /// <param name="shown">To be seen in place of the rewards themselves.</param>
    protected async Task RevealHeldAsync(RewardReceipt? receipt, Func<CancellationToken, Task<bool>>? show, IReadOnlyList<ItemAmount>? shown = null, CancellationToken cancellation = default)
    {
        if (await HasShown(show, cancellation) && !cancellation.IsCancellationRequested) await Quietly(Items.PresentAsync(receipt, shown, cancellation));
        else TellInPassing(() => Items.ReleaseHeld(receipt));
    }

    /// <summary>The same with several popups, each with its own part of the rewards.</summary>
    protected async Task RevealHeldInTurnsAsync(
        RewardReceipt? receipt, Func<CancellationToken, Task<bool>>? show, IReadOnlyList<(IReadOnlyList<ItemAmount> Items, string? Title)>? popups, CancellationToken cancellation = default)
    {
        if (!await HasShown(show, cancellation))
        {
            TellInPassing(() => Items.ReleaseHeld(receipt));
            return;
        }
        foreach (var (part, title) in popups ?? [])
        {
            if (cancellation.IsCancellationRequested)
            {
                TellInPassing(() => Items.ReleaseHeld(receipt));
                return;
            }
            await Quietly(Items.PresentPartAsync(receipt, part, title, cancellation));
        }
    }

    /// <summary>Hands something over while the player looks at something else, and says what has come.</summary>
    /// <param name="about">What it is for, where he may think of something else altogether.</param>
    protected void TellInPassing(Func<RewardReceipt?> handOver, string about = "")
    {
        RewardReceipt? receipt = null;
        var onTop = PassingPayout.During(() => receipt = handOver());
        if (receipt is { IsGranted: true, Items.Count: > 0 }) Services.Find<IUIService>()?.ShowMessage($"{about}+{UIText.Items(ItemAmount.Merge([.. receipt.Items, .. onTop]))}");
    }

    /// <summary>Lets the presenter go with the open view.</summary>
    protected void BindPresenter(IDisposable? presenter)
    {
        if (presenter is not null) presenters.Add(presenter);
    }

    protected void CloseSelf() => Context.RequestClose();

    static async Task<bool> HasShown(Func<CancellationToken, Task<bool>>? show, CancellationToken cancellation)
    {
        try
        {
            return show is null || await show(cancellation);
        }
        catch (OperationCanceledException)
        {
            return false;
        }
    }

    static async Task Quietly(Task presenting)
    {
        try
        {
            await presenting;
        }
        catch (OperationCanceledException)
        {
            // The player has left; what was won is his all the same.
        }
    }
}
