using Halvane.Game.Battle;

namespace Halvane.Game;

/// <summary>A map of the story that shows what a ship can do. It costs nothing, and brings nothing but that.</summary>
public sealed class ShipDemoBattle(IMountInfo.MountType ship) : StoryBattle
{
    public override int Price => 0;

    public override string RefusalId => "PopupDialog_ErrorPlayDemo";

    public override void Start(Answered<WSStartGameResponse> answered) =>
        Background.Start(WebserviceHelper.Instance.DemoGameStoryMode(Story.currentMapSelected, ship, (isDone, error, answer) =>
        {
            if (!isDone) GameSetting.IsDemoShip = false;
            answered(isDone, error, answer);
        }));
}
