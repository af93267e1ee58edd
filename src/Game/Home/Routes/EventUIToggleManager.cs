namespace Halvane.Game;

/// <summary>Keeps the full-screen views that lie over one another, so that only the top one is drawn and touched.</summary>
public sealed class EventUIToggleManager : MonoSingletonSceneScoped<EventUIToggleManager>
{
    /// <summary>Stands for the home screen, which lies under all of them.</summary>
    public required EventUIToggle _homeEvent;

    readonly Stack<EventUIToggle> open = [];
    Task lastChange = Task.CompletedTask;

    /// <summary>Nothing covers the home screen.</summary>
    public bool IsAtHomeEventUI => open.Count == 0;

    EventUIToggle Top => open.TryPeek(out var top) ? top : _homeEvent;

    protected override void Init()
    {
        base.Init();
        AsyncMessageBroker.Default.Subscribe<MsgOnUIOpen>(this, message => TaskPushEventUI(message.EventUI));
        AsyncMessageBroker.Default.Subscribe<MsgOnUIClose>(this, message => TaskPopEventUI(message.EventUI));
        MessageBroker.Default.Subscribe<MsgClearStackUI>(this, _ => InTurn(Clear).Forget());
    }

    /// <summary>A view opens and hides what it covers.</summary>
    public Task TaskPushEventUI(EventUIToggle? view) => view is null || view == _homeEvent ? Task.CompletedTask : InTurn(async () =>
    {
        var below = Top;
        if (below == view) return;
        open.Push(view);
        if (view.CanToggled) await below.TaskPostEvent(isOn: false);
    });

    /// <summary>A view closes, with all that was opened over it, and what it covered is seen again.</summary>
    public Task TaskPopEventUI(EventUIToggle? view) => InTurn(async () =>
    {
        while (!IsDestroyed && open.TryPop(out var closed))
        {
            if (closed.CanToggled) await Top.TaskPostEvent(isOn: true);
            if (closed == view) return;
        }
    });

    async Task Clear()
    {
        while (!IsDestroyed && open.TryPop(out _)) await Top.TaskPostEvent(isOn: true);
    }

    /// <summary>One change ends before the next begins: each waits until its views have come or gone.</summary>
    Task InTurn(Func<Task> change)
    {
        return lastChange = Follow(lastChange);

        async Task Follow(Task before)
        {
            await before;
            if (IsDestroyed) return;
            try
            {
                await change();
            }
            catch (Exception fault)
            {
                ExceptionLogger.LogExceptionIgnoreCancelledOperation(fault);
            }
        }
    }
}
