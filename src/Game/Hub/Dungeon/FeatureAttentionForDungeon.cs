using static Halvane.Game.AttentionType;

namespace Halvane.Game;

/// <summary>Why the player can't go on in the Dungeon.</summary>
public enum AttentionType { RefreshDailyLimit = 0, RefreshDailyAttempt = 1, NeedShipLevelUp = 2, NeedClearStoryStage = 3, SummonShip = 4, ReachedDailyLimit = 5 }

/// <summary>Says what keeps the player from going on in the Dungeon, and offers the way out.</summary>
static class FeatureAttentionForDungeon
{
    static ShipDungeonV2Storage Dungeon => ShipDungeonV2Storage.Instance;

    static GameInformation Rules => GameInformation.instance;

    /// <summary>Each refill of a day is dearer than the last.</summary>
    static int Price(int price, int bought) => price + price * bought / 2;

    public static PopupDialogInfo Build(AttentionType type, MountDetail ship, int stage) => type switch
    {
        NeedShipLevelUp => Way("GraceLevelAttention", () => UIShipDungeonV2_Controller.LeaveForShip(ship.mountType, DungeonMapType.PopupAttention), ship.myInfo.MountName),
        SummonShip => Way("SummonVazaruda", () => UIShipDungeonV2_Controller.LeaveForShip(ship.mountType, DungeonMapType.Entrance), ship.myInfo.MountName),
        NeedClearStoryStage => Way("ClearStageAttention", () =>
        {
            DataManager.Instance.storyModeData.RefreshSelectedMapToLatest();
            MessageBroker.Default.Publish(new MsgRequestHideDungeonPanel());
        }, MissionDungeonInfo.MapName(stage)),
        RefreshDailyAttempt when Dungeon.Data.TodayDailyAttemptRefillCount is var bought =>
            Offer("DailyAttemptAttention", Price(Rules.PriceRefreshAttemptForDungeon, bought), () =>
            {
                (Dungeon.Data.TodayAttempt, Dungeon.Data.TodayDailyAttemptRefillCount) = (ShipDungeonV2Data.TotalAttempt, bought + 1);
            }, bought),
        RefreshDailyLimit when Dungeon.Data.DungeonOf(ship.mountType) is var dungeon =>
            Offer("DailyLimitAttention", Price(Rules.PriceRefreshLimitForDungeon, dungeon.todayDailyLimitRefillCount), () =>
            {
                dungeon.todayLimit = 0;
                dungeon.todayDailyLimitRefillCount++;
            }, ship.myInfo.MountName, dungeon.todayDailyLimitRefillCount),
        _ => Dialog("PaidRefill", Constant.kOk, EButtonAssetType.Blue, null),
    };

    static PopupDialogInfo Way(string text, Action go, params object[] values) => Dialog(text, Constant.kGo, EButtonAssetType.Green, go, values);

    static PopupDialogInfo Offer(string text, int price, Action refill, params object[] values) =>
        Dialog(text, Texts.Get("ShipDungeonV2/RefillPrice", price), EButtonAssetType.Green, () => Buy(price, refill), values);

    static void Buy(int price, Action refill)
    {
        if (!PromptForResourceFactory.CanPayDiamonds(price)) return;
        DataHelper.UpdateBalance(DataManager.Instance.playerData, ItemInfo.ItemID.diamond, -price);
        MainMenuScreenController.instance?.UpdateCashValue();
        refill();
        MessageBroker.Default.Publish(new MsgPaymentRefreshDungeon());
        Dungeon.Save();
        DataManager.ExecuteSave();
    }

    static PopupDialogInfo Dialog(string text, string label, EButtonAssetType look, Action? act, params object[] values) => new PopupDialogInfoBuilder()
        .WithPressBackKeyId("PopupAttention_Dungeon")
        .WithTitle(Constant.kAttention, ETitlePanelAssetType.Red)
        .WithMessage(Texts.Get("ShipDungeonV2/" + text, values))
        .WithButtonLeft(label, look, act)
        .Build();
}

public sealed partial class PopupManager
{
    /// <param name="stage">The stage of the Dungeon, or the map of the story that is to be won first.</param>
    public void CreatePopupAttention(AttentionType type, MountDetail ship, int stage) => CreateNewPopupDialogAsync(FeatureAttentionForDungeon.Build(type, ship, stage));
}
