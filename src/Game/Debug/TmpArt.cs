namespace Halvane.Game.Debug;
public sealed class TmpArt : Component
{
    public static readonly Template Scene = new("Scenes/TmpArt", () =>
        Pane(Area("#7ab8f0").Fill(),
            Grid(4, 10, [.. new[] {"open","next","shut","boss","side","won"}.Select(n => (Part)Image("ui/map/stages#" + n)), .. Enumerable.Range(1, 10).SelectMany(i => new[] { (Part)Image($"ui/map/isles#isle-{i:00}a").Size(260, 182), (Part)Image($"ui/map/isles#isle-{i:00}b").Size(260, 182) })]).Across().Top(0)).Fill().With(new TmpArt()));
}
