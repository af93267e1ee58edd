namespace Halvane.Outside;

// What players write to the makers.
public sealed partial class GameServer
{
    object? TakeLetter(Fields letter)
    {
        book.Keep(new(clock.UtcNow, letter.Text("email"), letter.Text("issue", most: 10_000), letter.Text("v")));
        book.Save();
        return null;
    }
}
