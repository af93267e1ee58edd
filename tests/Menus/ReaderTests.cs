namespace Halvane.Tests.Menus;

/// <summary>The whole menu as players find it: what each page says, and what each tap costs, brings and opens.</summary>
public sealed class ReaderTests
{
    /// <param name="date">Each meets other events.</param>
    [Theory]
    [InlineData(1, Means.Plenty, "2027-03-11")]
    public void Pages_say_what_is_so_and_taps_do_what_they_say(int won, Means means, string date)
    {
        using var reader = new Reader(won, means, date);
        reader.Read(taps: 300);
        Approved.Same($"{won} maps won, {means switch { Means.Plenty => "plenty of money", Means.Enough => "just enough money", _ => "always one short" }}", reader.Book);
    }
}
