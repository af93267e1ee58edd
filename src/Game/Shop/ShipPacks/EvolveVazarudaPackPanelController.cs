namespace Halvane.Game;

/// <summary>Offers what a ship needs for its next star.</summary>
public sealed class EvolveVazarudaPackPanelController : EvolveVazarudaPackPanelBase
{
    public static readonly Template Template = new("Popups/EvolveVazarudaPack", static () =>
        Layout(out var popup, out var view).With(new EvolveVazarudaPackPanelController { popup = popup, view = view }));

    /// <summary>A ship that has just got a star may want the next. Nobody interrupts that joy: the offer waits beside the ship.</summary>
    public static void OfferNextStar(MountDetail ship)
    {
        // With its last star the offer of that one goes, and whoever has all for the next needs none.
        if (ship.IsMaxLevelEvolution || ship.MissingForStar is (0, 0)) End(ship);
        else if (!ship.myInfo.isExcludeFromEvolvePack && Packs.GetPackInfo(ship.myInfo.Rarity, ship.MissingForStar) is { } pack) Begin(ship, pack);
    }

    /// <summary>The shards of its element are too few for its next level.</summary>
    /// <param name="needed">All that it needs, not only what is missing.</param>
    public static void OfferShards(MountDetail ship, StackableItemData needed) =>
        Show(ship, Packs.GetPackInfo(ship.myInfo.Rarity, (needed.quantity - DataManager.Instance.playerData.GetStackableItemNum(needed.infoId), 0)));

    /// <summary>Whatever it lacks for its next star, one pack is enough.</summary>
    public static void OfferStar(MountDetail ship) => Show(ship, Packs.GetPackInfo(ship.myInfo.Rarity, ship.MissingForStar));

    /// <summary>Whoever turns away from a star that he can't pay is shown the way to what is missing. Nobody has asked for it, so beginners are spared.</summary>
    public static void OfferMissing(MountDetail ship)
    {
        if (!LiveEvents.MayBother || QueueShowUI.IsCelebrating || !ship.hasSummoned) return;
        if (ship.CheckEvolve().status is EvolveMountResult.Status.NotEnoughElementShard or EvolveMountResult.Status.NotEnoughSoulStone) PromptForShipPartController.ShowForStar(ship);
    }

    /// <summary>Shows once more what is on offer.</summary>
    public static void ShowOffer(MountDetail ship) => Show(ship, EvolveVazarudaPackRecorder.GetPackForMount(ship), isPrompted: false);

    static void Show(MountDetail ship, VazarudaPackInfo? pack, bool isPrompted = true)
    {
        if (pack is null) return;
        // It may have been offered for calling the ship, or for a skill.
        var leadsToStar = ship is { hasSummoned: true, IsMaxLevelEvolution: false } && EvolveVazarudaPackMaster.IsEnough(pack, ship.MissingForStar);
        PopupManager.Instance.Open<EvolveVazarudaPackPanelController>(Template, panel =>
            panel.Offer(leadsToStar ? Texts.Get("Packs/NextStar", ship.LevelEvolution + 1) : Texts.Get("Packs/ForShip"), ship, pack, isPrompted, hasTime: true));
    }
}
