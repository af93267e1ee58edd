using Halvane.Framework;
using static Halvane.Game.BridgeSignals;

namespace Halvane.Game;

/// <summary>Leads to where the player can do what the game tells campaigns.</summary>
public sealed class HvGameDeeds : IGameDeeds
{
    public bool HasPlaceFor(string signalId) => PlaceOf(signalId) is not null;

    public void Open(string signalId)
    {
        if (PlaceOf(signalId) is { } place) MainMenuScreenController.instance.OrNull()?.GoToScreen(place, forceSetTab: true);
    }

    static ScreenID? PlaceOf(string signalId) => signalId.ToLowerInvariant() switch
    {
        StageEnd or StageWin or KillEnemy or MonsterKilled or EnterStoryMode => ScreenID.StoryMode,
        EnterLeagueMode => ScreenID.LeaderboardLeague,
        EnterDungeonMode => ScreenID.ShipDungeonV2,
        EnterGoldenTombMode => ScreenID.GoldenTomb,
        LevelUpShip or EvolveShip or UpgradeVazaruda => ScreenID.PellitDetail,
        LevelUpEquipment => ScreenID.PellitDetailEquipment,
        LevelUpPet or EvolveDrone => ScreenID.PetList,
        OpenTimebox => ScreenID.EggHatch,
        OpenSupplyBox or GachaSpin => ScreenID.ShopGacha,
        PlayTreasureHunt => ScreenID.TreasureHunt,
        ClaimAutoPatrol => ScreenID.ShipPatrol,
        WatchAd or PurchaseIap or VipPointIncreased => ScreenID.CashShop,
        _ => null,
    };
}
