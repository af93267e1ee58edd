using Halvane.Game.Battle;

namespace Halvane.Game;

/// <summary>Says how many stars the player has and how many the next chapter takes, and leads to a stage that has one left.</summary>
public sealed class UIStoryMode_WorldMap_StageUnlockInfo_Controller : ScreenPart
{
    public required Popup popup;
    public required Label chapter;
    public required Bar stars;
    public required TextButton go;

    public static readonly Template Template = new("Hub/WorldMap/UnlockInfo", () =>
        Popup(Texts.Get("WorldMap/MoreStars"), Narrow,
            Column(28,
                Text("", Styles.Heading.Centred()).As(out var chapter),
                Row(18, Icon("star", 84), Bar(0, 1).Height(52).Wide().As(out var stars)).Padded(24, 0, 24, 0),
                Text(Texts.Get("WorldMap/HowToWinStars"), Styles.Body.Centred().Wrapped() with { Color = Palette.Soft }),
                Primary("").Letters(46).Height(130).As(out var go)))
        .As(out var popup)
        .With(new UIStoryMode_WorldMap_StageUnlockInfo_Controller { popup = popup, chapter = chapter, stars = stars, go = go }));

    /// <summary>Opens it. It stays, and can be opened again.</summary>
    public void Show()
    {
        var story = DataManager.Instance.storyModeData;
        var stage = Math.Min(story.lastCurrentStage >= story.currentStage ? story.currentStage + 1 : story.currentStage, GameInformation.instance.mapStoryModeInfo.listStageInfo!.Count - 1);
        chapter.text = UIStoryMode_WorldMap_StageLocker_Controller.ChapterName(stage);
        stars.Show(story.GetTotalStars(), story.GetStarRequiredToUnlockStage(stage));
        // The easiest of them comes first.
        var star = story.EasiestStar(DataManager.Instance.mountData.currentMountDetail.level);
        go.SceneObject.SetActive(star is not null);
        if (star is { Map: var map, Task: var task })
        {
            go.text = Texts.Get("WorldMap/GoTo", StoryModeData.GetStageNameByMapIndex(map));
            go.Tapped = () =>
            {
                Hide();
                AsyncMessageBroker.Default.PublishAsync(new MsgRequestShowMap(map, GameSetting.GamePlayMode.StoryMode, LitTask: task)).Forget();
            };
        }
        popup.isKept = true;
        popup.OpenAgain();
    }

    public void Hide() => popup.Close();

    public void OnClick() => Hide();
}
