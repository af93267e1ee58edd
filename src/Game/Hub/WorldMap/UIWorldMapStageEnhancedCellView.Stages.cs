namespace Halvane.Game;

// The stages of the chapter, and the ways between them. They are made once and then used for any chapter.
public sealed partial class UIWorldMapStageEnhancedCellView
{
    const float ShowStep = 0.1f, UnlockStep = 0.15f;

    /// <param name="isHidden">They stay out of sight until <see cref="ShowMapItems"/>.</param>
    void RefreshMapItems(bool isHidden)
    {
        var points = WorldMapPlaces.Of(StageIndex);
        var maps = StoryInfo.listStageInfo![StageIndex].listMapInfo.Count;
        // A chapter with more stages than places has the rest in the same places again.
        for (var i = 0; i < Math.Max(maps, items.Count); i++)
        {
            if (i == items.Count) items.Add(New(UIStoryMode_WorldMap_MapItem_Controller.Template));
            items[i].SceneObject.SetActive(i < maps);
            if (i < maps) Fill(items[i], i, points[i % points.Count], isHidden);
        }
        way.points = [.. points.Take(maps)];
        way.trodden = Math.Clamp(StoryData.currentMap - StoryInfo.GetMapIndex(StageIndex, 0), 0, maps);
        flow.PlayAnimation = StageIndex == StoryData.currentStage && way.trodden < maps;
        UIWorldMapDecoratorOrganizer.GetDecoratorsForStage(StageIndex).CreateDecorators(decorations);
        RefreshSideStages(points, maps, isHidden);
    }

    void RefreshSideStages(IReadOnlyList<Vector2> points, int maps, bool isHidden)
    {
        var shown = 0;
        foreach (var extra in StoryInfo.GetAllExtraMapInfo(StageIndex))
        {
            if (extra.subMapIndex < 0 || extra.subMapIndex >= maps) continue;
            if (shown == sideItems.Count)
            {
                sideItems.Add(New(UIStoryMode_WorldMap_MapItem_Controller.SideTemplate));
                sideWays.Add(Make(new UILineGraphic()).Fill());
                way.Holds(sideWays[^1]);
            }
            var main = points[extra.subMapIndex % points.Count];
            var place = WorldMapPlaces.Beside(main, extra.metaDataInfo);
            sideItems[shown].IsExtraMap = true;
            Fill(sideItems[shown], extra.subMapIndex, place, isHidden);
            sideItems[shown].DelayBeforeShow = shown * ShowStep;
            sideWays[shown].points = [main, place];
            shown++;
        }
        for (var i = 0; i < sideItems.Count; i++)
        {
            sideItems[i].SceneObject.SetActive(i < shown);
            sideWays[i].SceneObject.SetActive(i < shown);
        }
    }

    /// <summary>Brings the stages in, one after the other.</summary>
    public void ShowMapItems(float delayOffset)
    {
        foreach (var item in items.Concat(sideItems))
        {
            if (!item.IsActive) continue;
            item.DelayBeforeShow += delayOffset;
            item.TaskShow(Lifetime, isPlayAnimation: true).Forget();
        }
    }

    /// <summary>Shows that the stages can be flown now.</summary>
    public async Task TaskUnlockMapItems()
    {
        if (!content.IsActive) return;
        var left = 0;
        foreach (var (i, item) in items.Index())
        {
            if (!item.IsActive) continue;
            item.DelayBeforeUnlock = i * UnlockStep;
            left++;
            item.StartRoutine(async () =>
            {
                await item.UnlockRoutine_Show();
                left--;
            });
        }
        await Until(() => left == 0 || !IsActive);
    }

    void Fill(UIStoryMode_WorldMap_MapItem_Controller item, int subMap, Vector2 place, bool isHidden)
    {
        item.Left(place.X - item.Rect.Size.X / 2).Top(place.Y - item.Rect.Size.Y / 2);
        item.Height = place.Y;
        item.MapIndex = StoryInfo.GetMapIndex(StageIndex, subMap);
        item.DelayBeforeShow = subMap * ShowStep;
        item.Refresh();
        if (isHidden) item.Hide();
        else item.TaskShow(Lifetime, isPlayAnimation: false).Forget();
    }

    UIStoryMode_WorldMap_MapItem_Controller New(Template template)
    {
        var item = template.Build();
        places.SceneObject.Add(item);
        return item.Need<UIStoryMode_WorldMap_MapItem_Controller>();
    }
}
