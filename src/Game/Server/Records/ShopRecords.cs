namespace Halvane.Game;

public sealed class WSSubmitGiftCodeResponse : WSBaseDataResponse
{
    public List<WSRewardData>? rewards;

    /// <summary>What the player has in all after that. Where the server says nothing, it stays as it is.</summary>
    public int? gold, diamond;

    /// <returns>What the player really has now.</returns>
    public List<WSRewardData> Claim()
    {
        var received = Rewards.Give(rewards ?? [], "a gift code");
        var player = DataManager.Instance.playerData;
        if (gold is { } coins) DataHelper.SetBalance(player, ItemInfo.ItemID.gold, coins);
        if (diamond is { } gems) DataHelper.SetBalance(player, ItemInfo.ItemID.diamond, gems);
        DataManager.ExecuteSave();
        return received;
    }
}
