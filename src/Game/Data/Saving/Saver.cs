namespace Halvane.Game;

/// <summary>
/// Saves something a moment after it was asked to, so that many requests at once make one save. The text is made on the main
/// thread, where nothing changes meanwhile; another thread writes it.
/// </summary>
/// <param name="makeText">Gives null while there is nothing to save.</param>
sealed class Saver(SaveFile file, float seconds, Func<string?> makeText, Action<Exception> onFault) : IDisposable
{
    Task? next;

    public SaveFile File => file;

    /// <summary>Ends with the save that holds what is to be saved now, be it well or not.</summary>
    public Task Ask()
    {
        if (!DataManager.IsLeaving) return next ??= SaveSoon();
        SaveAtOnce();
        return Task.CompletedTask;
    }

    /// <summary>Saves before it returns.</summary>
    public void SaveAtOnce()
    {
        try
        {
            if (makeText() is { } text) file.Write(text);
        }
        catch (Exception fault)
        {
            onFault(fault);
        }
    }

    /// <summary>Saves on another thread what there is at this moment.</summary>
    public async Task SaveInBackground()
    {
        try
        {
            if (makeText() is { } text) await file.WriteInBackground(text);
        }
        catch (Exception fault)
        {
            onFault(fault);
        }
    }

    public void Dispose() => file.Dispose();

    // The player's seconds: a paused battle stops the game's.
    async Task SaveSoon()
    {
        await RealSeconds(seconds);
        next = null;
        await SaveInBackground();
    }
}
