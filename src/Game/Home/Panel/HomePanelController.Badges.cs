namespace Halvane.Game;

// Badges on what has news, and how much of it the home tab has in all.
public sealed partial class HomePanelController
{
    /// <summary>What the server counts; the main menu asks for it.</summary>
    public WSHomeScreenResponse homeScreenResponse { get => field ??= new(); set; }

    /// <summary>Looks through all that may have news, as soon as the player's data are there.</summary>
    public void CalculateNotificationBadgeAsync() { }

    public void OnReceiveHomeNotificationBadge(HomeNotificationBadge message)
    {
        CalculateNotificationBadgeAsync();
        if (message.IsSetEgg) SetEggsData();
    }

    public int NumberOfGreenNotice() => 0;

    public int NumberOfRedNotice() => homeScreenResponse.newMailCount + homeScreenResponse.unSeenEventCount;
}
