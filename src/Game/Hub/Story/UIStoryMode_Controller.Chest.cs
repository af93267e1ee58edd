namespace Halvane.Game;

// The stars of the open chapter, its chests and where they lead.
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
            ShowChapterReward();
        });
    }

    void ShowChapterReward()
    {
        CreateChapterRewardController();
        _chapterRewardController!.Show(quests.Counted);
    }
}
