namespace Halvane.Game.Debug.Workshop;

/// <summary>The world map as players in different places of the story see it.</summary>
public sealed class MapShow : Component
{
    public static readonly Template
        New = Of("New", reached: 0),
        /// <summary>The player has just won a stage: the ship flies on.</summary>
        Won = Of("Won", reached: 7, before: 6),
        Middle = Of("Middle", reached: 22),
        /// <summary>A chapter is won, and the stars are there for the next one.</summary>
        Gate = Of("Gate", reached: 15, lastChapter: 2, before: 14),
        Ahead = Of("Ahead", reached: 7, leafs: 2),
        Evening = Of("Evening", reached: 63),
        End = Of("End", reached: 100);

    public required int reached, before, leafs;
    public required int? lastChapter;

    static Template Of(string name, int reached, int before = -1, int? lastChapter = null, int leafs = 0) => new("Scenes/Map_" + name, () =>
        Pane().Fill().With(new MapShow { reached = reached, before = before, lastChapter = lastChapter, leafs = leafs }));

    protected override void OnStart() => StartRoutine(async () =>
    {
        await DataManager.TaskInit();
        var story = DataManager.Instance.storyModeData;
        DataManager.Instance.stepByStepTutorialStageV2 = StepByStepTutorialStageV2.None;
        story.currentMap = reached;
        story.lastCurrentStage = lastChapter ?? Math.Min(story.currentStage, 19);
        foreach (var (i, won) in story.ListMapData!.Take(reached).Index()) won.SetStar(true, i % 3 != 0, i % 4 != 1);
        story.LastSeenTotalStar = story.GetTotalStars();
        (story.currentMapSelected, WorldMapShip.MapIndex) = (-1, before);
        // Nothing is announced here.
        StoredSettings.SetInt("IS_UNLOCK_DUNGEON", story.currentMap > 10 ? 1 : 0);
        StoredSettings.SetInt("IS_UNLOCK_TOT", story.currentMap > 45 ? 1 : 0);
        var made = UIStoryMode_Controller.Template.Build();
        SceneObject.Add(made);
        made.Deactivate();
        var screen = made.Need<UIStoryMode_Controller>();
        screen.CreatePoolAsync();
        await screen.PrecheckCalculateBeforeShow();
        await screen.Show();
        if (leafs != 0) made.GetBelow<UIWorldMapEnhancedScroller>()!.Leaf(leafs);
        // Time to see the gate before it opens.
        await Seconds(2);
        await screen.ShowEvent();
    });
}
