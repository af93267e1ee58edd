using static Halvane.Game.ItemInfo.ItemID;

namespace Halvane.Game;

/// <summary>Offers what a ship needs for its next star.</summary>
public sealed class EvolveVazarudaPackPanelController : VazarudaPackPanelBase
{
    string opened = "";

    public static readonly Template Template = new("Popups/EvolveVazarudaPack", static () =>
        Layout(out var popup, out var view).With(new EvolveVazarudaPackPanelController { popup = popup, view = view }));

    protected override string ScreenLabel => "buy_mount_evolve_pack";

    protected override string EventName => "mount_evolve_pack";

    static EvolveVazarudaPackMaster Packs => GameInformation.instance.evolveVazarudaPackMaster;

    static UIMountDetail_Controller? ShipPage => UIUpgradeScreen.Instance?.MountDetail;

    /// <summary>A ship that has just got a star may want the next. The joy of its first one nobody interrupts: the offer waits beside the ship.</summary>
    public static void OfferNextStar(MountDetail ship)
    {
        if (!ship.IsMaxLevelEvolution && !ship.myInfo.isExcludeFromEvolvePack) Begin(ship, Packs.GetPackInfo(ship.myInfo.Rarity, ship.LevelEvolution), isShown: ship.LevelEvolution > 2);
    }

    /// <summary>The shards of its element are too few.</summary>
    /// <param name="needed">All that it needs, not only what is missing.</param>
    public static void OfferShards(MountDetail ship, StackableItemData needed) =>
        Begin(ship, Packs.GetPackInfo(ship.myInfo.Rarity, Shard_Custom, needed.quantity - DataManager.Instance.playerData.GetStackableItemNum(needed.infoId)));

    /// <summary>Whoever turns away from a star that he can't pay is shown the way to what is missing. Nobody has asked for it, so beginners are spared.</summary>
    public static void OfferMissing(MountDetail ship)
    {
        if (!LiveEvents.MayBother || !ship.hasSummoned) return;
        var status = ship.CheckEvolve().status;
        if (status == EvolveMountResult.Status.NotEnoughElementShard) OfferShards(ship, ship.GetCrystalEvolve().item!);
        else if (status == EvolveMountResult.Status.NotEnoughSoulStone) PromptForShipPartController.Show(ship, ship.NumSoulStoneNeedToEvolve, PromptForShipPartController.OpenFrom.Evolve);
    }

    public static void OfferSoulStones(MountDetail ship, int missing) => Begin(ship, Packs.GetPackInfo(ship.myInfo.Rarity, SoulStone_Pellit_Custom, missing));

    /// <summary>Shows once more what is on offer.</summary>
    public static void ShowOffer(MountDetail ship)
    {
        if (EvolveVazarudaPackRecorder.GetPackForMount(ship) is { } pack) Show(ship, pack, isPrompted: false);
    }

    static void Begin(MountDetail ship, VazarudaPackInfo? pack, bool isShown = true)
    {
        if (pack is null) return;
        // Its hour goes on, however often it is looked at.
        if (EvolveVazarudaPackRecorder.GetPackForMount(ship) != pack) EvolveVazarudaPackRecorder.RecordOfferForMount(ship, pack);
        ShipPage?.StartRefresh();
        if (isShown) Show(ship, pack, isPrompted: true);
    }

    static void Show(MountDetail ship, VazarudaPackInfo pack, bool isPrompted) => PopupManager.Instance.Open<EvolveVazarudaPackPanelController>(Template, panel =>
    {
        (panel.isPrompted, panel.button, panel.opened) = (isPrompted, ShipPage?.mountDetailMain._buttonOffer, $"{pack.PackageID}_{ship.mountType}");
        StoredSettings.SetInt(panel.opened, StoredSettings.GetInt(panel.opened) + 1);
        panel.Offer(ship.IsMaxLevelEvolution ? Texts.Get("Packs/ForShip") : Texts.Get("Packs/NextStar", ship.LevelEvolution + 1), ship.myInfo, pack.RewardsFor(ship.myInfo), pack.PackageID, pack.DiscountPrice,
            EvolveVazarudaPackRecorder.GetOfferForMount(ship.mountType)?.TimeLeftInSeconds);
        panel.Opened();
    });

    protected override void Describe(Dictionary<string, string> report)
    {
        base.Describe(report);
        report["count"] = $"{StoredSettings.GetInt(opened)}";
    }
}
