namespace Halvane.Game;

// What the pets have brought becomes the player's.
public sealed partial class TreasureHuntV2PanelMainController
{
    void OnClaim(TreasureLandV2Data land)
    {
        if (Hunts.Claim(land) is not { Count: > 0 } found) return;
        Sounds.Play("menu/claim");
        RefreshUI();
        ShowOneByOne(found).Forget();
    }

    async Task ShowOneByOne(List<WSRewardData> found)
    {
        foreach (var reward in found)
        {
            var isSeen = false;
            PopupManager.Instance.CreatePopupReward(reward, onClose: () => isSeen = true);
            await Until(() => isSeen || IsDestroyed);
            // A battle has begun meanwhile.
            if (IsDestroyed) return;
        }
    }
}
