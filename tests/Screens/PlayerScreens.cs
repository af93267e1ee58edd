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
        // No offer opens by itself: the player has seen them all.
        DataManager.Instance.shopData.lastChapterPackShowUnlockPopup = int.MaxValue;
    }

    protected static PlayerData Purse => DataManager.Instance.playerData;

    /// <summary>The popup in front.</summary>
    protected static Popup? Open
    {
        get
        {
            var popups = new List<Popup>();
            foreach (var layer in Enum.GetValues<Layer>()) Screens.Current.On(layer).GetAll(popups);
            return popups.FindLast(static popup => !popup.IsClosing);
        }
    }

    /// <summary>Opens the menu for somebody who needs no lessons any more.</summary>
    protected void EnterMenu(float wait = 0.8f)
    {
        DataManager.Instance.stepByStepTutorialStageV2 = StepByStepTutorialStageV2.None;
        Scenes.Current.Load("MainMenu");
        screens.Run(wait);
    }

    /// <summary>Touches something, and waits for what comes of it.</summary>
    protected void Tap(ScreenPart part, float wait = 0.6f)
    {
        screens.Tap(part);
        screens.Run(wait);
    }

    public void Dispose()
    {
        DataManager.SaveAtOnce();
        screens.Dispose();
    }
}
