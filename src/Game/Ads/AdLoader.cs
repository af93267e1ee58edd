namespace Halvane.Game;

/// <summary>
/// Keeps one kind of advert ready: it asks for the dearest, then for the next, and after a round without any it rests, longer each time.
/// </summary>
/// <param name="patience">Seconds after which a place that does not answer has none.</param>
/// <param name="firstRest">Seconds after the first round in vain; they double, up to <see cref="LongestRest"/>.</param>
sealed class AdLoader(AdFormat format, float patience, float firstRest)
{
    const float LongestRest = 16;
    const int Nowhere = -1;

    int tier = Nowhere, asked, failures;
    double askedAt, begunAt, restsUntil = double.PositiveInfinity;

    public IAdNetwork? Network { get; set; }

    public string[] Units { get; set; } = [];

    /// <summary>Where the advert that is ready comes from; null without one.</summary>
    public string? Loaded { get; private set; }

    public bool IsLoading => tier != Nowhere;

    public bool IsResting => !double.IsPositiveInfinity(restsUntil);

    /// <summary>Whether it is worth going on; asked before each further try.</summary>
    public Func<bool> IsWanted { get; init; } = static () => true;

    /// <summary>There is one.</summary>
    public Action? Came { get; init; }

    /// <summary>Hears once of each search: the place that had one, or how it went wrong; its name, and the seconds that it took.</summary>
    public Action<int, string, double>? Ended { get; init; }

    public const int AllFailed = -1, Lost = -2;

    static double Now => World.Current.Clock.RealNow;

    /// <param name="isForNext">Although there is one that is being shown.</param>
    public void Request(bool isForNext = false)
    {
        if (IsLoading || Network is null || Units.Length == 0 || Loaded is not null && !isForNext) return;
        (restsUntil, begunAt) = (double.PositiveInfinity, Now);
        Ask(0);
    }

    /// <summary>Gives the advert away, to be shown.</summary>
    public string Take()
    {
        var unit = Loaded ?? "";
        Loaded = null;
        return unit;
    }

    public void StopResting() => restsUntil = double.PositiveInfinity;

    public void Update()
    {
        if (IsLoading && Now - askedAt >= patience)
        {
            Ended?.Invoke(Lost, Units[tier], Now - begunAt);
            begunAt = Now;
            GoOn();
        }
        else if (Now >= restsUntil)
        {
            StopResting();
            if (IsWanted()) Request(isForNext: true);
        }
    }

    void Ask(int place)
    {
        (tier, askedAt) = (place, Now);
        var turn = ++asked;
        Network!.Load(format, Units[place], hasOne =>
        {
            // An advert is welcome also when it comes late; only a dearer one stays.
            if (hasOne) Keep(place);
            else if (turn == asked && IsLoading) GoOn();
        });
    }

    void Keep(int place)
    {
        if (Loaded is { } known && format != AdFormat.Banner && Array.IndexOf(Units, known) < place) return;
        (Loaded, tier, failures) = (Units[place], Nowhere, 0);
        StopResting();
        Ended?.Invoke(place, Loaded, Now - begunAt);
        Came?.Invoke();
    }

    void GoOn()
    {
        var next = tier + 1;
        tier = Nowhere;
        if (!IsWanted()) return;
        if (next < Units.Length)
        {
            Ask(next);
            return;
        }
        restsUntil = Now + MathF.Min(LongestRest, firstRest * MathF.Pow(2, failures));
        if (failures++ == 0) Ended?.Invoke(AllFailed, "", Now - begunAt);
    }
}
