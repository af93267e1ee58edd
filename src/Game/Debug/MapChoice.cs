using static Halvane.Engine.Screens.Ui;
using Halvane.Engine.Screens;
using Halvane.Game.Battle;

namespace Halvane.Game.Debug;

/// <summary>A plain choice of the story's maps, in place of the menus: it shows how the last battle went and leads to the next.</summary>
public sealed class MapChoice : Component
{
    const int Columns = 3;

    public required Grid maps;

    public static readonly Template Scene = new("Scenes/MapChoice", () =>
        Pane(
            Backdrop("ui/scenes/map"),
            Ribbon("Where to?").Top(168),
            Panel(40,
                Scroll(Grid(Columns, 24).As(out var maps)).Height(1000)).Across(48, 48).Top(380))
        .Fill().With(new MapChoice { maps = maps }));

    protected override void OnStart() => StartRoutine(async () =>
    {
        await DataManager.TaskInit();
        Show();
        await GameOverManager.ShowLastBattle();
    });

    void Show()
    {
        var story = DataManager.Instance.storyModeData;
        for (var map = 0; map <= Math.Min(story.currentMap, (story.ListMapData?.Count ?? 1) - 1); map++)
        {
            var number = map + 1;
            var stars = story.ListMapData?[map].GetStarAmount() ?? 0;
            maps.SceneObject.Add(Primary(StoryModeData.GetStageNameByMapIndex(map), () => QuickBattle.Story(number)).Note($"{stars} / 3").Height(140).SceneObject);
        }
    }
}
