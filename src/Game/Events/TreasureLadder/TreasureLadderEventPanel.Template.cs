namespace Halvane.Game;

// The ladder by day and by night.
public sealed partial class TreasureLadderEventPanel
{
    const float RungHeight = 178, LadderTop = 524;

    /// <summary>Where the locked steps hang, the lowest first; the open one stands below them.</summary>
    static readonly Vector2[] Places = [new(652, 1217), new(28, 1067), new(652, 917), new(28, 767), new(652, 616)];

    static readonly Vector2 OpenPlace = new(170, 1444);

    public static readonly Template ByDay = new("Events/TreasureLadder", () => Make("scene", "rope-ladder"));

    public static readonly Template ByNight = new("Events/MidnightLadder", () => Make("scene-night", "rope-ladder-night"));

    static TreasureLadderEventPanel Make(string scene, string ladder)
    {
        const string art = "events/treasure-ladder/";
        var (rung, place) = (0, 0);
        return Pane(
            Backdrop(art + scene,
                Pane(
                    Pane(Many(6, () => Image(art + ladder).Size(200, RungHeight).Left(440).Top(LadderTop + RungHeight * rung++), out var rungs)).Fill(),
                    Image(art + "tugboat").Size(428, 315).Left(326).Top(250)).Fill().As(out var rope),
                Pane(Many(Places.Length, () => TreasureLadderExchangeCell.Locked().Left(Places[place].X).Top(Places[place++].Y), out var steps)).Fill(),
                TreasureLadderExchangeCell.Open(out var name).Left(OpenPlace.X).Top(OpenPlace.Y).As(out var open),
                Ribbon(Texts.Get("Ladder/Done"), 900, 46).Centre().Top(1480).Hidden().As(out var end)),
            Pane(
                Back().As(out var back),
                Ribbon("", out var title, 620).Top(32),
                PictureButton("info").Size(80).Right(36).Top(48).As(out var info),
                Timer(isOnSky: true).Centre().Top(172).As(out var time)).Fill().Enters(0, 160)).Fill()
        .With(new TreasureLadderEventPanel
        {
            back = back, title = title, info = info, _cdTimeView = time, open = open, _txtStep = name, _objRibbonEnd = end.SceneObject, _listExchangeCell = steps, rope = rope, rungs = rungs,
        });
    }

    /// <summary>From a step's place to that of the one below.</summary>
    static Vector2 Way(int place)
    {
        var (from, to) = (Places[place], place == 0 ? OpenPlace : Places[place - 1]);
        return new(to.X - from.X, from.Y - to.Y);
    }
}
