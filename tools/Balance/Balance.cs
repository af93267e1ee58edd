namespace Halvane.Tools;

/// <summary>
/// The numbers from which the game's balance follows. Change one here, run the tool, and every table follows; never change a
/// table that it writes.
/// </summary>
static partial class Balance
{
}
