namespace Halvane.Game;

// Calling it for its soul stones.
public sealed partial class MountDetail
{
    public bool CanSummon(int soulStones, int gold) =>
        !hasSummoned && !IsHiddenByApeparSegments && !myInfo.MustUnlockByAds
        && NumSoulStonesNeedToSummon > 0 && soulStones >= NumSoulStonesNeedToSummon && GoldNeedToSummon >= 0 && gold >= GoldNeedToSummon;

    public Deal Summon()
    {
        var stones = NumSoulStonesNeedToSummon;
        return new(PriceInfo.Gold(GoldNeedToSummon), () => [new() { rewardMount = mountType }])
        {
            source = "soul stones",
            stands = () => CanSummon(soulStone, int.MaxValue),
            done = () =>
            {
                soulStone -= stones;
                MessageBroker.Default.Publish(new MsgOrderedMissionUpdate(MissionInfomation.MissionValueType.SummonOrEvolvePellit, 1));
            },
        };
    }

    /// <summary>Brings it earlier than the story would.</summary>
    public Deal SummonByDiamond() => new(PriceInfo.Diamonds(myInfo.CurrentStageUnlockData.DiamondUnlock), () => [new() { rewardMount = mountType }])
    {
        source = "the hangar", stands = () => !hasSummoned && myInfo.CurrentStageUnlockData.IsEnabled,
    };
}
