namespace Halvane.Game;

/// <summary>All chapters side by side, under the name of the one in sight. A tap on a chapter leads there; it opens by a tap on that name.</summary>
public sealed class UIStageList_Controller : ScreenPart
{
    const string CloseId = "UIStageList_Controller_Close";
    const float Margin = 20, ScrollSeconds = 0.2f, Drop = 90, DropSeconds = 0.25f;

    public required TapArea beside;
    public required ScrollView scrollRect;
    public required Stack row;
    public required CanvasGroup group;

    /// <summary>Called with the chapter that the player picks.</summary>
    public Action<int>? callbackOnChange;

    readonly List<UIStageListItem_Controller> listItem = [];

    public static UIStageList_Controller View()
    {
        var row = Row(0).Padded(Margin, 0, Margin, 0).Left(0).Down();
        return Pane(
            Make(new TapArea { isBeside = true }).Fill().As(out var beside),
            Pane(
                new Picture { sprite = "ui/parts/panel" }, new TouchArea(),
                Make(new ScrollView(isAcross: true) { content = row.Rect }, [new Window { radius = 28 }, row]).Across(16, 16).Down(14, 24).As(out var view))
                .Across(24, 24).Top(0).Height(UIStageListItem_Controller.Height + 38)).With(new CanvasGroup()).As(out var group)
        .With(new UIStageList_Controller { beside = beside, scrollRect = view, row = row, group = group });
    }

    static StoryModeData Story => DataManager.Instance.storyModeData;

    /// <summary>The chapter that is marked, from 0.</summary>
    public int selectedStageIndex { get; private set; }

    protected override void OnCreate() => beside.Tapped = Close;

    protected override void OnDisable() => PressBackKeyController.Instance.RemoveCallback(CloseId);

    /// <summary>Opens it at a chapter.</summary>
    public void StartShow(int stage)
    {
        for (var next = listItem.Count; next < GameInformation.instance.mapStoryModeInfo.listStageInfo!.Count; next++)
        {
            var (card, chapter) = (UIStageListItem_Controller.Card(next), next);
            card.button.Tapped = () => OnClickStage(chapter);
            row.Holds(card);
            listItem.Add(card);
        }
        SceneObject.Activate();
        PressBackKeyController.Instance.RegisterCallback(CloseId, () =>
        {
            Close();
            return Task.CompletedTask;
        });
        Mark(stage, seconds: 0);
        group.alpha = 0;
        group.FadeTo(1, DropSeconds).InRealTime();
        Rect.ComeFrom(new(0, Drop), DropSeconds);
    }

    /// <summary>Another chapter has come into sight.</summary>
    public void Change(int stage)
    {
        if (IsActive && stage != selectedStageIndex) Mark(stage, ScrollSeconds);
    }

    public void Close() => SceneObject.Deactivate();

    void OnClickStage(int stage)
    {
        if (!Story.IsIndexStageUnlock(stage))
        {
            listItem[stage].padlock.Shake();
            Toasts.Say(Texts.Get(Story.GetTotalStars() < Story.GetStarRequiredToUnlockStage(stage) ? "Error/NotEnoughStar" : "Error/StageIsLocked"), "lock");
            return;
        }
        Close();
        callbackOnChange?.Invoke(stage);
    }

    void Mark(int stage, float seconds)
    {
        selectedStageIndex = stage;
        foreach (var (i, card) in listItem.Index()) card.StartRefresh(isSelected: i == stage);
        var marked = listItem[stage].Rect;
        scrollRect.ScrollToTopOfChild(marked, seconds, (scrollRect.Rect.Size.X - marked.Size.X) / 2);
    }
}
