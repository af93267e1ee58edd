namespace Halvane.Game;

/// <summary>Keeps the offers of star packs that ships have led to, one for each ship.</summary>
public static class EvolveVazarudaPackRecorder
{
    static List<VazarudaPackOfferData> Offers => DataManager.Instance.mountData.ListRecordedEvolveOffers;

    static EvolveVazarudaPackMaster Packs => GameInformation.instance.evolveVazarudaPackMaster;

    static DateTime Now => DateTimeHelper.Instance.GetTimeNow();

    /// <summary>Null when there is none, or no longer.</summary>
    public static VazarudaPackOfferData? GetOfferForMount(IMountInfo.MountType ship) => Offers.Find(offer => offer.VazarudaType == ship && offer.TimeLeftInSeconds > 0);

    public static VazarudaPackInfo? GetPackForMount(MountDetail ship) =>
        GetOfferForMount(ship.mountType) is { } offer ? Packs.GetPackInfo(ship.myInfo.Rarity, offer.VazarudaLevelEvolution) : null;

    /// <summary>Begins an offer, in the place of the one before.</summary>
    public static void RecordOfferForMount(MountDetail ship, VazarudaPackInfo pack)
    {
        Offers.RemoveAll(offer => offer.VazarudaType == ship.mountType || offer.TimeLeftInSeconds <= 0);
        Offers.Add(new()
        {
            VazarudaType = ship.mountType, VazarudaLevelEvolution = Packs.GetEvolveLevelFromPack(ship.myInfo.Rarity, pack),
            ExpiredDateTime = Now.AddSeconds(Packs.ExpiredTimeRecordedOfferInSeconds),
        });
        DataManager.ExecuteSave();
    }

    public static void ForceExpireOffer(IMountInfo.MountType ship) => Offers.RemoveAll(offer => offer.VazarudaType == ship);
}
