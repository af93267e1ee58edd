using static Halvane.Game.IMountInfo.MountType;

namespace Halvane.Tests.Menus;

// What is celebrated.
public sealed partial class StateTests
{
    [Fact]
    public void Ships_and_costumes_that_have_just_come()
    {
        var (ship, other) = (Player.mountData.currentMountDetail, Player.mountData.GetMountDetail(Pellit_07)!);
        other.ForcedSummon(sendNotification: false);
        reader.See("A new ship", static () => ShipMoment.Show(Player.mountData.GetMountDetail(Pellit_01)!, isNew: true).Forget());
        foreach (var stars in (int[])[2, 5, 7])
        {
            ship.WithLevelEvolution(stars);
            reader.See($"Star {stars}", () => ShipMoment.Show(ship, isNew: false).Forget());
        }
        var costume = other.myInfo.GetSkinInfo(EMountRadevavoDkinId.RadevavoDkinSlumberParty_07)!;
        for (var copy = 1; copy <= 2; copy++)
        {
            other.RecordObtainedRadevavoDkin(costume.SkinId);
            reader.See($"Costume, copy {copy}", () => UIPanelSkinReward.TaskShowPanel(other, costume).Forget());
        }
        Approved.Same("Moments", reader.Book);
    }
}
