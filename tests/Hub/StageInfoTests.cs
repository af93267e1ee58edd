using Halvane.Engine.Screens;
using static Halvane.Game.Battle.ICharacterController.Element;

namespace Halvane.Tests;

public sealed class StageInfoTests : PlayerScreens
{
    PopupStageInfo Ask(MapInfo map)
    {
        PopupManager.Instance.CreatePopupStageInfoAsync(map, new(fire, wood, 30));
        screens.Run(0.5f);
        return World.Current.Find<PopupStageInfo>()!;
    }

    [Fact]
    public void What_is_special_comes_first_and_elements_on_their_own_page()
    {
        var info = Ask(new() { boostElemental = true, increaseResistanceCold = true });
        Assert.Equal((2, false), (info._panelEffectList.SceneObject.Children.Count, info._panelElementDiagram.IsActive));
        Tap(info.tabs.Toggles[1]);
        Assert.Equal((false, true), (info._panelEffectList.IsActive, info._panelElementDiagram.IsActive));
    }

    [Fact]
    public void An_ordinary_stage_has_only_elements_to_explain()
    {
        var info = Ask(new());
        Assert.Equal((false, true), (info.tabs.IsActive, info._panelElementDiagram.IsActive));
        Assert.True(info._panelElementDiagram._objHighlight.IsActive);
        // Water has no part in it.
        Assert.Equal([true, true, false], info._panelElementDiagram.elements.Select(static element => element.color == Color.White));
    }
}
