namespace Halvane.Tests.Menus;

/// <summary>The whole menu as players find it: what each page says, and what each tap costs, brings and opens.</summary>
public sealed class ReaderTests
{
    /// <param name="date">Each meets other events.</param>
    [Theory]
    [InlineData(1, Means.Plenty, "2027-03-11")]
    [InlineData(12, Means.Enough, "2027-01-21")]
    [InlineData(30, Means.Enough, "2027-03-11")]
    [InlineData(60, Means.OneShort, "2027-04-14")]
    [InlineData(100, Means.Plenty, "2027-12-26")]
    [InlineData(100, Means.OneShort, "2027-09-02")]
    public void Pages_say_what_is_so_and_taps_do_what_they_say(int won, Means means, string date)
    {
        using var reader = new Reader(won, means, date);
        reader.Read(taps: 600);
        Approved.Same($"At {won}, {means switch { Means.Plenty => "with plenty", Means.Enough => "with just enough", _ => "always one short" }}", reader.Book);
    }
}
