using Halvane.Engine.Screens;
using Halvane.Game;
using static Halvane.Engine.Screens.Ui;

namespace Halvane.Outside;

/// <summary>Stands in for the advertisers: its short films have people from the isles in them, its banners Halvane's own ships.</summary>
public sealed class FilmHouse : IAdNetwork
{
    const float Seconds = 6;

    /// <summary>Seconds until it has looked whether there is a film.</summary>
    const float LookSeconds = 0.4f, SlowSeconds = 5;

    /// <summary>Each of so many questions finds it without a film at that price.</summary>
    const int InVain = 3;

    static readonly (string Hero, string Text)[] Banners = [("moss", "Film/Moss"), ("dew", "Film/Dew"), ("cinder", "Film/Cinder"), ("gust", "Film/Gust")];

    int next, last = -1;

    /// <summary>What the makers of the films pay for each time that somebody sees one.</summary>
    const double Dollars = 0.012, DollarsForBanner = 0.0004;

    int asked;
    SceneObject? banner;

    public Manner Manner { get; set; }

    public AdSource Source { get; } = new("film_house", "halvane");

    public Action<double>? Seen { private get; set; }

    public Action? Followed { private get; set; }

    public bool IsShowing { get; private set; }

    public bool IsReady => Manner is Manner.Right or Manner.Slow;

    public void Load(AdFormat format, string unit, Action<bool> answered)
    {
        if (Manner != Manner.Absent) Answer().Forget();

        async Task Answer()
        {
            await Wait.RealSeconds(Manner == Manner.Slow ? SlowSeconds : LookSeconds);
            answered(Manner != Manner.Wrong && ++asked % InVain != 0);
        }
    }

    public void ShowBanner(SceneObject ground, Action<double> seen, Action followed)
    {
        HideBanner();
        var (hero, text) = Banners[next++ % Banners.Length];
        banner = Pane(
            Area("#3b74d8").Fill(),
            Image($"ui/pictures/{hero}").Size(160).Left(16).Middle(),
            Column(2, Text(Texts.Get(text), Styles.OnSky(30).Wrapped()), Text(Texts.Get("Film/StandInBanner"), Styles.OnSky(22))).Across(196, 110).Middle(),
            new Button { sound = null, Tapped = followed }).Fill().SceneObject;
        ground.Add(banner);
        seen(DollarsForBanner);
    }

    public void HideBanner()
    {
        banner?.Destroy();
        banner = null;
    }

    public void Show(AdFormat format, string unit, string placement, Action<AdEnd> ended)
    {
        if (!IsReady)
        {
            ended(AdEnd.NotReady);
            return;
        }
        var end = AdEnd.Skipped;
        var film = Over(Pane(
            new TouchArea(),
            FilmStage.Make(last = FilmStage.Another(last)).Fill().As(out var stage),
            Row(0, Timer(Texts.Get("Film/GiftIn") + " ", isOnSky: true).As(out var time)).Left(40).Top(60),
            Quiet(Texts.Get("Film/Skip")).Letters(34).Size(250, 92).Right(40).Top(48).As(out var leave)).Fill());
        leave.Tapped = film.Close;
        time.Ended = () =>
        {
            end = AdEnd.Watched;
            (leave.kind, leave.text) = (ButtonKind.Claim, Texts.Get("Film/Done"));
        };
        time.Show(Seconds);
        // Nobody has to wait for one that he has not asked for.
        if (format != AdFormat.Rewarded) time.SceneObject.Deactivate();
        IsShowing = true;
        film.Closed = () =>
        {
            IsShowing = false;
            ended(end);
        };
        // It may be asked for over popups and covers, and what it was asked for may change the scene.
        (film.SceneObject.Name, film.SceneObject.OutlivesScenes) = ("Film", true);
        stage.With(new Button { sound = null, Tapped = () => Followed?.Invoke() });
        Screens.Current.On(Layer.Overlay).Add(film.SceneObject);
        Seen?.Invoke(Dollars);
    }
}
