using Newtonsoft.Json;

namespace Halvane.Game;

/// <summary>
/// Somebody lets a ladder down, with something on each step. The lowest can be had: for gold, diamonds, videos, money or nothing.
/// Then the next is the lowest.
/// </summary>
public abstract class MetaEventTreasureLadderData : IEventData
{
    /// <summary>Another name than the event's own.</summary>
    public LocalizedStringInternal? TitleName;

    /// <summary>The lowest step that is left.</summary>
    public int CurrentStep;

    /// <summary>Videos for that step, as older versions counted them.</summary>
    public int CurrentAdEarned;

    /// <summary>Nobody has looked at it yet.</summary>
    public bool IsOpenFirstTime = true;

    /// <summary>Seconds between two videos.</summary>
    public float AdDelayTime = 5;

    /// <summary>The story's map from which on it is there.</summary>
    public virtual int StageUnlock => 10;

    public string Title => TitleName is { Contents.Length: > 0 } told ? told : Texts.Get($"Event/{myType}/Name");

    public bool IsCanShowEvent => DataManager.Instance.storyModeData.currentMap >= StageUnlock;

    /// <summary>The next steps, the lowest first.</summary>
    public abstract IReadOnlyList<ExchangeItemTreasureLadderData> GetNextRewards(int amountReward);

    /// <summary>Every step that it has, however far the player is.</summary>
    public abstract IEnumerable<ExchangeItemTreasureLadderData> AllRewards { get; }

    /// <summary>The lowest step is taken. Should it come round again, it must be paid for again.</summary>
    public void TakeStep()
    {
        if (GetNextRewards(1) is [var taken]) taken.ExchangeProgress = null;
        CurrentStep++;
    }

    public bool IsFreeRewardAvailable() => GetNextRewards(1) is [var step] && step.ExchangePrice.IsHaveFreePrice();
}

public abstract class MetaEventTreasureLadderData<T> : MetaEventTreasureLadderData where T : ExchangeItemTreasureLadderData
{
    public TreasureLadderRewardData<T> RewardData = new();

    public override IEnumerable<ExchangeItemTreasureLadderData> AllRewards => RewardData.All;

    public override IReadOnlyList<ExchangeItemTreasureLadderData> GetNextRewards(int amountReward)
    {
        var next = RewardData.GetNextRewards(CurrentStep, amountReward);
        next.ForEach(step => step.Init(this));
        return next;
    }

    protected override void InitDataFromJsonString(string json)
    {
        if (json == "" || JsonConvert.DeserializeObject<FirebaseMetaEventTreasureLadderValue<T>>(json) is not { RewardData: { } steps } told) return;
        (TitleName, AdDelayTime) = (told.TitleName, told.AdDelayTime);
        VerifyAndConvertOldAdsUnit();
        // They are announced anew at each start, and some take the videos of several days.
        if (told.eventId == eventId) steps.KeepProgressOf(RewardData);
        RewardData = steps;
    }

    /// <summary>The steps of the day can be paid for again.</summary>
    public override void ResetOnNewDay()
    {
        foreach (var paid in RewardData.All.SelectMany(static step => step.ExchangeProgress ?? [])) paid.DailyCount = 0;
        MetaEventHubStorage.ExecuteSave();
    }

    void VerifyAndConvertOldAdsUnit()
    {
        if (CurrentAdEarned == 0 || RewardData.ListReward?.ElementAtOrDefault(CurrentStep) is not { } step) return;
        if (step.ExchangePrice.ListPrice.Find(static price => price.CurrencyUnit == ExchangeItemData.ECurrencyUnit.Ads) is { } videos
            && CurrentAdEarned - (step.ProgressOf(videos)?.Current ?? 0) is > 0 and var more) step.UpdateExchangeProgress(videos, more, out _);
        CurrentAdEarned = 0;
    }
}

/// <summary>A ladder as the remote configuration announces it.</summary>
public class FirebaseMetaEventTreasureLadderValue<T> : FireBase_Event_Value where T : ExchangeItemTreasureLadderData
{
    public LocalizedStringInternal? TitleName;
    public TreasureLadderRewardData<T>? RewardData;
    public float AdDelayTime = 5;
}
