namespace Halvane.Game;

/// <summary>A reward cell to which more of the same can be added while it is seen.</summary>
public sealed class RewardCellController : RewardCellNewController
{
    long quantity;

    /// <summary>A reward that is no item: its owner says what it is called and what it is good for.</summary>
    public void SetData(string icon, string name, string description, int quantity) => Show(new RewardLook(icon)
    {
        Count = quantity > 0 ? quantity : null,
        Explain = cell => PopupManager.Instance.CreatePopupInfoAutoPosition(cell, name, description),
    });

    public bool IsTheSame(WSRewardData reward) => reward is { type: WSRewardData.RewardType.item, item: { } item } && item.infoId == ItemId;

    public void AddQuantity(WSRewardData reward)
    {
        if (reward is { type: WSRewardData.RewardType.item, item: { } item }) quantity += item.quantity;
        SetInfoText(Cell.Written(quantity));
    }

    protected override void OnShown(RewardLook? look) => quantity = look?.Count ?? 0;
}
