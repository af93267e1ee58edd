namespace Halvane.Game;

// The lucky wheel. Who asks changes it, once the answer is there.
public sealed partial class WebserviceHelper
{
    /// <summary>Draws the place at which the wheel stops.</summary>
    public void RollRoulet(Answered<WSRollRouletResponse>? onFinished)
    {
        var (slots, layout) = (GameInformation.instance.luckyWheelInfo.listSlot, DataManager.Instance.LuckyWheelData.listSlotIndex!);
        var place = Weightable.Pick([.. Enumerable.Range(0, layout.Count)], index => slots[layout[index]].weight);
        onFinished?.Invoke(true, null, new() { position = place, reward = UtilitiesForWebserviceOffline.CreateRewardRollRoulet(place), gold = -1, diamond = -1 });
    }

    /// <summary>Fills the wheel anew. Before its time that has a price, and the free one stays where it was.</summary>
    public void RefreshLuckyWheel(Answered<WSRefreshLuckyWheelResponse>? onFinished)
    {
        var (info, wheel) = (GameInformation.instance.luckyWheelInfo, DataManager.Instance.LuckyWheelData);
        var layout = info.GetListSlotIndex();
        onFinished?.Invoke(true, null, new()
        {
            diamond = -1,
            luckyWheelData = new()
            {
                spinLeft = info.maxSpin, listSlotIndex = layout, rewards = UtilitiesForWebserviceOffline.CreateRewardsWhenRefreshLuckyWheel(layout),
                numberOfFreeRoll = wheel.numberOfFreeRoll, numberOfAdsWatched = wheel.numberOfAdsWatched, refreshPrice = wheel.refreshPrice,
                refreshTime = wheel.CanRefreshFree ? DateTimeHelper.Instance.GetTimeNow().AddSeconds(info.refreshTimeLeft) : wheel.refreshTime,
            },
        });
    }
}
