using Halvane.Game.Battle;

namespace Halvane.Game;

public partial class HomePanelController
{
    /// <summary>Where the player goes when he leaves the upgrade screen.</summary>
    /// <param name="fromPlayMode">A <see cref="GameSetting.GamePlayMode"/>, or -1 for the home screen.</param>
    public class UpgradeScreenTrackBackData(int fromPlayMode = -1)
    {
        public int FromPlayMode = fromPlayMode, IndexMapDetail;
        public bool IsOpenMapDetail, IsExtraMap;
    }

    public sealed class UpgradeScreenTrackBackDungeonData(DungeonMapType dungeonMapType) : UpgradeScreenTrackBackData((int)GameSetting.GamePlayMode.ShipDungeon)
    {
        public readonly DungeonMapType DungeonMapType = dungeonMapType;
    }

    /// <summary>To the page of a live event.</summary>
    public sealed class UpgradeScreenTrackBackEventData(LiveEvent live) : UpgradeScreenTrackBackData
    {
        public readonly LiveEvent Live = live;
    }
}
