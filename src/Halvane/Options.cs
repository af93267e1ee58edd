using System.Globalization;
using Halvane.Game.Debug;

namespace Halvane;

/// <summary>What the program was asked to do on its command line.</summary>
sealed record Options
{
    /// <summary>The scene that opens instead of the usual first one, or the path of any template.</summary>
    public string? Scene { get; private set; }

    /// <summary>A battle to start at once.</summary>
    public (string Mode, string Map)? Battle { get; private set; }

    /// <summary>Who flies in that battle: a ship, up to two pets, and skills that the ship has learnt.</summary>
    public string[]? Team { get; private set; }

    /// <summary>How strong the enemies of a lab are.</summary>
    public (int Hp, int Attack) Levels { get; private set; }

    /// <summary>Whether the machine plays the battles.</summary>
    public bool Autopilot { get; private set; }

    /// <summary>How many of the story's maps a new player has won already.</summary>
    public int Won { get; private set; }

    /// <summary>What a finger does by itself, such as "2; Adventure; 1; back".</summary>
    public string? Taps { get; private set; }

    /// <summary>A file that takes a picture; the program ends afterwards.</summary>
    public string? Screenshot { get; private set; }

    /// <summary>The same for many pictures side by side: all pages of a scene, or moments of a battle.</summary>
    public string? Sheet { get; private set; }

    /// <summary>When the picture is taken, or the headless game ends, in seconds.</summary>
    public float After { get; private set; } = 2;

    /// <summary>Without a window: on a clock of its own, as fast as the machine allows.</summary>
    public bool Headless { get; private set; }

    public float Speed { get; private set; } = 1;

    /// <summary>How many milliseconds a frame may take before the log tells of it.</summary>
    public float? SlowFrame { get; private set; }

    /// <summary>The same one gives the same game.</summary>
    public int? Seed { get; private set; }

    public (int Width, int Height) Size { get; private set; } = (540, 960);

    /// <summary>Where the player's files lie.</summary>
    public string? Data { get; private set; }

    public string? Language { get; private set; }

    /// <summary>The day on which a headless game is played.</summary>
    public DateTimeOffset? Date { get; private set; }

    /// <summary>The link that has opened the game.</summary>
    public string Link { get; private set; } = "";

    public bool Help { get; private set; }

    public const string HelpText = """
        --scene NAME         opens a scene, or whatever has a template of that name;
                             Guns, Pets and Monsters show all there are, Guns:Saws,Wool those two
        --battle MODE:MAP    starts a battle at once, such as story:1, or against one foe, such as
                             boss:Boss03, monster:Monster_05, wave:Monster_05/Crowd
        --levels HP:ATTACK   how strong that foe is
        --team NAMES         who flies in it: a ship, up to two pets, and skills for the ship, such as
                             Pellit_02,Pet_45,Pet_01,ThirdShot; with stars, level and skills of
                             their own Pellit_02*5@40,Pet_45*3@20+SwiftHands
        --autopilot          flies the battles by itself
        --won MAPS           begins as a player who has won so many maps of the story
        --taps STEPS         does what a finger would: "2; Adventure; 1; 540,300; push left; back"
                             waits, taps that text, taps that place, pushes, presses the back key;
                             "picture FILE" takes one on the way
        --screenshot FILE    takes a picture and ends
        --sheet FILE         the same for many pictures side by side: all pages of a scene such as Guns,
                             or moments of a battle
        --after SECONDS      when that is (2); headless, how long to play
        --headless           plays without a window, as fast as the machine allows
        --date DAY           is the day then, such as 2027-01-28: live events have theirs
        --speed N            plays N seconds in one
        --slow MILLISECONDS  tells the log what frames did that took longer
        --seed N             gives the same chances each time
        --size WIDTHxHEIGHT  of the window (540x960)
        --data FOLDER        keeps the player's files there
        --language CODE      speaks this language
        --link ADDRESS       follows a link, such as halvane://play?redirect_screen=Shop
        """;

    /// <exception cref="OptionProblem">Something is written wrongly.</exception>
    public static Options Read(string[] args)
    {
        var options = new Options();
        for (var i = 0; i < args.Length; i++)
        {
            var name = args[i];
            switch (name)
            {
                case "--scene": options.Scene = Value(); break;
                case "--battle": options.Battle = Value().Split(':') is [{ Length: > 0 } mode, { Length: > 0 } map] ? (mode, map) : throw Wrong("a mode and a map, such as story:1, or somebody to meet, such as boss:Boss03"); break;
                case "--levels": options.Levels = Value().Split(':') is [var health, var attack] && int.TryParse(health, out var hp) && int.TryParse(attack, out var atk) ? (hp, atk) : throw Wrong("two levels, such as 40:60"); break;
                case "--team": options.Team = Value().Split(',') is var team && Array.TrueForAll(team, Game.Debug.Lab.Team.Knows) ? team : throw Wrong("names such as Pellit_02*5@40,Pet_45,ThirdShot"); break;
                case "--autopilot": options.Autopilot = true; break;
                case "--won": options.Won = int.TryParse(Value(), CultureInfo.InvariantCulture, out var won) && won >= 0 ? won : throw Wrong("a number of maps"); break;
                case "--taps": options.Taps = Value(); break;
                case "--screenshot": options.Screenshot = Value(); break;
                case "--sheet": options.Sheet = Value(); break;
                case "--after": options.After = Number(least: 0); break;
                case "--headless": options.Headless = true; break;
                case "--date": options.Date = DateTimeOffset.TryParse(Value(), CultureInfo.InvariantCulture, DateTimeStyles.AssumeUniversal, out var date) ? date.AddHours(12) : throw Wrong("a day, such as 2027-01-28"); break;
                case "--speed": options.Speed = Number(least: 0.01f); break;
                case "--slow": options.SlowFrame = Number(least: 0); break;
                case "--seed": options.Seed = int.TryParse(Value(), CultureInfo.InvariantCulture, out var seed) ? seed : throw Wrong("a whole number"); break;
                case "--size": options.Size = Value().Split('x') is [var across, var up] && int.TryParse(across, out var width) && int.TryParse(up, out var height) && width is >= 90 and <= 8000 && height is >= 160 and <= 8000 ? (width, height) : throw Wrong("a width and a height, such as 540x960"); break;
                case "--data": options.Data = Value(); break;
                case "--language": options.Language = Texts.Languages.Contains(Value()) ? args[i] : throw Wrong("one of " + string.Join(", ", Texts.Languages)); break;
                case "--link": options.Link = Value(); break;
                case "--help" or "-h": options.Help = true; break;
                default: throw new OptionProblem($"There is no option '{name}'; --help lists them.");
            }

            string Value() => ++i < args.Length ? args[i] : throw new OptionProblem($"{name} needs a value; --help tells which.");

            float Number(float least) =>
                float.TryParse(Value(), CultureInfo.InvariantCulture, out var read) && float.IsFinite(read) && read >= least ? read : throw Wrong(least > 0 ? "a number above 0" : "a number of seconds");

            OptionProblem Wrong(string needed) => new($"{name} needs {needed}, not '{args[i]}'.");
        }
        return options;
    }
}

/// <summary>An option that cannot be followed, in one line.</summary>
sealed class OptionProblem(string message) : Exception(message);
