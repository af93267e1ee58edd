using static Halvane.Game.Battle.ICharacterController;

namespace Halvane.Game;

/// <summary>How a small cell shows a ship, whether or not there is one.</summary>
public sealed record CloneDataMountInfo(bool Unlocked, string MountSprite, int MountStar = 1, Element MountElement = default);

/// <summary>A ship in a small square: its element and its stars, and pale as long as it isn't the player's.</summary>
public sealed class ShipIconCell : ScreenPart
{
    public required Picture _shipIcon, _elementBorder;
    public required StarsHelper _listStars;

    public static ShipIconCell Make(float side = 148) =>
        Pane(
            new Picture { sprite = "ui/parts/inset" },
            Image("ui/icons/ship").Size(side * 0.8f, side * 0.68f).Centre().Top(side * 0.06f).As(out var ship),
            Icon("fire", side * 0.3f).Right(0).Top(0).As(out var element),
            Stars(side * 0.2f).Centre().Bottom(6).As(out var stars)).Size(side)
        .With(new CanvasGroup())
        .With(new ShipIconCell { _shipIcon = ship, _elementBorder = element, _listStars = stars });

    public ShipIconCell InitData(CloneDataMountInfo ship)
    {
        _shipIcon.sprite = ship.MountSprite;
        _elementBorder.sprite = $"ui/icons/{ship.MountElement}";
        _elementBorder.SceneObject.SetActive(ship.MountElement != Element.unknown);
        _listStars.Show(ship.MountStar);
        Get<CanvasGroup>()!.alpha = ship.Unlocked ? 1 : 0.5f;
        return this;
    }
}
