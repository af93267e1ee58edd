namespace Halvane.Game;

/// <summary>One ship of the list. One that is still to be called is grey; a badge says that something can be done with it.</summary>
public sealed class UIMountDetailShipListScrollviewRowItem_Controller : ScreenPart
{
    const float Side = 156;

    public required ShipCell cell;
    public required SceneObject imageHighLight, imageTickIcon;
    public required Badge badge;

    public MountDetail mountDetail = null!;

    public static UIMountDetailShipListScrollviewRowItem_Controller Cell()
    {
        var mark = Make(new Picture { sprite = "ui/parts/chosen" }).Fill(-13).Hidden();
        var tick = Tick(46).Right(-8).Bottom(-6).Hidden();
        var cell = ShipCell("ships/Pellit_00", Grade.R, "fire", 1, Side).Holds(mark, tick).Badge(out var badge);
        mark.SceneObject.Index = 0;
        return cell.With(new UIMountDetailShipListScrollviewRowItem_Controller { cell = cell, imageHighLight = mark.SceneObject, imageTickIcon = tick.SceneObject, badge = badge });
    }

    public void StartRefresh(bool isShown)
    {
        var ship = mountDetail;
        cell.Show(ship.Picture, ship.Frame, $"{ship.element}", ship.level);
        cell.strip.SceneObject.SetActive(ship.hasSummoned);
        cell.picture.grey = cell.frame.grey = ship.hasSummoned ? 0 : 1;
        cell.picture.color = ship.hasSummoned ? Color.White : Color.White.Fade(0.6f);
        imageHighLight.SetActive(isShown);
        imageTickIcon.SetActive(ship.IsMountSelected);
        var player = DataManager.Instance.playerData;
        badge.Raise(ship.hasSummoned ? ship.IsCanEvolve : ship.CanSummon(ship.soulStone, player.gold));
    }
}
