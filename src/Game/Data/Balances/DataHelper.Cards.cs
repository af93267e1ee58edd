namespace Halvane.Game;

// Cards and packs that spare their owner adverts.
public static partial class DataHelper
{
    /// <summary>Whether the player owns the super card, which gives rewards without their videos.</summary>
    public static bool ShouldRemoveRewardVideoAd(DataManager player)
    {
        Unbuilt.Call("knows the player's cards");
        return false;
    }

    public static bool IsActiveRemoveAdsPack(DataManager player)
    {
        Unbuilt.Call("knows whether the player has bought adverts off");
        return false;
    }

    public static bool HasMonthlyCard(DataManager player)
    {
        Unbuilt.Call("knows the player's cards");
        return false;
    }
}
