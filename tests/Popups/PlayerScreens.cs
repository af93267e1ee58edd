using Halvane.Engine.Screens;

namespace Halvane.Tests;

/// <summary>Screens of a new player, and a finger to touch them with.</summary>
public abstract class PlayerScreens : IDisposable
{
    private protected readonly TestScreens screens = new();

    protected PlayerScreens()
    {
        DataManager.ResetToDefault();
        while (!DataManager.CanHandleData) screens.Frame();
    }

    protected static PlayerData Purse => DataManager.Instance.playerData;

    protected static Popup? Open => World.Current.Find<Popup>() is { IsActive: true, IsClosing: false } popup ? popup : null;

    public void Dispose()
    {
        DataManager.SaveAtOnce();
        screens.Dispose();
    }
}
