using Halvane.Game.Battle;
using Element = Halvane.Game.Battle.ICharacterController.Element;

namespace Halvane.Game;

/// <summary>What to fly a stage with: the ship's level and its element. A tap tells all that is special there.</summary>
public sealed class StageAdvice : ScreenPart
{
    public required Stack level, elements;
    public required Label _txtRecommend;
    public required Picture _imageRecommendedElement, target;
    public required Button button;

    public static StageAdvice View()
    {
        var ground = Palette.Night.Fade(0.82f);
        return Pane(
            Pill(ground, 54, Icon("ship", 44), Text("", Styles.Small with { Color = Color.White }).As(out var advice)).Left(20).Bottom(16).As(out var level),
            Pill(ground, 54,
                Row(6, Icon("fire", 44).As(out var better), Text(Texts.Get("StageDetails/Beats"), Styles.Small with { Color = Color.White }), Icon("wood", 44).As(out var worse)).As(out var elements),
                Icon("info", 40)).Padded(8, 0, 10, 0).Right(20).Bottom(16).With(new Button()).As(out var button))
        .Fill()
        .With(new StageAdvice { level = level, elements = elements, _txtRecommend = advice, _imageRecommendedElement = better, target = worse, button = button });
    }

    public void Show(MapInfo map, StageElementInfo match, MountDetail ship, GameplayPenaltyData? penalty)
    {
        // Where everybody flies the same ship, or flies for something else, there is nothing to advise.
        var difficulty = penalty?.GetDifficulty(ship.level, map) ?? GameplayPenaltyData.EDifficulty.None;
        level.SceneObject.SetActive(difficulty != GameplayPenaltyData.EDifficulty.None);
        _txtRecommend.text = Texts.Get("StageDetails/Recommended", map.RecommendLevel);
        _txtRecommend.style = Styles.Small with { Color = difficulty > GameplayPenaltyData.EDifficulty.Easy ? "#ffb3a8" : "#a8f5b6" };
        elements.SceneObject.SetActive(match.TargetElement != Element.unknown && map.TrialMountInfo is null);
        (_imageRecommendedElement.sprite, target.sprite) = ($"ui/icons/{match.GetRecommendElement()}", $"ui/icons/{match.TargetElement}");
    }
}
