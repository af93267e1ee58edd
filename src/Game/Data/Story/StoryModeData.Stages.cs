namespace Halvane.Game;

// Each chapter opens when the one before it is won and there are stars enough.
public sealed partial class StoryModeData
{
    static GameInformation Rules => GameInformation.instance;

    public bool IsFinalStage => currentStage >= Stages.Count;

    /// <summary>Whether only stars stand between the player and the next chapter.</summary>
    public bool HasClearedAllMapInStage => lastCurrentStage < currentStage && currentStage < Stages.Count;

    public bool HasClearedAllMapInStageSkipCheckLastCurrentStage => currentMapSelected < Stages.Count;

    public bool CanUnlockStage(int indexStage, int totalStars) => IsStage(indexStage) && totalStars >= Stages[indexStage].starNeedUnlockStage;

    public bool CanUnlockStage() => HasClearedAllMapInStage && CanUnlockStage(currentStage, GetTotalStars());

    /// <summary>How many stars keep the next chapter closed; 0 while there is anything else to win.</summary>
    public int StarsMissing => HasClearedAllMapInStage ? Math.Max(0, GetStarRequiredToUnlockStage(currentStage) - GetTotalStars()) : 0;

    /// <summary>Opens the next chapter if there are stars enough.</summary>
    public void UnlockStage()
    {
        if (CanUnlockStage(currentStage, GetTotalStars())) lastCurrentStage = currentStage;
    }

    public int GetStarRequiredToUnlockStage(int stageIndex) => Stages[Math.Min(stageIndex, Stages.Count - 1)].starNeedUnlockStage;

    public bool IsStageUnlocked(int stageIndex) =>
        IsStage(stageIndex) && (stageIndex < currentStage || stageIndex == currentStage && stageIndex == lastCurrentStage);

    /// <summary>Whether a chapter is open or could be opened.</summary>
    public bool IsIndexStageUnlock(int indexStage) =>
        IsStage(indexStage) && (indexStage < currentStage || indexStage == currentStage && CanUnlockStage(indexStage, GetTotalStars()));

    /// <summary>Whether a stage that older versions had beside a map was open.</summary>
    public bool IsExtraStageUnlocked(int mapIndex, int extra)
    {
        if (mapIndex < 0) LogNoStage();
        if (mapIndex < 0 || mapIndex >= currentMap) return false;
        var record = ListExtraStage.Find(one => one.parentMapIndex == mapIndex);
        if (record is null) ListExtraStage.Add(record = new() { parentMapIndex = mapIndex });
        return record.currentExtraStage >= extra;
    }

    public bool canShowBattlePass => !Rules.IsDisableBattlePass && currentMap >= Rules.StageUnlockBattlePass;

    public bool haveJustUnlockedBattlePass => !Rules.IsDisableBattlePass && currentMap == Rules.StageUnlockBattlePass;

    public bool canShowMonthlyCard => !Rules.isDisableMonthlyCard && currentMap >= Rules.monthlyCardIconUnlockStage;

    static bool IsStage(int index)
    {
        if (index >= 0 && index < Stages.Count) return true;
        LogNoStage();
        return false;
    }

    static void LogNoStage() => Log.Once("BUG _indexStage truyền vào!");
}
