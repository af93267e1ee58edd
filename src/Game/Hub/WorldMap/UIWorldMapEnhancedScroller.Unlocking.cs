namespace Halvane.Game;

// Chapters that open, and chests that wait in them.
public sealed partial class UIWorldMapEnhancedScroller
{
    /// <summary>The map moves on to a chapter that has opened.</summary>
    const float ArriveSeconds = 1;

    /// <summary>The first chapter whose chests wait; -1 when none is known of.</summary>
    int indexAvailableChapterReward = -1;

    public async Task TaskUnlockStage()
    {
        foreach (var cell in VisibleCells.ToArray()) await cell.TaskUnlockStageLocker(RefreshLockedCoverWithAnimation);
        if (IsDestroyed) return;
        await Task.WhenAll([TaskCenterStage(StoryData.currentStage, 0, ArriveSeconds), FlyShipOn(), .. VisibleCells.Select(cell => cell.TaskUnlockMapItems())]);
        if (IsDestroyed) return;
        StoryData.UpdateTotalStageCounter();
        StoryData.CheckForRewardChestCanUnlock();
        list.Renew();
        await AsyncMessageBroker.Default.PublishAsync(new MsgWorldMapUnlocked());
    }

    public void CheckAutoUnlock(out bool hadUnlocked)
    {
        hadUnlocked = false;
        foreach (var cell in VisibleCells.ToArray()) hadUnlocked |= cell.CheckAutoUnlock();
        if (!hadUnlocked) AsyncMessageBroker.Default.PublishAsync(new MsgWorldMapUnlocked()).Forget();
    }

    /// <summary>Looks for the first chapter whose chests wait, unless one is known.</summary>
    public void CheckAvailableChapterRewards()
    {
        if (indexAvailableChapterReward >= 0) return;
        var (stages, chests) = (GameInformation.instance.mapStoryModeInfo.listStageInfo!, StoryData.ListChapterRewardUnlockData);
        for (var stage = 0; stage <= StoryData.lastCurrentStage && stage < Math.Min(stages.Count, chests.Count); stage++)
        {
            if (stages[stage].ListRewardChest.Count == 0 || chests[stage].CountUnlocked == 0) continue;
            indexAvailableChapterReward = stage;
            return;
        }
    }

    /// <summary>Whether such a chapter lies further down.</summary>
    public bool CanShowChapterRewardIndicator() =>
        indexAvailableChapterReward >= 0 && StartOf(RowOf(indexAvailableChapterReward)) >= list.Offset + list.Rect.Size.Y - WorldMapPlaces.Height;

    public async Task TaskScrollDownToChapterReward()
    {
        if (indexAvailableChapterReward < 0) return;
        await TaskScrollToStage(indexAvailableChapterReward);
        CheckAvailableChapterRewards();
    }

    public void ResetAvailableChapterRewards() => indexAvailableChapterReward = -1;

    /// <summary>The player has taken a chest.</summary>
    public void OnOpenChapterReward()
    {
        StoryData.CheckForRewardChestCanUnlock();
        ResetAvailableChapterRewards();
        CheckAvailableChapterRewards();
    }

    void RefreshLockedCoverWithAnimation()
    {
        foreach (var cell in VisibleCells) cell.RefreshLockedCover(withTween: true);
    }
}
