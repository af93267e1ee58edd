namespace Halvane.Game;

/// <summary>
/// Saves something a moment after it was asked to, so that many requests at once make one save. The text is made on the main
/// thread, where nothing changes meanwhile; another thread writes it. What could not be written is tried again until it is.
/// </summary>
/// <param name="makeText">Gives null while there is nothing to save.</param>
sealed class Saver(SaveFile file, float seconds, Func<string?> makeText, Action<Exception> onFault) : IDisposable
{
    const float SecondsToNextTry = 15;

    Task<bool>? next;

    public SaveFile File => file;

    /// <summary>Ends with the save that holds what is to be saved now, and says whether it was written.</summary>
    public Task<bool> Ask() => DataManager.IsLeaving ? Task.FromResult(SaveAtOnce()) : next ??= SaveAfter(seconds);

    /// <summary>Saves before it returns, and says whether it was written.</summary>
    public bool SaveAtOnce()
    {
        try
        {
            if (makeText() is { } text) file.Write(text);
            return true;
        }
        catch (Exception fault)
        {
            return Failed(fault);
        }
    }

    /// <summary>Saves on another thread what there is at this moment, and says whether it was written.</summary>
    public async Task<bool> SaveInBackground()
    {
        try
        {
            if (makeText() is { } text) await file.WriteInBackground(text);
            return true;
        }
        catch (Exception fault)
        {
            return Failed(fault);
        }
    }

    public void Dispose() => file.Dispose();

    bool Failed(Exception fault)
    {
        onFault(fault);
        MessageBroker.Default.Publish(new MsgSaveFailed());
        if (!DataManager.IsLeaving) next ??= SaveAfter(SecondsToNextTry);
        return false;
    }

    // The player's seconds: a paused battle stops the game's.
    async Task<bool> SaveAfter(float wait)
    {
        await RealSeconds(wait);
        next = null;
        // Before the text is made: whoever hears of it may add something.
        MessageBroker.Default.Publish(new MsgPlayerDataChanged());
        return await SaveInBackground();
    }
}
