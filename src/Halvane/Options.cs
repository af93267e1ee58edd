using System.Globalization;

namespace Halvane;

/// <summary>What the program was asked to do on its command line.</summary>
sealed partial class Options
{
    /// <summary>A file that takes a picture; the program ends afterwards.</summary>
    public string? Screenshot { get; private set; }

    /// <summary>When the picture is taken, or the headless game ends, in seconds. Where steps are played, that is after the last of them.</summary>
    public float After => after ?? (PlaysSteps ? float.PositiveInfinity : 2);

    float? after;

    /// <summary>Without a window: on a clock of its own, as fast as the machine allows.</summary>
    public bool Headless { get; private set; }

    public float Speed { get; private set; } = 1;

    /// <summary>How many milliseconds a frame may take before the log tells of it.</summary>
    public float? SlowFrame { get; private set; }

    /// <summary>The same one gives the same game.</summary>
    public int? Seed { get; private set; }

    /// <summary>Of the window; null leaves it as it was.</summary>
    public (int Width, int Height)? Size { get; private set; }

    /// <summary>Where the player's files lie.</summary>
    public string? Data { get; private set; }

    public string? Language { get; private set; }

    /// <summary>The day on which the game is played.</summary>
    public DateTimeOffset? Date { get; private set; }

    /// <summary>The link that has opened the game.</summary>
    public string Link { get; private set; } = "";

    public bool FillsScreen { get; private set; }

    public bool Version { get; private set; }

    public bool Help { get; private set; }

    /// <summary>Whether anybody will see what is drawn.</summary>
    public bool IsSeen => !Headless || Screenshot is not null || TakesPictures;

    /// <summary>Whether a tool makes a player of its own or leaves out the way in, which would harm a real player's save.</summary>
    public bool IsTryout { get; private set; }

    /// <summary>Whether a tool does.</summary>
    bool TakesPictures { get; set; }

    /// <summary>Whether a tool plays the game, step by step.</summary>
    public bool PlaysSteps { get; set; }

    /// <summary>What only the running game could find wrong.</summary>
    OptionProblem? Refused { get; set; }

    public static string HelpText
    {
        get
        {
            var text = """
                --screenshot FILE    takes a picture and ends
                --after SECONDS      when that is (2); headless, how long to play
                --headless           plays without a window, as fast as the machine allows
                --date DAY           is the day then, such as 2027-01-28, or the moment, 2027-01-28T23:58, in
                                     UTC: live events have theirs; it leaves your own game alone, unless
                                     --data names its folder
                --speed N            plays N seconds in one
                --slow MILLISECONDS  tells the log what frames did that took longer
                --seed N             gives the same chances each time
                --size WIDTHxHEIGHT  of the window, instead of that which it had
                --fullscreen         fills the screen from the start; F11 leaves it
                --data FOLDER        keeps the player's files there
                --language CODE      speaks this language
                --link ADDRESS       follows a link, such as halvane://play?redirect_screen=Shop
                --version            says which version this is
                """;
            DescribeTools(ref text);
            return text;
        }
    }

    /// <exception cref="OptionProblem">Something is written wrongly.</exception>
    public static Options Read(string[] args)
    {
        var options = new Options();
        for (var i = 0; i < args.Length; i++)
        {
            var name = args[i];
            switch (name)
            {
                case "--screenshot": options.Screenshot = Value(); break;
                case "--after": options.after = Number(least: 0); break;
                case "--headless": options.Headless = true; break;
                case "--date": options.IsTryout = true; options.Date = DateTimeOffset.TryParse(Value(), CultureInfo.InvariantCulture, DateTimeStyles.AssumeUniversal, out var date) ? date.TimeOfDay == default ? date.AddHours(12) : date : throw Wrong("a day, such as 2027-01-28, or a moment, such as 2027-01-28T23:58"); break;
                case "--speed": options.Speed = Number(least: 0.01f); break;
                case "--slow": options.SlowFrame = Number(least: 0); break;
                case "--seed": options.Seed = int.TryParse(Value(), CultureInfo.InvariantCulture, out var seed) ? seed : throw Wrong("a whole number"); break;
                case "--size": options.Size = Value().Split('x') is [var across, var up] && int.TryParse(across, out var width) && int.TryParse(up, out var height) && width is >= 90 and <= 8000 && height is >= 160 and <= 8000 ? (width, height) : throw Wrong("a width and a height, such as 540x960"); break;
                case "--data": options.Data = Value() is { Length: > 0 } folder ? folder : throw Wrong("a folder"); break;
                case "--language": options.Language = Texts.Languages.Contains(Value()) ? args[i] : throw Wrong("one of " + string.Join(", ", Texts.Languages)); break;
                case "--link": options.Link = Value(); break;
                case "--fullscreen": options.FillsScreen = true; break;
                case "--version": options.Version = true; break;
                case "--help" or "-h": options.Help = true; break;
                default:
                    var isKnown = false;
                    options.ReadTool(name, Value, Wrong, ref isKnown);
                    if (!isKnown) throw new OptionProblem($"There is no option '{name}'; --help lists them.");
                    break;
            }

            string Value() => ++i < args.Length ? args[i] : throw new OptionProblem($"{name} needs a value; --help tells which.");

            float Number(float least) =>
                float.TryParse(Value(), CultureInfo.InvariantCulture, out var read) && float.IsFinite(read) && read >= least ? read : throw Wrong(least > 0 ? "a number above 0" : "a number of seconds");

            OptionProblem Wrong(string needed) => new($"{name} needs {needed}, not '{args[i]}'.");
        }
        return options;
    }

    // The developers' tools, which players' programs lack: Options.Tools.cs.

    static partial void DescribeTools(ref string text);

    partial void ReadTool(string name, Func<string> value, Func<string, OptionProblem> wrong, ref bool isKnown);

    /// <summary>Puts into a folder what a game that leaves the player's own alone is to begin with.</summary>
    partial void Furnish(string spare);

    /// <summary>Begins with something else than the game's start.</summary>
    partial void BeginTools(GameHost host, ref bool hasBegun);

    /// <summary>Plays as long as a tool needs.</summary>
    partial void RunTools(GameHost host, ref bool hasRun);

    public void PrepareSpare(string folder) => Furnish(folder);

    /// <summary>Opens the game, or what a developer wants to see.</summary>
    public void Begin(GameHost host)
    {
        var hasBegun = false;
        BeginTools(host, ref hasBegun);
        if (!hasBegun) Game.BootLoader.Begin();
    }

    public void Run(GameHost host)
    {
        var hasRun = false;
        RunTools(host, ref hasRun);
        if (!hasRun) host.Run(Headless || Screenshot is not null ? After : float.PositiveInfinity);
        if (Refused is not null) throw Refused;
        if (Screenshot is { } file) host.TakePicture(file);
    }
}

/// <summary>An option that cannot be followed, in one line.</summary>
sealed class OptionProblem(string message) : Exception(message);
