using static Halvane.Game.AttentionType;

namespace Halvane.Game;

/// <summary>Why the player can't go on in the Dungeon.</summary>
public enum AttentionType { RefreshDailyLimit = 0, RefreshDailyAttempt = 1, NeedShipLevelUp = 2, NeedClearStoryStage = 3, SummonShip = 4, ReachedDailyLimit = 5 }

/// <summary>Says what keeps the player from going on in the Dungeon, and offers the way out.</summary>
static class FeatureAttentionForDungeon
{
    static ShipDungeonV2Storage Dungeon => ShipDungeonV2Storage.Instance;

    public static PopupDialogInfo Build(AttentionType type, MountDetail ship, int stage)
    {
        var dialog = Describe(type, ship, stage);
        if (type is SummonShip or RefreshDailyLimit && RewardLook.Of(ship.mountType) is { } look) dialog.Rewards = [look];
        return dialog;
    }

    static PopupDialogInfo Describe(AttentionType type, MountDetail ship, int stage) => type switch
    {
        NeedShipLevelUp => Way("GraceLevelAttention", () =>
        {
            // That is what he comes back to.
            Dungeon.Data.CurrentDungeonStageIndex = stage;
            GoToShip(ship);
        }, ship.myInfo.MountName),
        SummonShip => Way("SummonVazaruda", () => GoAndCall(ship), ship.myInfo.MountName),
        NeedClearStoryStage => Way("ClearStageAttention", () =>
        {
            DataManager.Instance.storyModeData.RefreshSelectedMapToLatest();
            MessageBroker.Default.Publish(new MsgRequestHideDungeonPanel());
            // The map lies beneath and shows what was chosen before.
            MessageBroker.Default.Publish(new MsgRequestWorldMapReFocus());
        }, MissionDungeonInfo.MapName(stage)),
        RefreshDailyAttempt => Offer("DailyAttemptAttention", Dungeon.Data.RefillAttempts(), Dungeon.Data.TodayDailyAttemptRefillCount),
        RefreshDailyLimit => Offer("DailyLimitAttention", Dungeon.Data.RefillLimit(ship.mountType), ship.myInfo.MountName, Dungeon.Data.DungeonOf(ship.mountType).todayDailyLimitRefillCount),
        _ => Dialog("PaidRefill", Constant.kOk, EButtonAssetType.Blue, null),
    };

    public static void GoAndCall(MountDetail ship)
    {
        // The list shows that ship when he comes back.
        Dungeon.Data.CurrentSelectMount = ship.mountType;
        GoToShip(ship);
    }

    static void GoToShip(MountDetail ship) => MainMenuScreenController.instance?.GoToScreen(ScreenID.PellitDetail, _params: [Battle.GameSetting.GamePlayMode.None, ship.mountType]);

    static PopupDialogInfo Way(string text, Action go, params object[] values) => Dialog(text, Constant.kGo, EButtonAssetType.Green, go, values);

    static PopupDialogInfo Offer(string text, Deal refill, params object[] values) =>
        Dialog(text, Texts.Get("ShipDungeonV2/RefillPrice", refill.Price.price), EButtonAssetType.Green, () => refill.Sell(), values);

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
