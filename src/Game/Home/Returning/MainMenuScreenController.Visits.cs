namespace Halvane.Game;

// Small things that wait for the player's return.
public partial class MainMenuScreenController
{
    /// <summary>Tells whether the player has pets or equipment that were not looked at yet.</summary>
    public void ShowUpgradePanels(Action<bool>? callback) => StartRoutine(ShowUpgradePanelsRoutine(callback));

    public async Routine ShowUpgradePanelsRoutine(Action<bool>? callback)
    {
        var player = DataManager.Instance;
        var mayLook = player.mainMenuDefaultScreen is MainMenuDefaultScene.Home or MainMenuDefaultScene.UpgradeScreen;
        callback?.Invoke(mayLook && (player.petData.listPetDetail.Exists(static pet => pet.isNew) || player.inventoryData.equipments.Exists(static item => item.isNew)));
        if (mayLook) await NextFrame;
    }

    /// <summary>A visit outside the game earns diamonds once it has lasted long enough.</summary>
    public void CalTimeLeftShowReward(float timeEarned, DateTime lastPauseTime, int diamondEarned)
    {
        var elapsed = (float)(DateTimeHelper.Instance.GetTimeNow() - lastPauseTime).TotalSeconds;
        After(Math.Max(0, timeEarned - elapsed), () =>
        {
            PopupManager.Instance.CreatePopupReward(new(new StackableItemData(ItemInfo.ItemID.diamond, diamondEarned)));
        });
    }
}
