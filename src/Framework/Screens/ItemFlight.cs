namespace Halvane.Framework;

/// <summary>Things that begin to fly somewhere on the screen.</summary>
/// <param name="Place">In the world.</param>
public readonly record struct ItemDeparture(string ItemId, long Amount, Vector3 Place);

/// <summary>Things that burst out of where they were won, and fly to where they are needed, also when that moves meanwhile.</summary>
public sealed class ItemFlight : ScreenPart
{
    public const float Size = 120;

    const int MostCopies = 15;
    const float BurstWidth = 100, BurstHeight = 200, BurstSeconds = 0.3f, Interval = 0.07f, KickRise = 0.06f, KickFall = 0.2f;

    readonly List<Copy> copies = [];
    readonly double began = World.Current.Clock.RealNow;

    public required RectTransform target;
    public required float seconds;

    /// <summary>How large the target jumps with each that lands.</summary>
    public required float kickScale;

    Tween kick;
    Vector2 end;

    sealed record Copy(Picture Thing, Vector2 From, Vector2 Burst, float Appears, float Leaves);

    /// <summary>Ends when all of them have arrived, or when their page can no longer be seen.</summary>
    /// <param name="layer">What they fly across; they go with it.</param>
    /// <param name="seconds">The time that each of them takes for its way.</param>
    public static async Task Fly(SceneObject layer, IReadOnlyList<ItemDeparture> departures, RectTransform target, float seconds, CancellationToken cancellation = default, float kickScale = 1.25f)
    {
        var flight = new ItemFlight { target = target, seconds = seconds, kickScale = kickScale };
        var sky = Pane().Fill().With(flight);
        layer.Add(sky.SceneObject);
        sky.Rect.Rebuild();
        flight.Begin([.. CopiesOf(departures)]);
        await Wait.Until(() => flight is not { IsActive: true } || cancellation.IsCancellationRequested);
        if (flight != null) flight.SceneObject.Destroy();
    }

    /// <summary>As many of each as there are, in turns, up to a handful of them all.</summary>
    static IEnumerable<ItemDeparture> CopiesOf(IReadOnlyList<ItemDeparture> departures) =>
        Enumerable.Range(0, MostCopies).SelectMany(turn => departures.Where(one => turn < Math.Max(1, one.Amount))).Take(MostCopies);

    void Begin(ItemDeparture[] flying)
    {
        for (var i = 0; i < flying.Length; i++)
        {
            var thing = Icon(UIIcons.Item(flying[i].ItemId), Size).Free().Centre().Middle().Hidden();
            SceneObject.Add(thing.SceneObject);
            var from = PlaceOf(flying[i].Place);
            // Each to another side than the one before, the first straight up.
            copies.Add(new(thing, from, from + new Vector2(MathF.Sin(i * 2.4f) * BurstWidth, MathF.Cos(i * 2.4f) * BurstHeight), i * Interval, BurstSeconds + (i + flying.Length - 1) * Interval / 2));
        }
    }

    protected override void OnUpdate()
    {
        var now = (float)(World.Current.Clock.RealNow - began);
        // If it goes meanwhile, they fly on to where it was.
        if (target != null) end = PlaceOf(target.ToWorld(target.Area.Centre.At(0)));
        copies.RemoveAll(copy => now >= copy.Appears && HasLanded(copy, now));
        if (copies.Count == 0) SceneObject.Destroy();
    }

    bool HasLanded(Copy copy, float now)
    {
        var part = Math.Clamp((now - copy.Leaves) / seconds, 0, 1);
        copy.Thing.SceneObject.Activate();
        copy.Thing.Rect.Shift = now < copy.Leaves
            ? Vector2.Lerp(copy.From, copy.Burst, Ease.OutQuad.At(Math.Min(1, (now - copy.Appears) / BurstSeconds)))
            : Vector2.Lerp(copy.Burst, end, Ease.InOutQuart.At(part));
        copy.Thing.Transform.LocalScale = Vector3.One * (1 - Ease.OutQuad.At(Math.Min(1, part / 0.9f)) / 2);
        if (part < 1) return false;
        copy.Thing.SceneObject.Destroy();
        Sounds.Play("menu/claim");
        if (target == null) return true;
        // While they come close together it stays raised.
        kick.Stop();
        kick = target.ScaleTo(kickScale, KickRise).InRealTime().Then(() => kick = target.ScaleTo(1, KickFall).InRealTime());
        return true;
    }

    Vector2 PlaceOf(Vector3 world) => Rect.ToLocal(world).XY - Rect.Area.Centre;
}
