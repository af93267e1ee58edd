namespace Halvane.Game;

// One chest is shown at a time: the one that matters now.
public sealed partial class UIStoryMode_Controller
{
    UIChapterRewardUnlock? _chapterRewardController;

    void CreateChapterRewardController()
    {
        if (_chapterRewardController.OrNull() is not null) return;
        var made = UIChapterRewardUnlock.Template.Build();
        panelChapterRewardHolder.SceneObject.Add(made);
        _chapterRewardController = made.Need<UIChapterRewardUnlock>();
        _chapterRewardController.OnOpenChestAsObservable().Subscribe(_ =>
        {
            _worldMapEnhanced?.OnOpenChapterReward();
            UpdateChapterReward();
            ShowChapterReward();
        });
        made.Deactivate();
    }

    /// <summary>Chooses the chest: the first that is not taken yet, or the next chapter's first.</summary>
    void UpdateChapterReward()
    {
        CreateChapterRewardController();
        var (stage, taken, state) = ChestToShow();
        _chapterRewardController!.SetData(stage, taken, state);
    }

    void ShowChapterReward()
    {
        _chapterRewardController?.Show();
        // Without a chest the sheet is lower.
        panelChapterRewardHolder.SceneObject.SetActive(_chapterRewardController is { SceneObject.IsSwitchedOn: true });
    }

    static (int Stage, ChapterRewardUnlockData? Taken, ChapterRewardState State) ChestToShow()
    {
        var stages = StoryInfo.listStageInfo!;
        var last = stages.FindLastIndex(stage => stage.ListRewardChest.Count > 0);
        var chests = StoryData.ListChapterRewardUnlockData;
        (int Stage, ChapterRewardUnlockData? Taken, ChapterRewardState State) choice = (0, null, ChapterRewardState.None);
        foreach (var (i, taken) in chests.Index())
        {
            var count = stages.ElementAtOrDefault(taken.ID)?.ListRewardChest.Count ?? 0;
            if (count == 0) choice = (taken.ID, taken, ChapterRewardState.None);
            else if (taken.CountClaimed < count) return (taken.ID, taken, taken.CountUnlocked >= 1 ? ChapterRewardState.Unlocked : ChapterRewardState.Locked);
            else if (i >= last) return (taken.ID + 1, null, ChapterRewardState.Opened);
            else choice = (taken.ID, taken, ChapterRewardState.Locked);
        }
        return choice is (var stage, not null, ChapterRewardState.Locked) ? (stage + 1, chests.ElementAtOrDefault(stage + 1), ChapterRewardState.Locked) : choice;
    }
}
