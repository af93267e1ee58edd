namespace Halvane.Game;

public sealed partial class PlayerData
{
    /// <summary>Whether the player has bought anything since a version of the program.</summary>
    public bool IsPurchaseFromVersionOnwards(string versionCode) =>
        listPurchasedIAP.Exists(bought => bought.version != "" && string.CompareOrdinal(bought.version, versionCode) >= 0);
}

/// <summary>A product that the player has bought.</summary>
public sealed class IAPTracker
{
    public string iapId = "";
    public DateTime purchasedDate;

    /// <summary>That of the program.</summary>
    public string version = "";

    public string orderId = "";
}
