namespace Halvane.Game;

// The nest. Who asks changes it, once the answer is there.
public sealed partial class WebserviceHelper
{
    public void HatchEgg(int slotIndex, Answered<WSBaseDataResponse>? onFinished)
    {
        onFinished?.Invoke(true, null, null);
        DataManager.ExecuteSave();
    }

    /// <summary>Says what is in an egg that has hatched.</summary>
    public void OpenEgg(int slotIndex, Answered<WSOpenHatchedEggResponse>? onFinished)
    {
        onFinished?.Invoke(true, null, new() { rewards = LookInto(slotIndex, World.Current.Random) });
        DataManager.ExecuteSave();
    }

    /// <summary>The same for one that hatches for diamonds; each place has a stream of chance of its own.</summary>
    public void OpenEggNow(int slotIndex, Answered<WSOpenHatchedEggNowResponse>? onFinished)
    {
        var stream = DataManager.Instance.randomProvider.GetOrCreateNewRandomObject($"HatchEggSlot{Math.Min(slotIndex + 1, EggStoreData.MAX_SLOT)}");
        onFinished?.Invoke(true, null, new() { rewards = LookInto(slotIndex, stream), diamond = -1 });
        DataManager.ExecuteSave();
    }

    static List<WSRewardData> LookInto(int slotIndex, Random stream)
    {
        if (DataManager.Instance.inventoryData.eggStoreData.slots.ElementAtOrDefault(slotIndex) is { } slot) return UtilitiesForWebserviceOffline.CreateRewardsWhenOpenTimeBox(slot, stream);
        Log.Error($"sth went wrong with egg index: {slotIndex}");
        return [];
    }
}
