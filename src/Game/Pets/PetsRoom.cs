namespace Halvane.Game;

/// <summary>The pets as a screen of their own, with its way back.</summary>
public sealed class PetsRoom : ScreenPart
{
    static readonly EventUIToggleVisibility Cover = new();

    sealed class Slot
    {
        public PetsRoom? Room;
    }

    public required Button back;
    public required InventoryPetManager pets;

    Action? onBack;
    Func<Task>? funcBackTask;

    public static readonly Template Template = new("Pets/Room", () =>
        Pane(
            InventoryPetManager.Tab().As(out var pets),
            Pane(Back().As(out var back), CurrencyChip(ItemInfo.ItemID.diamond).Right(320).Top(52), CurrencyChip(ItemInfo.ItemID.gold).Right(32).Top(52)).Fill().Enters(0, 160)).Fill()
        .With(new PetsRoom { back = back, pets = pets }));

    /// <summary>The one that is open.</summary>
    public static PetsRoom? Current => World.Current.Only<Slot>().Room.OrNull();

    public static bool IsOpen => Current is not null;

    public static async Task Show(Action? onBack, Action? onShown, Func<Task>? funcBackTask)
    {
        if (MainMenuScreenController.instance is not { } menu) return;
        if (!IsOpen)
        {
            await AsyncMessageBroker.Default.PublishAsync(new MsgOnUIOpen(Cover));
            var made = menu.screens.SceneObject.Add(Template.Build()).Need<PetsRoom>();
            (made.onBack, made.funcBackTask, World.Current.Only<Slot>().Room) = (onBack, funcBackTask, made);
            PressBackKeyController.Instance.RegisterCallback("UpgradeScreen_ButtonCloseOnClick", made.TaskClose);
            made.pets.Show();
        }
        onShown?.Invoke();
    }

    protected override void OnCreate() => back.Tapped = () => TaskClose().Forget();

    public async Task TaskClose()
    {
        PressBackKeyController.Instance.RemoveCallback("UpgradeScreen_ButtonCloseOnClick");
        pets.Hide();
        SceneObject.Destroy();
        await AsyncMessageBroker.Default.PublishAsync(new MsgOnUIClose(Cover));
        MessageBroker.Default.Publish(new HomeNotificationBadge());
        onBack?.Invoke();
        if (funcBackTask is not null) await funcBackTask();
    }
}
