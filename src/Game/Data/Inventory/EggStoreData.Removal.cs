namespace Halvane.Game;

// An egg can be given away, so that another finds a place.
public sealed partial class EggStoreData
{
    /// <summary>When the next one can go for a video.</summary>
    public static DateTime NextRemovalByVideo
    {
        get
        {
            var (videos, clock) = (DataManager.Instance.videoAdData, DateTimeHelper.Instance);
            return videos.destroyedEggCount < GameInformation.instance.videoAdInfo.maxEggDestroyPerDay
                ? videos.nextDestroyEggTime : clock.FromSanFranciscoToServerTime(clock.NextResetDaySanFranciscoTime);
        }
    }

    public static bool CanRemoveByVideo => NextRemovalByVideo <= DateTimeHelper.Instance.GetTimeNow();

    public Deal Remove(EggSlotData slot) => new(PriceInfo.Diamonds(GameInformation.instance.destroyEggPrice))
    {
        source = "the nest", screenLabel = "remove_egg", stands = () => slot.status != EggStatus.Empty, done = () => GiveAway(slot),
    };

    public Deal RemoveByVideo(EggSlotData slot) => new(new(PriceInfo.Currency.ads, 0))
    {
        source = "the nest",
        video = new(ForceShow: false, IsNewMonthlyCardActive: false, "time_box_removal"),
        stands = () => slot.status != EggStatus.Empty && CanRemoveByVideo,
        done = () =>
        {
            DataManager.Instance.videoAdData.destroyedEggCount++;
            GiveAway(slot);
        },
    };

    /// <summary>Whichever way it went, the next video has to wait.</summary>
    void GiveAway(EggSlotData slot)
    {
        if (slot.status != EggStatus.NewEgg) KeepPet();
        slot.ResetData();
        DataManager.Instance.videoAdData.nextDestroyEggTime = DateTimeHelper.Instance.GetTimeNow().AddSeconds(VideoAdInfo.DelayEggDestroy);
        TellOfChange();
    }
}
