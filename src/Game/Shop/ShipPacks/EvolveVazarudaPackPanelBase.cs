namespace Halvane.Game;

/// <summary>Sells what a ship needs to grow. Once it was shown, the ship's page offers it for an hour.</summary>
public abstract class EvolveVazarudaPackPanelBase : VazarudaPackPanelBase
{
    int timesOpened;

    protected override string ScreenLabel => "buy_mount_evolve_pack";

    protected override string EventName => "mount_evolve_pack";

    protected static EvolveVazarudaPackMaster Packs => GameInformation.instance.evolveVazarudaPackMaster;

    static UIMountDetail_Controller? ShipPage => UIUpgradeScreen.Instance?.MountDetail;

    /// <summary>Its hour begins, also anew. Whose pocket money can't be enough by then is not hurried.</summary>
    protected static void Begin(MountDetail ship, VazarudaPackInfo pack)
    {
        if (pack.CanBeHadIn(TimeSpan.FromSeconds(Packs.ExpiredTimeRecordedOfferInSeconds))) EvolveVazarudaPackRecorder.RecordOfferForMount(ship, pack);
        else EvolveVazarudaPackRecorder.ForceExpireOffer(ship.mountType);
        ShipPage?.StartRefresh();
    }

    /// <summary>Nobody needs it any more.</summary>
    protected static void End(MountDetail ship)
    {
        EvolveVazarudaPackRecorder.ForceExpireOffer(ship.mountType);
        ShipPage?.StartRefresh();
    }

    protected void Offer(string title, MountDetail ship, VazarudaPackInfo pack, bool isPrompted, bool hasTime)
    {
        // Who looks at it again has no more time for that.
        if (isPrompted) Begin(ship, pack);
        var opened = $"{pack.PackageID}_{ship.mountType}";
        (this.isPrompted, button, timesOpened) = (isPrompted, ShipPage?.mountDetailMain._buttonOffer, StoredSettings.GetInt(opened) + 1);
        // Where it only stands below the ways to what is missing, nobody has opened it.
        if (hasTime) StoredSettings.SetInt(opened, timesOpened);
        Offer(title, ship.myInfo, pack.RewardsFor(ship.myInfo), pack.PackageID, pack.DiscountPrice, hasTime ? EvolveVazarudaPackRecorder.GetOfferForMount(ship.mountType)?.TimeLeftInSeconds : null);
        Opened();
    }

    protected override void Describe(Dictionary<string, string> report)
    {
        base.Describe(report);
        report["count"] = $"{timesOpened}";
    }
}
