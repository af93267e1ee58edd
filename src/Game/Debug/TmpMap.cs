namespace Halvane.Game.Debug;
public sealed class TmpMap : Component
{
    public static readonly Template Scene = new("Scenes/TmpMap", () =>
        Pane(Pane().Fill().As(out var p)).Fill().With(new TmpMap { p = p }));
    public required Pane p;
    protected override void OnStart() => StartRoutine(async () =>
    {
        await DataManager.TaskInit();
        var map = int.Parse(Environment.GetEnvironmentVariable("MAP") ?? "0");
        var story = DataManager.Instance.storyModeData;
        story.currentMap = map; story.lastCurrentStage = Math.Min(story.currentStage, 19);
        if (Environment.GetEnvironmentVariable("SHUT") is not null) story.lastCurrentStage = story.currentStage - 1;
        for (var i = 0; i < map; i++) story.ListMapData![i].SetStar(true, i % 2 == 0, i % 3 != 0);
        story.currentMapSelected = -1; story.UpdateTotalStageCounter();
        var made = UIWorldMapEnhancedScroller.Template.Build();
        p.SceneObject.Add(made);
        var s = made.Need<UIWorldMapEnhancedScroller>();
        s.SetupPreShow();
        await s.TaskShow();
    });
}
