namespace Halvane.Game;

public sealed partial class PanelShipPatrolController
{
    const int Kinds = 4;

    public static PanelShipPatrolController Page(ShipPatrolController patrol) =>
        Pane(
            Column(18,
                Row(18,
                    LevelBattlePassBarController.LevelSign(92).Holds(Text("", Styles.OnSky(42).Centred()).Fill().As(out var number)),
                    Column(4, Section("").As(out var level), Bar(0, 1).Height(44).As(out var stars)).Wide(),
                    PictureButton("info").Size(88).As(out var help)).Height(100),
                Column(14, Many(Kinds, PanelShipPatrolRewardItemController.Make, out var rows)),
                Row(20,
                    Secondary("").Letters(34).Height(130).Wide().As(out var faster),
                    Primary(Texts.Get("ShipPatrol/Collect")).Letters(46).Height(130).Wide().As(out var collect))).Fill().As(out var open),
            Column(30,
                Row(0, Image("portraits/Pellit_00").Size(320, 280)).Packed(Side.Middle),
                Text("", Styles.Body.Wrapped().Centred()).As(out var why)).Across(80, 80).Middle().Hidden().As(out var closed))
        .With(new PanelShipPatrolController
        {
            patrol = patrol, _textShipPatrolLevel = level, number = number, _sliderShipPatrolLevel = stars, help = help, _listRewardItems = rows,
            _btnClaimQuick = faster, _btnClaim = collect, content = open.SceneObject, _panelLock = closed.SceneObject, _textLockPanel = why,
        });
}
