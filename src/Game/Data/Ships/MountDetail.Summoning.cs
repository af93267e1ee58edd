namespace Halvane.Game;

// Calling it for its soul stones.
public sealed partial class MountDetail
{
    public bool CanSummon(int soulStones, int gold) =>
        !hasSummoned && !IsHiddenByApeparSegments && !myInfo.MustUnlockByAds
        && NumSoulStonesNeedToSummon > 0 && soulStones >= NumSoulStonesNeedToSummon && GoldNeedToSummon >= 0 && gold >= GoldNeedToSummon;

    /// <summary>Only gold is missing, if anything.</summary>
    public bool HasSoulStonesToSummon => CanSummon(soulStone, int.MaxValue);

    public Deal Summon()
    {
        var stones = NumSoulStonesNeedToSummon;
        return new(PriceInfo.Gold(GoldNeedToSummon), () => [new() { rewardMount = mountType }])
        {
            source = "soul stones",
            stands = () => HasSoulStonesToSummon,
            done = () => soulStone -= stones,
        };
    }

    /// <summary>The story has come to the stage that brings it, or the player to the rank.</summary>
    public bool IsDue => !hasSummoned && !IsHiddenByApeparSegments
        && (myInfo.CurrentStageUnlockData is { IsEnabled: true } stage && DataManager.Instance.storyModeData.currentMap >= stage.StageUnlock
            || myInfo.CurrentVipUnlockData is { IsEnabled: true } rank && Player.vipData.CurrentVipLevel >= rank.TargetVipLevel);

    /// <summary>All that it takes is there: one tap, and it comes.</summary>
    public bool IsCallable => IsDue || CanSummon(soulStone, Player.gold);

    /// <summary>It can be called, and the player hasn't looked at it since.</summary>
    public bool IsNewlyCallable => IsCallable
        && (IsDue || DataManager.Instance.mountData.GetLastSeenSoulStoneAmount(mountType) is var (stones, gold) && !CanSummon(stones, gold));

    /// <summary>Brings it earlier than the story would.</summary>
    public Deal SummonByDiamond() => new(PriceInfo.Diamonds(myInfo.CurrentStageUnlockData.DiamondUnlock), () => [new() { rewardMount = mountType }])
    {
        source = "the hangar", stands = () => !hasSummoned && myInfo.CurrentStageUnlockData.IsEnabled,
    };

    /// <summary>Whether it could be made out of the two ships that it takes.</summary>
    public FuseCode CheckFusion(MountMergeData merge) =>
        Array.ConvertAll(merge.requireMountDatas, static ship => ship.Check()).FirstOrDefault(static code => code != FuseCode.CanFuse) is not FuseCode.CanFuse and var missing ? missing
        : Player.gold < merge.gold ? FuseCode.NotEnoughGold
        : Player.diamond < merge.diamond ? FuseCode.NotEnoughDiamond : FuseCode.CanFuse;

    /// <summary>Makes it out of two others, which stay.</summary>
    public Deal SummonByFusion(MountMergeData merge) => new(PriceInfo.Diamonds(merge.diamond), () => [new() { rewardMount = mountType }])
    {
        source = "a fusion",
        stands = () => !hasSummoned && CheckFusion(merge) == FuseCode.CanFuse,
        done = () => DataHelper.UpdateBalance(Player, ItemInfo.ItemID.gold, -merge.gold),
    };
}
