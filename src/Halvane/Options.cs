using System.Globalization;

namespace Halvane;

/// <summary>What the program was asked to do on its command line.</summary>
sealed record Options
{
    /// <summary>The scene that opens instead of the usual first one.</summary>
    public string? Scene { get; private init; }

    /// <summary>A battle to start at once, such as <c>story:1</c>.</summary>
    public string? Battle { get; private init; }

    /// <summary>A file that takes a picture; the program ends afterwards.</summary>
    public string? Screenshot { get; private init; }

    /// <summary>When the picture is taken, or the headless game ends, in game seconds.</summary>
    public float After { get; private init; } = 2;

    /// <summary>Without a window: on its own clock, as fast as the machine allows.</summary>
    public bool Headless { get; private init; }

    public float Speed { get; private init; } = 1;

    public int Seed { get; private init; } = Environment.TickCount;

    public (int Width, int Height) Size { get; private init; } = (540, 960);

    public const string Help = """
        Halvane [--scene NAME] [--battle MODE:MAP] [--size 540x960] [--speed N] [--seed N]
                [--headless] [--screenshot FILE] [--after SECONDS]
        """;

    public static Options Read(string[] args)
    {
        var options = new Options();
        for (var i = 0; i < args.Length; i++)
        {
            string Value() => ++i < args.Length ? args[i] : throw new ArgumentException($"{args[i - 1]} needs a value.");
            float Number() => float.Parse(Value(), CultureInfo.InvariantCulture);
            options = args[i] switch
            {
                "--scene" => options with { Scene = Value() },
                "--battle" => options with { Battle = Value() },
                "--screenshot" => options with { Screenshot = Value() },
                "--after" => options with { After = Number() },
                "--headless" => options with { Headless = true },
                "--speed" => options with { Speed = Number() },
                "--seed" => options with { Seed = (int)Number() },
                "--size" => options with { Size = Value().Split('x') is [var width, var height] ? (int.Parse(width), int.Parse(height)) : throw new ArgumentException("A size is written 540x960.") },
                var other => throw new ArgumentException($"There is no option '{other}'."),
            };
        }
        return options;
    }
}
