using System.Diagnostics;
using Halvane;
using Halvane.Engine.Art;
using Halvane.Engine.Desktop;
using Halvane.Engine.Screens;
using Halvane.Game.Debug.Workshop;

Options options;
try
{
    options = Options.Read(args);
}
catch (Exception wrong) when (wrong is ArgumentException or FormatException)
{
    Console.Error.WriteLine(wrong.Message);
    Console.Error.WriteLine(Options.Help);
    return 2;
}

var cache = Path.Combine(Path.GetTempPath(), "halvane-art");
using var window = new GameWindow("Halvane", options.Size.Width, options.Size.Height, options.Headless, vsync: options.Screenshot is null);
using var studio = new Studio(window.Gpu, Content.Folder("art"), cache, Canvas.Fit(window.Size.X, window.Size.Y).Width / Canvas.Width, watch: true);
using var world = new World(options.Seed);
var screens = Screens.Current;
screens.Open(studio);
screens.Resize(window.Size.X, window.Size.Y);
if (options.Scene is { } scene && Scenes.Exists(scene)) Scenes.Current.Load(scene);
else screens.On(Layer.Screen).Add((options.Scene == "Workshop" ? PartsScreen.Template : HomeScreen.Template).Build());

// A picture is taken on a clock of its own, so that it is the same each time.
if (options.Screenshot is not null || options.Headless)
    for (var left = options.After; left > 0; left -= 1 / 60f) Play(1 / 60f);

var clock = Stopwatch.StartNew();
while (window.IsOpen)
{
    window.BeginFrame((float)world.Clock.RealNow);
    screens.Resize(window.Size.X, window.Size.Y);
    Play((float)clock.Elapsed.TotalSeconds);
    clock.Restart();
    Stage.Current.Draw();
    screens.Draw();
    if (options.Screenshot is { } file) PngFile.Save(window.Gpu.Read()!, file);
    if (options.Screenshot is not null || options.Headless) return 0;
    window.EndFrame();
    window.TakesText = screens.Focus is not null;
}
return 0;

void Play(float seconds)
{
    screens.Hear(window.Input);
    world.PlayFrame(seconds * options.Speed);
}
