namespace Halvane.Game;

/// <summary>An objective, how far the player has come with it, and what it pays. Its owner starts it, keeps it and hands out the rewards.</summary>
public sealed class Mission
{
    public string ID = $"{Guid.NewGuid()}";
    public bool IsStarted, IsCompleted, IsEnded;

    /// <summary>What its objective is called in the table.</summary>
    public string ObjectiveKey = "";

    public List<WSRewardSerializeData>? Rewards;
    public int Progress;
    [JsonMapperIgnore] BaseObjective? _objective;

    public Mission() { }

    public Mission(string objectiveKey, List<WSRewardSerializeData> rewards) => (ObjectiveKey, Rewards) = (objectiveKey, rewards);

    public BaseObjective Objective => _objective ??= BaseObjective.Find(ObjectiveKey);

    public bool IsRunning => IsStarted && !IsEnded;

    public bool CanComplete => !IsEnded && Progress >= Objective.Target;

    /// <summary>What the player has already counts where that is asked for.</summary>
    public void StartMission() => (IsStarted, IsEnded, Progress) = (true, false, Objective.GetProgressOffset());

    /// <returns>By how much it has come closer to its end.</returns>
    public int UpdateMission(IMissionMessage message)
    {
        var before = Progress;
        Progress = Objective.UpdateProgress(message, before);
        return Progress - before;
    }

    /// <summary>Ends it and says what is to be paid; null as long as it isn't done, and once it has paid.</summary>
    public List<WSRewardData>? CompleteMission()
    {
        if (!CanComplete) return null;
        IsCompleted = IsEnded = true;
        return [.. (Rewards ?? []).Select(static reward => reward.ToWSRewardData()).OfType<WSRewardData>()];
    }

    public void EndMission() => IsEnded = true;

    public void Reset() => (IsStarted, IsCompleted, IsEnded, Progress) = (false, false, false, 0);
}
