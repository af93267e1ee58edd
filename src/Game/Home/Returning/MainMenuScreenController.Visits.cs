namespace Halvane.Game;

// Small things that wait for the player's return.
public partial class MainMenuScreenController
{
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
