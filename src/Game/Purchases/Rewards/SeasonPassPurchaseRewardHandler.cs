/*
 * Sells two rows of the season pass, which RowOf picks by product id. Buying gives VIP points and,
 * if still unclaimed, the first level's pet; VerifyBeforeClaim opens the row and marks that pet as
 * claimed. The rewards must be generated before that, as FirstPet finds no pet afterwards.
 */
using static Halvane.Game.SEASON_PASS_TYPE;

namespace Halvane.Game;

/// <summary>The season's other rows of rewards.</summary>
public sealed class SeasonPassPurchaseRewardHandler : IPurchaseRewardHandler
{
    static SeasonPassData Season => DataManager.Instance.playerData.SeasonPass;

    public List<WSRewardSerializeData>? TryGenerateSerializedRewards(InAppPurchaseTransaction transaction)
    {
        if (RowOf(transaction.ProductId) is not { } row) return null;
        var table = GameInformation.instance.seasonPassRewardList;
        List<WSRewardSerializeData> rewards = [WSRewardSerializeData.CreateItemReward(ItemInfo.ItemID.vipPoint, table.VipPointsOf(row))];
        if (FirstPet(row) is { } pet) rewards.Add(WSRewardSerializeData.CreatePetReward(pet.petType, pet.levelEvolution));
        return rewards;
    }

    /// <summary>
    /// Starts at the second level and leaves out empty places. With three levels, only the row's
    /// rewards of the second and third are put together.
    /// </summary>
    public GoodsToCome? ToCome(string productId) => RowOf(productId) is { } row
        ? GoodsToCome.WithLevels(SeasonPassPurchaseDetailController.Together((Season.rewards ?? []).Skip(1).Select(level => level[row]).Where(static reward => reward.reward != ItemInfo.ItemID.none))) : null;

    public bool VerifyBeforeClaim(InAppPurchaseTransaction transaction)
    {
        if (RowOf(transaction.ProductId) is not { } row) return false;
        if (row == PREMIUM) Season.paid = true;
        else Season.paidSuperPremium = true;
        // The pet is already among the generated rewards, so its place on the pass must count as
        // taken.
        FirstPet(row)?.claim = true;
        return true;
    }

    public void OnRewarded() => MessageBroker.Default.Publish(new MsgRefreshRewardSeasonPass());

    /// <summary>The pet of the first level comes along at once.</summary>
    static RewardInfo? FirstPet(SEASON_PASS_TYPE row) => Season.rewards is [var first, ..] && first[row] is { petType: not IPetInfo.PetType.None, claim: false } pet ? pet : null;

    static SEASON_PASS_TYPE? RowOf(string productId) => productId switch
    {
        Constant.kIAPSeasonPass => PREMIUM,
        Constant.kIAPSeasonPassSuper => SUPER_PREMIUM,
        _ => null,
    };
}
