namespace Halvane.Game;

/// <summary>
/// The gift codes whose gifts this game has although the server may not know it yet. They are saved with the gifts, and the
/// server hears of them afterwards: so a gift is neither lost nor had twice, wherever the game is cut off.
/// </summary>
public static class ReceivedGifts
{
    static List<string> Codes => DataManager.Instance.receivedGiftCodes ??= [];

    public static bool Has(string code) => Codes.Contains(code);

    public static void Note(string code)
    {
        Codes.Add(code);
        Tell().Forget();
    }

    /// <summary>Tells the server of those that are saved.</summary>
    public static async Task Tell()
    {
        var (game, codes) = (DataManager.Instance, Codes);
        if (codes.Count == 0 || !await DataManager.TaskSaveData() || !await LeagueAccount.Tell() || DataManager.Instance != game) return;
        foreach (var code in codes.ToArray())
            WebserviceHelper.Instance.TellOfGift(code, (ok, _, _) =>
            {
                if (ok && codes.Remove(code)) DataManager.ExecuteSave();
            });
    }
}
