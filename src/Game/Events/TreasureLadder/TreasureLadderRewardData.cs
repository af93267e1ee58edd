namespace Halvane.Game;

/// <summary>The steps of a ladder. Where the fixed ones end, others come round again and again.</summary>
public sealed class TreasureLadderRewardData<T> where T : ExchangeItemTreasureLadderData
{
    public List<T>? ListReward = [], ListLoopReward = [];

    public IEnumerable<T> All => (ListReward ?? []).Concat(ListLoopReward ?? []);

    /// <summary>The next steps from one on; fewer where the ladder ends.</summary>
    public List<T> GetNextRewards(int currentStep, int amountReward)
    {
        var (fixedSteps, loop) = (ListReward ?? [], ListLoopReward ?? []);
        var left = loop.Count > 0 ? amountReward : Math.Min(amountReward, fixedSteps.Count - currentStep);
        return [.. Enumerable.Range(currentStep, Math.Max(0, left)).Select(step => step < fixedSteps.Count ? fixedSteps[step] : loop[(step - fixedSteps.Count) % loop.Count])];
    }

    /// <summary>Takes over what was paid for the same steps as they were announced before.</summary>
    public void KeepProgressOf(TreasureLadderRewardData<T> before)
    {
        foreach (var (step, old) in (ListReward ?? []).Zip(before.ListReward ?? []).Concat((ListLoopReward ?? []).Zip(before.ListLoopReward ?? [])))
            if (old.ExchangeProgress is { } paid) step.ExchangeProgress = [.. paid.Select(static one => one.Clone())];
    }
}
