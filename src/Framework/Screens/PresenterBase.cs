namespace Halvane.Framework;

/// <summary>Runs a screen: fills it, hears what is done on it. All that it began ends with it, the last thing first.</summary>
public abstract class PresenterBase : IDisposable
{
    readonly CancellationTokenSource life = new();
    readonly Stack<Action> undo = [];

    /// <summary>Ends what the screen waits for.</summary>
    protected CancellationToken Token => life.Token;

    protected bool IsDisposed { get; private set; }

    public void Dispose()
    {
        if (IsDisposed) return;
        IsDisposed = true;
        life.Cancel();
        while (undo.TryPop(out var action)) action();
        OnDisposed();
        GC.SuppressFinalize(this);
    }

    protected T Track<T>(T item) where T : IDisposable?
    {
        if (item is not null) undo.Push(item.Dispose);
        return item;
    }

    protected void OnDispose(Action action) => undo.Push(action);

    protected virtual void OnDisposed() { }

    /// <summary>Calls something again and again, in the player's time.</summary>
    protected void Every(float seconds, Action action)
    {
        Repeat().Forget();

        async Task Repeat()
        {
            while (true)
            {
                await Wait.RealSeconds(seconds);
                if (IsDisposed) return;
                action();
            }
        }
    }

    /// <summary>Draws anew whenever the player gets or spends something.</summary>
    protected void FollowItems(IEventBus bus, Action render)
    {
        Track(bus.Subscribe<ItemGrantedEvent>(_ => render()));
        Track(bus.Subscribe<ItemSpentEvent>(_ => render()));
    }

    /// <summary>Draws anew when pictures from the web have come: once for those that come together.</summary>
    protected void FollowImages(Action render)
    {
        if (!ServiceLocator.TryGet<IRemoteImageService>(out var web)) return;
        var isWaiting = false;
        web.ImageReady += Hear;
        OnDispose(() => web.ImageReady -= Hear);

        void Hear()
        {
            if (!isWaiting) DrawSoon().Forget();
        }

        async Task DrawSoon()
        {
            isWaiting = true;
            await Wait.RealSeconds(0.2f);
            isWaiting = false;
            if (!IsDisposed) render();
        }
    }
}

/// <summary>Runs the page of a module: draws it anew whenever the module says so, and takes it away at the end.</summary>
public abstract class PagePresenter<TView>(TView view, IPageModule module, IUIService ui) : PresenterBase where TView : ModuleView
{
    protected TView View => view;
    protected string? Skin => module.Skin;

    /// <summary>To be called by the constructors, when all that is drawn from is there.</summary>
    protected void Begin()
    {
        module.Changed += Render;
        OnDispose(() => module.Changed -= Render);
        FollowItems(module.ModuleEvents, Render);
        FollowImages(Render);
        view.CloseClicked = module.RequestClose;
        Render();
    }

    public void Render()
    {
        if (!IsDisposed && view != null) Draw();
    }

    protected abstract void Draw();

    protected void Say(string? text)
    {
        if (!IsDisposed && !string.IsNullOrEmpty(text)) ui.ShowMessage(text);
    }

    /// <summary>Shows what was received, or says why nothing was. Who lacks an item is helped elsewhere.</summary>
    protected void Show(TransactionResult result)
    {
        if (result.IsSuccess) module.PresentAsync(result.Receipt, Token).Forget();
        else Say(result.Outcome switch { TransactionOutcome.NotEnoughItems => null, TransactionOutcome.NotActive => UIText.NotAvailable, _ => UIText.Failed });
    }

    protected override void OnDisposed()
    {
        if (view != null) ui.Hide(view);
    }
}
