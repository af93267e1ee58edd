namespace Halvane.Game;

/// <summary>Raises ships wherever the player may do that, and offers him what is missing. After a battle that is a pack: from there no way leads elsewhere.</summary>
public static class MountDataHelper
{
    public enum EUpgradePlacement { Inventory, Result }

    /// <summary>Feeds a ship until its next level.</summary>
    /// <param name="isGift">It costs nothing.</param>
    public static bool Feed(MountDetail ship, EUpgradePlacement placement, bool isGift = false)
    {
        switch (ship.Feed(ship.ExpLimit, isGift).status)
        {
            case FeedMountResult.Status.Successful:
                Report("mount_level_up", ship, "level", ship.level, placement);
                DataManager.ExecuteSaveInBackground();
                return true;
            case FeedMountResult.Status.NotEnoughGold: PromptForResourceFactory.CreatePromptForResource(ResourceType.Gold, ship.ExpLimit, directToShop: placement == EUpgradePlacement.Inventory); break;
            case FeedMountResult.Status.NotEnoughSoulStone when placement == EUpgradePlacement.Inventory: PromptForShipPartController.ShowShards(ship, ship.GetShardUpgrade().item!, PromptForShipPartController.OpenFrom.LevelUp); break;
            case FeedMountResult.Status.NotEnoughSoulStone: EvolveVazarudaPackPanelController.OfferShards(ship, ship.GetShardUpgrade().item!); break;
            case FeedMountResult.Status.MaxLevel: Toasts.Say(Texts.Get("MountPetDetail/PellitReachedMaxEvolution"), "star"); break;
        }
        return false;
    }

    /// <summary>Gives a ship its next star.</summary>
    public static bool Evolve(MountDetail ship, EUpgradePlacement placement)
    {
        switch (ship.Evolve().status)
        {
            case EvolveMountResult.Status.Successful:
                Report("mount_evolve", ship, "star", ship.LevelEvolution, placement);
                return true;
            case EvolveMountResult.Status.NotEnoughGold: PromptForResourceFactory.CreatePromptForResource(ResourceType.Gold, ship.GoldNeedToEvolve, screenLabel: "upgrade_ship", directToShop: placement == EUpgradePlacement.Inventory); break;
            case EvolveMountResult.Status.NotEnoughElementShard or EvolveMountResult.Status.NotEnoughSoulStone when placement == EUpgradePlacement.Inventory:
                PromptForShipPartController.ShowForStar(ship);
                break;
            case EvolveMountResult.Status.NotEnoughElementShard or EvolveMountResult.Status.NotEnoughSoulStone: EvolveVazarudaPackPanelController.OfferStar(ship); break;
            case EvolveMountResult.Status.MaxLevelEvolution: Toasts.Say(Texts.Get("MountPetDetail/PellitReachedMaxEvolution"), "star"); break;
        }
        return false;
    }

    static void Report(string name, MountDetail ship, string what, int value, EUpgradePlacement placement)
    {
        DummyEventTracker.TellOfShips();
        AnalyticEventManager.LogEvent(name, new Dictionary<string, string> { ["mount_type"] = $"{ship.mountType}", [what] = $"{value}", ["placement"] = $"{placement}" });
    }
}
