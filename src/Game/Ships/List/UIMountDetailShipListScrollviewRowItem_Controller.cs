namespace Halvane.Game;

/// <summary>One ship of the list. One that is still to be called is grey; a badge says that something can be done with it.</summary>
public sealed class UIMountDetailShipListScrollviewRowItem_Controller : ScreenPart
{
    const float Side = 156;

    public required ShipCell cell;
    public required SceneObject imageHighLight, imageTickIcon;
    public required Badge badge;
    public required StarsHelper stars;

    /// <summary>How many videos it still takes.</summary>
    public required Stack videos;
    public required Label videosLeft;

    /// <summary>Glows while its ship can be called.</summary>
    public required Picture glow;

    public MountDetail mountDetail = null!;

    public static UIMountDetailShipListScrollviewRowItem_Controller Cell()
    {
        var mark = Make(new Picture { sprite = "ui/parts/chosen" }).Fill(-13).Hidden();
        var tick = Tick(46).Right(-8).Bottom(-6).Hidden();
        var cell = ShipCell("ships/Pellit_00", Grade.R, "fire", 1, Side).Holds(mark, tick).Badge(out var badge).Holds(
            Stars(30).Centre(-10).Bottom(50).As(out var stars),
            Pill(Palette.Night.Fade(0.85f), 40, Icon("video", 32), Text("", Styles.Small with { Size = 26, Color = Color.White }).As(out var left)).Centre().Bottom(17).Hidden().As(out var videos));
        var glow = Make(new Picture { sprite = "ui/parts/glow" }).Tinted(Palette.Trim).Fill(-13).Hidden();
        cell.Holds(glow);
        mark.SceneObject.Index = glow.SceneObject.Index = 0;
        return cell.With(new UIMountDetailShipListScrollviewRowItem_Controller
        {
            cell = cell, imageHighLight = mark.SceneObject, imageTickIcon = tick.SceneObject, badge = badge, stars = stars, videos = videos, videosLeft = left, glow = glow,
        });
    }

    public void StartRefresh(bool isShown)
    {
        var ship = mountDetail;
        cell.Show(ship.Picture, ship.Frame, $"{ship.element}", ship.level);
        cell.strip.SceneObject.SetActive(ship.hasSummoned);
        // One that the story or a rank has brought joins when it is looked at.
        var isHere = ship.hasSummoned || ship.IsDue;
        cell.picture.grey = cell.frame.grey = isHere ? 0 : 1;
        cell.picture.color = isHere ? Color.White : Color.White.Fade(0.6f);
        imageHighLight.SetActive(isShown);
        imageTickIcon.SetActive(ship.IsMountSelected);
        stars.Show(ship.LevelEvolution);
        var isForVideos = ship is { hasSummoned: false, myInfo.MustUnlockByAds: true };
        videos.SceneObject.SetActive(isForVideos);
        if (isForVideos) videosLeft.text = $"{ship.myInfo.CurrentAdsUnlockData.NumAdsRequiredToSummon - DataHelper.GetTotalAdsWatched(ship)}";
        glow.SceneObject.SetActive(SummonHighlights.AsksToCall(ship));
        badge.Raise(ship.hasSummoned ? ship.IsCanEvolve : ship.IsCallable);
    }
}
