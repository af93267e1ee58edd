using Halvane.Game.Battle;
using Element = Halvane.Game.Battle.ICharacterController.Element;

namespace Halvane.Game;

/// <summary>How the elements of a ship and of a stage get on.</summary>
/// <param name="BaseElement">The ship's.</param>
/// <param name="TargetElement">The stage's; unknown for none.</param>
/// <param name="DamageAdvantage">What the better one gains, in percent.</param>
public readonly record struct StageElementInfo(Element BaseElement, Element TargetElement, float DamageAdvantage)
{
    public enum ElementStatus { Neutral = 0, Increase = 1, Decrease = 2 }

    /// <summary>The advantage, and what it grows by on stages where elements count more.</summary>
    public const float ELEMENT_ADVANCE_DEFAULT = 0.3f, ELEMENT_BOOST_RATIO = 2;

    /// <summary>Whether the ship's element beats the stage's, or the other way round.</summary>
    public ElementStatus GetElementStatus() =>
        BaseElement == TargetElement ? ElementStatus.Neutral
        : WhatBeats(TargetElement) == BaseElement ? ElementStatus.Increase
        : WhatBeats(BaseElement) == TargetElement ? ElementStatus.Decrease
        : ElementStatus.Neutral;

    /// <summary>What to fly against this stage.</summary>
    public Element GetRecommendElement() => WhatBeats(TargetElement);

    public string GetBaseTermTranslationElement() => BaseElement switch
    {
        Element.fire => Texts.Get("ShipDungeonV2/Fire"),
        Element.wood => Texts.Get("ShipDungeonV2/Wood"),
        Element.water => Texts.Get("ShipDungeonV2/Water"),
        _ => "Unknown",
    };

    /// <summary>Whether the story warns of this match; it begins to when the player has seen a few chapters.</summary>
    public bool CanShowElementWarning(GameSetting.GamePlayMode playMode) =>
        playMode == GameSetting.GamePlayMode.StoryMode
        && DataManager.Instance.storyModeData.lastCurrentStage >= GameInformation.instance.StageStartShowWarningElementPopup - 1
        && GetElementStatus() == ElementStatus.Decrease;

    static Element WhatBeats(Element element) => element switch
    {
        Element.fire => Element.water,
        Element.wood => Element.fire,
        Element.water => Element.wood,
        _ => Element.unknown,
    };
}
