using Halvane.Game.Battle;

namespace Halvane.Game;

public partial class HomePanelController
{
    /// <summary>A place in the battle hub, to which the player comes back.</summary>
    /// <param name="FromPlayMode">A <see cref="GameSetting.GamePlayMode"/>, or -1 for the home screen.</param>
    public record UpgradeScreenTrackBackData(int FromPlayMode = -1)
    {
        public int IndexMapDetail;
        public bool IsOpenMapDetail, IsExtraMap;
    }

    public sealed record UpgradeScreenTrackBackDungeonData(DungeonMapType DungeonMapType) : UpgradeScreenTrackBackData((int)GameSetting.GamePlayMode.ShipDungeon)
    {
        /// <summary>The one whose stages he was looking at.</summary>
        public readonly IMountInfo.MountType Ship = ShipDungeonV2Storage.Instance.Data.CurrentSelectMount;
    }
}
