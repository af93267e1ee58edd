using static Halvane.Game.ItemInfo.ItemID;

namespace Halvane.Game;

// The room behind everything; what is written over it depends on whether the player is on his way.
public sealed partial class BlindBoxEventPanel
{
    public static readonly Template Template = new("Events/BlindBox", static () =>
        Pane(
            BlindBoxPickSection.Make().As(out var rooms),
            Pane(
                Ribbon(Texts.Get($"Event/{IEventData.Type.MetaEvent_BlindBox}/Name")).Top(190),
                Pane(new Picture { sprite = "ui/parts/panel" }, Text(Texts.Get("BlindBox/Welcome"), Styles.Section.Centred().Wrapped()).Fill(36)).Size(820, 190).Centre().Top(372),
                Ui.Make(new Backdrop(),
                    Image(BlindBoxHelper.Art("abracabadger")).Size(620, 545).Left(230).Top(785),
                    Pane(RewardCell(200).Fill().As(out var last)).Size(200).Left(440).Top(1370)).Size(Canvas.Width, Canvas.ShortestHeight).Centre().Middle(),
                Text(Texts.Get("BlindBox/TicketsLast"), Styles.OnSky(32).Centred()).Across(60, 60).Bottom(190).Height(60)).Fill().As(out var intro),
            Pane(
                BlindBoxProgressTracker.Make().As(out var progress),
                Row(0, Pill(Palette.Glass, 64, Text("", Styles.Body with { Color = Color.White }).As(out var hint)).Padded(26, 0, 26, 0)).Packed(Side.Middle).Across(40, 40).Bottom(444),
                BlindBoxRewardPreview.Make().As(out var bag)).Fill().As(out var way),
            Pane(
                Back().As(out var back),
                Timer(isOnSky: true).Left(164).Top(64).As(out var left),
                CurrencyChip(EventBlindBoxTicket).Right(124).Top(54).Badge(out var news).As(out var tickets),
                PictureButton("info").Size(80).Right(24).Top(46).As(out var info)).Fill().Enters(0, 160),
            Claim(Texts.Get("BlindBox/Leave")).Letters(56).Height(136).Across(120, 120).Bottom(26).As(out var leave).With(new CanvasGroup()).As(out var exit),
            PriceButton(Primary(Texts.Get("BlindBox/Play")).Letters(56)).Height(136).Across(120, 120).Bottom(26).As(out var play)).Fill()
        .With(new BlindBoxEventPanel
        {
            back = back, left = left, info = info, tickets = tickets, news = news, _pickSection = rooms, intro = intro, last = last, way = way, _progressTracker = progress,
            _txtPlayDescription = hint, _rewardPreview = bag, leave = leave, exit = exit, play = play,
        }));
}
