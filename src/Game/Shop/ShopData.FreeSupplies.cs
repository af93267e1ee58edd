using static Halvane.Game.ItemInfo.ItemID;

namespace Halvane.Game;

// Supplies that cost nothing but a video: a few of each kind, and then it takes a while until there are more.
public sealed partial class ShopData
{
    const int FirstWaitMinutes = 15;

    /// <summary>From when on there is the egg that costs nothing at all, and which one it is.</summary>
    public DateTime nextFreeChestTime = Now.AddMinutes(FirstWaitMinutes);
    public ItemInfo.ItemID currentFreeEggId = petEgg1, freeDroneId = petEgg1, freeEquipmentId = equipmentEgg1;

    public DateTime nextFreeDroneChest, nextFreeEquipmentChest, nextFreePremiumEquipmentChest, nextFreePremiumDroneChest, nextFreeShipShardChest;

    /// <summary>How many were opened since the last wait.</summary>
    public int currentOpenPremiumDroneFromAds, currentOpenPremiumEquipmentFromAds, currentOpenNormalEquipmentFromAds, currentOpenNormalDroneFromAds, currentOpenShipShardFromAds;

    static ShopInfo myInfo => GameInformation.instance.shopInfo;

    static DateTime Now => DateTimeHelper.Instance.GetTimeNow();

    public bool IsFreeEggReady => Now >= nextFreeChestTime;

    public double SecondsToFreeEgg => (nextFreeChestTime - Now).TotalSeconds;

    /// <summary>Whether one can be had for a video now.</summary>
    public bool IsFree(ItemInfo.ItemID eggId) => RewardAdHelper.SupplyOf(eggId) is { Videos: > 0 } && Now >= NextFree(eggId);

    public double SecondsToFree(ItemInfo.ItemID eggId) => (NextFree(eggId) - Now).TotalSeconds;

    /// <summary>One was opened for a video. After the last one the player waits.</summary>
    public void OnReceiveFreeChest(ItemInfo.ItemID eggId)
    {
        if (RewardAdHelper.SupplyOf(eggId) is not { } supply || ++Opened(eggId) < supply.Videos) return;
        Opened(eggId) = 0;
        NextFree(eggId) = Now.AddSeconds(supply.Seconds);
    }

    /// <summary>How many are left, of how many.</summary>
    public string GetFreeChestText(ItemInfo.ItemID eggId) => RewardAdHelper.SupplyOf(eggId) is { } supply ? $"{supply.Videos - Opened(eggId)}/{supply.Videos}" : "0/0";

    /// <summary>The free egg was taken: the next one is another.</summary>
    public void ResetFreeEgg()
    {
        nextFreeChestTime = Now.AddSeconds(myInfo.freeEggCountdownTime);
        currentFreeEggId = Draw(egg => egg != currentFreeEggId) ?? currentFreeEggId;
    }

    /// <summary>What a video opens now where a supply is on offer.</summary>
    public ItemInfo.ItemID FreeInPlaceOf(ItemInfo.ItemID supply) => supply switch { petEgg1 => freeDroneId, equipmentEgg1 => freeEquipmentId, _ => supply };

    /// <summary>Chooses which pets' or equipment's supply is offered next.</summary>
    public void ResetFreeEggV2(ItemInfo.ItemID lastEggId)
    {
        if (lastEggId is petEgg1 or petEgg2 or petEgg3) freeDroneId = Draw(static egg => egg is petEgg1 or petEgg2 or petEgg3) ?? freeDroneId;
        else if (lastEggId is equipmentEgg1 or equipmentEgg2 or equipmentEgg3) freeEquipmentId = Draw(static egg => egg is equipmentEgg1 or equipmentEgg2 or equipmentEgg3) ?? freeEquipmentId;
    }

    /// <summary>A clock that was ahead must not keep anybody waiting longer than a supply takes.</summary>
    public void CheckAndFixDateTimeBug()
    {
        var (common, rare) = (myInfo.chestCommonCountdownAtBeginning, myInfo.chestPremiumCountdownAtBeginning);
        Fix(ref nextFreeChestTime, myInfo.freeEggCountdownTime, common);
        foreach (var egg in RewardAdHelper.Supplies.Keys) Fix(ref NextFree(egg), RewardAdHelper.Supplies[egg].Seconds, egg is petEgg1 or equipmentEgg1 ? common : rare);

        static void Fix(ref DateTime time, int seconds, bool waitsFirst)
        {
            if (time == default || time > Now.AddSeconds(seconds)) time = waitsFirst ? Now.AddSeconds(seconds) : Now;
        }
    }

    static ItemInfo.ItemID? Draw(Func<ItemInfo.ItemID, bool> fits) => Weightable.Randomize(myInfo.freeEggIdAndWeights.FindAll(egg => fits(egg.itemId)))?.itemId;

    ref DateTime NextFree(ItemInfo.ItemID eggId)
    {
        switch (eggId)
        {
            case petEgg2: return ref nextFreePremiumDroneChest;
            case equipmentEgg1: return ref nextFreeEquipmentChest;
            case equipmentEgg2: return ref nextFreePremiumEquipmentChest;
            case shipShardChest1: return ref nextFreeShipShardChest;
            default: return ref nextFreeDroneChest;
        }
    }

    ref int Opened(ItemInfo.ItemID eggId)
    {
        switch (eggId)
        {
            case petEgg2: return ref currentOpenPremiumDroneFromAds;
            case equipmentEgg1: return ref currentOpenNormalEquipmentFromAds;
            case equipmentEgg2: return ref currentOpenPremiumEquipmentFromAds;
            case shipShardChest1: return ref currentOpenShipShardFromAds;
            default: return ref currentOpenNormalDroneFromAds;
        }
    }
}
