namespace Halvane.Game;

/// <summary>
/// Chance that goes on after a restart where it stood, since all that it knows is saved. From equal seeds come the numbers
/// of <see cref="Random(int)"/>.
/// </summary>
public sealed class SavedRandom : Random
{
    const int Places = 55, Distance = 21;

    int _inext, _inextp;
    int[] _seedArray = new int[Places + 1];

    public SavedRandom() : this(0) { }

    public SavedRandom(int Seed)
    {
        _inextp = Distance;
        var last = 161803398 - (Seed == int.MinValue ? int.MaxValue : Math.Abs(Seed));
        _seedArray[Places] = last;
        for (int n = 1, next = 1; n < Places; n++)
        {
            var place = Distance * n % Places;
            _seedArray[place] = next;
            (next, last) = (NotNegative(last - next), next);
        }
        for (var stir = 0; stir < 4; stir++)
            for (var n = 1; n <= Places; n++)
                _seedArray[n] = NotNegative(_seedArray[n] - _seedArray[1 + (n + 30) % Places]);
    }

    /// <summary>False where a damaged save has left only a part of it.</summary>
    public bool IsWhole => _seedArray.Length == Places + 1 && _inext >= 0 && _inextp >= 0;

    public override int Next()
    {
        _inext = _inext % Places + 1;
        _inextp = _inextp % Places + 1;
        var next = _seedArray[_inext] - _seedArray[_inextp];
        return _seedArray[_inext] = NotNegative(next == int.MaxValue ? next - 1 : next);
    }

    protected override double Sample() => Next() * (1.0 / int.MaxValue);

    static int NotNegative(int number) => number < 0 ? number + int.MaxValue : number;
}
