using Halvane.Game.Battle;
using static Halvane.Game.ItemInfo.ItemID;

namespace Halvane.Game;

public static partial class DataHelper
{
    /// <summary>The shard of an element; none for what has no element.</summary>
    public static ItemInfo.ItemID ConvertToShardElementItem(ICharacterController.Element element) => element switch
    {
        ICharacterController.Element.fire => Shard_Fire,
        ICharacterController.Element.wood => Shard_Wood,
        ICharacterController.Element.water => Shard_Water,
        _ => none,
    };

    /// <summary>Whether the gift of a thank-you letter was taken.</summary>
    public static bool IsClaimedTYLetter(ThankYouLetterHistory? letters, string mailId) =>
        letters?.ListClaimedMails?.Exists(letter => letter.Id == mailId) ?? false;

    public static bool IsCompleteExtraMap(StoryModeData? story, int parentMapIndex, int extraMapIndex) =>
        story?.ListExtraStage.Find(stage => stage.parentMapIndex == parentMapIndex)?.extraStageStarsData?.ElementAtOrDefault(extraMapIndex)?.stars?.Contains(true) ?? false;

    /// <summary>Whether one more of a battle's boxes opens by itself today.</summary>
    public static bool CanAutoOpenVipVideoRewardBox(VipData? vip, VipLevelInfo? level) =>
        vip is not null && level is { isAutoOpenVideoReward: true, numAutoOpenVideoRewardDaily: var most } && (most < 0 || vip.vipAutoOpenVideoRewardDailyCount < most);

    /// <summary>The same for capsules.</summary>
    public static bool CanAutoOpenVipGachapon(VipData? vip, VipLevelInfo? level) =>
        vip is not null && level is { isAutoOpenGachaponReward: true, numAutoOpenGachaponRewardDaily: var most } && (most < 0 || vip.vipAutoOpenGachaponDailyCount < most);

    /// <summary>Whether a pack of diamonds holds the double amount for this player now.</summary>
    public static bool DoubleFirstBuyDiamond(string packId) => MetaEvent_DoubleFirstBuyDiamond.Event.Current is { IsEventRunning: true } twice && twice.CanBuyX2(packId);
}
