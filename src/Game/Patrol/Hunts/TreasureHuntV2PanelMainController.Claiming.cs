namespace Halvane.Game;

// What the pets have brought becomes the player's.
public sealed partial class TreasureHuntV2PanelMainController
{
    /// <summary>Only once, however often it is tapped.</summary>
    void OnClaim(TreasureLandV2Data land)
    {
        if (land.State != TreasureLandV2State.Completed || !Hunts.TreasureLandDatas.Contains(land)) return;
        Hunts.Settle(land);
        var found = land.Rewards.ToArray();
        foreach (var item in found) DataManager.Instance.inventoryData.AddStackableItem(item.infoId, item.quantity);
        DataManager.ExecuteSave();
        Sounds.Play("menu/claim");
        MessageBroker.Default.Publish(new MsgOrderedMissionUpdate(MissionInfomation.MissionValueType.FinishTreasureHunt, 1));
        RefreshUI();
        ShowOneByOne(found).Forget();
    }

    async Task ShowOneByOne(IEnumerable<StackableItemData> found)
    {
        foreach (var item in found)
        {
            var isSeen = false;
            PopupManager.Instance.CreatePopupReward(new(item), onClose: () => isSeen = true);
            await Until(() => isSeen || IsDestroyed);
            // A battle has begun meanwhile.
            if (IsDestroyed) return;
        }
    }
}
