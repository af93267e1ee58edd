using Halvane.Engine.Audio;
using Halvane.Engine.Screens;
using Halvane.Game;
using static Halvane.Engine.Screens.Ui;

namespace Halvane.Outside;

/// <summary>A small theatre for films of a few seconds: somebody from the isles, a thing, two sentences.</summary>
sealed partial class FilmStage : ScreenPart
{
    /// <summary>Until the second sentence.</summary>
    const float Pause = 2.6f;

    /// <summary>The game's own music rests meanwhile, and this stays below what is heard of the action.</summary>
    const float TuneVolume = 0.6f, TuneEnds = 0.4f;

    const float PersonWidth = 520, PersonHeight = 620, Far = 1500, Ground = 560;

    public required Pane scene;
    public required Label words;
    public required int film;

    static readonly (string Words, string Sky, Func<FilmStage, Routine> Play)[] Films =
    [
        ("Kite", "dawn", static stage => stage.Kite()),
        ("Apple", "home", static stage => stage.Apple()),
        ("Rabbit", "deal", static stage => stage.Rabbit()),
        ("Net", "dawn", static stage => stage.Net()),
        ("Bees", "home", static stage => stage.Bees()),
        ("Ninja", "market", static stage => stage.Ninja()),
        ("Race", "dawn", static stage => stage.Race()),
        ("Lullaby", "deal", static stage => stage.Lullaby()),
        ("Luggage", "home", static stage => stage.Luggage()),
        ("Cloud", "dawn", static stage => stage.Cloud()),
    ];

    public static int Count => Films.Length;

    /// <summary>Any at first, and then one after the other.</summary>
    public static int Another(int last) => last < 0 ? World.Current.Random.Next(Count) : (last + 1) % Count;

    public static Pane Make(int film)
    {
        var sky = Image($"ui/scenes/{Films[film].Sky}").Fill();
        sky.shape = Picture.Shape.Covers;
        return Pane(
            sky,
            Pane().Fill().As(out var scene),
            Pane(Area(Palette.Night).Fill(), Text("", Styles.OnSky(50).Centred().Wrapped()).Across(70, 70).Middle().Height(230).As(out var words)).Across().Bottom(0).Height(330))
        .With(new FilmStage { scene = scene, words = words, film = film }).SceneObject.Need<Pane>();
    }

    Voice? tune;

    protected override void OnStart()
    {
        StartRoutine(Films[film].Play(this));
        // It goes on when all has happened, until the player leaves.
        if (AudioManager.IsEnableMusic) tune = Sounds.Play("tunes/title", TuneVolume * AudioManager.musicVolume, loops: true);
    }

    protected override void OnDestroy() => tune?.Stop(TuneEnds);

    /// <summary>The first sentence, or the second.</summary>
    void Say(int sentence)
    {
        words.text = Texts.Get($"Film/{Films[film].Words}/{sentence}");
        words.Rect.ComeFrom(new(0, -40), 0.25f);
    }

    /// <summary>Puts something on the stage; its place counts from the middle, upwards.</summary>
    Picture Put(string picture, float width, float height, float x, float y)
    {
        var put = Image(picture).Size(width, height).Centre(x).Middle(-y);
        scene.Holds(put);
        return put;
    }

    Picture Person(string name, string mood, float x = 0, float y = -330) => Put(Face(name, mood), PersonWidth, PersonHeight, x, y);

    static string Face(string name, string mood) => $"people/{name}#{mood}";

    const string Calm = "+eyes-open+mouth-talking+brows-calm", Glad = "+eyes-glad+mouth-laughing+brows-calm", Startled = "+eyes-open+mouth-surprised+brows-raised",
        Asleep = "+eyes-closed+mouth-calm+brows-calm";
}
