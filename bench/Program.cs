using Halvane.Bench;

// What the hot paths cost: dotnet run -c Release --project bench [NAME …] [--types]
// A name picks the benches whose titles hold it; --types also says which types the garbage is made of.

var (names, showsTypes) = (args.Where(arg => !arg.StartsWith("--")).ToArray(), args.Contains("--types"));
#if DEBUG
Console.Error.WriteLine("These are the figures of a debug build; -c Release gives those that count.");
#endif

Log.LeastShown = LogKind.Error;

(string Title, string Wanted, Func<Cost> Run)[] benches =
[
    ("10,000 bullets in flight among 60 enemies", "1.00 ms", InBattle.Swarm),
    ("10,000 bullets of 60 enemies around a ship, seen", "1.00 ms", InBattle.Storm),
    ("100,000 bullets in rows, seen", "16.60 ms", Rows.Flying),
    ("100,000 bullets in rows that spin", "16.60 ms", Rows.Spinning),
    ("100,000 bullets in rows that tumble", "16.60 ms", Rows.Tumbling),
    ("100,000 bullets in rows that aim", "16.60 ms", Rows.Aiming),
    ("100,000 bullets in rows that bounce", "16.60 ms", Rows.Bouncing),
    ("100,000 bullets in rows with trails", "16.60 ms", Rows.Trailing),
    ("100,000 bullets in rows that aim and leave trails", "16.60 ms", Rows.Seeking),
    ("100,000 bullets in rows that bounce and leave trails", "16.60 ms", Rows.BouncingWithTrails),
    ("100,000 bullets in rows that strew pictures", "16.60 ms", Rows.Strewing),
    ("100,000 bullets of ours in rows", "16.60 ms", Rows.Ours),
    ("Battle: 60 enemies, 2,000 bullets, 500 particles, HUD", "4.00 ms", InBattle.Busy),
    ("Boss fight of 1-5, played and seen", "4.00 ms", static () => InBattle.Boss(map: 5)),
    ("Boss fight of 2-5, played and seen", "4.00 ms", static () => InBattle.Boss(map: 10)),
    ("Boss fight of 2-5 with 60 enemies and their guns", "2.00 ms", static () => InBattle.Boss(map: 10, crowd: 60)),
    ("20 hits, a death, an explosion and 5 numbers a frame", "1.00 ms", InBattle.Blows),
    ("50,000 sprites of particles, to the GPU's door", "1.00 ms", Pictures.OfParticles),
    ("50,000 sprites of objects, to the GPU's door", "", Pictures.OfObjects),
    ("100 pooled bullets fired, flown and taken back", "", InBattle.Shots),
    ("1,000 bullets that are objects, seen", "1.00 ms", InBattle.Objects),
    ("Home at rest", "1.00 ms", Menus.Home),
    ("World map at rest", "1.00 ms", Menus.WorldMap),
    ("Ships at rest", "1.00 ms", Menus.Ships),
    ("Ships, from the tap", "150 ms", static () => Menus.Opening("ships")),
    ("World map, from the tap", "150 ms", static () => Menus.Opening("map")),
    ("Stage details, from the tap", "150 ms", static () => Menus.Opening("details")),
    ("Dialog, from the tap", "150 ms", static () => Menus.Opening("dialog")),
    ("Text of a save of who has everything", "5.00 ms", Saving.OfLongPlayer),
    ("First frame of the window after the start", "1000 ms", FirstFrame.OfWindow),
    ("The menu after the first frame, pressed for at once", "500 ms", FirstFrame.OfMenu),
    ("Longest frame of the first fight with a boss", "16 ms", FirstFrame.OfBoss),
];

var rows = new List<(string, string, string, string, string)> { ("", "a frame", "the worst", "garbage", "wanted") };
foreach (var (title, wanted, run) in benches)
{
    if (names.Length > 0 && !names.Any(name => title.Contains(name, StringComparison.OrdinalIgnoreCase))) continue;
    Console.Error.WriteLine(title);
    using var types = showsTypes ? new AllocationsByType() : null;
    var cost = run();
    rows.Add((title, $"{cost.Milliseconds:0.00} ms", $"{cost.Worst:0.00} ms", $"{cost.Bytes:N0} B", wanted));
    types?.Print();
}
Console.WriteLine();
foreach (var (title, average, worst, bytes, wanted) in rows) Console.WriteLine($"{title,-56}{average,12}{worst,12}{bytes,12}{wanted,12}");
