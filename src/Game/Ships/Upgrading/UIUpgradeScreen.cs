namespace Halvane.Game;

/// <summary>Where ships, their equipment and the pets are made stronger.</summary>
public static class UIUpgradeScreen
{
    public enum EUpgradeScreenTab { Invalid = -1, Vazaruda, Equipment, Pet }

    /// <summary>Whether the player is there.</summary>
    public static bool IsUpgradeScreenEnable => PetsRoom.IsOpen;

    /// <summary>Ends when the player is there.</summary>
    /// <param name="funcBackTask">Leads back to where the player came from.</param>
    public static async Task TaskShowUpgradeScreen(
        EUpgradeScreenTab defaultTab, DungeonMapType dungeonMapType = DungeonMapType.None, Action? onBack = null, Action? onShown = null, Func<Task>? funcBackTask = null)
    {
        if (defaultTab == EUpgradeScreenTab.Pet)
        {
            await PetsRoom.Show(onBack, onShown, funcBackTask);
            return;
        }
        ComingSoon.Say("opens the upgrade screen");
        onBack?.Invoke();
        if (funcBackTask is not null) await funcBackTask();
    }

    /// <summary>What the tutorial points at for the way back.</summary>
    public static RectTransform ButtonClose => PetsRoom.Current!.back.Rect;

    public static Task TaskClose() => PetsRoom.Current?.TaskClose() ?? Task.CompletedTask;

    /// <summary>Forgets where the player came from.</summary>
    public static void ClearTrackBack() { }
}
