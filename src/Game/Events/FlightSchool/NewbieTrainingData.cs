namespace Halvane.Game;

/// <summary>The presents of Flight School, in the order of their stages.</summary>
public sealed class NewbieTrainingConfig
{
    public string VersionID { get; init; } = "";

    /// <summary>Who has begun with an older version begins anew with this one.</summary>
    public bool IsOverrideExistConfig { get; init; }

    public List<ExchangeItemVazarudaTrainingData> RewardData { get; init; } = [];
}

public sealed partial class GameInformation
{
    public NewbieTrainingConfig FlightSchool => Table<NewbieTrainingConfig>("flight-school");
}

/// <summary>How far the player has come in Flight School. It keeps the presents that he was promised when he began.</summary>
public sealed class NewbieTrainingData
{
    public string VersionID = "";
    public List<VazarudaTrainingRewardData> RewardData = [];

    /// <summary>He was told that the school has opened.</summary>
    public bool HasBeenOpened;

    /// <summary>The map of the story up to which he has seen the way light up.</summary>
    public int LastSeenStage;

    public FeatureAnalyticSerializableData? FeatureAnalytic;
}

/// <summary>One of the presents, and whether it was taken.</summary>
public sealed class VazarudaTrainingRewardData
{
    public ExchangeItemVazarudaTrainingData ItemData = new();
    public bool IsClaimed;

    /// <param name="currentStage">The first map that is still to be won.</param>
    public bool IsUnlocked(int currentStage) => ItemData.StageRequiredToClaim < currentStage;

    public bool IsPlayerCanClaimReward(int currentStage) => !IsClaimed && IsUnlocked(currentStage);

    /// <summary>Takes it, once.</summary>
    public async Task<List<WSRewardData>> Take() =>
        IsClaimed ? [] : (await ItemData.Exchange(ItemData.ExchangePrice.ListPrice[0], onBeforeClaimReward: () => IsClaimed = true)).ListReward ?? [];
}

/// <summary>A present for whoever has won its stage.</summary>
public sealed class ExchangeItemVazarudaTrainingData : ExchangeItemData
{
    public int StageRequiredToClaim;

    protected override Task<int> ProcessExchange(Price price) => Task.FromResult(DataManager.Instance.storyModeData.currentMap > StageRequiredToClaim ? 1 : 0);

    // It is there once, so there is no payment to remember.
    public override void UpdateExchangeProgress(Price price, int exchangedValue, out bool isMatchRequireValue) => isMatchRequireValue = exchangedValue > 0;

    protected override List<WSRewardData> ClaimReward(List<WSRewardData> listReward, Price price) => Rewards.Give(listReward, "Flight School");
}
