namespace Halvane.Game;

/// <summary>The player's ship on the world map. It waits at the stage that comes next, and flies on when that has been won.</summary>
public sealed class WorldMapShip : ScreenPart
{
    const float BobHeight = 14, BobSeconds = 1.1f, FlightSeconds = 1.3f, Tilt = 24, Room = 104;

    /// <summary>Above a stage's button; where somebody waits, it keeps to the side.</summary>
    static readonly Vector2 Over = new(0, -118), Beside = new(-150, -36);

    /// <summary>Where the player last saw it.</summary>
    sealed class Berth
    {
        public int Map = -1;
    }

    public required Picture picture;

    public static WorldMapShip Ship() => Image("ships/Pellit_00").Size(190).As(out var picture).With(new WorldMapShip { picture = picture });

    /// <summary>On the map, from its upper left corner, y down.</summary>
    public Vector2 Place { get; private set; }

    static Berth Last => World.Current.Lasting<Berth>();

    /// <summary>Where it is; -1 as long as it has not been seen.</summary>
    public static int MapIndex { get => Last.Map; set => Last.Map = value; }

    /// <summary>Puts it over a stage.</summary>
    public void Moor(int map, Vector2 stage)
    {
        (Last.Map, Place) = (map, BerthAt(map, stage));
        if (DataManager.Instance.mountData.currentMountDetail is { } ship) picture.sprite = ship.Picture;
        picture.Transform.StopTweens();
        Rect.Shift = default;
        Rect.Bob(BobHeight, BobSeconds);
    }

    /// <summary>Flies to a stage and stays there.</summary>
    public async Task FlyTo(int map, Vector2 stage, Action moved)
    {
        var (from, to) = (Place, BerthAt(map, stage));
        Transform.StopTweens();
        Rect.Shift = default;
        Sounds.Play("menu/popup-in");
        Transform.TurnTo(to.X < from.X ? Tilt : -Tilt, 0.3f).InRealTime();
        await this.Count(0, 1, FlightSeconds, part =>
        {
            // A swing to the side looks more like flying than a straight line.
            Place = Vector2.Lerp(from, to, part) - new Vector2(0, 90 * MathF.Sin(part * MathF.PI));
            moved();
        }).Ease(Ease.InOutCubic).InRealTime().Done;
        if (IsDestroyed) return;
        await Transform.TurnTo(0, 0.2f).InRealTime().Done;
        Moor(map, stage);
        moved();
    }

    /// <summary>Never partly beyond the edge of the screen.</summary>
    static Vector2 BerthAt(int map, Vector2 stage)
    {
        var berth = stage + PlaceAt(map);
        return berth with { X = Math.Max(berth.X, Room) };
    }

    static Vector2 PlaceAt(int map) =>
        DataOf(map) is { IsBossMap: true } or { IsBigBossMap: true } or { ShipTrialType: not IMountInfo.MountType.None } or { styleMap: MapInfo.StyleMap.RescueHostage } ? Beside : Over;

    static MapInfo? DataOf(int map) =>
        GameInformation.instance.mapStoryModeInfo.GetMapInfoData(StoryModeData.GetStageIndexByMapIndex(map), StoryModeData.GetSubMapIndexByMapIndex(map));
}
