using Halvane.Game.Battle;

namespace Halvane.Game;

/// <summary>Whether battles show the gun's level at the top or at the bottom.</summary>
public sealed class UIPowerIndicatorController : ScreenPart
{
    /// <summary>One toggle for each <see cref="PositionOfPowerIndicatorInGame"/>, in that order.</summary>
    public required ToggleGroup toggleGroup;

    static DataManager Player => DataManager.Instance;

    public static UIPowerIndicatorController Part() =>
        Row(24, [.. Enum.GetValues<PositionOfPowerIndicatorInGame>().Select(static place => (Part)Edge(place))]).With(new ToggleGroup()).As(out var places)
        .With(new UIPowerIndicatorController { toggleGroup = places });

    /// <summary>A small screen with the level where it would be.</summary>
    static Toggle Edge(PositionOfPowerIndicatorInGame place)
    {
        var level = Pill(Palette.Violet, 22).Width(40).Right(10);
        return UISettingConfiguration_Controller.Choice(88, place == PositionOfPowerIndicatorInGame.Top ? level.Top(14) : level.Bottom(14));
    }

    protected override void OnCreate() => toggleGroup.Chosen = static place =>
    {
        Player.positionOfPowerIndicatorInGame = (PositionOfPowerIndicatorInGame)place;
        GamePlayManager.Instance.OrNull()?.hud?.powerIndicatorLayout.Refresh();
    };

    public void Refresh() => toggleGroup.Choose((int)Player.positionOfPowerIndicatorInGame, tells: false);
}
