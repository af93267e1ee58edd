namespace Halvane.Tests;

/// <summary>Films that are over at once.</summary>
sealed class ShortFilms : IAdNetwork
{
    public AdEnd End = AdEnd.Watched;

    /// <summary>How many were on.</summary>
    public int Shown;

    public bool IsReady => true;

    public void Show(AdFormat format, string unit, string placement, Action<AdEnd> ended)
    {
        Shown++;
        ended(End);
    }
}
