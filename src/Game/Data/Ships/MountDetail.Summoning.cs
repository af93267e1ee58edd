using static Halvane.Game.SummonMountResult;

namespace Halvane.Game;

// Calling it for its soul stones.
public sealed partial class MountDetail
{
    public bool CanSummon(int soulStones, int gold) =>
        !hasSummoned && !IsHiddenByApeparSegments && !myInfo.MustUnlockByAds
        && NumSoulStonesNeedToSummon > 0 && soulStones >= NumSoulStonesNeedToSummon && GoldNeedToSummon >= 0 && gold >= GoldNeedToSummon;

    public SummonMountResult Summon()
    {
        var (stones, gold) = (NumSoulStonesNeedToSummon, GoldNeedToSummon);
        var status = hasSummoned ? Status.HasSummoned
            : stones < 0 || gold < 0 || IsHiddenByApeparSegments ? Status.Unknown
            : soulStone < stones ? Status.NotEnoughSoulStone
            : Player.gold < gold ? Status.NotEnoughGold : Status.Successfull;
        if (status != Status.Successfull) return new(status);
        soulStone -= stones;
        DataHelper.UpdateBalance(Player, ItemInfo.ItemID.gold, -gold);
        ForcedSummon(sendNotification: true);
        MessageBroker.Default.Publish(new MsgOrderedMissionUpdate(MissionInfomation.MissionValueType.SummonOrEvolvePellit, 1));
        DataManager.ExecuteSave();
        return new(status);
    }

    /// <summary>Brings it earlier than the story would.</summary>
    public Deal SummonByDiamond() => new(PriceInfo.Diamonds(myInfo.CurrentStageUnlockData.DiamondUnlock), () => [new() { rewardMount = mountType }])
    {
        source = "the hangar", stands = () => !hasSummoned && myInfo.CurrentStageUnlockData.IsEnabled,
    };
}
